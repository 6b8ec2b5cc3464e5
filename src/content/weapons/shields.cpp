// How shields look when they are raised, when something hits them, and when they break.

#include <algorithm>

#include "content/hero/fight_looks.h"
#include "content/paper/figure.h"
#include "content/weapons/bullets.h"
#include "content/weapons/weapon_kinds.h"
#include "content/weapons/weapon_scenes.h"
#include "host/animation/animator.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "weapons/raising_shield.h"

namespace content {
namespace {

using host::Clip;
using host::Color;
using host::Object;
using host::Vec2;

// While the shield isn't used, it is narrow and beside the hero's face, so that it doesn't cover his face.
constexpr Vec2 kRestPlace{0.07f, -0.04f}, kTurnedScale{0.55f, 0.8f};
// offset from the hand; there the shield is in front of the hero's chest
constexpr Vec2 kGuardPlace{0.16f, -0.01f};
constexpr Vec2 kBashPlace{0.42f, 0.04f};
constexpr Vec2 kLightPlace{0.12f, 0.02f};
// How far ahead of the shield its light shines. When the hero strikes, the light goes ahead as far as he
// hits.
constexpr float kLightEdge = 0.2f;
constexpr float kBashSeconds = 0.7f;
// The light when the hero raises the shield, and the light while he holds it up.
constexpr Color kLight{1, 1, 1, 0.9f}, kLightHeld{1, 1, 1, 0.3f};

// Path of the fire around the pepper shield. It burns everybody who comes near.
constexpr std::string_view kFire = "Hand/HandSprite (1)/ShieldType/WoodShield (1)/FxActive";
constexpr float kFireReach = 0.85f;

constexpr std::string_view kWornDown = "Hand/HandSprite (1)/ShieldType/WoodShield (1)/FxDeactive";

Object& Picture(Object& parent, std::string_view name, std::string_view picture, Vec2 place = {},
                float size = 1) {
    Object& part = PlaceProp(picture, {}, 0, 0, &parent);
    part.SetName(name);
    part.SetLocalPosition(place);
    part.SetLocalScale({size, size, 1});
    part.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    return part;
}

host::Particles& Bits(Object& parent, std::string_view picture, int count, Color tint) {
    auto& bits = Child(parent, "Bits").Add<host::Particles>();
    bits.Image = host::FindPicture(picture);
    bits.Sorting = host::SortingLayer::Fx;
    bits.Tint = tint;
    bits.Rate = 0;
    bits.Burst = count;
    bits.Duration = 0.1f;
    bits.EndSize = 0.2f;
    return bits;
}

// Adds sparks. They fly from the shield towards the attacker.
void AddSparks(Object& root) {
    static const host::AnimatorPlan* plan = host::PlanOf(
        *host::KeepClip(Clip("Shield's sparks")
                            .Switch("Sparks", 0, 0.2f)
                            .Scale("Sparks", {{0, {0.3f, 0.5f}}, {0.05f, {1, 1}}, {0.2f, {0.3f, 0.1f}}})
                            .Move("Sparks", {{0, {0.2f, 0}}, {0.2f, {0.36f, 0}}})));
    Object& sparks = Child(root, "Blockffect");
    Picture(sparks, "Sparks", "fx/shield_block", {0.2f, 0});
    auto& bits = Bits(sparks, "fx/glow_pale", 9, Color::Hex(0xFFE9A8));
    bits.Owner().SetLocalPosition({0.25f, 0});
    bits.Life = {0.15f, 0.35f};
    bits.Speed = {1.5f, 3.5f};
    bits.Direction = {-70, 70};
    bits.Size = {0.1f, 0.2f};
    bits.Pull = {0, -6};
    sparks.Add<host::Animator>().Plan = plan;
}

// Returns the colour of the two halves of a broken shield. Shields without a row here are grey, for example
// most snails and statues.
Color ShieldColourOf(std::string_view shield) {
    constexpr std::pair<std::string_view, uint32_t> kStuffs[] = {
        {"WoodShield", 0xC88A58},   {"CrabShield", 0xFF9A5C},   {"DurianShield", 0xC9C25A},
        {"IceShield", 0xC8EEFA},    {"BoneShield", 0xFFF3D6},   {"MainHandShield", 0x5C9AF0},
        {"PepperShield", 0xF0704A}, {"SpiralShield", 0x8FC05A}, {"WaterElementalShield", 0x7CCFEE},
        {"StarScream", 0x6A68D0},
    };
    const auto* stuff = std::ranges::find(kStuffs, shield, &std::pair<std::string_view, uint32_t>::first);
    return stuff != std::end(kStuffs) ? Color::Hex(stuff->second) : Color{1, 1, 1, 1};
}

// Hides the shield in the hero's hand while the shield is broken.
class BreaksInHand : public host::Component {
public:
    void LateUpdate(float) override {
        const auto* weapon = pellorin::WeaponData2Base::FindByKey(Owner().Name());
        Owner().Find("WeaponSprite")->SetActive(!weapon->RaisingShield()->IsInPieces());
    }
};

void AddPieces(Object& root, Color stuff) {
    constexpr float kSeconds = 0.6f;
    static const host::AnimatorPlan* plan = host::PlanOf(*host::KeepClip(
        Clip("Shield breaks")
            .Switch("Left", 0, kSeconds)
            .Switch("Right", 0, kSeconds)
            .Switch("Knob", 0, kSeconds)
            .Move("Left", {{0, {0.1f, 0}}, {0.2f, {-0.2f, 0.25f}}, {kSeconds, {-0.55f, -0.05f}}})
            .Move("Right", {{0, {0.2f, 0}}, {0.2f, {0.5f, 0.25f}}, {kSeconds, {0.85f, -0.05f}}})
            .Move("Knob", {{0, {0.15f, 0}}, {0.25f, {0.2f, 0.6f}}, {kSeconds, {0.3f, -0.15f}}})
            .Turn("Left", {{0, 0}, {kSeconds, 260}}, host::Between::Straight)
            .Turn("Right", {{0, 0}, {kSeconds, -260}}, host::Between::Straight)
            .Turn("Knob", {{0, 0}, {kSeconds, -500}}, host::Between::Straight)));
    Object& broken = Child(root, "WeaponBreakFx");
    for (const char* half : {"Left", "Right"}) {
        auto& piece = *Picture(broken, half, "fx/shield_half", {}, 0.7f).Get<host::Sprite>();
        piece.Tint = stuff;
        piece.FlipX = half[0] == 'R';
    }
    Picture(broken, "Knob", "fx/shield_knob", {}, 0.8f);
    auto& bits = Bits(broken, "fx/glow_pale", 14, Color::Hex(0xD9D4E0));
    bits.Life = {0.2f, 0.45f};
    bits.Speed = {1, 3};
    bits.Size = {0.12f, 0.25f};
    broken.Add<host::Animator>().Plan = plan;
}

// Adds a ring of light around the hero. It gets larger when he raises the shield, and smaller when the shield
// breaks.
void AddRing(Object& ring, float from, float to) {
    Picture(ring, "Ring", "fx/charge_ring");
    ring.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        Clip("Shield's " + ring.Name())
            .Switch("Ring", 0, 0.2f)
            .Scale("Ring", {{0, {from, from}}, {0.2f, {to, to}}})
            .Drive("Ring", &host::Sprite::Tint, {{0, {1, 1, 1, 0.7f}}, {0.2f, {1, 1, 1, 0.1f}}})));
}

void AddFire(Object& figure) {
    Object& fire = AddPart(figure, kFire);
    auto& reach = Child(fire, "Effect").Add<host::CircleCollider>();
    reach.IsTrigger = true;
    reach.Size = kFireReach;
    auto& flames = Bits(fire, "fx/ember", 0, Color{1, 1, 1, 1});
    flames.Loop = true;
    flames.Rate = 130;
    flames.Size = {1.2f, 2.2f};
    flames.Radius = kFireReach;
    flames.Life = {0.3f, 0.6f};
    flames.Speed = {0.1f, 0.4f};
    flames.Direction = {60, 120};
    flames.Pull = {0, 1.5f};
}

// Adds the bullet that the hero shoots back when something has hit his shield.
void AddAnswer(Object& root, std::string_view picture, float size, Color tint) {
    AddBullet(root, "Bullet", picture, size);
    AddFlash(root, "EndFx", 0.6f, tint);
}

// Adds the parts of the shield. The hero holds it upright in front of his fist, and turns it towards the
// attacker.
void AddParts(WeaponScene& scene) {
    if (!scene.Weapon.IsShield()) {
        return;
    }
    auto& [key, weapon, root, figure, held, degrees, reach] = scene;
    held.SetLocalAngles({});
    held.SetLocalPosition(kRestPlace);
    held.SetLocalScale({kTurnedScale.x, kTurnedScale.y, 1});
    held.Find("WeaponSprite")->Get<host::Sprite>()->Order = 8;
    Picture(held, "Light", "fx/shield_raised", kLightPlace, 0.55f).SetActive(false);
    AddSparks(root);
    AddPieces(root, ShieldColourOf(key));
    held.Add<BreaksInHand>();
    AddRing(AddChild(root, "FxActive"), 0.3f, 0.8f);
    AddRing(AddPart(figure, kWornDown), 0.8f, 0.2f);
    if (const std::string glow = WeaponPicture(key) + "_glow"; host::HasPicture(glow)) {
        AddPicture(held, "Glow", glow, 9).SetActive(false);
    }
    if (key == "PepperShield") {
        AddFire(figure);
    } else if (key == "SpiralShield") {
        AddAnswer(root, "fx/bubble", 1, Color::Hex(0xB8F5F0));
    } else if (key == "StarScream") {
        AddAnswer(root, "fx/hit", 0.5f, Color::Hex(0xFFC94F));
    }
}

// Adds the clips in which the hero blocks and strikes with the shield. They only move the shield. So he can
// run and use his weapon at the same time.
void AddClips(const WeaponScene& scene, std::vector<Clip>& clips) {
    if (!scene.Weapon.IsShield()) {
        return;
    }
    const std::string shield = scene.PathInHand(), light = shield + "/Light";
    Clip guard("HeroHandDefense");
    guard.Move(shield, {{0, kGuardPlace * 0.6f}, {0.05f, kGuardPlace}})
        .Scale(shield, {{0, {0.8f, 1.25f}}, {0.05f, {1.2f, 1.1f}}, {0.12f, {1.05f, 1.05f}}})
        .Turn(shield, {{0, 0}})
        .Switch(light, 0)
        .Switch(shield + "/Glow", 0)
        .Drive(light, &host::Sprite::Tint, {{0, kLight}, {0.05f, kLight}, {0.2f, kLightHeld}});
    if (scene.Key == "PepperShield") {
        guard.Switch(kFire, 0);
    }
    Clip bash("HeroLitPunch");
    bash.Lasts(kBashSeconds)
        .Move(shield, {{0, kGuardPlace},
                       {0.05f, kGuardPlace * 0.4f},
                       {0.1f, kBashPlace},
                       {0.22f, kBashPlace},
                       {0.4f, kRestPlace}})
        .Scale(shield, {{0, {1.1f, 1.1f}}, {0.05f, {0.9f, 1.2f}}, {0.1f, {1.3f, 1.1f}}, {0.4f, kTurnedScale}})
        .Turn(shield, {{0, 0}, {0.05f, 15}, {0.1f, -8}, {0.4f, 0}})
        .Switch(shield + "/HitBox", 0.07f, 0.2f)
        .Switch(light, 0.07f, 0.2f)
        .Move(light, {{0.07f, kLightPlace}, {0.12f, kLightPlace + Vec2{scene.Reach - kLightEdge, 0}}})
        .Drive(light, &host::Sprite::Tint, {{0.07f, kLight}, {0.2f, kLightHeld}})
        .Call("Attacking", 0)
        .Call("ReleaseStuck", 0.25f);  // the hero can move at full speed again while the shield comes back
    clips.push_back(std::move(guard));
    clips.push_back(std::move(bash));
}

}  // namespace

const WeaponKind& Shields() {
    static constexpr WeaponKind kind{.AddParts = AddParts, .AddClips = AddClips};
    return kind;
}

}  // namespace content
