// The hero's movement in a frame: his clips for walking and landing, how monsters push and pull him, and the
// moves that the player makes him do.

#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "hero/key_clips.h"
#include "hero/keys.h"
#include "host/sound/sound.h"
#include "monsters/cage.h"

namespace redev::quastel {
namespace {

using pellorin::AnimationPriority;

// in units per second; a slower fall is only a step down, and makes no sound
constexpr float kAudibleLandingSpeed = 1.5f;
constexpr float kCoyoteTime = 0.07f;  // seconds in the air until the falling clip starts
// seconds after a dash in mid-air in which the hero can do a dash slash
constexpr float kSwordDashSeconds = 0.5f;
// factor for the falling speed in each frame while the hero slides down a wall
constexpr float kWallSlideFactor = 0.7f;
constexpr float kMinSpeed = 0.001f;  // units per second; a slower hero counts as standing still

bool IsAbove(const Collider& platform, float x) {
    const Area top = platform.Bounds();
    return x > top.min.x && x < top.max.x;
}

}  // namespace

// --- Clips of walking and landing ---

void HeroManager::ChooseClips(float dt) {
    const HeroAnimations& clips = HeroAnimationGraph->HeroAnimations;
    Vec3 velocity = Locomotion->Velocity();
    bool grounded = IsGrounded();
    _secondsInAir = grounded ? 0 : _secondsInAir + dt;
    // The ground stops the hero one frame before `IsGrounded` is true. So the speed of the fall is the higher
    // one of the last two frames.
    const float fall = std::min(_lastVelocity.y, std::exchange(_fallBefore, _lastVelocity.y));
    if (!_lastGrounded && grounded && fall < -kAudibleLandingSpeed) {
        PlayOnce("event:/HeroSfx/Land", WorldPosition());
    }
    if (!_lastGrounded && grounded && fall < -kMinSpeed) {
        if (fall >= -hero_numbers::kHardLandingSpeed && !HeroAnimationGraph->Attack.IsPlaying() &&
            !Roll.IsPlaying() && !Dead) {
            HeroAnimationGraph->PlayMainLoop(clips.Idle);
            // ends the trail of images behind the hero after a quick fall
            HeroAnimationDelegate->AfterImageFx->SetEnabled(false);
        }
    } else if (grounded && !HeroAnimationDelegate->isRolling() && !telporting.IsPlaying() &&
               !_teleported.IsPlaying() && !_die.IsPlaying()) {
        ChooseWalkOrIdle(velocity.x);
    } else if (_secondsInAir > kCoyoteTime || (!grounded && keys::Press(InputName::Down))) {
        FallOffEdge();
    }
    _lastGrounded = grounded;

    bool falls =
        HeroAnimationGraph->IsActive(clips.Fall, 0) || HeroAnimationGraph->IsActive(clips.QuickFall, 0);
    if (falls && grounded &&
        HeroAnimationGraph->TryPlayOnce(clips.Grounded, clips.Idle, 0, AnimationPriority::Grounded,
                                        _landing)) {
        HeroAnimationDelegate->Stop();
        Locomotion->SetVelocity({velocity.x, 0, velocity.z});
    }
}

void HeroManager::ChooseWalkOrIdle(float speed) {
    const HeroAnimations& clips = HeroAnimationGraph->HeroAnimations;
    bool left = keys::Press(InputName::Left), right = keys::Press(InputName::Right);
    bool rollsOn = Roll.IsPlaying() && !(left && speed > 0) && !(right && speed < 0);
    ClipPlayer player;
    if (std::abs(speed) < kMinSpeed || rollsOn) {
        if (!Idle.IsPlaying() &&
            HeroAnimationGraph->TryReplace(0, clips.Idle, AnimationPriority::Base, player)) {
            Idle = player;
        }
    } else if ((left || right) && !Walk.IsPlaying() &&
               HeroAnimationGraph->TryPlayOnce(clips.Move, clips.Idle, 0, AnimationPriority::BasicMoving,
                                               player)) {
        Walk = player;
    }
}

// If the hero stands in the air, ends this pose. Otherwise he would keep it after he has walked off an edge
// or has struck in the air.
void HeroManager::FallOffEdge() {
    const HeroAnimations& clips = HeroAnimationGraph->HeroAnimations;
    if (HeroAnimationGraph->IsActive(clips.Idle, 0) || HeroAnimationGraph->IsActive(clips.Move, 0)) {
        HeroAnimationGraph->Queue.Clear(0);
        HeroAnimationGraph->AnimationGraphBase::Replace(0, clips.Fall, AnimationPriority::Base);
    }
}

// --- What others do to the hero ---

void HeroManager::UpdateForcedMovement(float dt) {
    // When a hook pulls the hero, the physics moves him, so that walls can stop him.
    if (Defensive->PullingTo) {
        const Vec2 way = Defensive->PullingTo->Position().XY() - WorldPosition();
        const float speed = std::min(static_cast<float>(Defensive->PullingForce), way.Length() / dt);
        SetVelocity(way.Normalized() * speed);
    } else if (_lastPulled) {
        SetVelocity({});
    }
    _lastPulled = static_cast<bool>(Defensive->PullingTo);
    if (Defensive->PushingDuration > 0) {
        RigidBody2D->MoveTo(RigidBody2D->Owner().Position().XY() + Defensive->PushingForce * dt);
    }
    bool stunned = Defensive->StunDuration > 0;
    if (stunned != _lastStunned) {
        if (stunned) {
            _stunSound.Start();
        } else {
            _stunSound.FadeOut();
        }
        _lastStunned = stunned;
    }
    if (Defensive->Cage && Defensive->Cage->IsActive()) {
        SetWorldPosition(Defensive->Cage->ClampPosition(Owner().Position()).XY());
    }
}

// --- What the player does ---

void HeroManager::Control(float dt) {
    if (CanWalk() && !IsDashing()) {
        _arrowsToMove->UpdateWith();
    }
    bool dodge = keys::Press(InputName::Dodge) || keys::Down(InputName::Dodge);
    bool jump = keys::Press(InputName::Jump) || keys::Down(InputName::Jump);
    bool down = keys::Press(InputName::Down);
    if (_airJump) {
        _airJump->UpdateWith();
    }
    if ((dodge || jump) && down && !IsGrounded()) {
        const HeroAnimations& clips = HeroAnimationGraph->HeroAnimations;
        ClipPlayer player;
        if (HeroAnimationGraph->TryPlayOnce(clips.QuickFall, clips.Fall, 0, AnimationPriority::QuickFall,
                                            player)) {
            _quickFall->Execute();
        }
    }
    SwordDashBonusCounter -= dt;
    _groundDash->UpdateRuntime();
    if (!down) {
        Dodge();
    }
    RefillDashes();
    StickToPlatform(dt);
    for (const Ref<InputToAnimatorTrigger>& clip : _keyClips) {
        clip->UpdateWith(*this);
    }
    JumpOrSlide();
    Surroundings.Burn(dt);
}

// The hero dashes. If he can't, he rolls.
void HeroManager::Dodge() {
    const HeroAnimations& clips = HeroAnimationGraph->HeroAnimations;
    bool canDash =
        (AirDash() && AirDash::TriggerAirDash()) || (GroundDash::Instance && GroundDash::CanTrigger());
    if (keys::Down(InputName::Dodge) && !canDash && !Roll.IsPlaying()) {
        Roll = HeroAnimationGraph->PlayOnce(0, clips.Roll, clips.Idle, AnimationPriority::GroundDash);
        HeroAnimationDelegate->Roll();
    }
    if (AirDash() && AirDash::DashingCount() >= 1 && HasKeyItem("ImportantItem_AirDash") &&
        AirDash()->TryDash()) {
        SwordDashBonusCounter = kSwordDashSeconds;
        --AirDashingCount;
    }
}

void HeroManager::RefillDashes() {
    if ((InWater() && HasKeyItem("WaterDash")) || IsGrounded() || IsWallClimbing) {
        RefillDashingCount();
    }
}

// Moves the hero with the platform on which he stands. He can still walk on it.
void HeroManager::StickToPlatform(float dt) {
    const GroundChecker& feet = GroundCheckerComponent->GroundChecker;
    Collider* platform = feet.TheGroundCollider();
    StickedOnGround = false;
    // If the platform has moved down so fast that the hero's feet have lost it, the hero is moved down to it.
    // Otherwise he would start to fall.
    const float sinks = _ground ? std::max(_groundPosition.y - _ground->Position().y, 0.0f) : 0;
    const bool isLost = !feet.IsGrounded() && sinks > 0 && platform && &platform->Owner() == _ground.Get() &&
                        !keys::Press(InputName::Down) && IsAbove(*platform, WorldPosition().x);
    if (!(feet.IsGrounded() || isLost) || Locomotion->Velocity().y > 0 || !CanStickOnTheGround || !platform ||
        !_stickGrounds.Contains(*platform)) {
        _ground = nullptr;
        Locomotion->GroundVelocity = {};
        return;
    }
    Vec3 here = WorldPosition();
    if (!_ground) {
        _ground = platform->Owner();
        _groundPosition = _ground->Position();
        _groundOffset = here - _groundPosition;
    }
    if (dt > 0) {
        Locomotion->GroundVelocity = (_ground->Position() - _groundPosition).XY() * (1 / dt);
    }
    _groundPosition = _ground->Position();
    // While the hero is stunned, the player presses direction keys to end the stun. These keys don't count as
    // walking.
    const bool walks = CanControlled() && (keys::Press(InputName::Right) || keys::Press(InputName::Left) ||
                                           keys::Press(InputName::Jump) || keys::Press(InputName::Down));
    // When a hook or a blow moves the hero, his place on the platform changes, too. The hero moves one frame
    // after the push, so a push that has ended in the last frame also counts.
    const bool isMoved = Defensive->PullingTo || Defensive->PushingDuration > -dt;
    // The hero's place on the platform also changes while he rolls or is pushed back. ArrowsToMove is
    // disabled during this time.
    if (walks || isMoved || !_arrowsToMove->Enabled()) {
        if (isLost) {
            here.y -= sinks;
            SetWorldPosition(here.XY());
        }
        _groundOffset = here - _groundPosition;
    } else {
        SetWorldPosition((_groundPosition + _groundOffset).XY());
        StickedOnGround = true;
    }
}

void HeroManager::JumpOrSlide() {
    if (!RigidBody2D->Simulated) {
        return;  // during a hit stop the hero neither jumps nor lets go of a wall
    }
    bool jumps = keys::Press(InputName::Jump) && !HeroAnimationGraph->SwordArt.IsPlaying() &&
                 !HeroAnimationGraph->IsActive(HeroAnimationGraph->HeroAnimations.Jump, 0);
    IsWallClimbing = false;
    if (IsGrounded() || InWater()) {
        // In water, the next stroke starts when the last one no longer moves the hero up.
        if (jumps && (IsGrounded() || Locomotion->Velocity().y <= 0)) {
            PlayJump();
        }
    } else if ((keys::Press(InputName::Left) || keys::Press(InputName::Right)) &&
               HasKeyItem("ImportantItem_WallClimb")) {
        if (const Collider* wall = FindWall()) {
            IsWallClimbing = true;
            WallInRight = wall->Bounds().Nearest(WorldPosition()).x > WorldPosition().x;
            if (Vec3 velocity = Locomotion->Velocity(); velocity.y < 0) {
                Locomotion->SetVelocity({velocity.x, velocity.y * kWallSlideFactor, velocity.z});
            }
            if (jumps) {
                PlayJump();
            }
        }
    }
    if (_wallHint) {
        _wallHint->SetActive(IsWallClimbing);
        _wallHintRoot->SetLocalScale({WallInRight ? 1.0f : -1.0f, 1, 1});
    }
}

Collider* HeroManager::FindWall() {
    _found.clear();
    Overlap(*_wallChecker, _found, GroundFilter);
    auto wall = std::find_if(_found.begin(), _found.end(), [](const Collider* found) {
        return !OneWayColliders::IsOneWayPlatform(*found);
    });
    return wall != _found.end() ? *wall : nullptr;
}

}  // namespace redev::quastel
