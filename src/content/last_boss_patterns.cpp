/*
 * Builds the scene objects that give the last boss's attacks their looks, timing and hit areas.
 * AddLastBossPatterns runs the builders, which share a few helpers: Root makes a named top-level
 * object, Part hangs children below it, AddBox gives an object an area, and Plays gives it an
 * animation. The timing lives in the clips, which switch, move and scale children by name or path.
 * So a name used in a clip must match the one given to Part.
 */
#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "combat/offensive.h"
#include "content/last_boss.h"
#include "content/stage_parts.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "weapons/attack_data2.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

constexpr Vec2 kParked{-5000, -5000};  // so far that nothing there moves or sounds
// The tear and the steamer use one more than this, so they are drawn over the arm and over the
// honest ones.
constexpr int kOrder = 9;

Object& Root(std::string_view name, Vec2 place = kParked) {
    Object& root = host::CreateObject(name);
    root.SetPosition(place);
    return root;
}

// An empty picture gives a child without a sprite, which serves as a muzzle, a sound or a group
// for other parts. The place is relative to the parent.
Object& Part(Object& parent, std::string_view name, std::string_view picture, Vec2 place = {},
             int order = kOrder) {
    Object& part = host::CreateObject(name, &parent);
    part.SetLocalPosition(place);
    if (!picture.empty()) {
        auto& sprite = part.Add<host::Sprite>();
        sprite.Show(picture);
        sprite.Order = order;
        sprite.Sorting = host::SortingLayer::Fx;
    }
    return part;
}

// Sounds whenever a clip switches it on.
void AddSound(Object& parent, std::string_view name, std::string_view event) {
    Object& sound = Part(parent, name, {});
    // Switched off before the emitter is added, so that building the object makes no sound.
    sound.SetActive(false);
    sound.Add<host::SoundEmitter>().Event = event;
}

host::BoxCollider& AddBox(Object& object, Vec2 size, Vec2 middle = {}) {
    auto& box = object.Add<host::BoxCollider>();
    box.Size = size;
    box.Offset = middle;
    // A trigger reports what overlaps it but pushes nothing away.
    box.IsTrigger = true;
    return box;
}

void Plays(Object& object, Clip clip) {
    // The plan takes its name from the clip here, because the next line moves the clip away. The
    // plan has a single state, so the animator has nothing else to play.
    host::AnimatorPlan plan(clip.Name());
    plan.State("Plays", KeepClip(std::move(clip)));
    object.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- Bullets: a pool takes its look from an object ---

void ShowBullets() {
    constexpr std::pair<const char*, const char*> kBullets[] = {
        {"MatterReshaper_Bullet", "bullet/hard"}, {"Bullet03_Small", "bullet/hard_needle"},
        {"BossGrillBullet", "bullet/hard"},       {"Lab_VirusDrone_Bullet_00001", "bullet/hard"},
        {"Bullet03_Small_noHarm", "bullet/heal"}, {"BossGrillBullet_noHarm", "bullet/heal_orange"},
        {"ScarletTomato", "ingredient/Tomato"},  // harmless; what falls off it isn't
    };
    for (const auto& [name, picture] : kBullets) {
        // Order 12 draws bullets over the parts that use kOrder.
        Part(Root(name), "Look", picture, {}, 12);
    }
}

// --- Arms that shoot out of a tear in the air ---

struct ArmRow {
    const char* Name;
    float Size;
    // Sign is the warning before the arm shoots out, and Holds is how long it then stays out. Sign
    // must be more than 0.2, or the keys at 0.1 and 0.2 in MakeArm's clip would no longer come
    // before those at out / 2 and out.
    float Sign, Holds;  // seconds
};
constexpr ArmRow kArms[] = {
    {"HandAttack", 1.5f, 0.5f, 0.2f},  // at the hero, and round about
    {"WebHand", 0.75f, 0.6f, 0.2f},    // many at once
    {"HonestHand", 2.6f, 0.8f, 1.5f},  // sweeps
};

// The tear glows, and the fingers that look out of it tell where the arm will go.
void MakeArm(const ArmRow& row) {
    constexpr float kLong = 1.5f, kThick = 0.22f;  // units that hurt, at size 1
    constexpr float kPeeks = 0.3f, kOut = 0.06f, kBack = 0.15f;
    // For "HandAttack" the arm shoots out at 0.5 and starts to withdraw at 0.7. It is gone at
    // 0.85, and the clip ends at 0.9.
    const float out = row.Sign, end = row.Sign + row.Holds;
    Object& arm = Root(row.Name);
    Part(arm, "Tear", "boss/putrid/tear", {}, kOrder + 1);
    Part(arm, "Arm", "boss/putrid/arm");
    AddSound(arm, "Warns", "event:/Putrid/Warn_Melee");
    AddSound(arm, "Strikes", "event:/Putrid/Melee_0_Swing");
    // Moved by half its length, the box begins at the tear and reaches along the arm. At size 1.5
    // it is 2.25 long with its middle at 1.125. The clip enables it only from out to end, so
    // neither the peeking fingers nor the withdrawing arm hurts.
    AddBox(arm, {kLong * row.Size, kThick * row.Size}, {kLong * row.Size / 2, 0});

    const float peeks = row.Size * kPeeks, whole = row.Size;
    Plays(arm, Clip(std::string("An arm strikes: ") + row.Name)
                   .Switch("Tear", 0, end)
                   .Scale("Tear", {{0, {0.1f, 0.1f}},
                                   {0.1f, {0.9f, 0.9f}},
                                   {out / 2, {0.7f, 0.7f}},
                                   {out, {1, 1}},
                                   {end, {0.5f, 0.5f}}})
                   .Switch("Arm", 0.1f, end + kBack)
                   .Scale("Arm", {{0.1f, {0.05f, 0.05f}},
                                  {0.2f, {peeks, peeks}},
                                  {out, {peeks, peeks}},
                                  {out + kOut, {whole, whole}},
                                  {end, {whole, whole}},
                                  {end + kBack, {0.05f, 0.05f}}})
                   .Enable<host::Collider>("", out, end)
                   .Switch("Warns", 0, out)
                   .Switch("Strikes", out, end + kBack)
                   .Lasts(end + kBack + 0.05f));
}

// --- Three honest ones in a steamer: one after another they shoot ---

struct HonestRow {
    const char *Name, *Picture;
    float Seat;
};
constexpr HonestRow kHonest[] = {
    {"Eyes", "boss/putrid/honest_eyes", -0.55f},
    {"Ears", "boss/putrid/honest_ears", 0},
    {"Mouth", "boss/putrid/honest_mouth", 0.55f},
};

void MakeHonest(Vec2 place) {
    constexpr float kShoots = 2.5f, kRests = 1.5f, kSign = 0.5f;  // seconds
    constexpr float kMuzzle = 0.47f;
    constexpr Vec2 kNowhere{0, 1e5f};  // from there no shot arrives
    Root("HonestPlace", place);
    Object& basket = Root("Honest");
    Clip clip("The honest ones take turns");
    // Each turn takes 2.5 + 1.5 = 4 seconds, so three make a loop of 12. A new row in kHonest
    // lengthens the loop by itself.
    clip.Loops().Lasts((kShoots + kRests) * std::size(kHonest));
    float begins = 0;
    for (const HonestRow& row : kHonest) {
        const Vec2 seat{row.Seat, 0.02f}, up = seat + Vec2{0, 0.14f};
        Object& one = Part(basket, row.Name, row.Picture, seat, kOrder);
        Part(one, "Gun", {}, kNowhere);
        // The second one's turn begins at 4: it rises at once, shoots from 4.5 to 7 and is back in
        // its seat at 7.2, before the third rises at 8.
        const float from = begins + kSign, to = begins + kSign + kShoots;
        clip.Move(row.Name, {{0, seat}, {begins, seat}, {begins + 0.1f, up}, {to, up}, {to + 0.2f, seat}});
        // The gun has to jump between its places. With a gradual movement it would spend the turn
        // on its way from kNowhere instead of at the muzzle.
        clip.Move(std::string(row.Name) + "/Gun", {{0, kNowhere}, {from, {0, kMuzzle}}, {to, kNowhere}},
                  host::Between::Steps);
        begins += kShoots + kRests;
    }
    Object& steamer = Part(basket, "Steamer", "boss/putrid/honest_basket", {}, kOrder + 1);
    Part(steamer, "Gun", {}, kNowhere);  // it appears and goes with them
    Plays(basket, std::move(clip));
}

// --- Eyes over the hero ---

void MakeEyes() {
    constexpr float kAbove = 1.2f, kApart = 0.45f;
    constexpr float kOpen = 3, kShut = 5, kSign = 0.5f, kEnd = 9.9f;
    const host::Picture *rests = host::FindPicture("boss/putrid/eye_rest"),
                        *sprays = host::FindPicture("boss/putrid/eye_spray");
    // The eyes spray from 0.7 to 3.7 and again from 8.7. The second spray lasts only until 9.7,
    // when the eyes start to shrink.
    const float first = 0.7f, closes = first + kOpen, again = closes + kShut;
    Object& eyes = Root("EyesAnimator");
    Part(eyes, "Emit", {});
    AddSound(eyes, "Warns", "event:/Putrid/Warn_Shoot");
    Clip clip("Eyes look down");
    for (auto [name, side] : {std::pair{"eyeRight", kApart}, {"eyeLeft", -kApart}}) {
        Part(eyes, name, "boss/putrid/eye_rest", {side, kAbove}, kOrder);
        // The picture changes kSign before each spray, at 0.2 and 8.2, together with a short
        // swelling of the eye, so the player is warned.
        clip.Drive(name, &host::Sprite::Image,
                   {{0, rests}, {first - kSign, sprays}, {closes, rests}, {again - kSign, sprays}});
        clip.Scale(name, {{0, {0, 0}},
                          {0.15f, {1, 1}},
                          {first - kSign, {1, 1}},
                          {first - kSign + 0.1f, {1.25f, 1.25f}},
                          {first, {1, 1}},
                          {again - kSign, {1, 1}},
                          {again - kSign + 0.1f, {1.25f, 1.25f}},
                          {again, {1, 1}},
                          {kEnd - 0.2f, {1, 1}},
                          {kEnd, {0, 0}}});
    }
    clip.Switch("Emit", {{0, false}, {first, true}, {closes, false}, {again, true}, {kEnd - 0.2f, false}});
    // It must go off between the sprays, because the sound starts only when its object is switched
    // on.
    clip.Switch("Warns",
                {{0, false}, {first - kSign, true}, {closes, false}, {again - kSign, true}, {kEnd, false}});
    Plays(eyes, std::move(clip));
}

// --- The ball of noodles ---

void MakeString() {
    Object& head = Root("NoodleBall");
    Part(head, "Ball", "boss/putrid/string_head", {}, 13);
    Part(*FindOrMakePart(host::ActiveScene(), "Putrid"), "FingerPoint", {}, {2.4f, 1});
    // A full turn ends as it began, and the even speed hides the seam between loops.
    Plays(
        head,
        Clip("A ball of noodles rolls").Loops().Turn("Ball", {{0, 0}, {0.9f, 360}}, host::Between::Straight));
}

// --- Souls that close around him ---

void MakeSouls() {
    constexpr std::pair<const char*, const char*> kSouls[] = {{"ClericBullet02", "npc/soul_loose"},
                                                              {"FinalBossSoulBullet", "npc/soul_man"}};
    for (const auto& [name, picture] : kSouls) {
        Object& soul = Root(name);
        Object& look = Part(soul, "Look", picture, {0, -0.2f}, kOrder);
        // Only the look is scaled, so the collider on the root keeps its size of 0.3.
        look.SetLocalScale({0.55f, 0.55f, 1});
        soul.Add<host::Body>().Kind = host::BodyKind::Kinematic;
        // Doesn't use AddBox, because that makes triggers, and a platform has to be solid.
        auto& back = soul.Add<host::BoxCollider>();
        back.Size = {0.3f, 0.3f};
        soul.Add<host::OneWayPlatform>();
    }
}

// --- The arena ---

void StrikesHero(host::Collider& area, float stuns) {
    auto attack = std::make_shared<pellorin::AttackData2>(1);
    attack->ControlDuration = stuns;
    redev::quastel::Offensive::Create(area, false, 1).Apply(std::move(attack));
}

void MakeMouth() {
    // The last of the eight drops starts at 0.4 + 7 * 0.12 = 1.24 and lands at 1.69, just before
    // kEnd. More drops or a slower fall need a later kEnd.
    constexpr float kSign = 0.4f, kEnd = 1.7f;
    Object& mouth = Root("Mouth", {-60, -60});  // so near that it has long poured when it is called
    Part(mouth, "Look", "boss/putrid/mouth_pour");
    Object& stream = Part(mouth, "Stream", {});
    AddSound(mouth, "Pours", "event:/Putrid/Dump");
    // The area belongs to the stream, so it strikes only while the clip has the stream switched
    // on, from 0.4 to 1.7. It reaches from 0.3 to 2.7 below the mouth, about as far as the drops
    // fall.
    StrikesHero(AddBox(stream, {0.35f, 2.4f}, {0, -1.5f}), 0.6f);
    Clip clip("A mouth pours");
    for (int i = 0; i < 8; ++i) {
        // Clips name a part by its path below the animated object, while Part takes the bare name.
        const std::string drop = "Stream/Drop" + std::to_string(i);
        const float from = kSign + 0.12f * static_cast<float>(i), to = from + 0.45f;
        Part(stream, "Drop" + std::to_string(i), "bullet/fall");
        clip.Switch(drop, from, to)
            .Move(drop,
                  {{from, {i % 2 == 0 ? -0.08f : 0.08f, -0.1f}}, {to, {i % 2 == 0 ? -0.12f : 0.12f, -2.6f}}},
                  host::Between::Straight);
    }
    clip.Switch("Stream", kSign, kEnd).Switch("Pours", 0, kEnd).Lasts(kEnd);
    Plays(mouth, std::move(clip));
}

}  // namespace

// Call this once for a scene, as nothing here looks for roots from an earlier call. The position
// of "ShaftRoom" is read at once, so the room must already be in its place.
void AddLastBossPatterns() {
    const Vec2 room = FindOrMakePart(host::ActiveScene(), "ShaftRoom")->Position().XY();
    ShowBullets();
    std::ranges::for_each(kArms, MakeArm);
    MakeHonest(room + Vec2{0, 1.7f});
    MakeEyes();
    MakeString();
    MakeSouls();
    MakeMouth();
    Root("HandToTapBag");
}

}  // namespace content
