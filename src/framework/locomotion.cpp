/*
 * Steers bodies by setting their velocity in fixed steps, and works out the hero's walking speed
 * in each frame. A Locomotion compares its target with the body's position, and the subclass turns
 * the difference into a velocity, which the animator components read back. Speed modules enter the
 * lists of the hero's pipeline when enabled and leave them when disabled; the pipeline writes the
 * result to maxDistanceDelta, which the next walking step uses. The small movers at the end set
 * positions directly and don't use a Locomotion.
 */
#include "framework/locomotion.h"

#include <cmath>

#include "framework/hierarchy.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/base/smooth.h"

namespace redev {

namespace {
constexpr float kArrivalSteps = 2;  // a body that needs fewer fixed steps than this to its target has arrived
constexpr float kBuoyancy = 1;      // upward speed that each step under water adds, in units per second
constexpr float kItemSpeedScale = 1.45f;
// Both the key for the translator and the text shown when there is no translator.
constexpr const char* kSwimFasterText = "在水中移動的速度增加 {0}%。";
}  // namespace

void Locomotion::Fields(FieldList& fields) {
    fields.Add("TargetTransform", TargetTransform).Add("MyTransform", MyTransform);
    fields.Add("WillFixedUpdate", WillFixedUpdate).Add("Log", Log).Add("DebogLog", DebogLog);
}

void Locomotion::OnEnable() {
    if (DebogLog) {
        LogMessage("Locomotion.OnEnable", Owner().Path());
    }
}

void Locomotion::Start() {
    if (MyTransform) {
        // Position() reads the local position but Target() is in world space. They can be compared
        // only while the body has no parent.
        MyTransform->SetParent(nullptr);
    }
}

void Locomotion::FixedUpdate(float dt) {
    // Without a game manager nothing moves. UpdateWith is public, so other code can still drive
    // the body when WillFixedUpdate is false.
    if (WillFixedUpdate && IGameManager::Instance && IGameManager::Instance->HeroCanMove()) {
        UpdateWith(dt);
    }
}

Vec3 Locomotion::Target() {
    if (TargetTransform) {
        // Remembered, so the last place stays the target if TargetTransform is cleared later.
        _target = TargetTransform->Position();
    }
    return _target;
}

void Locomotion::SetTarget(Vec3 target) {
    _target = target;
    // Target() reads this object again and would overwrite `_target`, so the object has to move
    // too.
    if (TargetTransform) {
        TargetTransform->SetPosition(target);
    }
}

Vec3 Locomotion::Position() const {
    return MyTransform ? MyTransform->LocalPosition() : Vec3{};
}

void Locomotion::SetPosition(Vec3 position) {
    if (MyTransform) {
        MyTransform->SetLocalPosition(position);
    }
}

void LocomotionRigidbody2D::Fields(FieldList& fields) {
    Locomotion::Fields(fields);
    fields.Add("Rigidbody", Rigidbody).Add("maxDistanceDelta", maxDistanceDelta);
    fields.Add("GroundVelocity", GroundVelocity);
}

void LocomotionRigidbody2D::SetVelocity(Vec3 velocity) {
    Rigidbody->SetVelocity(velocity.XY());
    if (Log) {
        LogMessage(std::to_string(velocity.x) + ", " + std::to_string(velocity.y), Rigidbody->Owner().Path());
    }
}

void LocomotionRigidbody2D::UpdateWith(float deltaSeconds) {
    if (MyTransform->Parent()) {
        MyTransform->SetParent(nullptr);
    }
    Vec3 way = Target() - Position();
    // Only the horizontal distance counts, so a target straight above is already reached. With
    // speed 0.5 and steps of 0.02 seconds, the limit is 0.02 units. The velocity is left as it is,
    // not set to zero.
    if (std::abs(way.x) < maxDistanceDelta * deltaSeconds * kArrivalSteps) {
        return;
    }
    float direction = way.Normalized().x;
    Vec3 velocity = Velocity();
    // A body that is already faster than walking towards its target keeps its velocity, so a push
    // isn't cut short. At speed 0.5 and velocity 3, a target on the right changes nothing, but one
    // on the left sets -0.5 plus the ground's velocity.
    bool fastEnough =
        (direction > 0 && velocity.x > maxDistanceDelta) || (direction < 0 && velocity.x < -maxDistanceDelta);
    if (!fastEnough) {
        float walking = direction > 0 ? maxDistanceDelta : -maxDistanceDelta;
        SetVelocity({walking + GroundVelocity.x, velocity.y + GroundVelocity.y});
    }
}

void LocomotionFly::Fields(FieldList& fields) {
    Locomotion::Fields(fields);
    fields.Add("Rigidbody", Rigidbody).Add("WaterChekerComponent", WaterChekerComponent);
    fields.Add("FlyingSpeed", FlyingSpeed)
        .Add("gravityScale", gravityScale)
        .Add("slerpingRate", slerpingRate);
}

void LocomotionFly::UpdateWith(float) {
    if (WaterChekerComponent) {
        WaterChekerComponent->SetGravityScale(gravityScale);
    }
    Vec3 wanted = (Target() - Position()).Normalized() * FlyingSpeed;
    // The rate applies per step and ignores the step's length, so a different fixed step changes
    // how quickly the body turns.
    Vec3 velocity = SlerpDirection(Velocity(), wanted, slerpingRate);
    if (WaterChekerComponent && WaterChekerComponent->InWater()) {
        // The next step starts from the body's velocity, so this push carries over into it.
        velocity.y += kBuoyancy;
    }
    SetVelocity(velocity);
}

void LocomotionAnimator::Fields(FieldList& fields) {
    fields.Add("Animator", Animator).Add("AnimatorParameterSpeed", AnimatorParameterSpeed);
    fields.Add("Locomotion", Locomotion);
}

void LocomotionAnimator::UpdateWith(float value) {
    if (Animator) {
        Animator->SetFloat(AnimatorParameterSpeed, value);
    }
}

void LocomotionFaceingAnimator::Fields(FieldList& fields) {
    fields.Add("Animator", Animator).Add("AnimatorParameterSpeed", AnimatorParameterSpeed);
    fields.Add("Locomotion", Locomotion).Add("Direction", Direction);
}

void LocomotionFaceingAnimator::Update(float) {
    // The inverse rotation expresses the velocity in the axes of `Direction`, where z is forward.
    // If forward points along world x, a velocity of -3 in x gives -3: moving backwards is
    // negative.
    Vec3 seenFromThere = Direction->Rotation().Inverse() * Locomotion->Velocity();
    Animator->SetFloat(AnimatorParameterSpeed, seenFromThere.z);
}

void SpeedModule::OnEnable() {
    if (auto* pipeline = IHero::Instance ? IHero::Instance->SpeedPipeline() : nullptr) {
        // Inside the class, `SpeedModules` is the virtual method by which a subclass picks its
        // list, not the list type of the same name.
        SpeedModules(*pipeline).Add(*this);
    }
}

void SpeedModule::OnDisable() {
    if (auto* pipeline = IHero::Instance ? IHero::Instance->SpeedPipeline() : nullptr) {
        SpeedModules(*pipeline).Remove(*this);
    }
}

SpeedModule::List& SpeedModuleAdd::SpeedModules(LocomotionRigidbody2DSpeedPipeline& pipeline) const {
    return pipeline.SpeedModulesAdd;
}

SpeedModule::List& SpeedModuleMultiply::SpeedModules(LocomotionRigidbody2DSpeedPipeline& pipeline) const {
    return pipeline.SpeedModulesMultiply;
}

void SpeedModuleMultiplySwimFaster::Fields(FieldList& fields) {
    SpeedModuleMultiply::Fields(fields);
    fields.Add("InWaterSpeed", InWaterSpeed);
}

void SpeedModuleMultiplySwimFaster::Update(float) {
    IWaterChecker* water = IHero::Instance ? IHero::Instance->WaterChecker() : nullptr;
    // The module stays in the list on dry land, so it needs the neutral factor 1 there. Any stored
    // Value is overwritten.
    Value = water && water->InWater() ? InWaterSpeed : 1;
}

void SpeedModuleMultiplySwimFaster::Describe(std::string& text) const {
    // The factor 1.5 is shown as 50.
    const std::string percent[] = {std::to_string(RoundToInt(InWaterSpeed * 100 - 100))};
    const ITranslator* translator = ITranslator::Translator;
    text += FormatText(translator ? translator->Translate(kSwimFasterText) : kSwimFasterText, percent);
}

void LocomotionRigidbody2DSpeedPipeline::Fields(FieldList& fields) {
    fields.Add("LocomotionRigidbody2D", LocomotionRigidbody2D);
}

void LocomotionRigidbody2DSpeedPipeline::Start() {
    // Read once, before the first Update overwrites maxDistanceDelta. Starting from the changed
    // speed in each frame would pile up the factors.
    _original = LocomotionRigidbody2D->maxDistanceDelta;
}

void LocomotionRigidbody2DSpeedPipeline::Update(float) {
    // Additions come first, so the factors scale them too: 0.5 at the start, 0.25 added and a
    // factor of 1.5 give 1.125, and Scale becomes 2.25. The order within a list doesn't matter.
    float speed = _original;
    for (const Ref<SpeedModule>& module : SpeedModulesAdd) {
        speed += module->Value;
    }
    for (const Ref<SpeedModule>& module : SpeedModulesMultiply) {
        speed *= module->Value;
    }
    if (IHero::Instance && IHero::Instance->SpeedUpDuration() > 0) {
        speed *= kItemSpeedScale;
    }
    LocomotionRigidbody2D->maxDistanceDelta = speed;
    Scale = speed / _original;
}

void GravityMover::Fields(FieldList& fields) {
    fields.Add("BlackholeTransform", BlackholeTransform).Add("Self", Self);
    fields.Add("Gravity", Gravity).Add("Speed", Speed);
}

void GravityMover::FixedUpdate(float dt) {
    Vec3 place = Self->Position();
    Vec2 down = (BlackholeTransform->Position() - place).XY().Normalized();
    // The direction has length 1, so the pull is equally strong at any distance. `Speed` scales
    // the acceleration, not the velocity: 9.8 * 0.5 gives 4.9 units per second squared.
    Velocity += down * (Gravity * dt * Speed);
    Self->SetPosition(place + Vec3(Velocity * dt));
}

void GravityMoverSnapshot::Fields(FieldList& fields) {
    fields.Add("RecorededLocalPositions", RecorededLocalPositions);
    fields.Method("ResetToRecordeds", &GravityMoverSnapshot::ResetToRecordeds);
}

const std::vector<Ref<GravityMover>>& GravityMoverSnapshot::GravityMovers() {
    return GetComponentsInChildren(Owner(), _movers);
}

void GravityMoverSnapshot::ResetToRecordeds() {
    const auto& movers = GravityMovers();
    for (size_t i = 0; i < movers.size(); ++i) {
        // Positions belong to movers by index, so a changed order of the children needs a new
        // recording. `at` throws if there are fewer positions than movers; extra positions are
        // ignored.
        movers[i]->Owner().SetLocalPosition(RecorededLocalPositions.at(i));
        // Otherwise the mover would fly on from its old place with the speed it had gained.
        movers[i]->Velocity = {};
    }
}

void TranformTranslate::Fields(FieldList& fields) {
    fields.Add("Transform", Transform).Add("Direction", Direction).Add("Speed", Speed).Add("Space", Space);
}

void TranformTranslate::FixedUpdate(float) {
    Object& moved = Transform ? *Transform : Owner();
    Object& direction = Direction ? *Direction : Owner();
    Vec3 step = direction.Rotation() * Vec3{0, 0, Speed};
    // With Space::Self, the rotation of the moved object is applied on top of that of `Direction`.
    // If both are the same object, a turn of 30 degrees about one axis sends it off at 60.
    moved.SetPosition(moved.Position() + (Space == redev::Space::Self ? moved.Rotation() * step : step));
}

}  // namespace redev
