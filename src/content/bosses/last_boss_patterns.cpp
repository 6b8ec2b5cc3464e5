#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "combat/offensive.h"
#include "content/bosses/last_boss.h"
#include "content/paper/figure.h"
#include "content/stages/stage_parts.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "weapons/attack_data2.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

constexpr Vec2 kParked{-5000, -5000};  // so far away that objects there aren't animated or heard
constexpr int kOrder = 9;
constexpr int kOrderBehindArms = -2;  // each arm is a sorting group of order 0

Object& Root(std::string_view name, Vec2 place = kParked) {
    Object& root = host::CreateObject(name);
    root.SetPosition(place);
    return root;
}

Object& Part(Object& parent, std::string_view name, std::string_view picture, Vec2 place = {},
             int order = kOrder) {
    Object& part = AddSheet(parent, name, picture, place, order);
    part.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    return part;
}

// Adds an object without a sprite of its own.
Object& AddEmpty(Object& parent, std::string_view name, Vec2 place = {}) {
    Object& holder = host::CreateObject(name, &parent);
    holder.SetLocalPosition(place);
    return holder;
}

// Adds a part that hits the hero while the clip of its parent has switched it on. The part is off at first.
// Otherwise it would hit once when the parent is switched on, before the clip can switch it off.
Object& AddHitPart(Object& parent, std::string_view name) {
    Object& striker = AddEmpty(parent, name);
    striker.SetActive(false);
    return striker;
}

host::BoxCollider& AddBox(Object& object, Vec2 size, Vec2 middle = {}) {
    auto& box = object.Add<host::BoxCollider>();
    box.Size = size;
    box.Offset = middle;
    box.IsTrigger = true;
    return box;
}

void Plays(Object& object, Clip clip) {
    host::AnimatorPlan plan(clip.Name());
    plan.State("Plays", KeepClip(std::move(clip)));
    object.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- The looks of bullets: each pool copies the object of that name ---

void ShowBullets() {
    struct Row {
        const char *Name, *Picture;
        float Size = 1;
    };
    constexpr Row kBullets[] = {
        // The image is small, because hundreds of these bullets appear at once.
        {"MatterReshaper_Bullet", "bullet/hard_small", 1.2f},
        {"Bullet03_Small", "bullet/hard_needle"},
        {"BossGrillBullet", "bullet/hard"},
        {"Lab_VirusDrone_Bullet_00001", "bullet/hard"},
        {"Bullet03_Small_noHarm", "bullet/heal"},
        {"BossGrillBullet_noHarm", "bullet/heal_orange"},
        {"ScarletTomato", "ingredient/Tomato"},  // harmless itself, but pieces that hurt fall off it
    };
    for (const Row& row : kBullets) {
        Part(Root(row.Name), "Look", row.Picture, {}, 12).SetLocalScale({row.Size, row.Size, 1});
    }
}

// --- Arms that shoot out of a tear in the air ---

struct ArmRow {
    const char* Name;
    Vec2 Size;          // length along the arm, and width across it
    float Sign, Holds;  // seconds of warning; seconds for which the arm stays out
};
constexpr ArmRow kArms[] = {
    // So long that the arm also reaches the space between a turret and the wall. Otherwise the hero would be
    // safe there.
    {"HandAttack", {1.8f, 1.2f}, 0.6f, 0.2f},
    {"WebHand", {0.8f, 0.7f}, 0.6f, 0.2f},  // small, because many of these arms strike at once
    // long, because this arm sweeps through the room, as far as the corners
    {"HonestHand", {3.8f, 1.1f}, 0.8f, 1.5f},
};

// Makes an arm that strikes out of a crack in the air. First the crack glows as a warning, and the fingers
// show the direction in which the arm will strike.
void MakeArm(const ArmRow& row) {
    constexpr float kHitLength = 1.5f, kHitThickness = 0.22f;  // units, at size 1
    constexpr float kPeekScale = 0.3f, kReachTime = 0.06f, kReturnTime = 0.15f;
    const float out = row.Sign, end = row.Sign + row.Holds;
    Object& arm = Root(row.Name);
    Part(arm, "Tear", "boss/putrid/tear", {}, kOrder + 1);
    Part(arm, "Arm", "boss/putrid/arm");
    AddSwitchedSound(arm, "Warns", "event:/Putrid/Warn_Melee");
    AddSwitchedSound(arm, "Strikes", "event:/Putrid/Melee_0_Swing");
    const Vec2 whole = row.Size, peeks = Vec2{whole.y, whole.y} * kPeekScale, hidden{0.05f, 0.05f};
    AddBox(arm, whole * Vec2{kHitLength, kHitThickness}, {whole.x * kHitLength / 2, 0});

    Plays(arm, Clip(std::string("An arm strikes: ") + row.Name)
                   .Switch("Tear", 0, end)
                   .Scale("Tear", {{0, {0.1f, 0.1f}},
                                   {0.1f, {0.9f, 0.9f}},
                                   {out / 2, {0.7f, 0.7f}},
                                   {out, {1, 1}},
                                   {end, {0.5f, 0.5f}}})
                   .Switch("Arm", 0.1f, end + kReturnTime)
                   .Scale("Arm", {{0.1f, hidden},
                                  {0.2f, peeks},
                                  {out, peeks},
                                  {out + kReachTime, whole},
                                  {end, whole},
                                  {end + kReturnTime, hidden}})
                   .Enable<host::Collider>("", out, end)
                   .Switch("Warns", 0, out)
                   .Switch("Strikes", out, end + kReturnTime)
                   .Lasts(end + kReturnTime + 0.05f));
}

// --- Three figures in a steamer, the "honest ones", which shoot one after another ---

struct HonestRow {
    const char *Name, *Picture;
    float Seat;
};
constexpr HonestRow kHonest[] = {
    {"Eyes", "boss/putrid/honest_eyes", -0.55f},
    {"Ears", "boss/putrid/honest_ears", 0},
    {"Silent", "boss/putrid/honest_mouth", 0.55f},
};

void MakeHonest(Vec2 place) {
    constexpr float kShootTime = 2.5f, kRestTime = 1.5f, kWarningTime = 0.5f;  // seconds
    constexpr float kMuzzleHeight = 0.47f;
    constexpr Vec2 kNowhere{0, 1e5f};  // so far away that the gun's shots never reach the stage
    Root("HonestPlace", place);
    Object& basket = Root("Honest");
    Clip clip("The honest ones take turns");
    clip.Loops().Lasts((kShootTime + kRestTime) * std::size(kHonest));
    float begins = 0;
    for (const HonestRow& row : kHonest) {
        const Vec2 seat{row.Seat, 0.02f}, up = seat + Vec2{0, 0.14f};
        Object& one = Part(basket, row.Name, row.Picture, seat, kOrderBehindArms);
        AddEmpty(one, "Gun", kNowhere);
        const float from = begins + kWarningTime, to = begins + kWarningTime + kShootTime;
        clip.Move(row.Name, {{0, seat}, {begins, seat}, {begins + 0.1f, up}, {to, up}, {to + 0.2f, seat}});
        clip.Move(std::string(row.Name) + "/Gun", {{0, kNowhere}, {from, {0, kMuzzleHeight}}, {to, kNowhere}},
                  host::Between::Steps);
        begins += kShootTime + kRestTime;
    }
    Object& steamer = Part(basket, "Steamer", "boss/putrid/honest_basket", {}, kOrderBehindArms + 1);
    AddEmpty(steamer, "Gun", kNowhere);  // the gun appears and disappears with the steamer
    Plays(basket, std::move(clip));
}

// --- Eyes over the hero ---

void MakeEyes() {
    constexpr float kEyeHeight = 1.2f, kEyeDistance = 0.45f;
    constexpr float kWarningTime = 0.5f, kOpenTime = 0.7f, kShutTime = 3.7f, kEnd = 9.9f;
    // seconds; bullets fall in groups with gaps between them
    constexpr float kShootTime = 0.07f, kGapTime = 0.13f;
    const host::Picture *rests = host::FindPicture("boss/putrid/eye_rest"),
                        *sprays = host::FindPicture("boss/putrid/eye_spray");
    Object& eyes = Root("EyesAnimator");
    AddEmpty(eyes, "Emit");
    AddSwitchedSound(eyes, "Warns", "event:/Putrid/Warn_Shoot");
    Clip clip("Eyes look down");
    for (auto [name, side] : {std::pair{"eyeRight", kEyeDistance}, {"eyeLeft", -kEyeDistance}}) {
        Part(eyes, name, "boss/putrid/eye_rest", {side, kEyeHeight}, kOrder);
        clip.Drive(name, &host::Sprite::Image,
                   {{0, rests}, {kOpenTime - kWarningTime, sprays}, {kShutTime, rests}});
        clip.Scale(name, {{0, {0, 0}},
                          {0.15f, {1, 1}},
                          {kOpenTime - kWarningTime, {1, 1}},
                          {kOpenTime - kWarningTime + 0.1f, {1.25f, 1.25f}},
                          {kOpenTime, {1, 1}},
                          {kShutTime + 1, {1, 1}},
                          {kShutTime + 1.3f, {0, 0}}});
    }
    std::vector<host::Key<bool>> beads{{0, false}};
    for (float time = kOpenTime; time < kShutTime; time += kShootTime + kGapTime) {
        beads.push_back({time, true});
        beads.push_back({time + kShootTime, false});
    }
    clip.Switch("Emit", beads).Switch("Warns", kOpenTime - kWarningTime, kShutTime).Lasts(kEnd);
    Plays(eyes, std::move(clip));
}

// --- The ball of noodles ---

void MakeString() {
    Object& head = Root("NoodleBall");
    Part(head, "Ball", "boss/putrid/string_head", {}, 13);
    AddEmpty(NeededPart(host::ActiveScene(), "Putrid"), "FingerPoint", {2.4f, 1});
    Plays(
        head,
        Clip("A ball of noodles rolls").Loops().Turn("Ball", {{0, 0}, {0.9f, 360}}, host::Between::Straight));
}

// --- Souls that close around the hero ---

void MakeSouls() {
    constexpr std::pair<const char*, const char*> kSouls[] = {{"ClericBullet02", "npc/soul_loose"},
                                                              {"FinalBossSoulBullet", "npc/soul_man"}};
    for (const auto& [name, picture] : kSouls) {
        Object& soul = Root(name);
        Object& look = Part(soul, "Look", picture, {0, -0.2f}, kOrder);
        look.SetLocalScale({0.55f, 0.55f, 1});
        soul.Add<host::Body>().Kind = host::BodyKind::Kinematic;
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
    constexpr float kWarningTime = 0.4f, kFallTime = 0.45f, kEnd = 1.7f;
    // The mouth isn't at kParked, because clips don't play there. Its clip would only start when the mouth is
    // moved above the hero, and the mouth would pour without a warning.
    Object& mouth = Root("Mouth", {-60, -60});
    Part(mouth, "Look", "boss/putrid/mouth_pour");
    Object& stream = AddHitPart(mouth, "Stream");
    AddSwitchedSound(mouth, "Pours", "event:/Putrid/Dump");
    StrikesHero(AddBox(stream, {0.35f, 2.4f}, {0, -1.5f}), 0.6f);
    Clip clip("A mouth pours");
    for (int i = 0; i < 8; ++i) {
        const std::string drop = "Stream/Drop" + std::to_string(i);
        const float from = kWarningTime + 0.12f * static_cast<float>(i), to = from + kFallTime;
        Part(stream, "Drop" + std::to_string(i), "bullet/fall");
        clip.Switch(drop, from, to)
            .Move(drop,
                  {{from, {i % 2 == 0 ? -0.08f : 0.08f, -0.1f}}, {to, {i % 2 == 0 ? -0.12f : 0.12f, -2.6f}}},
                  host::Between::Straight);
    }
    clip.Switch("Stream", kWarningTime, kEnd).Switch("Pours", 0, kEnd).Lasts(kEnd);
    clip.Enable<host::Collider>("Stream", kWarningTime + kFallTime,
                                kEnd);  // hurts from the moment when the first drop reaches the ground
    Plays(mouth, std::move(clip));
}

// Plays the object's clip from the start each time that the object was moved.
class PopsUp : public host::Component {
public:
    void LateUpdate(float) override {
        if (std::exchange(_place, Owner().Position()) != Owner().Position()) {
            Owner().Get<host::Animator>()->Play("", 0, 0);
        }
    }

private:
    host::Vec3 _place;
};

// Makes a window that pops up, and half a second later hits a hero who touches it.
void MakeWindow() {
    constexpr float kSlamTime = 0.5f;
    constexpr Vec2 kSize{1.15f, 0.8f};
    Object& window = Root("FinalBossErrorLog");
    Part(window, "Window", "boss/putrid/error_fork");
    Object& reciever = AddEmpty(window, "DamageReciever");
    AddBox(reciever, kSize);
    Object& edge = AddHitPart(window, "Edge");
    StrikesHero(AddBox(edge, kSize), 0.5f);
    AddSwitchedSound(window, "Pops", "event:/Computer/On");
    Plays(window, Clip("A window pops up")
                      .Scale("", {{0, {0.2f, 0.2f}},
                                  {0.08f, {1.1f, 1.1f}},
                                  {0.14f, {1, 1}},
                                  {kSlamTime - 0.1f, {1, 1}},
                                  {kSlamTime, {1.15f, 1.15f}},
                                  {kSlamTime + 0.15f, {1, 1}}})
                      .Switch("Pops", 0, kSlamTime)
                      .Switch("Edge", kSlamTime, kSlamTime + 0.2f)
                      .Lasts(kSlamTime + 0.3f));
    window.Add<PopsUp>();
}

// Makes the hand that grabs the hero. The stage doubles its size, so players see twice the distances below.
void MakeGrabbingHand() {
    constexpr float kWarningTime = 0.8f, kGrabTime = 0.2f, kHoldTime = 1, kLeaveTime = 0.6f;
    constexpr Vec2 kWaitingPlace{0, 1.35f}, kGrabPlace{0, 0.42f}, kHiddenPlace{0, 4};
    const float holds = kWarningTime + kGrabTime, leaves = holds + kHoldTime;
    Object& grab = Root("PutridGrab");
    Part(grab, "Shadow", "boss/mark", {0, -0.1f}, kOrder - 1).SetLocalScale({0.5f, 0.5f, 1});
    Part(grab, "Hand", "boss/putrid/grab_open", kWaitingPlace, kOrder + 1).SetLocalScale({0.6f, 0.6f, 1});
    Object& grip = AddHitPart(grab, "Grip");
    AddBox(grip, {0.4f, 0.4f});
    AddSwitchedSound(grab, "Warns", "event:/Putrid/Warn_Melee");
    Plays(grab, Clip("A hand comes down on him")
                    .Switch("Shadow", 0, holds)
                    .Scale("Shadow", {{0, {0.1f, 0.1f}}, {kWarningTime, {0.6f, 0.6f}}})
                    .Switch("Warns", 0, kWarningTime)
                    .Move("Hand", {{0, kHiddenPlace},
                                   {0.3f, kWaitingPlace},
                                   {kWarningTime - 0.1f, kWaitingPlace + Vec2{0, 0.1f}},
                                   {kWarningTime, kGrabPlace},
                                   {leaves, kGrabPlace},
                                   {leaves + kLeaveTime, kHiddenPlace}})
                    .Drive("Hand", &host::Sprite::Image,
                           {{0, host::FindPicture("boss/putrid/grab_open")},
                            {kWarningTime + 0.05f, host::FindPicture("boss/putrid/fist")}})
                    .Switch("Grip", kWarningTime, holds)
                    .Lasts(leaves + kLeaveTime));
}

// A hand that moves towards the hero from behind, to his bag. The stage decides when this happens, and what
// happens if the hero doesn't stop the hand.
class CreepsUp : public host::Component {
public:
    float Way = 2;  // distance between the hand and the hero, in units

    void Fields(host::FieldList& fields) override {
        fields.Add("Way", Way).Method("PutAway", &CreepsUp::PutAway);
    }
    void PutAway() { Owner().SetActive(false); }
    void OnEnable() override {
        const redev::IHero* hero = redev::IHero::Instance.Get();
        _side = hero && !hero->FacesRight() ? 1.0f : -1.0f;
        Owner().SetLocalScale({_side, 1, 1});
    }
    void LateUpdate(float) override {
        if (const redev::IHero* hero = redev::IHero::Instance.Get()) {
            Owner().SetPosition(hero->WorldPosition() + Vec2{_side * Way, 0});
        }
    }

private:
    float _side = 1;
};

void MakeHandToBag() {
    constexpr float kWarningTime = 0.5f, kArrivalTime = 2.2f, kEnd = 2.5f;
    Object& hand = Root("HandToTapBag");
    Part(hand, "Tear", "boss/putrid/tear", {0.75f, 0}, kOrder + 1);
    Part(hand, "Hand", "boss/putrid/hand_point", {0.7f, 0}).SetLocalScale({0.6f, 0.6f, 1});
    AddEmpty(hand, "HitCallBack").SetActive(false);
    AddBox(hand, {1, 0.6f}, {0.4f, 0});
    AddSwitchedSound(hand, "Warns", "event:/Putrid/Warn_Dash");
    hand.Add<CreepsUp>();
    Plays(hand, Clip("A hand creeps to the bag")
                    .Drive("", &CreepsUp::Way,
                           {{0, 2.6f}, {kWarningTime, 1.8f}, {kArrivalTime, 0.3f}, {kEnd, 0.3f}})
                    .Switch("Warns", 0, kArrivalTime)
                    .Switch("HitCallBack", kArrivalTime, kEnd)
                    .Call("PutAway", kEnd));
}

}  // namespace

void AddLastBossPatterns() {
    const Vec2 room = NeededPart(host::ActiveScene(), "ShaftRoom").Position().XY();
    ShowBullets();
    std::ranges::for_each(kArms, MakeArm);
    // Above the boss's head, and so low that his health bar doesn't hide their heads when the camera is at
    // its lowest.
    MakeHonest(room + Vec2{0, 0.85f});
    MakeEyes();
    MakeString();
    MakeSouls();
    MakeMouth();
    MakeWindow();
    MakeGrabbingHand();
    MakeHandToBag();
}

}  // namespace content
