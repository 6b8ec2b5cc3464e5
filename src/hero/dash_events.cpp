/*
 * Starts dashes and turns when a clip or another component asks for them. A dash only writes a
 * duration and a velocity into the state object of the listener; moving the body is left to that
 * state. Turns go directly to the face.
 */
#include "hero/dash_events.h"

#include "hero/hero_manager.h"

namespace redev::quastel {
namespace {

// A template because the two listeners hold different state types with the same members.
template <class Listener>
void Begin(const Listener& listener) {
    // Without a FaceManager the dash goes right. Only the forward part is mirrored: with the
    // default speeds, a body that faces left gets {-5, 2, 0}.
    bool left = listener.FaceManager && !listener.FaceManager->FaceRight();
    listener.DashState->DashingCounter = listener.DashingDuration;
    listener.DashState->Velocity = {left ? -listener.VelocityForward : listener.VelocityForward,
                                    listener.VelocityUpwaord, 0};
}

template <class Listener>
void Describe(FieldList& fields, Listener& listener) {
    fields.Add("DashState", listener.DashState).Add("VelocityForward", listener.VelocityForward);
    fields.Add("VelocityUpwaord", listener.VelocityUpwaord).Add("FaceManager", listener.FaceManager);
    fields.Add("DashingDuration", listener.DashingDuration);
}

}  // namespace

void DashEventListenser::Fields(FieldList& fields) {
    Describe(fields, *this);
    fields.Method("Dash", &DashEventListenser::Dash);
}
void DashEventListenser::Dash() {
    Begin(*this);
}

void DashEventListenser2::Fields(FieldList& fields) {
    Describe(fields, *this);
    fields.Method("Dash2", &DashEventListenser2::Dash2);
}
void DashEventListenser2::Dash2() {
    Begin(*this);
}

// Flips the current side, so enabling it twice restores the first one.
void OnEnableToTurnAround::OnEnable() {
    if (faceManager) {
        faceManager->SetFaceRight(!faceManager->FaceRight());
    }
}

void HeroTurnAroundAnimationEvent::TurnAround() {
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        hero->FaceManager->SetFaceRight(hero->LookingRight());
    }
}

}  // namespace redev::quastel
