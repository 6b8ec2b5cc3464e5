// What weapons of the first chapter shoot, throw and cast.

#include "cuisine/poisons.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/bows.h"
#include "weapons/launching.h"
#include "weapons/summoned_fx.h"

namespace pellorin {
namespace {

using Table = WeaponDataChapter1;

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
    launch->BulletEmitter->BulletHellManager = seeds;
    launch->BulletEmitter->EmitPattern = Aimed(6);
    Table::MorningTestical.OnEnableToCallbacks = {launch};
    Table::MorningTestical.SFX = "event:/Weapon/Barehand/SwingSub";
}

// --- Staffs: holding the key chants, a tap casts ---

struct Spell {
    WeaponData2* Staff;
    const char* Effect;
    float Mana, ManaPerSecond;
    int Damage;
    float Cooldown;
    bool Burns, Ignites;
};
constexpr Spell kSpells[] = {
    {&Table::FireStaff, "Explode", 7, 8, 35, 1, true, true},
    {&Table::RibbonStaff, "BulletCenter (1)", 4, 9, 40, 1, false, false},
    {&Table::GoatLightlingStaff, "BulletCenter", 7, 9, 30, 0.3f, false, true},
};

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
    float Seconds, MinSpeed, MaxSpeed;
    int Damage;  // fully drawn
};
constexpr Bow kBows[] = {
    {&Table::CrabBow_Recipe, 0.8f, 1.5f, 9, 40},
    {&Table::MantisBow_Recipe, 0.9f, 3.5f, 10, 50},
    {&Table::GoatLightlingBow_Recipe, 1, 2, 12, 65},
};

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
    release->Damage = {1, static_cast<float>(row.Damage)};
    auto draw = std::make_shared<BowDrawing>();
    draw->FxPullingPath = "FXPulling";
    row.Weapon->MaxDuration = row.Seconds;
    row.Weapon->OnKeyPress = {draw};
    row.Weapon->OnKeyUp = {release};
    row.Weapon->DescribingValues = ValueGiver({row.Seconds, row.Damage});
}

}  // namespace

void FillShots() {
    FillSeed();
    for (const Spell& spell : kSpells) {
        FillSpell(spell);
    }
    for (const Bow& bow : kBows) {
        FillBow(bow);
    }
}

}  // namespace pellorin
