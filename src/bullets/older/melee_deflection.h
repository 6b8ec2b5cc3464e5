#pragma once

#include <vector>

#include "bullets/experience_bullets.h"
#include "combat/attack_formula.h"
#include "hero/melee.h"

// Blows that send older bullets back into the air.
namespace redev::bullethell2d {

// Stands for any bullet that is struck, so that the blow can be calculated like one on a defender.
class BulletHitEventHeroMeleeDefensive : public Component {
public:
    Ref<quastel::Defensive> Defensive;

    static BulletHitEventHeroMeleeDefensive* Instance();

    void Fields(FieldList& fields) override { fields.Add("Defensive", Defensive); }
};

// Lies on a weapon's hit box. While that strikes, each bullet in reach flies off in any direction, and one in
// five gives experience.
class BulletHitEventHeroMelee : public BulletHitEvent {
public:
    Ref<host::Collider> Collider;  // the weapon's
    Ref<quastel::HeroMelee2> HeroMelee;
    Ref<quastel::BulletHitEventGainExp> BulletHitEventGainExp;
    std::vector<Ref<FxManager>> FxHits;  // in turn
    Ref<quastel::AttackFormula> AttackFormula;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Hitting() override;

private:
    void Strike();

    size_t _index = 0;  // of the last effect
};

}  // namespace redev::bullethell2d
