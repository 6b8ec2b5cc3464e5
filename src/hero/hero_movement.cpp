// The hero's movement in a frame: his walking and landing clips, the forces of monsters on him, and the moves
// of the player.

#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "hero/key_clips.h"
#include "hero/keys.h"
#include "host/sound/sound.h"
#include "monsters/cage.h"

namespace redev::quastel {
namespace {

using pellorin::AnimationPriority;

constexpr float kAudibleLandingSpeed = 1.5f;  // units per second; a slower fall is only a step down
constexpr float kCoyoteTime = 0.07f;          // seconds without ground until the hero falls off an edge
constexpr float kSwordDashSeconds = 0.5f;     // seconds after an air dash in which a dash slash is possible
constexpr float kWallSlideFactor = 0.7f;      // multiplies the speed of a fall in each frame on a wall
constexpr float kMinSpeed = 0.001f;           // units per second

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
    // The ground stops the hero one frame before `IsGrounded` is true, so the fall's speed may be that of the
    // frame before.
    const float fall = std::min(_lastVelocity.y, std::exchange(_fallBefore, _lastVelocity.y));
    if (!_lastGrounded && grounded && fall < -kAudibleLandingSpeed) {
        PlayOnce("event:/HeroSfx/Land", WorldPosition());
    }
    if (!_lastGrounded && grounded && fall < -kMinSpeed) {
        if (fall >= -hero_numbers::kHardLandingSpeed && !HeroAnimationGraph->Attack.IsPlaying() &&
            !Roll.IsPlaying() && !Dead) {
            HeroAnimationGraph->PlayMainLoop(clips.Idle);
            HeroAnimationDelegate->AfterImageFx->SetEnabled(false);  // ends the after-images of a quick fall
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

// Ends the standing pose of a hero in the air, which he would otherwise keep after walking off an edge or
// striking in the air.
void HeroManager::FallOffEdge() {
    const HeroAnimations& clips = HeroAnimationGraph->HeroAnimations;
    if (HeroAnimationGraph->IsActive(clips.Idle, 0) || HeroAnimationGraph->IsActive(clips.Move, 0)) {
        HeroAnimationGraph->Queue.Clear(0);
        HeroAnimationGraph->AnimationGraphBase::Replace(0, clips.Fall, AnimationPriority::Base);
    }
}

// --- What others do to the hero ---

void HeroManager::BeMoved(float dt) {
    // The physics moves the hero to a hook, so that walls stop him.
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

// If the hero can't dash, he rolls.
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

// Moving platforms carry the hero, who can walk on them as he likes.
void HeroManager::StickToPlatform(float dt) {
    const GroundChecker& feet = GroundCheckerComponent->GroundChecker;
    Collider* platform = feet.TheGroundCollider();
    StickedOnGround = false;
    // A platform that sinks fast leaves the hero's feet before he falls.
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
    // While the hero is stunned, the keys that shorten the stun don't make him walk.
    const bool walks = CanControlled() && (keys::Press(InputName::Right) || keys::Press(InputName::Left) ||
                                           keys::Press(InputName::Jump) || keys::Press(InputName::Down));
    // While a hook or a blow moves the hero, his place on the platform changes, too. A push moves him a frame
    // later than it counts, so a push that has just ended is included.
    const bool isMoved = Defensive->PullingTo || Defensive->PushingDuration > -dt;
    // It is disabled while the hero rolls or is thrown back.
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
        return;  // during a hit stop the hero keeps his state, for example at a wall
    }
    bool jumps = keys::Press(InputName::Jump) && !HeroAnimationGraph->SwordArt.IsPlaying() &&
                 !HeroAnimationGraph->IsActive(HeroAnimationGraph->HeroAnimations.Jump, 0);
    IsWallClimbing = false;
    if (IsGrounded() || InWater()) {
        // While the hero swims, the next stroke begins when the last one no longer lifts him.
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
