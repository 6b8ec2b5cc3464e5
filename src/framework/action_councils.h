#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "framework/containers.h"
#include "framework/game_side.h"
#include "framework/locomotion.h"

// How monsters choose their next action. An ActionCouncil has a list of actions, and chooses one of the ready
// ones at random. If the animator asks for an action, the council must choose one, even if none is ready.
namespace redev {

// One thing that a monster can do. Only the council's current action is enabled.
class ActionBase : public Component {
public:
    std::string Name = "Action";
    float PreferringCooldown = 2;  // seconds from the start of this action until it is ready again
    float CooldownCounter = 0;     // seconds until the action is ready; ready at 0 or below
    float StuckCounter = 1;        // seconds; while this is above 0, the council chooses no other action

    void Fields(FieldList& fields) override;
    virtual bool IsExecutable() = 0;
    virtual void Execute() = 0;
    virtual void UpdateWith(float deltaSeconds) = 0;
};

class ActionCouncilAnimatorBinder;

class ActionCouncil : public Component, public IMonster {
public:
    std::vector<Ref<ActionBase>> Actions;  // choosing an action shuffles this list
    Ref<ActionCouncilAnimatorBinder> binder;
    Ref<redev::Animator> Animator;
    // Moves the monster; set by the code that creates the council, for actions that need it.
    Ref<redev::Locomotion> Locomotion;
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void Update(float) override { RuntimeUpdate(); }

    ActionBase* Current() const { return _current.Get(); }
    // Runs one whole frame: updates the cooldowns and the current action, and tries to start a new action
    // unless the monster is stunned. Does nothing during a pause.
    void RuntimeUpdate();
    // Only updates the cooldowns and the current action. Bosses use this function, and call TryAct at their
    // own intervals.
    void RuntimeUpdate(float dt);
    // Starts a random ready action. If no action is ready, halves all cooldowns and returns false. Also
    // returns false while the current action is stuck (see StuckCounter).
    bool TryAct();
    // Returns a random ready action, or null if no action is ready.
    ActionBase* ChooseAnAction();
    // Returns a ready action. If there is none, reduces all cooldowns until the next action is ready, and
    // returns that action. The caller passes the result to Act.
    ActionBase* ForceChoose();
    void Act(ActionBase& action);

    Vec2 WorldPosition() const override { return _body->Position().XY(); }
    void Revive(Vec2 startPosition) override;

    // Fills `Actions` with all active actions on child objects, sorted by cooldown, the shortest first. The
    // objects of these actions become direct children of this object, in the same order.
    void SortByCooldown();

private:
    Ref<ActionBase> _current;
    // The action that Act has enabled. `_current` can differ from it, because ForceChoose also sets
    // `_current`.
    Ref<ActionBase> _enabled;
    Ref<IDefender> _defensive;
    Ref<Object> _root;
    Ref<redev::Locomotion> _body;
    bool _lastStun = false;
};

// Registers an ActionCouncil for an animator, so that AnimatorToAcionCouncil finds it.
class ActionCouncilAnimatorBinder : public Component {
public:
    Ref<redev::ActionCouncil> ActionCouncil;
    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override {
        fields.Add("ActionCouncil", ActionCouncil).Add("Animator", Animator);
    }
    void OnEnable() override;
};

// Finds the ActionCouncil that belongs to an animator. The states of the animator use it.
class AnimatorToAcionCouncil : public Component {
public:
    std::unordered_map<Ref<Animator>, Ref<ActionCouncil>> Dic;

    static AnimatorToAcionCouncil* Instance();  // null if no scene has one
    static void Register(const Ref<Animator>& animator, const Ref<ActionCouncil>& council);
    static ActionCouncil* TryGet(const Ref<Animator>& animator);
};

// An action that starts an action of another ActionCouncil.
class ConcilAction : public ActionBase {
public:
    Ref<ActionCouncil> Council;

    void Fields(FieldList& fields) override;
    void Start() override;
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float) override {}
};

// Carries out the actions of a council in a fixed order. Each action starts as soon as the one before it is
// no longer stuck (see StuckCounter).
class OrderingActionCouncil : public Component {
public:
    Ref<redev::ActionCouncil> ActionCouncil;
    int Index = 0;

    void Fields(FieldList& fields) override {
        fields.Add("ActionCouncil", ActionCouncil).Add("Index", Index);
    }
    void Update(float dt) override;
};

// A simpler council, for bosses whose animator calls Act. Each call starts a random ready action. Afterwards
// the council neither updates nor stops this action.
class ActionCouncil2 : public Component {
public:
    std::vector<Ref<ActionBase>> ActionBases;
    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override;
    void Start() override { ArraySetup(); }
    void Update(float dt) override;

    void Act();
    int PickIndex();  // returns the index of a random ready action, or -1 if none is ready
    // Adds all actions on this object and its children to `ActionBases`, and registers this council for its
    // animator.
    void ArraySetup();

private:
    std::vector<int> _ready;
};

// Finds the ActionCouncil2 that belongs to an animator. The states of the animator use it.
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
