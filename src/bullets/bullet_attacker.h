#pragma once

#include "combat/defensive.h"
#include "combat/offensive.h"

namespace pellorin {

// Lets an attack hit monsters' bullets. The code that creates the attack adds this component to the same
// object. In each fixed step the attack hits the first bullet that it touches. Such a hit also triggers the
// attack's other effects.
class BulletAttacker : public Component {
public:
    float Radius = 0;  // radius in units in which bullets are hit; 0: half the width of the attack's collider
    int Damage = 5;    // health that a bullet loses in each step
    Ref<Object> TransformFrom;  // reflected bullets fly away from this object; null: from the attack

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
