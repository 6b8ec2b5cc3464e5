#include "hero/walking.h"

#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/smooth.h"

namespace redev::quastel {
namespace {

// The hero only turns if the point at which he aims is farther behind him than this, in units.
constexpr float kMinTurnOffset = 0.2f;
constexpr float kHandTurnSpeed = 30;  // in degrees per frame, also in slow motion
// seconds for which planks still don't stop the hero after the player has released the down key
constexpr float kPassingSeconds = 0.2f;
// length of the ray that looks for a slope below the hero's middle, in units
constexpr float kSlopeCheckDistance = 0.26f;
// upward part of the ground's normal; if it is greater, the ground is horizontal
constexpr float kMaxSlopeNormal = 0.99f;
constexpr float kMinSlopeNormal = 0.5f;  // upward part of the ground's normal; if it is less, this is a wall
// Upward speed in units per second. If the hero is faster, he must have jumped, because he can't walk so
// fast.
constexpr float kMinJumpSpeed = 3;
constexpr const char* kWallSound = "SoundFx_WallClimb";

bool HeroCanMove() {
    return IGameManager::Instance && IGameManager::Instance->HeroCanMove();
}

}  // namespace

// --- Walking ---

void ArrowsToMove::UpdateWith() {
    if (!Enabled() || !HeroCanMove()) {
        return;
    }
    Vec3 here = Locomotion->Position();
    if (!HeroManager::Instance->CanWalk()) {
        Locomotion->SetTarget(here);
        return;
    }
    if (!keys::Scheme()) {
        return;
    }
    const bool right = keys::Press(InputName::Right), left = keys::Press(InputName::Left);
    const bool letsGo = keys::Up(InputName::Right) || keys::Up(InputName::Left);
    // If the player releases the key while a page is open, `keys::Up` never reports this here. The second
    // condition stops the hero in this case.
    if (letsGo || (Locomotion->Enabled() && !right && !left)) {
        Locomotion->SetVelocity({0, Locomotion->Velocity().y, 0});
    }
    if (keys::Press(InputName::Interact)) {
        Locomotion->SetEnabled(false);
        return;
    }
    Locomotion->SetEnabled(right || left);
    const float way = left ? -1.0f : right ? 1.0f : 0.0f;
    Locomotion->SetTarget(here + Vec3{way, 0, 0});
}

// --- Looking ---

Vec2 HeroLookingTarget::CurrentLookingDirection() {
    const InputManager* scheme = keys::Scheme();
    return scheme ? scheme->LookingDirection : Vec2{};
}

void HeroLookingTarget::UpdateWith(float) {
    HeroManager* hero = HeroManager::Instance.Get();
    if (!Enabled() || !hero || !HeroCanMove()) {
        return;
    }
    if (!Target) {
        Target = CreateObject("HeroLookingTarget_locator");
    }
    if (!keys::Scheme()) {
        return;
    }
    Vec2 look = CurrentLookingDirection();
    bool right = hero->FaceManager->FaceRight();
    const Vec2 ahead{right ? LookDirectionBase::Length : -LookDirectionBase::Length, 0};
    Target->SetPosition(hero->WorldPosition() + (look == Vec2{} ? ahead : look));
    bool looksBack = look.x < -kMinTurnOffset ? right : look.x > kMinTurnOffset && !right;
    if (looksBack) {
        if (!hero->HeroAnimationDelegate->isRolling() && !hero->IsDashing()) {
            hero->FaceManager->SetFaceRight(!right);
        }
    } else if (look.x == 0 || std::abs(look.x) > kMinTurnOffset) {
        // The direction is relative to the hero's body, which may be mirrored. If the player doesn't aim, the
        // hand points straight forwards.
        Vec3 way = look == Vec2{} ? Vec3{1, 0, 0}
                                  : Hand->Parent()->ToLocal(Target->Position()) - Hand->LocalPosition();
        const float aim = std::atan2(way.y, way.x) * kRadToDeg;
        // At 0 degrees the hand points forwards. DeltaAngle returns an angle between -180 and 180. So when
        // the hand turns, it passes in front of the body, not behind it.
        const float now = DeltaAngle(0, Hand->LocalAngles().z);
        Hand->SetLocalAngles({0, 0, MoveTowards(now, aim, kHandTurnSpeed)});
    }
}

// --- Passing through ---

void BodyColliderLayerManager::Update(float dt) {
    if (!keys::Scheme()) {
        return;
    }
    if (keys::Press(InputName::Down) && HeroCanMove()) {  // a hero who talks must not drop through planks
        _downCounter = kPassingSeconds;
    }
    if (keys::Down(InputName::Jump)) {
        _downCounter = 0;
    }
    int layer = Rolling || _downCounter > 0 ? RollingLayer : BodyLayer;
    bool forced = ForceThrought > 0;
    _downCounter -= dt;
    ForceThrought -= dt;
    if (forced || _downCounter > 0) {
        layer = FallingLayer;
    }
    for (const Ref<Object>& part : BodyCollider) {
        part->Layer = layer;
    }
}

// --- Ground and walls ---

void GroundCheckerComponent::Fields(FieldList& fields) {
    fields.Add("Feet", Feet).Add("Animator", Animator).Add("boolAnimator", boolAnimator);
    fields.Add("TriggersToReset", TriggersToReset).Add("WaterChekerComponent", WaterChekerComponent);
}

void GroundCheckerComponent::FixedUpdate(float) {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || !hero->CanControlledByPlayer()) {
        return;
    }
    const bool wasGrounded = IsGrounded();
    const bool lands = GroundChecker.Check() && !wasGrounded;
    if (!Animator) {
        return;
    }
    if (lands) {
        for (const std::string& trigger : TriggersToReset) {
            Animator->ResetTrigger(trigger);
        }
    }
    Animator->SetBool(boolAnimator,
                      IsGrounded() || (WaterChekerComponent && WaterChekerComponent->InWater()));
}

void FakeGrounder::Update(float dt) {
    GroundedCounter = TrueGrounded ? kExtraGroundedTime : GroundedCounter - dt;
    FakeGrounded = GroundedCounter > 0;
}

void SlopeFeet::FixedUpdate(float dt) {
    const bool wasOnSlope = std::exchange(_wasOnSlope, false);
    const Vec2 fall = Gravity() * (Rigidbody->GravityScale * dt);
    const float jump = std::max(std::exchange(_rise, 0.0f) + fall.y, 0.0f);
    const Vec2 velocity = Rigidbody->Velocity();
    if (velocity.y > kMinJumpSpeed) {
        _rise = velocity.y;
        return;
    }
    const RayHit ground =
        CastRay(Rigidbody->Owner().Position().XY(), {0, -1}, kSlopeCheckDistance, GroundFilter);
    if (ground && ground.Normal.y > kMinSlopeNormal && ground.Normal.y < kMaxSlopeNormal) {
        const Vec2 along{ground.Normal.y, -ground.Normal.x};
        Rigidbody->SetVelocity(along * velocity.x - fall);
        _wasOnSlope = true;
        return;
    }
    // An edge may lift the hero, but doesn't throw him up. The speed of his own jump stays.
    _rise = wasOnSlope ? std::min(velocity.y, jump) : velocity.y;
    if (_rise < velocity.y) {
        Rigidbody->SetVelocity({velocity.x, _rise});
    }
}

void SlopeFeet::OnCollisionStay(const Contact& contact) {
    _wasOnSlope = _wasOnSlope || (contact.Normal.y > 0 && contact.Normal.y < kMaxSlopeNormal);
}

void HeroWallClimb::Fields(FieldList& fields) {
    fields.Add("Wall", Wall).Add("Locomotion", Locomotion).Add("Fx", Fx);
}

void HeroWallClimb::Start() {
    GroundChecker.Collider = Wall;
    GroundChecker.IncludingOneWay = false;
    const Object* sound = Owner().Find(kWallSound);
    _wallCollider = sound ? sound->Get<Collider>() : nullptr;
}

void HeroWallClimb::FixedUpdate(float) {
    _found.clear();
    if (_wallCollider) {
        Overlap(*_wallCollider, _found);
    }
    WallAttached = !_found.empty();
}

void HeroWallClimb::Update(float) {
    GroundChecker.Check();
    if (!keys::Scheme() || !Locomotion) {
        return;
    }
    WallAttached = GroundChecker.IsGrounded();
    bool right = keys::Press(InputName::Right), left = keys::Press(InputName::Left);
    Vec3 velocity = Locomotion->Velocity();
    bool hangs = (right || left) && !keys::Press(InputName::Down) && velocity.y < 0 && WallAttached;
    if (hangs) {
        Locomotion->SetVelocity({velocity.x, 0, velocity.z});
        WallRight = right;
        if (!_last && Fx) {
            Fx->Play();
        }
    }
    _last = hangs;
}

// --- High jump ---

void AnimationEventHyperGroundHyperJump::Fields(FieldList& fields) {
    fields.Add("Force", Force).Add("AfterImageFx", AfterImageFx).Add("JumpingSmoke", JumpingSmoke);
    fields.Add("Rigidbody", Rigidbody);
    fields.Method("GroundHyperJump", &AnimationEventHyperGroundHyperJump::GroundHyperJump);
}

void AnimationEventHyperGroundHyperJump::GroundHyperJump() {
    AfterImageFx->SetEnabled(true);
    JumpingSmoke->Play();
    Rigidbody->SetVelocity({0, Force});
}

}  // namespace redev::quastel
