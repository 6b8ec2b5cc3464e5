// How much damage each shield absorbs, and how it strikes back.

#include "tables/weapons/makers.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/play_animation_clip.h"
#include "weapons/raising_shield.h"

namespace pellorin {
namespace {

using First = WeaponDataChapter1;
using Second = WeaponDataChapter2;
using Third = WeaponDataChapter3;

// Flags for attacks with a shield, in addition to those in `WeaponKind`.
constexpr int kShield = 1 << 16, kIntentional = 1 << 17;

struct Row {
    WeaponData2* Weapon;
    int Absorbs;
    float Seconds;  // how long an empty shield needs until it is full again
    int Bash;       // damage of an attack with the shield
    int Kinds = kShield;
    const char* HitFx = nullptr;
};
const Row kRows[] = {
    {&First::WoodShield, 10, 2, 5, kShield | kIntentional, "FxHitMass"},
    {&First::SnailShield, 13, 2.5f, 5, kShield | kIntentional, "FxHitMass"},
    {&First::CrabShield, 15, 2, 5, kShield | kIntentional, "FxHitMass"},
    {&First::WaterElementalShield, 12, 0.5f, 10, 0},
    {&First::DurianShield, 15, 1.5f, 65, kIntentional},
    {&First::GorgonShield, 40, 4.5f, 25, 0},
    {&Second::PepperShield, 24, 2.5f, 25},
    {&Second::SpiralShield, 20, 1.5f, 25},
    {&Second::IceShield, 60, 5, 25},
    {&Third::BoneShield, 35, 2, 25, kShield | kCorpseHarvester},
    {&Third::MainHandShield, 35, 2, 150},
    {&Third::StarScream, 40, 1.5f, 50},
};

void FillShield(const Row& row) {
    auto shield = std::make_shared<RaisingShield>();
    shield->AbsorbDamageMax = row.Absorbs;
    shield->GetRegeneratedDuration = row.Seconds;
    auto bash = std::make_shared<PlayAnimationClip>();
    bash->AnimationClipName = "HeroLitPunch";
    bash->AttackData_Any = Record(row.Bash, row.Kinds | kMelee, row.HitFx);
    bash->AttackData_Any->IsShield = row.Kinds & kShield;
    bash->AttackData_Any->IsIntentionalAttack = row.Kinds & kIntentional;
    row.Weapon->CorpseHarvest = row.Kinds & kCorpseHarvester;
    row.Weapon->OnKeyPress = {shield};
    row.Weapon->OnKeyUp = {bash};
}

// Each time the shield has absorbed a hit, it shoots a ring of bullets.
void AnswerBlocks(const WeaponData2& weapon, int count, float speed, int damage, int take) {
    auto ring = std::make_shared<BulletEmitPattern_Constant>();
    ring->Count = static_cast<float>(count);
    ring->Angle = 360 - 360.0f / static_cast<float>(count);  // from the first bullet to the last, in degrees
    ring->Speed = speed;
    auto bullets = std::make_shared<BulletHellManagerLinner>();
    bullets->BulletPrefabPath = "Bullet";
    bullets->BulletEndPrefabPath = "EndFx";
    bullets->AttackData->Damage = static_cast<float>(damage);
    bullets->Rotating = Rotating::Constant;
    bullets->Take = take;
    auto answer = std::make_shared<ShieldBlockedCallback>();
    answer->Cooldown = 0.5f;
    answer->BulletEmiiter = std::make_shared<BulletEmitter2>();
    answer->BulletEmiiter->EmitPattern = ring;
    answer->BulletEmiiter->BulletHellManager = bullets;
    weapon.RaisingShield()->Shield->HitCallbacks = {answer};
}

// One shield burns everybody who comes near while the hero holds it up.
void FillFire() {
    auto fire = std::make_shared<AttackData2>(20);
    fire->CanAttackBullet = false;
    fire->IsShield = true;
    fire->HitCooldown = 0.8f;
    fire->OnEnableToReset = false;  // the hero can't cause more damage by raising the shield again and again
    Second::PepperShield.FixedAttackData = {
        {"Hand/HandSprite (1)/ShieldType/WoodShield (1)/FxActive/Effect", fire}};
}

}  // namespace

void FillShields() {
    for (const Row& row : kRows) {
        FillShield(row);
    }
    First::GorgonShield.RaisingShield()->SfxBlock = "event:/Weapon/Shield/BlockMetal";
    Second::IceShield.RaisingShield()->LosingWhenRaisingPerSeconds = 6;
    AnswerBlocks(Second::SpiralShield, 10, 1, 30, 1);
    AnswerBlocks(Third::StarScream, 6, 4, 70, 10);
    FillFire();
}

}  // namespace pellorin
