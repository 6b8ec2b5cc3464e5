#include "hero/animation_delegate.h"

#include "cuisine/event_conditions.h"
#include "cuisine/sword_arts.h"
#include "hero/hero_manager.h"
#include "hero/hero_numbers.h"
#include "hero/keys.h"
#include "host/base/log.h"
#include "weapons/chain_hook.h"
#include "weapons/older/handheld.h"
#include "world/water.h"

namespace redev::quastel {
namespace {

using namespace hero_numbers;

// seconds for which nothing can hit the hero after he has jumped out of a dash
constexpr float kInvulnerableTimeAfterJump = 0.04f;
constexpr float kRollVerticalSpeed = -0.1f;  // units per second; below 0: downwards

// Returns whether a visible clip has an event at its start that calls `method`.
bool IsClipCalling(const pellorin::HeroAnimationGraph& graph, std::string_view method) {
    static std::vector<const host::ClipEvent*> first;  // static, to reuse its memory in each frame of a blow
    first.clear();
    for (int layer = 0; layer < CountOf(graph.Current); ++layer) {
        const ClipPlayer& player = graph.Current[static_cast<size_t>(layer)];
        if (player.IsPlaying() && graph.IsActive(player.Played(), layer)) {
            player.Played()->CollectEvents(0, 0, true, first);
        }
    }
    return std::ranges::any_of(first, [method](const auto* event) { return event->Method == method; });
}

}  // namespace

void JumpAnimationEvent::Fields(FieldList& fields) {
    fields.Add("Locomotion", Locomotion).Add("Force", Force);
    fields.Add("WaterChekerComponent", WaterChekerComponent);
    fields.Method("Jump", &JumpAnimationEvent::Jump);
}

void JumpAnimationEvent::Jump() {
    Vec3 velocity = Locomotion->Velocity();
    Locomotion->SetVelocity({velocity.x, Force, velocity.z});
    if (WaterChekerComponent && WaterChekerComponent->InWater()) {
        WaterCheckerManager::BubbleDash(Locomotion->Position().XY(), {0, -1});
    }
}

void HeroTurnAroundAnimationEvent::TurnAround() {
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        hero->FaceManager->SetFaceRight(hero->LookingRight());
    }
    if (DebugLog) {
        LogMessage("TurnAround", Owner().Path());
    }
}

void HeroAnimationDelegate::Fields(FieldList& fields) {
    fields.Add("AnimationEventListener", AnimationEventListener)
        .Add("JumpAnimationEvent", JumpAnimationEvent);
    fields.Add("FaceManager", FaceManager).Add("RollSpeed", RollSpeed).Add("AfterImageFx", AfterImageFx);
    fields.Add("Locomotion", Locomotion).Add("GroundCheckerComponent", GroundCheckerComponent);
    fields.Add("BodyColliderLayerManager", BodyColliderLayerManager).Add("DashState", DashState);
    fields.Add("DamageReciever", DamageReciever);
}

void HeroAnimationDelegate::Start() {
    AnimationEventListener->Delegate = *this;
    AfterImageFx->Gather();
    AfterImageFx->Clear();
}

void HeroAnimationDelegate::Update(float dt) {
    // A roll or a blow ends when its clip ends or is replaced by another clip. The trail behind the hero
    // ends, too.
    if (_motion != Motion::None && !IsClipCalling(HeroManager::Graph(), isRolling() ? "Roll" : "Attacking")) {
        ReleaseStuck();
    }
    if (_untouchCounter <= 0) {
        return;
    }
    _untouchCounter -= dt;
    if (_untouchCounter <= 0) {
        CanBeAttack(true);
        BodyColliderLayerManager->Rolling = false;
    }
}

bool HeroAnimationDelegate::RollToRight() const {
    return keys::Press(InputName::Right) || (FaceManager->FaceRight() && !keys::Press(InputName::Left));
}

void HeroAnimationDelegate::CanBeAttack(bool can) {
    DamageReciever->SetEnabled(can);
}

void HeroAnimationDelegate::BeginDodge() {
    // If the hero dodges again too early, the second dodge doesn't protect him. It even ends the protection
    // of the first one.
    if (_untouchCounter > 0) {
        CanBeAttack(true);
    } else if (!pellorin::SwordArt::DashSlash.IsPlaying()) {
        // A dodge protects the hero, but not during a sword art that he has started in a dash.
        CanBeAttack(false);
    }
    _untouchCounter = kInvulnerableTime;
    BodyColliderLayerManager->Rolling = true;
    BodyColliderLayerManager->Update(0);
    FaceManager->SetFaceRight(RollToRight());
    pellorin::CountMove();
    pellorin::QuickDraw::Refill();
    pellorin::ExtraChain::Instance().Launch();
}

void HeroAnimationDelegate::Roll() {
    _motion = Motion::Rolling;
    BeginDodge();
    Locomotion->SetEnabled(false);
    float speed = RollToRight() ? RollSpeed : -RollSpeed;
    if (!GroundCheckerComponent->IsGrounded()) {
        speed /= 2;
    }
    Locomotion->SetVelocity({speed, kRollVerticalSpeed, Locomotion->Velocity().z});
}

void HeroAnimationDelegate::Dash() {
    AfterImageFx->SetEnabled(true);
    DashState->DashingCounter = kDashSeconds;
    BeginDodge();
    float speed = GroundCheckerComponent->IsGrounded() ? kDashSpeed : kAirDashSpeed;
    DashState->Velocity = {RollToRight() ? speed : -speed, kDashRiseSpeed, 0};
}

void HeroAnimationDelegate::Stop() {
    _motion = Motion::None;
    DashState->DashingCounter = 0;
    Locomotion->SetTarget(Locomotion->Position());
    AfterImageFx->SetEnabled(false);
}

void HeroAnimationDelegate::ReleaseStuck() {
    _motion = Motion::None;
    AfterImageFx->SetEnabled(false);
}

void HeroAnimationDelegate::RealJump() {
    Jumpped = true;
    DashState->DashingCounter = 0;
    // Ends the trail of a dash. The clip of the dash does this at its end, but the jump has replaced that
    // clip.
    AfterImageFx->SetEnabled(false);
    _untouchCounter = kInvulnerableTimeAfterJump;
    JumpAnimationEvent->Jump();
    _motion = Motion::None;
    pellorin::CountMove();
}

void HeroAnimationDelegate::SendAttack(int index) {
    Sent = true;
    if (arms::HandheldComponent* held = GetOrDefault(Handhelds, index).Get()) {
        held->Active(true);
    }
}

void HeroFallingSlashAnimationEventListener::Fields(FieldList& fields) {
    fields.Add("Rigidbody", Rigidbody);
    fields.Method("FallingSlash", &HeroFallingSlashAnimationEventListener::FallingSlash);
}

void AnimatorStopper::Fields(FieldList& fields) {
    fields.Add("Animator", Animator).Add("Empty", Empty).Add("Idle", Idle);
}

}  // namespace redev::quastel
