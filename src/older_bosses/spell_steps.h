#pragma once

#include <vector>

#include "bullets/boss_phases.h"
#include "combat/defensive.h"
#include "components/fx_manager.h"
#include "framework/pipeline.h"
#include "framework/state_machines.h"
#include "host/animation/animator.h"
#include "monsters/monster_data2.h"

// The bosses of a first journey fight step by step: they fill up, fight, cast a spell card, hold it until it
// breaks, and rest. Each step is an object below the boss, whose component says when it is over.
namespace redev::bullethell2d {
class BulletEmitter;
}

namespace redev::quastel {

using pellorin::TachieIndex;

// --- The picture of a card ---

void ShowSpellCard(TachieIndex portrait);  // the picture behind the fight
void HideSpellCard();                      // and the room trembles

// The ring that crosses the picture as a card breaks. It begins at its object.
class FxSpellBreak : public FxItem {
public:
    void Toggle(bool onOff) override;
};

// --- The machine ---

class SpellCardStep : public Component {
public:
    virtual bool CanNext() = 0;  // asked in each frame in which the step is on
};

// Goes through the steps below it, from the first one each time it is switched on.
class SpellSteps : public Component {
public:
    static inline bool DebugMode = false;  // F5 ends a step

    std::vector<Ref<SpellCardStep>> Steps;
    Ref<FxManager> End;  // after the last one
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

// Fills the boss's health up. Nothing hurts him meanwhile.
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

    float HealthMax() const;  // that the boss will have
};

// Where older monsters would grow with the difficulty. So far they don't.
class AddingHealthByDifficulty : public Pipeline2BeltFloat {};

// Gives an `AddingHealthByDifficulty` to all steps below that fill the health up.
class RecoverAddingDiffcultyBelt : public Component {
public:
    std::vector<Ref<Recover>> _Recovers;

    void Fields(FieldList& fields) override { fields.Add("Recovers", _Recovers); }
    void Start() override;
};

// The boss fights, until only so much of his health is left.
class SpellCardStepHealthThreshold : public SpellCardStep {
public:
    Ref<quastel::Defensive> Defensive;
    float HealthThreshold = 0.2f;  // a share

    void Fields(FieldList& fields) override;
    bool CanNext() override { return Defensive->CurrentHealth.rate() < HealthThreshold; }
};

// The moment before a card: its picture unfolds, and from now on hits count little.
class SpellCardCast : public SpellCardStep {
public:
    Ref<quastel::Defensive> Defensive;
    float SpellCardThreshold = 0.2f;  // the share of the boss's health with which he holds it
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

// The boss holds a card until his health is used up. Hits count as little as its scaler says.
class SpellCard2 : public SpellCardStep {
public:
    Ref<pellorin::DamageScaler> _DamageScaler;  // its object's own
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    bool CanNext() override { return Defensive->IsDead(); }
};
class SpellCard3 : public SpellCard2 {};

// The same, but the card wears the boss down by itself, and the less is left the faster he moves and the
// further its emitters get.
class SpellCard : public SpellCardStep {
public:
    float AnimatorSpeedFrom = 1, AnimatorSpeedTo = 1.5f;
    bool ControlEmitterEnabled = true;
    std::vector<Ref<bullethell2d::BulletEmitter>> BulletHellEmitters;
    Ref<redev::Animator> Animator;
    float Duration = 30;                       // seconds until it has used up the boss's health
    Ref<pellorin::DamageScaler> DamageScaler;  // that was cast
    Ref<quastel::Defensive> Defensive;
    Ref<SpellCardStepHealthThreshold> NormalAttack;  // the fight before the card

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override;
    bool CanNext() override { return Defensive->IsDead(); }
};

// The fight passes to another body.
class GameobjectBridge : public SpellCardStep {
public:
    Ref<Object> BigBrother, LittleBro;  // the body that goes, and the one that comes
    Ref<FxManager> fxManager;
    float WaitFor = 1;  // seconds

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

// Leads an emitter through its pattern as the health falls from one share to another.
class BulletHellEmitterProgressHealthSync : public Component {
public:
    Ref<bullethell2d::BulletEmitter> emitter;
    Ref<quastel::Defensive> Defensive;
    float From = 1, To = 0;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// The music gets faster while the boss gets weaker.
class BGMPitchOverHealth : public Component {
public:
    Ref<Defensive> defensive;
    float BGMPitchFrom = 1, BGMPitchTo = 1.3f;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;
};

// The monster is dead: the components that moved it are off, and a second later its body lies still for good.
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
