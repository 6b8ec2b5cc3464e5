#pragma once

#include <vector>

#include "bullets/boss_phases.h"
#include "combat/defensive.h"
#include "components/fx_manager.h"
#include "framework/pipeline.h"
#include "framework/state_machines.h"
#include "host/animation/animator.h"
#include "monsters/monster_data2.h"

// The steps of a boss's fight on the first journey: the boss refills his health, fights, casts a spell card,
// attacks with it until he has no health left, and rests. Each step is a child of the boss's object, with a
// component that decides when the step ends.
namespace redev::bullethell2d {
class BulletEmitter;
}

namespace redev::quastel {

using pellorin::TachieIndex;

// --- The background of a spell card ---

void ShowSpellCard(TachieIndex portrait);  // shows the boss's portrait behind the fight
void HideSpellCard();                      // hides the portrait, and shakes the camera

// A ring that spreads over the screen from this object when a spell card breaks.
class FxSpellBreak : public FxItem {
public:
    void Toggle(bool onOff) override;
};

// --- The sequence of steps ---

class SpellCardStep : public Component {
public:
    virtual bool CanNext() = 0;  // returns true if the step is over; called in each frame of the step
};

// Runs the steps among its children. It begins with the first step each time that it is switched on.
class SpellSteps : public Component {
public:
    static inline bool DebugMode = false;  // true: F5 ends a step

    std::vector<Ref<SpellCardStep>> Steps;
    Ref<FxManager> End;  // played after the last step
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void Update(float dt) override;

    int Index() const { return GameObjectChildrenStateMachine ? GameObjectChildrenStateMachine->Index : 0; }
    void SetIndex(int index);
};

// --- Steps ---

class Rest : public SpellCardStep {
public:
    static constexpr float kSeconds = 3;
    float Counter = kSeconds;

    void Fields(FieldList& fields) override { fields.Add("Counter", Counter); }
    void OnEnable() override { Counter = kSeconds; }
    void Update(float dt) override { Counter -= dt; }
    bool CanNext() override { return Counter <= 0; }
};

// The boss refills his health. Hits do no damage during this step.
class Recover : public SpellCardStep {
public:
    float HealhMax = 500;
    Ref<pellorin::DamageScaler> DamageScaler;
    Ref<redev::FxManager> FxManager;
    Ref<quastel::Defensive> Defensive;
    std::vector<Ref<Pipeline2BeltFloat>> HealthMaxPipeline;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;
    bool CanNext() override { return Defensive->CurrentHealth.rate() >= 1; }

    float HealthMax() const;  // returns the boss's full health for the coming fight
};

// Was meant to raise the health of older monsters with the difficulty, but changes nothing at present.
class AddingHealthByDifficulty : public Pipeline2BeltFloat {};

// Adds an `AddingHealthByDifficulty` to all `Recover` steps among its children.
class RecoverAddingDiffcultyBelt : public Component {
public:
    std::vector<Ref<Recover>> _Recovers;

    void Fields(FieldList& fields) override { fields.Add("Recovers", _Recovers); }
    void Start() override;
};

// The boss fights until his health falls below a threshold.
class SpellCardStepHealthThreshold : public SpellCardStep {
public:
    Ref<quastel::Defensive> Defensive;
    float HealthThreshold = 0.2f;  // fraction of the greatest health

    void Fields(FieldList& fields) override;
    bool CanNext() override { return Defensive->CurrentHealth.rate() < HealthThreshold; }
};

// The boss casts a spell card: his portrait appears behind the fight, and from now on hits do little damage.
class SpellCardCast : public SpellCardStep {
public:
    Ref<quastel::Defensive> Defensive;
    float SpellCardThreshold = 0.2f;  // fraction of his health that the boss has when the spell card begins
    Ref<pellorin::DamageScaler> DamageScaler;
    quastel::TachieIndex TachieIndex = TachieIndex::Golem;
    float WaitInSeconds = 3;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override { _counter -= dt; }
    bool CanNext() override { return _counter <= 0; }

private:
    float _counter = 0;
};

// This step lasts until the boss has no health left. Meanwhile `_DamageScaler` reduces the damage of hits.
class SpellCard2 : public SpellCardStep {
public:
    Ref<pellorin::DamageScaler> _DamageScaler;  // by default the one on the same object
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    bool CanNext() override { return Defensive->IsDead(); }
};
class SpellCard3 : public SpellCard2 {};

// Like `SpellCard2`, but the boss also loses health constantly. The less health he has, the faster his clips
// play, and the further the emitters have gone through their bullet patterns.
class SpellCard : public SpellCardStep {
public:
    float AnimatorSpeedFrom = 1, AnimatorSpeedTo = 1.5f;
    bool ControlEmitterEnabled = true;
    std::vector<Ref<bullethell2d::BulletEmitter>> BulletHellEmitters;
    Ref<redev::Animator> Animator;
    float Duration = 30;                       // seconds in which the boss loses all health without any hit
    Ref<pellorin::DamageScaler> DamageScaler;  // the scaler that was added by `SpellCardCast`
    Ref<quastel::Defensive> Defensive;
    Ref<SpellCardStepHealthThreshold> NormalAttack;  // the fight before the spell card

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override;
    bool CanNext() override { return Defensive->IsDead(); }
};

// Replaces the boss's body with another one.
class GameobjectBridge : public SpellCardStep {
public:
    Ref<Object> BigBrother, LittleBro;  // the old body and the new one
    Ref<FxManager> fxManager;
    float WaitFor = 1;  // seconds until the bodies are exchanged

    void Fields(FieldList& fields) override;
    void OnEnable() override { _counter = WaitFor; }
    void Update(float dt) override { _counter -= dt; }
    void OnDisable() override;
    bool CanNext() override { return _counter <= 0; }

private:
    float _counter = 0;
};

// --- Other components of steps ---

class CloseSpellCardFxOnEanble : public Component {
public:
    void OnEnable() override { HideSpellCard(); }
};

class LaunchSpellCardFxOnEanble : public Component {
public:
    quastel::TachieIndex TachieIndex = TachieIndex::WanCai;

    void Fields(FieldList& fields) override { fields.Add("TachieIndex", TachieIndex); }
    void OnEnable() override { ShowSpellCard(TachieIndex); }
};

class OnDisableToRemoveDamageModule : public Component {
public:
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override { fields.Add("Defensive", Defensive); }
    void OnDisable() override;
};

class OnEnableToSpellBreak : public Component {
public:
    void OnEnable() override { HideSpellCard(); }
};

class SpellBreakFxWhenEnable : public Component {
public:
    Ref<FxManager> FxBreak;

    void Fields(FieldList& fields) override { fields.Add("FxBreak", FxBreak); }
    void OnEnable() override { FxBreak->Toggle(true); }
};

// Advances the pattern of an emitter while the boss's health falls from `From` to `To`. Both are fractions of
// his greatest health.
class BulletHellEmitterProgressHealthSync : public Component {
public:
    Ref<bullethell2d::BulletEmitter> emitter;
    Ref<quastel::Defensive> Defensive;
    float From = 1, To = 0;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Makes the music faster when the boss loses health.
class BGMPitchOverHealth : public Component {
public:
    Ref<Defensive> defensive;
    float BGMPitchFrom = 1, BGMPitchTo = 1.3f;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;
};

// Switches off the components that have moved a dead monster. One second later its body stops for good.
class StateDie2 : public State {
public:
    Ref<quastel::Defensive> Defensive;
    std::vector<Ref<Component>> Monos;
    Ref<Body> Rigidbody2D;

    void Fields(FieldList& fields) override;
    bool Available() override { return Defensive->IsDead(); }
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override { Toggle(true); }
    void Toggle(bool on);

private:
    float _counter = 0;
};

}  // namespace redev::quastel
