/*
 * Sends a struck bullet off in a new direction, lets the weapon's attack count against it, and
 * plays an effect. Hitting works on Bullet, so that must be set first. Strike lends the bullet's
 * health to the one defender that all blows share, so its values hold only for the calculation
 * that follows.
 */
#include "bullets/older/melee_deflection.h"

#include "combat/defensive.h"
#include "combat/offensive.h"
#include "framework/geometry.h"
#include "framework/hierarchy.h"
#include "host/base/random.h"

namespace redev::bullethell2d {

BulletHitEventHeroMeleeDefensive* BulletHitEventHeroMeleeDefensive::Instance() {
    return FindOnce<BulletHitEventHeroMeleeDefensive>().Get();
}

void BulletHitEventHeroMelee::Fields(FieldList& fields) {
    fields.Add("BulletRecieverPosition", BulletRecieverPosition)
        .Add("Collider", Collider)
        .Add("HeroMelee", HeroMelee)
        .Add("BulletHitEventGainExp", BulletHitEventGainExp)
        .Add("FxHits", FxHits)
        .Add("AttackFormula", AttackFormula);
}

void BulletHitEventHeroMelee::Update(float) {
    BulletRecieverPosition->SetEnabled(Collider->Enabled());
}

void BulletHitEventHeroMelee::Hitting() {
    constexpr float kExperienceChance = 0.2f;
    // Turning the velocity keeps the bullet's speed.
    Bullet->Velocity = Rotate(Bullet->Velocity, 360 * host::RandomValue());
    if (Bullet->Fletching) {
        Bullet->DoFletch();
    }
    Strike();
    if (host::RandomValue() < kExperienceChance) {
        // The experience handler works on its own fields, so both must be filled before its
        // Hitting runs.
        BulletHitEventGainExp->BulletRecieverPosition = BulletRecieverPosition;
        BulletHitEventGainExp->Bullet = Bullet;
        BulletHitEventGainExp->Hitting();
    }
    if (!FxHits.empty()) {
        // The index moves on before it is used: with three effects the order is 1, 2, 0.
        _index = (_index + 1) % FxHits.size();
        FxHits[_index]->Play();
        FxHits[_index]->Owner().SetPosition(Bullet->pos);
    }
}

void BulletHitEventHeroMelee::Strike() {
    const BulletHitEventHeroMeleeDefensive* proxy = BulletHitEventHeroMeleeDefensive::Instance();
    const BulletHitter* hitter = Bullet->Hitter();
    // Without a defender or a hitter no damage is calculated, but Hitting still goes on to the
    // experience and the effect.
    if (!proxy || !hitter) {
        return;
    }
    proxy->Defensive->CurrentHealth.SetMax(hitter->HealhMax);
    proxy->Defensive->CurrentHealth.value = hitter->Health;
    AttackFormula->defensive = proxy->Defensive;
    AttackFormula->offensive = HeroMelee->Offensive;
    AttackFormula->Calculate();
}

}  // namespace redev::bullethell2d
