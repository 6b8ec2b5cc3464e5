// What weapons shoot, throw and cast: guns, bows, staffs, bottles.

#include "cuisine/poisons.h"
#include "tables/weapons/makers.h"
#include "tables/weapons/tuning.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/bows.h"
#include "weapons/launching.h"
#include "weapons/summoned_fx.h"

namespace pellorin {
namespace {

using First = WeaponDataChapter1;

// --- Thrown and shot from the hand ---

void FillSeed() {
    auto seeds = std::make_shared<GravityBulletHellManager>();
    seeds->MaxDistance = 10;
    seeds->MaxCount = 10;
    seeds->Rotating = Rotating::Fletching;
    seeds->AttackData->Damage = 3;
    seeds->BulletPrefabPath = "NutBullet";
    seeds->BulletEndPrefabPath = "EndFx";
    seeds->BulletEndSfx = "event:/Hit/Physical";
    auto launch = std::make_shared<WeaponBulletLaunch>("Hand/Shoot");
    launch->BulletEmitter = std::make_shared<BulletEmitter2>();
    launch->BulletEmitter->BulletHellManager = seeds;
    launch->BulletEmitter->EmitPattern = Aimed(6);
    First::MorningTestical.OnEnableToCallbacks = {launch};
    First::MorningTestical.SFX = "event:/Weapon/Barehand/SwingSub";
}

void FillBottles() {
    auto gas = std::make_shared<ToadVialGas_ToadVialPoisonDot>(ToadPoisonVialData::Duration,
                                                               ToadPoisonVialData::TotalDamage);
    gas->FxActivePath = "FxHitPoison (4)(Clone)";
    auto splash = std::make_shared<SummonFxAt>("Hand/HitFxLeft/Throw");
    splash->HeroSummonFx.Path = std::make_shared<RelativeToPrefab>("EndFx");
    splash->HeroSummonFx.AttackData = std::make_shared<AttackData2>(2);
    splash->HeroSummonFx.AttackData->DeBuff = gas;
    First::ToadPoisonVial.OnEnableToCallbacks = {splash};

    auto spores = std::make_shared<MushroomVialMushroomVialDot>(MushRoomPoisonVialData::Duration,
                                                                MushRoomPoisonVialData::Damage);
    spores->FxActivePath = "MushroomVial_DotFx";
    auto cloud = std::make_shared<AttackData2>(1);
    cloud->DeBuff = spores;
    cloud->HitCooldown = 1;
    auto bottle = std::make_shared<WeaponBulletLaunch>("Hand/HitFxLeft/NearHit");
    auto bottles = Bursting("Bullet_MushroomVial (4)", 3, 8, cloud);
    bottles->TriggerCooldown = 1;
    bottle->BulletEmitter = bottles;
    First::MushRoomPoisonVial.OnEnableToCallbacks = {bottle};
}

void FillSlimeShooter() {
    auto splash = std::make_shared<AttackData2>(20);
    splash->HitCooldown = 0.7f;
    auto balls = Bursting("BulletSlimeSpit (1)", 6, 5, splash);
    balls->Rotating = Rotating::Fletching;
    balls->Consumes = 3;
    auto launch = std::make_shared<WeaponBulletLaunch>("Hand/HitFxLeft/GunPoint");
    launch->BulletEmitter = balls;
    First::SlimeShooter.Energy = std::make_shared<WeaponEnergy::Clip>(10);
    First::SlimeShooter.Energy->SetMax(9);
    First::SlimeShooter.AnimationReload = "Reload";
    First::SlimeShooter.OnEnableToCallbacks = {launch};
}

void FillPeaGun() {
    auto peas = std::make_shared<GravityBulletHellManager>();
    peas->BulletPrefabPath = "Bullet";
    peas->BulletEndPrefabPath = "EndFx";
    peas->AttackData->Damage = 12;
    peas->Rotating = Rotating::Constant;
    peas->MaxCount = 20;
    auto pattern = Aimed(5);
    pattern->NoiseDegree = 3;
    auto launch = std::make_shared<WeaponBulletLaunch>("Hand/GunPoint");
    launch->BulletEmitter = std::make_shared<BulletEmitter2>();
    launch->BulletEmitter->BulletHellManager = peas;
    launch->BulletEmitter->EmitPattern = pattern;
    launch->BulletEmitter->Consumes = 1;
    auto flash = std::make_shared<SummonFxAt>("Hand/GunPoint");
    flash->HeroSummonFx.Path = std::make_shared<RelativeToPrefab>("BulletLanchFx");
    First::PeaGun.Energy = std::make_shared<WeaponEnergy::Clip>(10);
    First::PeaGun.Energy->SetMax(20);
    First::PeaGun.AnimationReload = "Reload";
    First::PeaGun.OnEnableToCallbacks = {launch, flash};
}

// --- Staffs: holding the key chants, a tap casts ---

const Spell kSpells[] = {
    {&First::FireStaff, "Explode", 7, 8, 35, 1, true, true},
    {&First::RibbonStaff, "BulletCenter (1)", 4, 9, 40, 1, false, false},
    {&First::GoatLightlingStaff, "BulletCenter", 7, 9, 30, 0.3f, false, true},
};

// --- Bows ---

const Bow kBows[] = {
    {&First::CrabBow_Recipe, 0.8f, 1.5f, 9, 40},
    {&First::MantisBow_Recipe, 0.9f, 3.5f, 10, 50},
    {&First::GoatLightlingBow_Recipe, 1, 2, 12, 65},
};

}  // namespace

void FillShots() {
    FillSeed();
    FillBottles();
    FillSlimeShooter();
    FillPeaGun();
    for (const Spell& spell : kSpells) {
        FillSpell(spell);
    }
    for (const Bow& bow : kBows) {
        FillBow(bow);
    }
}

}  // namespace pellorin
