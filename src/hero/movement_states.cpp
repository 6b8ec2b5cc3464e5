/*
 * Lets states of the hero's body switch his other components when they begin, and switch them back
 * when they end. Rolls and dashes take the control by arrows away, while the arrival and strikes
 * on the ground turn a speed factor on. Starting and DashState count down their own time; Rolling
 * and AttackingMoving ask the animation delegate instead.
 */
#include "hero/movement_states.h"

#include "hero/animation_delegate.h"
#include "hero/walking.h"

namespace redev::quastel {

void Starting::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("Cooldown", Cooldown).Add("SpeedModuleMultiply", SpeedModuleMultiply);
}
void Starting::OnEnable() {
    SpeedModuleMultiply->SetEnabled(true);
}
void Starting::OnDisable() {
    SpeedModuleMultiply->SetEnabled(false);
}

// --- Dashes ---

void DashState::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("Rigidbody", Rigidbody).Add("Locomotion", Locomotion).Add("ArrowsToMove", ArrowsToMove);
    fields.Add("HeroLookingTarget", HeroLookingTarget).Add("faceManager", faceManager);
    fields.Add("WaterChekerComponent", WaterChekerComponent);
}

void DashState::OnEnable() {
    StandStill();
    Locomotion->SetEnabled(false);
    ArrowsToMove->SetEnabled(false);
    HeroLookingTarget->SetEnabled(false);
}

void DashState::Update(float dt) {
    // Other code can set DashingCounter to 0 in the middle of a frame, before the state machine
    // disables this state. From then on the dash must not force its velocity any more.
    if (!Available()) {
        return;
    }
    DashingCounter -= dt;
    SetGravity(0);
    Locomotion->SetVelocity(Velocity);
    faceManager->SetFaceRight(Velocity.x > 0);
}

void DashState::OnDisable() {
    StandStill();
    ArrowsToMove->SetEnabled(true);
    HeroLookingTarget->SetEnabled(true);
    // The scale goes back to 1, whatever it was before the dash.
    SetGravity(1);
}

// Sets the gravity of the body. Also passes the value to the water checker, if there is one, because the
// water checker changes the body's gravity in water.
void DashState::SetGravity(float scale) {
    Rigidbody->GravityScale = scale;
    if (WaterChekerComponent) {
        WaterChekerComponent->SetGravityScale(scale);
    }
}

// Stops only the movement sideways. A rise or a fall goes on.
void DashState::StandStill() {
    Rigidbody->SetVelocity({0, Rigidbody->Velocity().y});
}

// --- States that clips begin and end ---

void Rolling::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("HeroAnimationDelegate", HeroAnimationDelegate).Add("ArrowsToMove", ArrowsToMove);
}
bool Rolling::Available() {
    return HeroAnimationDelegate->isRolling();
}
void Rolling::OnEnable() {
    ArrowsToMove->SetEnabled(false);
}
void Rolling::OnDisable() {
    ArrowsToMove->SetEnabled(true);
}

void AttackingMoving::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("HeroAnimationDelegate", HeroAnimationDelegate).Add("GroundChecker", GroundChecker);
    fields.Add("SpeedModuleMultiply", SpeedModuleMultiply);
}
bool AttackingMoving::Available() {
    return HeroAnimationDelegate->isAttacking() && GroundChecker->IsGrounded();
}

}  // namespace redev::quastel
