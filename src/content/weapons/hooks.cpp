#include "content/weapons/hooks.h"

#include "content/fight_looks.h"
#include "content/figure.h"
#include "content/hero_template.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr const char *kHand = "Hand", *kFist = "Hand/HandSprite (1)",
                     *kRoot = "Hand/HandSprite (1)/SubWeapon/ChainHook_Root",
                     *kLaunch = "Hand/ChainHook_Luanch";
constexpr float kBiting = 0.14f;  // units about the head's point
constexpr float kHeld = 35;       // degrees by which it leans up

struct Look {
    std::string_view Key;
    const char* Link;    // of the rope
    float LinkLength;    // units, from node to node
    float Size;          // of a link's picture, which is a bit shorter
};
constexpr Look kLooks[] = {
    {"ChainHook", "ChainNode", 0.3f, 1},
    {"ScorpionHook", "HookChain", 0.2f, 1.3f},
};

Object& Picture(std::string_view path, Object& parent, std::string_view name, int order) {
    Object& picture = PlaceProp(path, {}, order, 0, &parent);
    picture.SetName(name);
    picture.SetLocalPosition({});
    picture.SetLocalAngles({});
    return picture;
}

Object& Path(Object& root, std::string_view path) {
    Object* place = &root;
    while (!path.empty()) {
        const std::string_view name = path.substr(0, path.find('/'));
        path.remove_prefix(std::min(path.size(), name.size() + 1));
        Object* child = place->Find(name);
        if (!child) {
            child = &host::CreateObject(name, place);
            child->SetLocalPosition({});
        }
        place = child;
    }
    return *place;
}

Vec2 Hand(float x, float y) {
    return (kHeroHand + Vec2{x, y}) / kHeroPoints;
}

// Whirled over his head, the longer, the farther it will fly.
const Clip* Whirl() {
    constexpr float kTurn = 0.24f;
    static const Clip* clip = host::KeepClip(
        Clip("Charging_1")
            .Loops()
            .Turn(kFist, {{0, 60}, {kTurn / 2, 75}, {kTurn, 60}})
            .Move(kHand, {{0, Hand(-8, 16)}, {kTurn / 2, Hand(-6, 18)}, {kTurn, Hand(-8, 16)}})
            .Turn(kRoot, {{0, kHeld}, {kTurn, kHeld - 360}}, host::Between::Straight));
    return clip;
}

const Clip* Throw() {
    static const Clip* clip =
        host::KeepClip(Clip("ChargedReleasing_1")
                           .Lasts(0.28f)
                           .Turn(kFist, {{0, 80}, {0.04f, 100}, {0.09f, -20}, {0.2f, -10}, {0.28f, 0}})
                           .Move(kHand, {{0, Hand(-10, 8)}, {0.09f, Hand(12, 4)}, {0.28f, Hand(0, 0)}})
                           .Turn(kRoot, {{0, kHeld}})
                           .Switch(kLaunch, 0.07f, 0.28f));
    return clip;
}

// The line drags his arm along.
const Clip* Pull() {
    static const Clip* clip = host::KeepClip(
        Clip("Pull")
            .Loops()
            .Turn(kFist, {{0, -6}, {0.05f, 6}, {0.1f, -6}})
            .Move(kHand, {{0, Hand(16, 8)}, {0.05f, Hand(17, 9)}, {0.1f, Hand(16, 8)}}));
    return clip;
}

}  // namespace

void AddHook(Object& root, Object& figure, std::string_view key) {
    const Look& look = *std::ranges::find(kLooks, key, &Look::Key);
    const std::string art = "weapon/" + std::string(key);
    Object& held = Path(figure, kRoot);
    held.SetLocalAngles({0, 0, kHeld});
    Picture(art, held, "WeaponSprite", 6);  // behind the fist
    Object& hand = Path(figure, kLaunch);
    hand.SetLocalPosition({0.2f, 0});
    hand.SetActive(false);

    Object& head = host::CreateObject("HookHead", &root);
    Picture(art + "_head", head, "Picture", 8).Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    auto& shape = host::CreateObject("Hook", &head).Add<host::CircleCollider>();
    shape.Owner().SetLocalPosition({kBiting, 0});
    shape.Size = kBiting;
    shape.IsTrigger = true;

    Object& link = host::CreateObject(look.Link, &root);
    for (const float side : {-0.25f, 0.25f}) {
        Object& piece = Picture(art + "_link", link, "Piece", 7);
        piece.SetLocalPosition({side * look.LinkLength, 0});
        piece.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    }
    AddFlash(root, "HookBite", 1).Find("Star")->Get<host::Sprite>()->Show("fx/hook_bite");
}

std::vector<const Clip*> HookClips() {
    return {Throw(), Whirl(), Pull()};
}

}  // namespace content
