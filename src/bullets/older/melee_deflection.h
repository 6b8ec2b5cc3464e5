#pragma once

#include <vector>

#include "bullets/experience_bullets.h"
#include "combat/attack_formula.h"
#include "hero/melee.h"

// Blows that hit older bullets away.
namespace redev::bullethell2d {

// Represents the bullet that a blow hits, because the damage formula needs a defender, and bullets aren't
// defenders.
class BulletHitEventHeroMeleeDefensive : public Component {
public:
    Ref<quastel::Defensive> Defensive;

    static BulletHitEventHeroMeleeDefensive* Instance();

    void Fields(FieldList& fields) override { fields.Add("Defensive", Defensive); }
};

// A component of a weapon's hit box. Each bullet that touches the enabled hit box flies off in a random
// direction, and one in five gives experience.
class BulletHitEventHeroMelee : public BulletHitEvent {
public:
    Ref<host::Collider> Collider;  // the weapon's hit box
    Ref<quastel::HeroMelee2> HeroMelee;
    Ref<quastel::BulletHitEventGainExp> BulletHitEventGainExp;
    std::vector<Ref<FxManager>> FxHits;  // the effects of a hit; they are used in turn
    Ref<quastel::AttackFormula> AttackFormula;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Hitting() override;

private:
    void Strike();

    size_t _index = 0;  // index of the effect that was played last
};

}  // namespace redev::bullethell2d
