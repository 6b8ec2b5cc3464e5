#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/hierarchy.h"
#include "host/physics/body.h"
#include "host/scene/object.h"
#include "host/ui/pointer.h"

// Groups in which one member is on and all other members are off. The classes differ in what the members are,
// and in how the active member is chosen.
namespace redev {

// Activates one object and deactivates its siblings. No component is necessary.
struct RedevFSM {
    static void transit(Object& state) { IsolateInSiblings(state); }
    // Switches off this object and all its siblings.
    static void clear(const Object& state);
};

// Keeps one of its children active. Other code chooses it by object or by name.
class RedevFSMManager : public Component {
public:
    Ref<Object> stateNow;

    void Fields(FieldList& fields) override;
    void Start() override { update(); }
    virtual void update() { transit(stateNow); }
    virtual void transit(Ref<Object> state);
    // Switches on all children that have this name. The last of them becomes the current state.
    virtual void transit(std::string name);
};
using RedevFSM_ = RedevFSMManager;

// A state of an animal or of the hero. The state machine enables this component when the state begins, and
// disables it when the state ends. So OnEnable and OnDisable contain what must happen then.
class State : public Component {
public:
    // states that can't come directly after this state; a state may be in its own list
    std::vector<Ref<State>> BlackList;

    void Fields(FieldList& fields) override { fields.Add("BlackList", BlackList); }
    bool InBlackList(const State& other) const;
    virtual bool Available() = 0;
    // Called in each frame before Available. The states are asked in the order of the list. When one is
    // chosen, this method isn't called for the states behind it.
    virtual void UpdateWith(float /*dt*/) {}
};

// Near the end of each frame, enables the first state in its list that is available. So the first states have
// the highest priority.
class BehaviourStateMachine : public Component {
public:
    int Current = -1;
    std::vector<Ref<State>> States;

    void Fields(FieldList& fields) override;
    void LateUpdate(float) override { RuntimeUpdate(); }
    void RuntimeUpdate();
    int GetAvailibeState();  // returns -1 if no state is available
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

// The usual state of an animal, in which its body and its components work. It must be the last one in the
// list of states: it is always available, so the states behind it would never be chosen. Not used by any
// animal.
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

// Keeps one object of a list active. If the index is out of range, all objects are off.
class GameObjectChildrenStateMachine : public StateMachine {
public:
    bool IsolateEveryFrame = false;
    std::vector<Ref<Object>> Children;

    void Fields(FieldList& fields) override;
    void Update(float) override { RuntimeUpdate(); }
    void RuntimeUpdate();
    void Isolate() override;
    // Activates only this object of the list. If it isn't in the list, all objects are off, and `Index`
    // doesn't change.
    void Isolate(const Object& child);
};

// When the pointer moves over this object, selects the state `Index` of the state machine, but doesn't
// activate it yet. When the player presses there, activates the state.
class StateMachineMouserHover : public Component, public PointerHoverListener, public PointerPressListener {
public:
    Ref<redev::StateMachine> StateMachine;
    int Index = 0;

    void Fields(FieldList& fields) override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerDown(const PointerEvent&) override;
};

// States that are plain callbacks, for code without components. The current state is updated once in each
// frame, until the machine is destroyed or its scene ends. The first update is in the frame after the machine
// was created.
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

// Contains the name of an animator's trigger. This is `Name`, unless SetTrigger has set another one.
struct AnimatorTriggerState {
    std::string Name;
    std::string StateNameToFind;
    std::string speedPrameter;

    const std::string& Trigger() const { return _Trigger.empty() ? Name : _Trigger; }
    void SetTrigger(std::string trigger) { _Trigger = std::move(trigger); }

private:
    std::string _Trigger;
};

// `CanPlay` is true while this component's object is active. No code reads it.
class AnimatorStatus : public Component {
public:
    bool CanPlay = false;

    void OnEnable() override { CanPlay = true; }
    void OnDisable() override { CanPlay = false; }
};

}  // namespace redev
