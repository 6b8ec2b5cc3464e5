/*
 * Lets clips and newly enabled objects make older monsters dash, turn and shoot. For a dash,
 * `Dash` only writes the time and velocity into a `StateDash`; the state is available while that
 * time is above 0, and its `FixedUpdate` moves the body and counts the time down. Methods
 * registered by name in `Fields` are the ones that clips call, while the other components act in
 * `OnEnable`.
 */
#include "older_bosses/clip_listeners.h"

namespace redev::quastel::behaviour {

// --- Dashing ---

void StateDash::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("Rigidbody", Rigidbody).Add("Locomotion", Locomotion).Add("faceManager", faceManager);
    fields.Add("FxManager", FxManager).Add("Gravity", Gravity);
}

void StateDash::OnEnable() {
    if (FxManager) {
        FxManager->Toggle(true);
    }
}

void StateDash::FixedUpdate(float dt) {
    DashingCounter -= dt;
    Rigidbody->GravityScale = Gravity ? 0.0f : 1.0f;
    // Set again in each step, so the speed stays constant whatever else acted on the body.
    Rigidbody->SetVelocity(Velocity.XY());
    if (faceManager) {
        // A vertical dash has x = 0 and therefore turns the monster to the left.
        faceManager->SetFaceRight(Velocity.x > 0);
    }
}

void StateDash::OnDisable() {
    if (Rigidbody) {
        // The scale returns to 1, not to a remembered value, so a body that dashes should normally
        // have 1.
        Rigidbody->GravityScale = 1;
    }
    if (FxManager) {
        FxManager->Toggle(false);
    }
}

void StateDash2::OnEnable() {
    Locomotion->SetEnabled(false);
    StateDash::OnEnable();
}

void StateDash2::OnDisable() {
    if (Locomotion) {
        Locomotion->SetEnabled(true);
    }
    StateDash::OnDisable();
}

void DashEventListenser::Fields(FieldList& fields) {
    fields.Add("DashState", DashState).Add("VelocityForward", VelocityForward);
    fields.Add("VelocityUpwaord", VelocityUpwaord).Add("FaceManager", FaceManager);
    fields.Add("DashingDuration", DashingDuration).Method("Dash", &DashEventListenser::Dash);
}

void DashEventListenser2::Fields(FieldList& fields) {
    DashEventListenser::Fields(fields);
    // The name "Dash2" leads to the same method, and "Dash" from the base class stays registered
    // too.
    fields.Method("Dash2", &DashEventListenser::Dash);
}

void DashEventListenser::Dash() {
    // Without a `FaceManager` the dash goes to the right. Facing left with the default values
    // gives a velocity of (-5, 2).
    const bool left = FaceManager && !FaceManager->FaceRight();
    // A call during a dash restarts the time; it doesn't add to it.
    DashState->DashingCounter = DashingDuration;
    DashState->Velocity = {left ? -VelocityForward : VelocityForward, VelocityUpwaord, 0};
}

void OnEnableToDAsh::Fields(FieldList& fields) {
    fields.Add("DashEventListenser", DashEventListenser);
}

// --- Facing ---

void OnEnableToFaceManager::Fields(FieldList& fields) {
    fields.Add("FaceRight", FaceRight).Add("faceManager", faceManager);
}

void OnEnableToTurnAround::OnEnable() {
    if (faceManager) {
        faceManager->SetFaceRight(!faceManager->FaceRight());
    }
}

// --- Clips ---

void ResetTriggersAnimationEventListener::Fields(FieldList& fields) {
    fields.Add("Triggers", Triggers).Add("Animator", Animator);
    fields.Method("ResetTriggers", &ResetTriggersAnimationEventListener::ResetTriggers);
}

void ResetTriggersAnimationEventListener::ResetTriggers() {
    for (const std::string& trigger : Triggers) {
        // A trigger that no transition has used yet stays set, and could start an outdated
        // transition later.
        Animator->ResetTrigger(trigger);
    }
}

void SpellCastAnimationEvent::Fields(FieldList& fields) {
    fields.Add("ShootProjectile", ShootProjectile).Add("GunPoint", GunPoint);
    fields.Add("LookintTarget", LookintTarget).Method("Cast", &SpellCastAnimationEvent::Cast);
}

void SpellCastAnimationEvent::Cast() {
    GunPoint->SetPosition(LookintTarget->Position());
    if (ShootProjectile) {
        // Has to be set before the shot, because `LinnerShoot` reads the start position from
        // `Gunpoint`.
        ShootProjectile->Gunpoint = GunPoint;
        ShootProjectile->Shoot();
    }
}

void LinnerShoot::Fields(FieldList& fields) {
    ShootProjectile::Fields(fields);
    fields.Add("Speed", Speed).Add("TargetTransform", TargetTransform).Add("Target", Target);
    fields.Add("Fletching", Fletching).Add("Faction", Faction);
}

void LinnerShoot::Shoot(Bullet& bullet) {
    // Overwrites `Target`, so the last known position stays in use if the object is missing later.
    if (TargetTransform) {
        Target = TargetTransform->Position();
    }
    // `Faction` is null by default and has to be set before the first shot.
    bullet.Launch(Target, Speed, Fletching, Gunpoint->Position(), *Faction, nullptr, nullptr);
}

}  // namespace redev::quastel::behaviour
