// Hooks on chains.

#include "weapons/hooks.h"

#include "content/hero/fight_looks.h"
#include "content/hero/hero_template.h"
#include "content/weapons/in_hand.h"
#include "content/weapons/weapon_kinds.h"
#include "content/weapons/weapon_scenes.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr std::string_view kHand = "Hand", kRoot = "Hand/HandSprite (1)/SubWeapon/ChainHook_Root",
                           kLaunch = "Hand/ChainHook_Luanch";
constexpr float kBiteRadius = 0.14f;  // radius of the hook's hit box in units

Vec2 HandAt(float x, float y) {
    return (kHeroHand + Vec2{x, y}) / kHeroPoints;
}

bool IsHook(const WeaponScene& scene) {
    return dynamic_cast<const pellorin::PullingHook*>(&scene.Weapon);
}

Object& Flying(Object& parent, std::string_view name, const std::string& picture, int order) {
    Object& part = AddPicture(parent, name, picture, order);
    part.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    return part;
}

// Adds the parts of the hook. The hero holds its line. The hook only hurts while it flies.
void AddParts(WeaponScene& scene) {
    if (!IsHook(scene)) {
        return;
    }
    const auto& hook = static_cast<const pellorin::PullingHook&>(scene.Weapon);
    const std::string picture = WeaponPicture(scene.Key);
    for (const char* blow : {"HitBox", "Swing", kThrust}) {
        host::DestroyNow(scene.Held.Find(blow));
    }
    host::DestroyNow(scene.Held.Get<InHand>());
    Object& root = AddPart(scene.Figure, kRoot);
    root.SetActive(true);
    // The scorpion hook is held upright, because otherwise it would touch the hero's head.
    const bool curls = scene.Key == "ScorpionHook";
    root.SetLocalAngles({0, 0, curls ? 0 : kWeaponAngle});
    scene.Held.Find("WeaponSprite")->SetParent(&root, false);
    AddPart(scene.Figure, kLaunch).SetLocalPosition({0.2f, 0});

    Object& head = AddChild(scene.Root, hook.PathHead);
    Flying(head, "Picture", picture + "_head", 8);
    auto& shape = AddChild(head, "Hook").Add<host::CircleCollider>();
    shape.Owner().SetLocalPosition({kBiteRadius, 0});
    shape.Size = kBiteRadius;
    shape.IsTrigger = true;

    // Two pieces together are as long as the distance between two nodes of the chain.
    Object& link = AddChild(scene.Root, hook.ChainNodePath);
    for (const float side : {-0.25f, 0.25f}) {
        Flying(link, "Piece", picture + "_link", 7).SetLocalPosition({side * hook.LinkLength, 0});
    }
    AddFlash(scene.Root, "HookBite", 1).Find("Star")->Get<host::Sprite>()->Show("fx/hook_bite");
}

// Adds clips that only move the arm that throws. So the hero can run at the same time.
void AddClips(const WeaponScene& scene, std::vector<Clip>& clips) {
    if (!IsHook(scene)) {
        return;
    }
    // The hero swings the hook around over his head. The longer he does this, the farther it will fly.
    constexpr float kTurnTime = 0.24f;
    Clip whirl("Charging_1");
    whirl.Loops()
        .Turn(kFist, {{0, 60}, {kTurnTime / 2, 75}, {kTurnTime, 60}})
        .Move(kHand, {{0, HandAt(-8, 16)}, {kTurnTime / 2, HandAt(-6, 18)}, {kTurnTime, HandAt(-8, 16)}})
        .Turn(kRoot, {{0, kWeaponAngle}, {kTurnTime, kWeaponAngle - 360}}, host::Between::Straight);
    Clip release("ChargedReleasing_1");
    release.Lasts(0.28f)
        .Turn(kFist, {{0, 80}, {0.04f, 100}, {0.09f, -20}, {0.2f, -10}, {0.28f, 0}})
        .Move(kHand, {{0, HandAt(-10, 8)}, {0.09f, HandAt(12, 4)}, {0.28f, HandAt(0, 0)}})
        .Turn(kRoot, {{0, kWeaponAngle}})
        .Switch(kLaunch, 0.07f, 0.28f);
    // While the line pulls, it shakes the hero's arm.
    Clip pull("Pull");
    pull.Loops()
        .Turn(kFist, {{0, -6}, {0.05f, 6}, {0.1f, -6}})
        .Move(kHand, {{0, HandAt(16, 8)}, {0.05f, HandAt(17, 9)}, {0.1f, HandAt(16, 8)}});
    for (Clip* clip : {&release, &whirl, &pull}) {
        clips.push_back(std::move(*clip));
    }
}

}  // namespace

const WeaponKind& Hooks() {
    static constexpr WeaponKind kind{.AddParts = AddParts, .AddClips = AddClips};
    return kind;
}

}  // namespace content
