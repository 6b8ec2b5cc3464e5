#include "weapons/launching.h"

#include "hero/hero_manager.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

void WeaponBulletLaunch::Install() {
    WeaponAnimationCallback::Install();
    BulletEmitter->Install(*WeaponData);
    if (auto& attacker = BulletEmitter->BulletHellManager->Offensive) {
        attacker->SetIsHeroBullet(true);
    }
    WeaponData->AddBulletEmitter(BulletEmitter);
}

void WeaponBulletLaunch::OnEnable() {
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

int WeaponBulletLaunch::GetConsumes(const WeaponEnergy* /*energy*/, float consumes) {
    // PENDING: the dishes DoubleBarrel and Shotgun for clips, Capitalist for mana
    return static_cast<int>(consumes);
}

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

void WeaponChargeKeyUpToShootBullet::Initialize(WeaponData2Base& weapon, Object& heroAnimator) {
    _gunPoint = GunpointPath.GetChild(heroAnimator);
    BulletEmitter->Install(weapon);
    _clip = weapon.Asset()->FindClip(AnimationName);
}

void WeaponChargeKeyUpToShootBullet::KeyUp(WeaponCharge& charge) {
    BulletEmitter->EmitPattern->Target = IHero::Instance->LookingTarget()->Position().XY();
    BulletEmitter->Launch(BulletHellFaction::Hero, _gunPoint->Position().XY());
    if (_clip) {
        charge.WeaponData->Play(charge.WeaponData->AnimationLayer, _clip, {});
    }
}

}  // namespace pellorin
