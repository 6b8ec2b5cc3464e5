#include "content/bosses/putrid_room.h"

#include <algorithm>
#include <string>

#include "combat/fight_rests.h"
#include "components/camera_prisoner.h"
#include "content/paper/figure.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "dialogue/dialogues2.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "scene/battle_runtime.h"
#include "scene/camera_controller.h"
#include "scene/camera_tunnels.h"
#include "ui/chapter/boss_advice.h"
#include "world/traps.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

// Out of view. Objects wait here and stay active, because the stage can't find an inactive object by its
// name.
constexpr Vec2 kOutOfSight{-60, -100};
constexpr int kBehindHero = -5, kBeforeHero = 8;
constexpr float kShutterHeight = 4.6f;

Object& Add(Object& actor, std::string_view name, std::string_view picture, Vec2 place, int order) {
    Object* known = actor.Find(name);
    Object& piece = known ? *known : host::CreateObject(name, &actor);
    if (!known) {
        piece.SetLocalPosition(place);
    }
    auto& sheet = piece.Add<host::Sprite>();
    sheet.Show(picture);
    sheet.Order = order;
    return piece;
}

Object& AddShutter(Object& actor, std::string_view name) {
    Object& shutter = Add(actor, name, "prop/new_town_shutter", {}, kBehindHero);
    AddWall(shutter, {0.5f, kShutterHeight});
    return shutter;
}

// After the hero has died in the chase, this shutter falls at the left edge of the view. It is needed because
// the camera can't move further left until the chase begins again, and the hero must stay in view. A text
// tells the player where the chase continues.
//
// If the player quits the game during the chase and comes back later, no shutter falls, but the text still
// appears.
class ShutterAfterDeath : public host::Component {
public:
    host::Ref<Object> Shutter;

    void Start() override {
        _stage = Left();
        Shutter->SetLocalScale({1, kHallHeight / kShutterHeight, 1});
        _hasChasedBefore = pellorin::Dialogues2::Named("DeepRuinBossFightStart05").IsTalked();
    }
    void LateUpdate(float dt) override {
        constexpr float kFallSpeed = 18;  // units per second
        // distance between the shutter and the edge of the view in units, so that a hero in front of the
        // shutter is in view
        constexpr float kInset = 0.2f;
        const bool isHeld = pellorin::DetainCamera::IsHeroLockedIn(), isShut = Left() > _stage && !isHeld;
        _above = isShut ? std::max(_above - kFallSpeed * dt, 0.0f) : kHallHeight;
        Shutter->SetActive(isShut);
        if ((isShut || (_hasChasedBefore && !isHeld)) && !pellorin::BattleManager2Component::PutruidChasing) {
            pellorin::BossAdvice::SayAbove("它在右邊等你，引它出來再跑！");
        }
        Shutter->SetPosition({Left() + kInset, Owner().Position().y + _above, 0});
    }

private:
    static constexpr float kHallHeight = 5.5f;  // units

    static float Left() {
        const redev::CameraPrisoner* room = redev::CameraPrisoner::TheActive.Get();
        return room ? room->BottomLeft.x : redev::CameraPrisoner::kFree.min.x;
    }

    float _stage = 0;  // x of the stage's left edge
    float _above = kHallHeight;
    bool _hasChasedBefore = false;
};

// --- The coffin from which Putrid wakes ---

constexpr const char *kLid = "Lid", *kHe = "He", *kMan = "Man", *kWoman = "Woman", *kSpark = "Spark",
                     *kBlast = "Blast", *kBridge = "Bridge", *kShutter = "Shutter";
constexpr Vec2 kLidPlace{0, 0.45f}, kLidAside{2.45f, 0};
constexpr Vec2 kManPlace{-1.5f, 0}, kWomanPlace{-2.1f, 0}, kComputerPlace{-3.5f, 0.45f};
constexpr Vec2 kLyingPlace{0, -1.4f}, kStandingPlace{0, -0.1f};
constexpr int kSouls = 6;

std::string Soul(int number) {
    return "Soul" + std::to_string(number);
}

// Putrid drums on the coffin all the time, so that players don't think that the game has stopped.
Clip Drum() {
    constexpr Vec2 kSize{1, 1}, kLow{1.04f, 0.92f}, kHigh{0.98f, 1.03f};
    return Clip("He can't wait")
        .Loops()
        .Move(
            "Body",
            {{0.3f, {}}, {0.5f, {-0.1f, 0.25f}}, {0.62f, {}}, {1.1f, {}}, {1.3f, {0.1f, 0.25f}}, {1.42f, {}}})
        .Scale("Body", {{0, kSize},
                        {0.3f, kLow},
                        {0.5f, kHigh},
                        {0.62f, kLow},
                        {0.8f, kSize},
                        {1.1f, kLow},
                        {1.3f, kHigh},
                        {1.42f, kLow},
                        {1.6f, kSize}});
}

// Hides its object when the chase begins, because then the boss himself appears.
class GivesWay : public host::Component {
public:
    void LateUpdate(float /*dt*/) override {
        if (pellorin::BattleManager2Component::PutruidChasing) {
            Owner().SetActive(false);
        }
    }
};

// Putrid's shots also fly through the ground, where they are drawn faintly. While the fight is paused they
// are hidden, because they can't hurt then.
class FadeShot : public host::Component {
public:
    void LateUpdate(float /*dt*/) override {
        constexpr float kOpacityInside = 0.25f;
        const bool isIn = host::HasColliderAt(Owner().Position().XY(), redev::GroundFilter);
        Owner().GetBelow<host::Sprite>()->Tint.a = redev::quastel::IsFightPaused() ? 0
                                                   : isIn                          ? kOpacityInside
                                                                                   : 1;
    }
};

constexpr const char *kCage = "Cage", *kEscape = "PutridBossEscape";

// Moves the hero up with the lift. The camera stays below with Putrid, because the hero has escaped.
class TakesHeroAlong : public host::Component {
public:
    void LateUpdate(float dt) override {
        constexpr float kWalkSpeed = 4;  // units per second at which the hero walks to the lift's middle
        auto* hero = redev::quastel::HeroManager::Instance.Get();
        if (!hero || !Owner().Get<host::Animator>()->IsIn(kEscape)) {
            return;
        }
        const Vec2 stands = Owner().Find(kCage)->Position().XY() + kHeroCenter;
        hero->SetWorldPosition(
            {host::MoveTowards(hero->WorldPosition().x, stands.x, kWalkSpeed * dt), stands.y});
        hero->SetVelocity({});
        if (const host::Camera* camera = host::Camera::Main()) {
            camera->Owner().GetAbove<redev::quastel::CameraController>()->SetTarget(&Owner());
        }
    }
};

// Souls fly into the coffin, one after the other. Then the lid flies off, and Putrid rises out of the coffin.
Clip Rise() {
    constexpr float kFirstSoulTime = 2.5f, kSoulInterval = 1.1f, kFlightTime = 1.4f, kOpenTime = 9.4f,
                    kRisenTime = 13.5f;
    Clip clip("The putrid one rises");
    std::vector<host::Key<Vec2>> rattles{{0, kLidPlace}};
    for (int i = 0; i < kSouls; ++i) {
        const float from = kFirstSoulTime + kSoulInterval * static_cast<float>(i), into = from + kFlightTime;
        const Vec2 start{i % 2 == 0 ? -4.5f : 4, 1 + 0.3f * static_cast<float>(i % 3)};
        clip.Switch(Soul(i), from, into)
            .Move(Soul(i),
                  {{from, start}, {from + kFlightTime * 0.6f, {start.x * 0.25f, 1.9f}}, {into, {0, 0.5f}}})
            .Scale(Soul(i),
                   {{from, {0.6f, 0.6f}}, {from + kFlightTime * 0.7f, {0.6f, 0.6f}}, {into, {0.1f, 0.2f}}});
        rattles.insert(
            rattles.end(),
            {{into, kLidPlace}, {into + 0.08f, kLidPlace + Vec2{0, 0.15f}}, {into + 0.2f, kLidPlace}});
    }
    rattles.insert(rattles.end(),
                   {{kOpenTime, kLidPlace}, {kOpenTime + 0.4f, {0.8f, 1.8f}}, {kOpenTime + 0.8f, kLidAside}});
    clip.Switch(kLid, 0)
        .Move(kLid, rattles)
        .Turn(kLid, {{kOpenTime, 0}, {kOpenTime + 0.8f, -360}})
        .Switch(kMan, 0, kFirstSoulTime)
        .Scale(kMan, {{kFirstSoulTime - 0.3f, {1, 1}}, {kFirstSoulTime, {0.1f, 0.1f}}})
        .Switch(kWoman, 0, kFirstSoulTime)
        .Scale(kWoman, {{kFirstSoulTime - 0.3f, {1, 1}}, {kFirstSoulTime, {0.1f, 0.1f}}})
        .Switch(kHe, kOpenTime + 0.5f)
        .Move(kHe, {{kOpenTime + 0.5f, kLyingPlace}, {kRisenTime, kStandingPlace}})
        .Lasts(15);
    return clip;
}

void BoxIsOpen(Clip& clip) {
    clip.Switch(kLid, 0).Move(kLid, {{0, kLidAside}});
    clip.Switch(kMan, 0, 0).Switch(kWoman, 0, 0);
}

// Nickle starts the old computer, and a spark grows there. If `strikes` is true, the spark then hits Putrid,
// who collapses and stands up again.
Clip Support(bool strikes) {
    constexpr float kHitTime = 1;
    Clip clip(strikes ? "Nickle's blow" : "Nickle helps");
    BoxIsOpen(clip);
    clip.Switch(kHe, 0);
    if (!strikes) {
        clip.Move(kHe, {{0, kStandingPlace}})
            .Switch(kSpark, 0.5f)
            .Scale(kSpark, {{0.5f, {0.2f, 0.2f}}, {2.4f, {1.3f, 1.3f}}})
            .Lasts(3);
        return clip;
    }
    clip.Switch(kSpark, 0, kHitTime)
        .Move(kSpark, {{0, kComputerPlace}, {kHitTime, {0, 1}}})
        .Scale(kSpark, {{0, {1.3f, 1.3f}}, {kHitTime, {3, 3}}})
        .Switch(kBlast, kHitTime, kHitTime + 0.7f)
        .Scale(kBlast, {{kHitTime, {1, 1}}, {kHitTime + 0.15f, {4, 4}}, {kHitTime + 0.7f, {4.6f, 4.6f}}})
        .Move(kHe, {{kHitTime, kStandingPlace},
                    {kHitTime + 0.1f, kStandingPlace + Vec2{0.2f, 0}},
                    {2.2f, kLyingPlace},
                    {3.4f, kLyingPlace},
                    {5.2f, kStandingPlace}})
        .Scale(kHe, {{kHitTime, {1, 1}},
                     {kHitTime + 0.1f, {1.2f, 0.7f}},
                     {2.2f, {0.9f, 0.3f}},
                     {3.4f, {0.9f, 0.3f}},
                     {5.2f, {1, 1}}})
        .Lasts(6);
    return clip;
}

// Putrid ducks and leans over the edge. Then the bridge falls, and the way to the lift opens. From now on the
// boss himself replaces this figure.
Clip Debut(Object& actor) {
    constexpr float kLeanTime = 1.6f, kLeaveTime = 3, kFallTime = 1;
    constexpr float kExtraTime = 0.1f;  // seconds to wait, so that the boss has certainly appeared by then
    const Vec2 bridge = actor.Find(kBridge)->LocalPosition().XY(),
               shutter = actor.Find(kShutter)->LocalPosition().XY();
    Clip clip("The chase begins");
    BoxIsOpen(clip);
    clip.Switch(kHe, 0, kLeaveTime + kExtraTime)
        .Move(kHe, {{0, kStandingPlace},
                    {0.6f, kStandingPlace},
                    {kLeanTime, kStandingPlace + Vec2{0.2f, 0.1f}},
                    {kLeaveTime, {0, 0}}})
        .Scale(kHe, {{0, {1, 0.9f}},
                     {0.2f, {1.08f, 0.7f}},
                     {0.6f, {1, 1}},
                     {kLeanTime, {0.9f, 1.15f}},
                     {kLeaveTime, {1, 1}}})
        .Switch(kBridge, 0, kFallTime + 0.6f)
        .Move(kBridge, {{kFallTime, bridge}, {kFallTime + 0.6f, bridge - Vec2{0, 2.4f}}})
        .Switch(kShutter, 0, 1)
        .Move(kShutter, {{0, shutter}, {1, shutter + Vec2{0, kShutterHeight}}});
    return clip;
}

}  // namespace

void DressCoffin(Object& actor) {
    StandOnGround(actor);
    constexpr Vec2 kPlankSize{2.5f, 0.14f};
    Object& coffin = *actor.Find("Putrid_Revive_Coffen");
    PlaceProp("stage/coffin", actor.Position().XY(), kBehindHero, 0, &actor);
    coffin.SetLocalPosition({0, 1.2f, 0});  // where the middle of the boss appears
    Object& sleeper = host::CreateObject(kHe, &actor);
    Add(sleeper, "Body", "boss/putrid", {}, kBehindGround);
    sleeper.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(Drum()));
    sleeper.Add<GivesWay>();
    sleeper.SetActive(false);
    Add(actor, kLid, "stage/coffin_lid", kLidPlace, kBehindHero + 1);
    Add(actor, kMan, "npc/soul_man", kManPlace, kBehindHero);
    Add(actor, kWoman, "npc/soul_woman", kWomanPlace, kBehindHero);
    Add(actor, kSpark, "fx/charge_ring", kComputerPlace, kBeforeHero).SetActive(false);
    Object& blast = Add(actor, kBlast, "fx/blast", {0, 1}, kBeforeHero);
    AddSwitchedSound(blast, "Bang", "event:/Chpt02_04_EscortLevel/GrillTruckExplode");
    blast.SetActive(false);
    for (int i = 0; i < kSouls; ++i) {
        Add(actor, Soul(i), "npc/soul_loose", {}, kBehindHero - 1).SetActive(false);
    }

    Object& bridge = Add(actor, kBridge, "stage/plate", {}, kBehindHero);
    StandOnGround(bridge);
    bridge.SetLocalScale({kPlankSize.x / 1.2f, 1, 1});
    auto& floor = bridge.Add<host::BoxCollider>();
    floor.Size = {1.2f, kPlankSize.y};
    floor.Offset = {0, -kPlankSize.y / 2};
    AddShutter(actor, kShutter);
    actor.Add<ShutterAfterDeath>().Shutter = AddShutter(actor, "ShutterAfterDeath");

    Clip idle("The putrid one sleeps again");
    BoxIsOpen(idle);
    host::AnimatorPlan plan("The coffin");
    plan.State("Waits");
    plan.State("PutridRevive", host::KeepClip(Rise()));
    plan.State("NickleSupport", host::KeepClip(Support(false)));
    plan.State("NickleSupportEnd", host::KeepClip(Support(true)));
    plan.State("PutridDebut", host::KeepClip(Debut(actor)));
    plan.State("Putrid_Revived_Idle", host::KeepClip(std::move(idle)));
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// Builds the lift with which the hero escapes from Putrid. Players can see it from far away. It must be out
// of view after 3 seconds, because then the script says that the hero has escaped.
void DressLastLift(Object& actor) {
    constexpr float kStartTime = 0.4f, kGoneTime = 2.8f, kRiseHeight = 4.8f;  // seconds, units
    StandOnGround(actor);
    Object& cage = Add(actor, kCage, "prop/lift_cage_empty", {}, kBehindHero);
    AddLiftRope(cage);
    auto& floor = cage.Add<host::BoxCollider>();
    floor.Size = {1.5f, 0.12f};
    floor.Offset = {0, -floor.Size.y / 2};
    AddSwitchedSound(actor, "Motor", "event:/Stage/Lift");
    host::AnimatorPlan plan("The last lift");
    plan.State("Waits");
    plan.State(kEscape,
               host::KeepClip(Clip("The lift leaves")
                                  .Move(kCage, {{0, {}}, {kStartTime, {}}, {kGoneTime, {0, kRiseHeight}}})
                                  .Scale(kCage, {{0, {1, 1}}, {0.08f, {1.1f, 0.9f}}, {0.2f, {1, 1}}})
                                  .Switch("Motor", kStartTime, kGoneTime)
                                  .Lasts(3)));
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    actor.Add<TakesHeroAlong>();
}

// The fork named "Spike" gets its attack from the stage's description. This gives the same attack to the
// other forks.
void DressForks(Object& root) {
    constexpr Vec2 kSpikesSize{0.42f, 0.26f};
    constexpr int kDamage = 3;
    for (Object* fork : root.Children()) {
        StandOnGround(*fork);
        PlaceProp("stage/spikes", fork->Position().XY(), kBehindHero + 1, 0, fork);
        auto& points = fork->Add<host::BoxCollider>();
        points.IsTrigger = true;
        points.Size = kSpikesSize;
        points.Offset = {0, kSpikesSize.y / 2};
        if (fork->Name() != "Spike") {
            auto& attack = fork->Add<redev::quastel::traps::TriggerAttack>();
            attack.Data = std::make_shared<redev::quastel::AttackData>();
            attack.Data->SetDamage2(kDamage);
        }
    }
}

// Putrid looks to the right here. The chase mirrors him, because he follows the hero to the left. The
// object's position is at the front of his body, so his parts and hit boxes extend from there to the left.
void DressChaser(Object& boss) {
    constexpr FigurePart kParts[] = {
        {"Head", "boss/putrid/head", {-205, -90}, 0, 0},
        {"Head/Trunk", "boss/putrid/trunk", {0, -25}, 0, 1},
        {"Head/BackEye", "boss/putrid/eye", {-62, 150}, 0, 1},
        {"Head/Eye", "boss/putrid/eye", {48, 152}, 0, 2},
        {"Head/BackEye/BackPupil", "boss/putrid/pupil", {11, -8}, 0, 3},
        {"Head/Eye/Pupil", "boss/putrid/pupil", {11, -8}, 0, 4},
        {"Head/Mouth", "boss/putrid/mouth_open", {0, 78}, 0, 5},
        {"Head/Napkin", "boss/putrid/napkin", {0, 40}, 0, 6},
        {"Fork", "boss/putrid/fork", {-150, 0}, -90, 7},
        {"Fork/Grip", "boss/putrid/grip", {0, 0}, 0, 8, true},
    };
    BuildFigure(boss, kParts, kBehindGround);
    auto& body = *boss.Find("Putrid_Boss_Mid")->Get<host::BoxCollider>();
    body.Size = {2.4f, 2.2f};
    body.Offset = {-1.5f, 0};
    auto& flesh = *boss.Find("SpikeFlesh")->Get<host::BoxCollider>();
    flesh.Size = {3, 2.2f};
    flesh.Offset = {-1.15f, 0};
    boss.Add<host::Animator>().Plan = host::PlanOf(
        *host::KeepClip(Clip("He is hungry")
                            .Loops()
                            .Move("Fork", {{0, Vec2{-150, 0} / 135.0f},
                                           {0.35f, Vec2{-125, 0} / 135.0f},
                                           {0.7f, Vec2{-150, 0} / 135.0f}})
                            .Scale("Head/Mouth", {{0, {1, 1}}, {0.35f, {1.08f, 0.5f}}, {0.7f, {1, 1}}})
                            .Turn("Head", {{0, -2}, {0.7f, 2}, {1.4f, -2}})));
    boss.SetPosition(kOutOfSight);
}

void DressCookerAtLift(Object& cooker) {
    cooker.Add<GivesWay>();
}

void DressChasersBullet(Object& bullet) {
    constexpr float kRadius = 0.09f;
    Object& picture = PlaceProp("bullet/homing", bullet.Position().XY(), kBeforeHero + 2, 0, &bullet);
    picture.Get<host::Sprite>()->FlipX = true;  // Putrid chases the hero to the left
    auto& shape = *bullet.Get<host::BoxCollider>();
    shape.Size = {kRadius * 2, kRadius * 2};
    bullet.Add<FadeShot>();
    bullet.SetPosition(kOutOfSight);
}

}  // namespace content
