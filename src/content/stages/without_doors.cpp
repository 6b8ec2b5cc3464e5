#include "content/stages/without_doors.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "content/paper/figure.h"
#include "content/stages/stage_parts.h"
#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/renderer.h"
#include "host/physics/collider.h"
#include "host/sound/sound.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;
using redev::quastel::HeroManager;

constexpr const char* kWaits = "Waits";

// --- Into the crack ---

// Makes the hero jump into the crack. During one line of the talk he takes some steps back and runs without
// moving forwards. With the next line he jumps. He also jumps if the player skips these lines.
class LeapsAhead : public host::Component {
public:
    host::Ref<Object> Crack;

    void LateUpdate(float dt) override {
        // The first two values are in units, the others in units per second.
        constexpr float kRunUp = 0.35f, kLeapDistance = 0.9f, kStepBackSpeed = 1.5f, kRunSpeed = 4;
        HeroManager* hero = HeroManager::Instance.Get();
        auto& act = *Owner().Get<host::Animator>();
        if (!hero || act.IsIn(kWaits)) {
            return;
        }
        const float crack = Crack->Position().x;
        if (!_begun) {
            _begun = true;
            _place = hero->WorldPosition();
            _start = std::min(_place.x, crack - kLeapDistance) - kRunUp;
        }
        const bool goes = act.IsIn("Leaps");
        hero->FaceManager->SetFaceRight(_place.x <= crack);
        if (const float away = std::abs(crack - _place.x); goes && _leap == 0 && away <= kLeapDistance) {
            _leap = std::max(away, kLeapDistance / 2);
            hero->PlayJump();
            host::PlayOnce("event:/HeroSfx/Jump", _place);
        }
        _place.x =
            host::MoveTowards(_place.x, goes ? crack : _start, (goes ? kRunSpeed : kStepBackSpeed) * dt);
        if (_leap > 0) {
            Fall(*hero, 1 - std::abs(crack - _place.x) / _leap, dt);
            return;
        }
        pellorin::HeroAnimationGraph& graph = *hero->HeroAnimationGraph;
        if (!_run.IsPlaying()) {
            _run = graph.PlayMainLoop(graph.HeroAnimations.Move);
        }
        hero->SetWorldPosition(_place);
    }

private:
    // Moves the hero in an arc, and then down behind the edge of the road, until he is out of view.
    void Fall(HeroManager& hero, float done, float dt) {
        constexpr float kLeapHeight = 0.8f, kFallDepth = 2.2f, kFallSpeed = 5;  // units, units per second
        if (done > 0.5f) {
            hero.Figure()->GetOrAdd<host::SortingGroup>().Order = kBehindGround;
        }
        _deep += done < 1 ? 0 : kFallSpeed * dt;
        hero.SetWorldPosition(_place + Vec2{0, 4 * kLeapHeight * done * (1 - done) - _deep});
        if (_deep > kFallDepth) {
            hero.Root->SetActive(false);
            SetEnabled(false);
        }
    }

    bool _begun = false;
    Vec2 _place;       // place of the hero on the road
    float _start = 0;  // x from which the hero runs
    float _leap = 0;   // length of the jump in units
    float _deep = 0;   // how far below the road the hero has fallen, in units
    host::ClipPlayer _run;
};

// --- Out of the ship ---

constexpr const char *kShip = "ark_ship", *kPassenger = "ark_ship/head";
// in units from the ground below the middle of the ship
constexpr Vec2 kHelm{0.28f, 0.92f}, kSeat{-0.42f, 0.94f};

// While the script hides the hero, he sits in the ship. When the script shows him again, he jumps down from
// the ship.
class JumpsFromShip : public host::Component {
public:
    void LateUpdate(float) override {
        HeroManager* hero = HeroManager::Instance.Get();
        if (hero && !hero->Root->ActiveSelf()) {
            _sits = true;
        } else if (hero && _sits) {
            constexpr Vec2 kJumpVelocity{1, 2.5f};  // units per second
            Owner().Find(kPassenger)->SetActive(false);
            hero->SetWorldPosition(Owner().Position().XY() + kSeat);
            hero->PlayJump();
            hero->SetVelocity(kJumpVelocity);
            SetEnabled(false);
        }
    }

private:
    bool _sits = false;
};

}  // namespace

// Lets the hero jump into the crack during the talk. Until then an invisible cover closes the crack, because
// a hero who comes in a dash can't be stopped at once, and would fall in.
void DressCrack(Object& trigger) {
    constexpr Vec2 kCoverSize{1.5f, 0.5f};  // units
    Object& crack = NeededPart(trigger.InScene(), "highway_crack");
    trigger.Add<LeapsAhead>().Crack = crack;
    Object& cover = host::CreateObject("Cover", &crack);
    cover.SetLocalPosition({});
    auto& floor = cover.Add<host::BoxCollider>();
    floor.Size = kCoverSize;
    floor.Offset = {0, -kCoverSize.y / 2};
    host::AnimatorPlan plan("The hero runs ahead");
    for (const char* state : {kWaits, "Takes a run-up", "Leaps"}) {
        plan.State(state);
    }
    trigger.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

void DressArkShip(Object& actor) {
    constexpr int kHullOrder = kPersonOrder - 1, kAboardOrder = kHullOrder - 1;
    StandOnGround(actor);
    const Vec2 ground = actor.Position().XY();
    Object& ship = PlaceProp("prop/ark_ship", ground, kHullOrder, 0, &actor);
    PlaceProp("npc/rob", ground + kHelm, kAboardOrder, 0, &ship);
    AddSwitchedSound(actor, "Thud", "event:/Extras/Lands");
    const bool isThere = pellorin::Dialogues2::Named("_Chpt03_2_GovermentBase_RuinChat").IsTalked();
    if (!isThere) {
        PlaceProp("hero/head", ground + kSeat, kAboardOrder, 0, &ship);
        actor.Add<JumpsFromShip>();
    }

    // The ship comes from far away, and then it lands.
    constexpr float kApproachTime = 3.8f, kLandingTime = 3, kSoundDuration = 0.3f;  // seconds
    // In units. These places are low enough that the ship doesn't cover the stage's name.
    constexpr Vec2 kFarPlace{4.5f, 2}, kHoverPlace{0.5f, 1.35f};
    constexpr float kFarScale = 0.65f;  // scale of the ship while it is far away
    Clip stands("The ship stands there"), comes("The ship comes"), lands("The ship lands");
    comes.Move(kShip, {{0, kFarPlace}, {kApproachTime, kHoverPlace}})
        .Scale(kShip, {{0, {0.15f, 0.15f}}, {kApproachTime, {kFarScale, kFarScale}}})
        .Turn(kShip, {{0, -6}, {kApproachTime, -8}});
    lands.Switch("Thud", kLandingTime, kLandingTime + kSoundDuration)
        .Move(kShip, {{0, kHoverPlace},
                      {kLandingTime * 0.5f, {0.25f, 0.7f}},
                      {kLandingTime * 0.8f, {-0.1f, 0.3f}},
                      {kLandingTime, {}}})
        .Turn(kShip, {{0, -8}, {kLandingTime * 0.4f, 7}, {kLandingTime * 0.75f, -4}, {kLandingTime, 0}})
        .Scale(kShip, {{0, {kFarScale, kFarScale}},
                       {kLandingTime * 0.5f, {1, 1}},
                       {kLandingTime, {1, 1}},
                       {kLandingTime + 0.08f, {1.08f, 0.9f}},
                       {kLandingTime + 0.3f, {1, 1}}});
    host::AnimatorPlan plan(isThere ? "The ship stands" : "The ship arrives");
    plan.State(kWaits, host::KeepClip(std::move(isThere ? stands : comes)));
    plan.State("RuinBaseStart_ArkShip", host::KeepClip(std::move(lands)));
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

}  // namespace content
