#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "framework/containers.h"
#include "framework/game_side.h"
#include "framework/locomotion.h"

// How monsters choose their next action: the members of a council are actions. It picks one at random among
// those that are ready, or must pick one when the animator asks for it.
namespace redev {

// One thing that a monster can do. Only the council's current action is enabled.
class ActionBase : public Component {
public:
    std::string Name = "Action";
    float PreferringCooldown = 2;  // seconds from its use until it is ready again
    float CooldownCounter = 0;     // ready at 0 or below
    float StuckCounter = 1;        // while it is above 0, the council chooses no other action

    void Fields(FieldList& fields) override;
    virtual bool IsExecutable() = 0;
    virtual void Execute() = 0;
    virtual void UpdateWith(float deltaSeconds) = 0;
};

class ActionCouncilAnimatorBinder;

class ActionCouncil : public Component, public IMonster {
public:
    std::vector<Ref<ActionBase>> Actions;  // choosing changes their order
    Ref<ActionCouncilAnimatorBinder> binder;
    Ref<redev::Animator> Animator;
    Ref<redev::Locomotion> Locomotion;  // for the actions; set by the code that gives them one
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void Update(float) override { RuntimeUpdate(); }

    ActionBase* Current() const { return _current.Get(); }
    // A whole frame: counts down, and tries to act unless the monster is stunned. Does nothing in a pause.
    void RuntimeUpdate();
    // Only counts down and updates the current action. Bosses call this, and TryAct at intervals of their
    // own.
    void RuntimeUpdate(float dt);
    // Carries out one of the ready actions; if there is none, halves all cooldowns. Also returns false while
    // the current action is stuck (see StuckCounter).
    bool TryAct();
    // Returns null if no action is ready.
    ActionBase* ChooseAnAction();
    // Returns a ready action, or the one that will be ready first; in that case all cooldowns are reduced so
    // that it is ready now. Pass it to Act.
    ActionBase* ForceChoose();
    void Act(ActionBase& action);

    Vec2 WorldPosition() const override { return _body->Position().XY(); }
    void Revive(Vec2 startPosition) override;

    // Makes the active actions on its child objects its members, the ones with the shortest cooldown first,
    // and puts their objects directly below its own in this order.
    void SortByCooldown();

private:
    Ref<ActionBase> _current;
    // The action that Act has enabled; ForceChoose may already have set `_current` to another one.
    Ref<ActionBase> _enabled;
    Ref<IDefender> _defensive;
    Ref<Object> _root;
    Ref<redev::Locomotion> _body;
    bool _lastStun = false;
};

// Assigns an animator to a council.
class ActionCouncilAnimatorBinder : public Component {
public:
    Ref<redev::ActionCouncil> ActionCouncil;
    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override {
        fields.Add("ActionCouncil", ActionCouncil).Add("Animator", Animator);
    }
    void OnEnable() override;
};

// Finds an animator's council, for the states of that animator.
class AnimatorToAcionCouncil : public Component {
public:
    std::unordered_map<Ref<Animator>, Ref<ActionCouncil>> Dic;

    static AnimatorToAcionCouncil* Instance();  // null if no scene has one
    static void Register(const Ref<Animator>& animator, const Ref<ActionCouncil>& council);
    static ActionCouncil* TryGet(const Ref<Animator>& animator);
};

// An action that makes another council act.
class ConcilAction : public ActionBase {
public:
    Ref<ActionCouncil> Council;

    void Fields(FieldList& fields) override;
    void Start() override;
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float) override {}
};

// Carries out a council's actions in a fixed order, each as soon as the previous one is no longer stuck.
class OrderingActionCouncil : public Component {
public:
    Ref<redev::ActionCouncil> ActionCouncil;
    int Index = 0;

    void Fields(FieldList& fields) override {
        fields.Add("ActionCouncil", ActionCouncil).Add("Index", Index);
    }
    void Update(float dt) override;
};

// For bosses whose animator calls Act: there is no current action, actions are only executed.
class ActionCouncil2 : public Component {
public:
    std::vector<Ref<ActionBase>> ActionBases;
    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override;
    void Start() override { ArraySetup(); }
    void Update(float dt) override;

    void Act();
    int PickIndex();  // -1 if no action is ready
    // Collects all actions on child objects and those that it was given, and registers itself for its
    // animator.
    void ArraySetup();

private:
    std::vector<int> _ready;
};

// Finds an animator's ActionCouncil2, for the states of that animator.
class ActionCouncil2Dicionary : public Component {
public:
    std::unordered_map<Ref<Animator>, Ref<ActionCouncil2>> AnimatortoActionConcil2;

    static ActionCouncil2Dicionary* Instance();  // null if no scene has one
};

class OnEnableToActActionCouncil2 : public Component {
public:
    Ref<redev::ActionCouncil2> ActionCouncil2;

    void Fields(FieldList& fields) override { fields.Add("ActionCouncil2", ActionCouncil2); }
    void OnEnable() override { ActionCouncil2->Act(); }
};

}  // namespace redev
