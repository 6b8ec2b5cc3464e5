#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "framework/containers.h"
#include "framework/game_side.h"
#include "framework/locomotion.h"

// How monsters choose what to do next: a council has actions as its members, picks one by chance among those
// that are ready, or is made to pick one when the animator asks for it.
namespace redev {

// One thing that a monster can do. Only the council's current action is enabled.
class ActionBase : public Component {
public:
    std::string Name = "Action";
    float PreferringCooldown = 2;  // seconds from acting to being ready again
    float CooldownCounter = 0;     // ready at 0 or below
    float StuckCounter = 1;        // above 0 the council chooses no other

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
    // A whole frame: counts down, tries to act unless it is stunned. Rests in a pause.
    void RuntimeUpdate();
    // Only counts down and updates the current action. Bosses do this, and try, at a pace of their own.
    void RuntimeUpdate(float dt);
    // Acts one of the ready actions; if there is none, all cooldowns are halved. False also while the current
    // action holds the council.
    bool TryAct();
    // None if no action is ready.
    ActionBase* ChooseAnAction();
    // The one that is ready, or nearest to it: all cooldowns then fall so that it is. Act it.
    ActionBase* ForceChoose();
    void Act(ActionBase& action);

    Vec2 WorldPosition() const override { return _body->Position().XY(); }
    void Revive(Vec2 startPosition) override;

    // Takes the active actions below it as its members, the quickest first, and as its own children in that
    // order.
    void SortByCooldown();

private:
    Ref<ActionBase> _current;
    Ref<ActionBase> _enabled;  // what Act has switched on; a forced choice is current before that
    Ref<IDefender> _defensive;
    Ref<Object> _root;
    Ref<redev::Locomotion> _body;
    bool _lastStun = false;
};

// Says which animator belongs to a council.
class ActionCouncilAnimatorBinder : public Component {
public:
    Ref<redev::ActionCouncil> ActionCouncil;
    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override {
        fields.Add("ActionCouncil", ActionCouncil).Add("Animator", Animator);
    }
    void OnEnable() override;
};

// Where animator states find the council that belongs to their animator.
class AnimatorToAcionCouncil : public Component {
public:
    std::unordered_map<Ref<Animator>, Ref<ActionCouncil>> Dic;

    static AnimatorToAcionCouncil* Instance();  // none if no scene has one
    static void Register(const Ref<Animator>& animator, const Ref<ActionCouncil>& council);
    static ActionCouncil* TryGet(const Ref<Animator>& animator);
};

// An action that lets another council act.
class ConcilAction : public ActionBase {
public:
    Ref<ActionCouncil> Council;

    void Fields(FieldList& fields) override;
    void Start() override;
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float) override {}
};

// Lets a council's actions act strictly in turn, each as soon as the one before lets go.
class OrderingActionCouncil : public Component {
public:
    Ref<redev::ActionCouncil> ActionCouncil;
    int Index = 0;

    void Fields(FieldList& fields) override {
        fields.Add("ActionCouncil", ActionCouncil).Add("Index", Index);
    }
    void Update(float dt) override;
};

// For bosses that their animator drives: nothing is current, an action is only executed.
class ActionCouncil2 : public Component {
public:
    std::vector<Ref<ActionBase>> ActionBases;
    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override;
    void Start() override { ArraySetup(); }
    void Update(float dt) override;

    void Act();
    int PickIndex();  // -1 if no action is ready
    // All actions below it, and any others that it was given; then it can be found by its animator.
    void ArraySetup();

private:
    std::vector<int> _ready;
};

// Where animator states find such a council.
class ActionCouncil2Dicionary : public Component {
public:
    std::unordered_map<Ref<Animator>, Ref<ActionCouncil2>> AnimatortoActionConcil2;

    static ActionCouncil2Dicionary* Instance();  // none if no scene has one
};

class OnEnableToActActionCouncil2 : public Component {
public:
    Ref<redev::ActionCouncil2> ActionCouncil2;

    void Fields(FieldList& fields) override { fields.Add("ActionCouncil2", ActionCouncil2); }
    void OnEnable() override { ActionCouncil2->Act(); }
};

}  // namespace redev
