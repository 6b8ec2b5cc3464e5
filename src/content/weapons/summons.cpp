// Scythes, who rises at their stroke, and what lies or burns on the ground.

#include "content/fight_looks.h"
#include "content/weapons/weapon_kinds.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/physics/collider.h"

namespace content {

namespace {

using host::Clip;

// The puddle lies flat and dark; its fire stands taller than the hero.
void AddGasoline(WeaponScene& scene) {
    constexpr host::Vec2 kPuddle{1.1f, 0.2f}, kFire{0.7f, 1.5f};
    constexpr float kBurns = 0.5f, kHurts = 0.2f;  // seconds
    host::Object& puddle = AddChild(scene.Root, "GasolineRemaining");
    puddle.SetActive(false);
    AddPicture(puddle, "Puddle", "fx/puddle", -4);
    auto& wet = puddle.Add<host::BoxCollider>();
    wet.IsTrigger = true;
    wet.Size = kPuddle;
    wet.Offset = {0, kPuddle.y / 2};

    host::Object& pillar = AddChild(scene.Root, "BulletFirePillar");
    AddPicture(pillar, "Fire", "fx/fire_pillar_1", 8);
    AddPicture(pillar, "Flame", "fx/fire_pillar_2", 9);
    auto& heat = AddChild(pillar, "Blast").Add<host::BoxCollider>();
    heat.IsTrigger = true;
    heat.Size = kFire;
    heat.Offset = {0, kFire.y / 2};
    static const host::AnimatorPlan* plan = host::PlanOf(*host::KeepClip(
        Clip("A puddle burns")
            .Lasts(kBurns)
            .Switch("Blast", 0, kHurts)
            .Switch("Fire",
                    {{0, true}, {0.1f, false}, {0.2f, true}, {0.3f, false}, {0.4f, true}, {kBurns, false}})
            .Switch("Flame", {{0, false}, {0.1f, true}, {0.2f, false}, {0.3f, true}, {0.4f, false}})
            .Scale("Fire", {{0, {0.7f, 0.2f}}, {0.08f, {1.1f, 1.1f}}, {0.3f, {1, 1}}, {kBurns, {0.3f, 0}}})));
    pillar.Add<host::Animator>().Plan = plan;
}

// What shows on whom a blade has cut.
constexpr WeaponFlash kFlashes[] = {
    {"SnailDagger", "FxHit", 0.7f, 0, 0xF0512F},
    {"SpiderDagger", "Bleeding", 0.7f, 0, 0xF0512F},
    {"SwineDagger", "Bleeding", 0.7f, 0, 0xF0512F},
    {"VirusSyringe", "FxHitPoison", 0.7f, 0, 0xA8DB4C},
    {"TheOblivion", "FxHitPoison", 0.7f, 0, 0x9A6CF0},
    {"BloodLetter", "FxHitPoison", 0.7f, 0, 0xA8DB4C},
    {"BloodLetter", "Bleed", 0.7f, 0, 0xF0512F},
    {"FireAxe", "IncreasingHurting", 0.7f, 0, 0xF0512F},
    {"FireAxe", "IncreasingHurtingActive", 0.5f, 0, 0xFF9A3C},
    {"TargetDart", "IncreasingHurtingActive", 0.5f, 0, 0xFF9A3C},
};

void AddParts(WeaponScene& scene) {
    if (scene.Key == "GasolineBottle") {
        AddGasoline(scene);
    }
    if (scene.Weapon.IsCorpseHarvester()) {  // on a minion that it feeds
        AddFlash(scene.Root, "HealingFx", 0.9f, host::Color::Hex(0xb8f5f0));
    }
}

}  // namespace

const WeaponKind& Summons() {
    static constexpr WeaponKind kind{.Flashes = kFlashes, .AddParts = AddParts};
    return kind;
}

}  // namespace content
