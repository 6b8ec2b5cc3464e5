#pragma once

#include "hero/movement_states.h"

// Small components through which clips and objects that are switched on make a body dash or turn.
namespace redev::quastel {

// Forward, as its face looks.
class DashEventListenser : public Component {
public:
    Ref<quastel::DashState> DashState;
    float VelocityForward = 5, VelocityUpwaord = 2;  // units a second
    Ref<IFacer> FaceManager;
    float DashingDuration = 0.5f;  // seconds

    void Fields(FieldList& fields) override;
    void Dash();
};

class DashEventListenser2 : public Component {
public:
    Ref<StateDash> DashState;
    float VelocityForward = 5, VelocityUpwaord = 2;  // units a second
    Ref<IFacer> FaceManager;
    float DashingDuration = 0.5f;  // seconds

    void Fields(FieldList& fields) override;
    void Dash2();
};

class OnEnableToDAsh : public Component {
public:
    Ref<quastel::DashEventListenser> DashEventListenser;

    void Fields(FieldList& fields) override { fields.Add("DashEventListenser", DashEventListenser); }
    void OnEnable() override { DashEventListenser->Dash(); }
};

class OnEnablToCancelDashState : public Component {
public:
    Ref<quastel::DashState> DashState;

    void Fields(FieldList& fields) override { fields.Add("DashState", DashState); }
    void OnEnable() override { DashState->DashingCounter = 0; }
};

class OnEnableToFaceManager : public Component {
public:
    bool FaceRight = false;
    Ref<IFacer> faceManager;

    void Fields(FieldList& fields) override {
        fields.Add("FaceRight", FaceRight).Add("faceManager", faceManager);
    }
    void OnEnable() override { faceManager->SetFaceRight(FaceRight); }
};

class OnEnableToTurnAround : public Component {
public:
    Ref<IFacer> faceManager;

    void Fields(FieldList& fields) override { fields.Add("faceManager", faceManager); }
    void OnEnable() override;
};

// Turns the hero to what he looks at.
class HeroTurnAroundAnimationEvent : public Component {
public:
    void Fields(FieldList& fields) override {
        fields.Method("TurnAround", &HeroTurnAroundAnimationEvent::TurnAround);
    }
    void TurnAround();
};

}  // namespace redev::quastel
