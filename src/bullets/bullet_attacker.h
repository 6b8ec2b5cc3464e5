#pragma once

#include "combat/defensive.h"
#include "combat/offensive.h"

namespace pellorin {

// Lets the attack on the same object hit monsters' bullets: in each fixed step, the first bullet that it
// touches. The code that creates the attack adds this component. Hits on bullets also have the other effects
// of the attack.
class BulletAttacker : public Component {
public:
    float Radius = 0;           // 0: half the width of the attack's collider
    int Damage = 5;             // damage in each step
    Ref<Object> TransformFrom;  // bullets are sent back away from here; null: from this object

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
    void FixedUpdate(float dt) override;

private:
    void StrikeFirst(const AttackData2& record, Vec2 place);
    static quastel::Defensive& ProxyOf(Vec2 place, float health);

    Ref<host::Collider> _collider;
    Ref<quastel::Offensive> _offensive;
};

}  // namespace pellorin
