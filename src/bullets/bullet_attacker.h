#pragma once

#include "combat/defensive.h"
#include "combat/offensive.h"

namespace pellorin {

// Lies beside an attack and lets it strike the bullets of monsters, the first that it touches in each fixed
// step. The maker of the attack adds it. Other effects of a hit happen with bullets, too.
class BulletAttacker : public Component {
public:
    float Radius = 0;           // 0: as wide as the attack's collider
    int Damage = 5;             // a step
    Ref<Object> TransformFrom;  // from where bullets are sent back; its own object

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
