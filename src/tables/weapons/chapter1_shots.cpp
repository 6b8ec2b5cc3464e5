// What weapons of the first chapter shoot, throw and cast.

#include "cuisine/poisons.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/bows.h"
#include "weapons/launching.h"
#include "weapons/summoned_fx.h"

namespace pellorin {
namespace {

using Table = WeaponDataChapter1;

// Creates a new pattern for each call, so a caller can change the result, as FillPeaGun() does
// with the noise, without affecting other weapons.
std::shared_ptr<BulletEmitPattern_Aim> Aimed(float speed) {
    auto pattern = std::make_shared<BulletEmitPattern_Aim>();
    pattern->Speed = speed;
    return pattern;
}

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
    // Three parts work together: the manager describes the bullets, the pattern gives their speed
    // and aim, and the emitter joins the two for the launch.
    launch->BulletEmitter->BulletHellManager = seeds;
    launch->BulletEmitter->EmitPattern = Aimed(6);
    Table::MorningTestical.OnEnableToCallbacks = {launch};
    Table::MorningTestical.SFX = "event:/Weapon/Barehand/SwingSub";
}

// One that bursts where it hits.
std::shared_ptr<BulletEmitter2RigidBody> Bursting(const char* bullet, float speed, float distance,
                                                  std::shared_ptr<AttackData2> burst) {
    auto emitter = std::make_shared<BulletEmitter2RigidBody>();
    emitter->EmitPattern = Aimed(speed);
    emitter->PrefabPath_relateToRoot = bullet;
    emitter->Distance = distance;
    // The bullet itself causes only 1 damage. The real effect is in `burst`, which belongs to the
    // effect at the point of impact: for the slime shooter that is 20.
    emitter->AttackData()->Damage = 1;
    emitter->CollidingFx->Path = std::make_shared<RelativeToPrefab>("EndFx");
    emitter->CollidingFx->AttackData = std::move(burst);
    return emitter;
}

// The two bottles work differently. The toad vial creates its effect directly at a point of the
// hero's figure, while the mushroom vial launches a bullet that bursts. In both cases the poison
// is the debuff of the effect's attack, not of the weapon.
void FillBottles() {
    auto gas = std::make_shared<ToadVialGas_ToadVialPoisonDot>(20, 100);
    gas->FxActivePath = "FxHitPoison (4)(Clone)";
    auto splash = std::make_shared<SummonFxAt>("Hand/HitFxLeft/Throw");
    splash->HeroSummonFx.Path = std::make_shared<RelativeToPrefab>("EndFx");
    splash->HeroSummonFx.AttackData = std::make_shared<AttackData2>(2);
    splash->HeroSummonFx.AttackData->DeBuff = gas;
    Table::ToadPoisonVial.OnEnableToCallbacks = {splash};

    auto spores = std::make_shared<MushroomVialMushroomVialDot>(10, 120);
    spores->FxActivePath = "MushroomVial_DotFx";
    auto cloud = std::make_shared<AttackData2>(1);
    cloud->DeBuff = spores;
    cloud->HitCooldown = 1;
    auto bottle = std::make_shared<WeaponBulletLaunch>("Hand/HitFxLeft/NearHit");
    auto bottles = Bursting("Bullet_MushroomVial (4)", 3, 8, cloud);
    // `bottles` and the launch below share one emitter, so what is set here applies to the
    // launched bottle.
    bottles->TriggerCooldown = 1;
    bottle->BulletEmitter = bottles;
    Table::MushRoomPoisonVial.OnEnableToCallbacks = {bottle};
}

void FillSlimeShooter() {
    auto splash = std::make_shared<AttackData2>(20);
    splash->HitCooldown = 0.7f;
    auto balls = Bursting("BulletSlimeSpit (1)", 6, 5, splash);
    balls->Rotating = Rotating::Fletching;
    // This belongs together with the clip's maximum below: 9 / 3 makes three shots from a full
    // clip. The pea gun uses 1 of 20, which makes twenty.
    balls->Consumes = 3;
    auto launch = std::make_shared<WeaponBulletLaunch>("Hand/HitFxLeft/GunPoint");
    launch->BulletEmitter = balls;
    Table::SlimeShooter.Energy = std::make_shared<WeaponEnergy::Clip>(10);
    // SetMax() goes through the pointer that the line above sets, so the clip must be created
    // first.
    Table::SlimeShooter.Energy->SetMax(9);
    Table::SlimeShooter.AnimationReload = "Reload";
    Table::SlimeShooter.OnEnableToCallbacks = {launch};
}

void FillPeaGun() {
    auto peas = std::make_shared<GravityBulletHellManager>();
    peas->BulletPrefabPath = "Bullet";
    peas->BulletEndPrefabPath = "EndFx";
    peas->AttackData->Damage = 12;
    peas->Rotating = Rotating::Constant;
    peas->MaxCount = 20;
    auto pattern = Aimed(5);
    // Lets the shots scatter a little. The other weapons here leave this value as it is.
    pattern->NoiseDegree = 3;
    auto launch = std::make_shared<WeaponBulletLaunch>("Hand/GunPoint");
    launch->BulletEmitter = std::make_shared<BulletEmitter2>();
    launch->BulletEmitter->BulletHellManager = peas;
    launch->BulletEmitter->EmitPattern = pattern;
    launch->BulletEmitter->Consumes = 1;
    // The flash appears at the same point as the bullets. It gets no attack data here, unlike the
    // splash of the toad vial.
    auto flash = std::make_shared<SummonFxAt>("Hand/GunPoint");
    flash->HeroSummonFx.Path = std::make_shared<RelativeToPrefab>("BulletLanchFx");
    Table::PeaGun.Energy = std::make_shared<WeaponEnergy::Clip>(10);
    Table::PeaGun.Energy->SetMax(20);
    Table::PeaGun.AnimationReload = "Reload";
    Table::PeaGun.OnEnableToCallbacks = {launch, flash};
}

// --- Staffs: holding the key chants, a tap casts ---

struct Spell {
    WeaponData2* Staff;
    const char* Effect;
    // `Mana` is the price of one cast, `ManaPerSecond` the basic gain while chanting. For the fire
    // staff, 7 / 8 = 0.875, so a little less than a second of chanting pays for a cast.
    float Mana, ManaPerSecond;
    int Damage;
    float Cooldown;
    // The two are independent: `Burns` adds a burning debuff to the attack, `Ignites` lets the
    // attack set gasoline on fire. The goat staff does only the second.
    bool Burns, Ignites;
};
constexpr Spell kSpells[] = {
    {&Table::FireStaff, "Explode", 7, 8, 35, 1, true, true},
    {&Table::RibbonStaff, "BulletCenter (1)", 4, 9, 40, 1, false, false},
    {&Table::GoatLightlingStaff, "BulletCenter", 7, 9, 30, 0.3f, false, true},
};

// Builds new objects for each staff, so no two staffs share an attack or an effect. The attack
// belongs to the summoned effect, and the mana is consumed by the spell, not by the chant.
void FillSpell(const Spell& row) {
    auto attack = std::make_shared<AttackData2>(row.Damage);
    attack->IsMagic = attack->IsIntentionalAttack = true;
    attack->CanIgniteGasoline = row.Ignites;
    attack->HitCooldown = row.Cooldown;
    if (row.Burns) {
        attack->DeBuff = std::make_shared<Burn>();
    }
    auto spell = std::make_shared<SummonFxAtHeroTarget>();
    spell->HeroSummonFx.Consume = row.Mana;
    spell->HeroSummonFx.AnimationClipName = "MainHack";
    spell->HeroSummonFx.Path = std::make_shared<RelativeToPrefab>(row.Effect);
    spell->HeroSummonFx.AttackData = attack;
    auto chant = std::make_shared<GainMana>();
    chant->PerSecondBasic = row.ManaPerSecond;
    row.Staff->Energy = std::make_shared<Mana>();
    row.Staff->OnKeyPress = {chant};
    row.Staff->OnKeyUp = {spell};
}

// --- Bows ---

struct Bow {
    WeaponData2* Weapon;
    // `Seconds` becomes the weapon's MaxDuration. The speeds are the lower and upper limits for
    // the arrow.
    float Seconds, MinSpeed, MaxSpeed;
    int Damage;  // fully drawn
};
constexpr Bow kBows[] = {
    {&Table::CrabBow_Recipe, 0.8f, 1.5f, 9, 40},
    {&Table::MantisBow_Recipe, 0.9f, 3.5f, 10, 50},
    {&Table::GoatLightlingBow_Recipe, 1, 2, 12, 65},
};

// Splits the bow between two callbacks: drawing while the key is held, and shooting when it is
// released. Only the release knows the arrows and the limits for speed and damage.
void FillBow(const Bow& row) {
    auto arrows = std::make_shared<BulletEmitter2RigidBody>();
    arrows->Distance = 6;
    arrows->Rotating = Rotating::Fletching;
    arrows->PrefabPath_relateToRoot = "Arrow";
    arrows->CollidingFx->Path = std::make_shared<RelativeToPrefab>("ArrowEndFx");
    arrows->Take = 0;
    arrows->AttackData()->IsArrow = arrows->AttackData()->IsRanged = true;
    auto release = std::make_shared<BowReleasing>();
    release->bulletEmitter = arrows;
    release->AnimationClipName = "Relase";
    release->GunpointPath = "Hand/Gunpoint";
    release->MinSpeed = row.MinSpeed;
    release->MaxSpeed = row.MaxSpeed;
    // The range begins at 1 for every bow and ends at the row's value. The crab bow thus has
    // damage from 1 to 40 and speed from 1.5 to 9.
    release->Damage = {1, static_cast<float>(row.Damage)};
    auto draw = std::make_shared<BowDrawing>();
    draw->FxPullingPath = "FXPulling";
    row.Weapon->MaxDuration = row.Seconds;
    row.Weapon->OnKeyPress = {draw};
    row.Weapon->OnKeyUp = {release};
    // The description takes its numbers from the same row as the behaviour, so both change
    // together. Fill() in makers.cpp assigns this field too, so if it handles the same weapon, it
    // must run first.
    row.Weapon->DescribingValues = ValueGiver({row.Seconds, row.Damage});
}

}  // namespace

// The order of these calls doesn't matter, because each one changes different weapons. They assign
// the callback lists instead of appending, so callbacks that a weapon had in those lists before
// are lost.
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
