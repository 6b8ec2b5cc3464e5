/*
 * Pays for attacks with the weapon's energy and fires bullets at the point the hero looks at. A
 * clip callback leads through OnEnable to TryPay, which asks GetConsumes for the final cost and
 * calls Shoot only if the energy suffices. Consume uses the same cost calculation for attacks
 * without bullets of their own, and the charged shot fires without paying. Install must prepare
 * the emitter before the first shot.
 */
#include "weapons/launching.h"

#include "hero/hero_manager.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

void WeaponBulletLaunch::Install() {
    WeaponAnimationCallback::Install();
    BulletEmitter->Install(*WeaponData);
    if (BulletEmitter->AttackData()) {  // null if the thing that is thrown causes no damage
        BulletEmitter->AttackData()->IsHeroBullet = true;
    }
    WeaponData->AddBulletEmitter(BulletEmitter);
}

void WeaponBulletLaunch::OnEnable() {
    // The emitter's cost is stored in Consumes, so once it is not 0, later changes in the emitter
    // have no effect here.
    if (Consumes == 0) {
        Consumes = BulletEmitter->Consumes;
    }
    TryPay(*WeaponData, static_cast<float>(Consumes), [this] { Shoot(); });
}

void WeaponBulletLaunch::Shoot() {
    const quastel::HeroManager& hero = *quastel::HeroManager::Instance;
    BulletEmitter->Weapon = WeaponData;
    BulletEmitter->EmitPattern->FaceToRight = hero.LookingRight();
    BulletEmitter->EmitPattern->Target = hero.LookingTarget()->Position().XY();
    BulletEmitter->Launch(BulletHellFaction::Hero, Transform->Position().XY());
}

// Returns whole units, rounded towards zero. Without energy, both casts give null and the cost
// stays as it is.
int WeaponBulletLaunch::GetConsumes(const WeaponEnergy* energy, float consumes) {
    auto &barrels = CuisineData2List_c2::DoubleBarrel, &power = CuisineData2List_c2::Capitalist;
    // Dishes don't change the cost of attacks that cost nothing.
    if (dynamic_cast<const WeaponEnergy::Clip*>(energy) && consumes > 0) {
        consumes += barrels.IsEquipt() ? barrels.GetValueByLevel(0) : 0;
        consumes = CuisineData2List_WorkingInProgress::Shotgun.IsEquipt() ? energy->Value() : consumes;
        // A cost above the magazine's size could never be paid: 3 rounds from a magazine of 2
        // become 2.
        consumes = std::min(consumes, static_cast<float>(std::max(energy->Max(), 1)));
    } else if (dynamic_cast<const Mana*>(energy) && power.IsEquipt()) {
        // With a value of 25, a cost of 10 becomes 12.5 and is returned as 12.
        consumes *= 1 + power.GetValueByLevel(1) * 0.01f;
    }
    return static_cast<int>(consumes);
}

// A weapon without energy can always attack. The energy is taken after the attack, so the attack
// still sees the old amount.
bool WeaponBulletLaunch::TryPay(WeaponData2Base& weapon, float consumes,
                                const std::function<void()>& attack) {
    WeaponEnergy* energy = weapon.Energy.get();
    const int cost = GetConsumes(energy, consumes);
    if (energy && !energy->IsEnough(static_cast<float>(cost))) {
        energy->PlayNotEnough();
        if (dynamic_cast<WeaponEnergy::Clip*>(energy)) {
            weapon.PlayReload();
        }
        return false;
    }
    attack();
    if (energy) {
        energy->Consume(cost);
        energy->Clamp();
    }
    return true;
}

// All callers share this one pattern, so a target set by Launch stays in it until the next Launch.
BulletEmitPattern_Aim& EmeraldSplash::EmitPattern() {
    static BulletEmitPattern_Aim pattern = [] {
        BulletEmitPattern_Aim spray;
        spray.Angle = 30;
        spray.Speed = 3;
        spray.NoiseDegree = 30;
        return spray;
    }();
    return pattern;
}

void EmeraldSplash::Launch(BulletEmitter2& emitter, Vec2 target, Vec2 gunPoint) {
    EmitPattern().Target = target;
    emitter.Launch(BulletHellFaction::Hero, gunPoint, EmitPattern());
}

void Consume::OnEnable() {
    if (WeaponEnergy* energy = WeaponData->Energy.get()) {
        // Nothing checks whether there is enough energy; Clamp then brings the gauge back into its
        // range.
        energy->Consume(WeaponBulletLaunch::GetConsumes(energy, static_cast<float>(_consume)));
        energy->Clamp();
    }
}

void WeaponChargeKeyUpToShootBullet::Initialize(WeaponData2Base& weapon, Object& heroAnimator) {
    _gunPoint = GunpointPath.GetChild(heroAnimator);
    BulletEmitter->Install(weapon);
    _clip = weapon.Asset()->FindClip(AnimationName);
}

void WeaponChargeKeyUpToShootBullet::KeyUp(WeaponCharge& charge) {
    BulletEmitter->EmitPattern->Target = IHero::Instance->LookingTarget()->Position().XY();
    BulletEmitter->Launch(BulletHellFaction::Hero, _gunPoint->Position().XY());
    // The clip is optional: without one, the bullet is still fired.
    if (_clip) {
        charge.WeaponData->Play(charge.WeaponData->AnimationLayer, _clip, {});
    }
}

}  // namespace pellorin
