#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/hierarchy.h"
#include "host/physics/body.h"
#include "host/scene/object.h"
#include "host/ui/pointer.h"

// Groups in which one member is on and the others are off. They differ in what a member is, and in how it is
// chosen.
namespace redev {

// Switches between sibling objects, without a component.
struct RedevFSM {
    static void transit(Object& state) { IsolateInSiblings(state); }
    // Switches off all siblings, including the object itself.
    static void clear(const Object& state);
};

// Keeps one of its children active, by object or by name.
class RedevFSMManager : public Component {
public:
    Ref<Object> stateNow;

    void Fields(FieldList& fields) override;
    void Start() override { update(); }
    virtual void update() { transit(stateNow); }
    virtual void transit(Ref<Object> state);
    // All children of that name are switched on; the last of them becomes the state.
    virtual void transit(std::string name);
};
using RedevFSM_ = RedevFSMManager;

// A state of a creature or the hero. The machine enables and disables the component, and OnEnable and
// OnDisable do what entering and leaving need.
class State : public Component {
public:
    std::vector<Ref<State>> BlackList;  // states that can't follow this one, perhaps itself

    void Fields(FieldList& fields) override { fields.Add("BlackList", BlackList); }
    bool InBlackList(const State& other) const;
    virtual bool Available() = 0;
    // Called before Available. States after the chosen one aren't called.
    virtual void UpdateWith(float /*dt*/) {}
};

// Enables the first available state late in each frame, so states at the front of the list have priority.
class BehaviourStateMachine : public Component {
public:
    int Current = -1;
    std::vector<Ref<State>> States;

    void Fields(FieldList& fields) override;
    void LateUpdate(float) override { RuntimeUpdate(); }
    void RuntimeUpdate();
    int GetAvailibeState();  // -1 if there is none
    void Isolate();
};

// Enables a component while an object is active.
class StateEnableSycing : public State {
public:
    Ref<Component> Trigger, Target;

    void Fields(FieldList& fields) override;
    bool Available() override { return Trigger->Owner().IsActive(); }
    void OnEnable() override { Switch(true); }
    void OnDisable() override { Switch(false); }

private:
    void Switch(bool on);
};

// Always available: a creature's body and components work.
class StateBattle : public State {
public:
    std::vector<Ref<Component>> Monos;
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override;
    bool Available() override { return true; }
    void OnEnable() override;
};

class StateMachine : public Component {
public:
    int Index = 0;

    void Fields(FieldList& fields) override { fields.Add("Index", Index); }
    virtual void Isolate() = 0;
};

// Keeps one object of a list active. An index out of range switches all of them off.
class GameObjectChildrenStateMachine : public StateMachine {
public:
    bool IsolateEveryFrame = false;
    std::vector<Ref<Object>> Children;

    void Fields(FieldList& fields) override;
    void Update(float) override { RuntimeUpdate(); }
    void RuntimeUpdate();
    void Isolate() override;
    // An object that isn't in the list leaves the index as it is.
    void Isolate(const Object& child);
};

// Sets the index when the pointer enters it, and applies it when it is pressed.
class StateMachineMouserHover : public Component, public PointerHoverListener, public PointerPressListener {
public:
    Ref<redev::StateMachine> StateMachine;
    int Index = 0;

    void Fields(FieldList& fields) override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerDown(const PointerEvent&) override;
};

// States as plain callbacks, for code without components. The current one is updated once a frame, for the
// first time in the frame after the machine was made, until the machine or its scene ends.
class RedevStateMachine {
public:
    struct State {
        std::function<void()> onEnter, update, onExit;
    };

    explicit RedevStateMachine(const State& initialState);
    explicit RedevStateMachine(State&&) = delete;
    ~RedevStateMachine();
    RedevStateMachine(const RedevStateMachine&) = delete;
    RedevStateMachine& operator=(const RedevStateMachine&) = delete;

    std::vector<std::function<void(RedevStateMachine&)>> onSwitch;

    const State* current() const { return _state; }
    void switchState(const State& state);
    void switchState(State&&) = delete;

private:
    const State* _state = nullptr;
    RoutineHandle _loop;
};

// The name of an animator's trigger, as an asset. If none is set, it is the asset's own name.
struct AnimatorTriggerState {
    std::string Name;
    std::string StateNameToFind;
    std::string speedPrameter;

    const std::string& Trigger() const { return _Trigger.empty() ? Name : _Trigger; }
    void SetTrigger(std::string trigger) { _Trigger = std::move(trigger); }

private:
    std::string _Trigger;
};

// `CanPlay` says whether its object is active.
class AnimatorStatus : public Component {
public:
    bool CanPlay = false;

    void OnEnable() override { CanPlay = true; }
    void OnDisable() override { CanPlay = false; }
};

}  // namespace redev
