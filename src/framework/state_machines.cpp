/*
 * Switches groups of objects, components or callbacks so that the chosen member is on and the
 * others are off. The object machines are told what to choose, while BehaviourStateMachine asks
 * its states in each frame and then enables the chosen one. RedevStateMachine has no components:
 * it calls the callbacks of its state and runs its own coroutine for the updates.
 */
#include "framework/state_machines.h"

#include <algorithm>

#include "framework/timers.h"
#include "host/scene/world.h"

namespace redev {

namespace {
// Returns a copy of the list. Switching objects on and off runs callbacks, and these may change the list of
// children.
std::vector<Ref<Object>> ChildrenOf(const Object& object) {
    return {object.Children().begin(), object.Children().end()};
}
}  // namespace

void RedevFSM::clear(const Object& state) {
    // Without a parent nothing is switched off, not even the object itself.
    if (state.Parent()) {
        for (const Ref<Object>& sibling : ChildrenOf(*state.Parent())) {
            sibling->SetActive(false);
        }
    }
}

void RedevFSMManager::Fields(FieldList& fields) {
    fields.Add("stateNow", stateNow);
    fields.Method("update", &RedevFSMManager::update);
    // The method is overloaded, so the cast selects the version that takes a name.
    fields.Method("transit", static_cast<void (RedevFSMManager::*)(std::string)>(&RedevFSMManager::transit));
}

// If the state is null, no child matches and all are switched off. The parameter is a copy, so the
// loop keeps its target even if a callback changes stateNow.
void RedevFSMManager::transit(Ref<Object> state) {
    stateNow = state;
    for (const Ref<Object>& child : ChildrenOf(Owner())) {
        child->SetActive(child == state);
    }
}

// If no child has the name, all are switched off but stateNow keeps its old value, so the next
// update activates the old state again.
void RedevFSMManager::transit(std::string name) {
    for (const Ref<Object>& child : ChildrenOf(Owner())) {
        bool chosen = child->Name() == name;
        if (chosen) {
            stateNow = child;
        }
        child->SetActive(chosen);
    }
}

bool State::InBlackList(const State& other) const {
    return std::any_of(BlackList.begin(), BlackList.end(),
                       [&other](const Ref<State>& state) { return state.Get() == &other; });
}

void BehaviourStateMachine::Fields(FieldList& fields) {
    fields.Add("States", States);
}

void BehaviourStateMachine::RuntimeUpdate() {
    Current = GetAvailibeState();
    Isolate();
}

int BehaviourStateMachine::GetAvailibeState() {
    int count = static_cast<int>(States.size());
    // Current is -1 before the first choice and after a frame without an available state. Then
    // there is no previous state, and no blacklist applies. Example: a state in its own list is
    // chosen, is skipped in the next frame, and can be chosen again in the one after if nothing
    // else was available.
    Ref<State> previous = Current >= 0 && Current < count ? States[Current] : nullptr;
    for (int i = 0; i < count; ++i) {
        State& state = *States[i];
        // Unscaled time keeps the timing of the states independent of the game's time scale.
        state.UpdateWith(Time().UnscaledDelta);
        if (state.Available() && (!previous || !previous->InBlackList(state))) {
            return i;
        }
    }
    return -1;
}

void BehaviourStateMachine::Isolate() {
    for (int i = 0; i < static_cast<int>(States.size()); ++i) {
        // Goes through the list in order, so a change from state 2 to state 0 enables 0 before it
        // disables 2, but a change from 0 to 2 disables 0 first. With Current at -1, all states
        // are disabled.
        States[i]->SetEnabled(i == Current);
    }
}

void StateEnableSycing::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("Trigger", Trigger).Add("Target", Target);
}

void StateEnableSycing::Switch(bool on) {
    if (Target) {
        Target->SetEnabled(on);
    }
}

void StateBattle::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("Monos", Monos).Add("Rigidbody", Rigidbody);
}

// This class switches nothing off when the state ends. A state that turns these parts off can rely
// on this one to turn them on again.
void StateBattle::OnEnable() {
    Rigidbody->Simulated = true;
    for (const Ref<Component>& mono : Monos) {
        mono->SetEnabled(true);
    }
}

void GameObjectChildrenStateMachine::Fields(FieldList& fields) {
    StateMachine::Fields(fields);
    fields.Add("IsolateEveryFrame", IsolateEveryFrame).Add("Children", Children);
}

void GameObjectChildrenStateMachine::RuntimeUpdate() {
    // With this flag, a new Index takes effect in the next Update. Otherwise someone must call
    // Isolate.
    if (IsolateEveryFrame) {
        Isolate();
    }
}

void GameObjectChildrenStateMachine::Isolate() {
    for (int i = 0; i < static_cast<int>(Children.size()); ++i) {
        Children[i]->SetActive(i == Index);
    }
}

void GameObjectChildrenStateMachine::Isolate(const Object& child) {
    for (int i = 0; i < static_cast<int>(Children.size()); ++i) {
        bool chosen = Children[i].Get() == &child;
        if (chosen) {
            Index = i;
        }
        Children[i]->SetActive(chosen);
    }
}

void StateMachineMouserHover::Fields(FieldList& fields) {
    fields.Add("StateMachine", StateMachine).Add("Index", Index);
}

void StateMachineMouserHover::OnPointerEnter(const PointerEvent&) {
    if (StateMachine) {
        StateMachine->Index = Index;
    }
}

void StateMachineMouserHover::OnPointerDown(const PointerEvent&) {
    if (StateMachine) {
        StateMachine->Index = Index;
        StateMachine->Isolate();
    }
}

RedevStateMachine::RedevStateMachine(const State& initialState) {
    // Runs onEnter of the first state inside the constructor. onSwitch is still empty then, so its
    // callbacks never hear of this first switch.
    switchState(initialState);
    _loop = RedevCoroutine::Coroutine([this]() -> Routine {
        while (true) {
            co_await NextFrame();
            if (_state->update) {
                _state->update();
            }
        }
    });
}

RedevStateMachine::~RedevStateMachine() {
    // The coroutine uses `this`, so it must stop before the machine is gone. onExit of the current
    // state isn't called.
    _loop.Stop();
}

void RedevStateMachine::switchState(const State& state) {
    // States are compared by address: switching to the current state does nothing, but an equal
    // copy counts as another state.
    if (&state == _state) {
        return;
    }
    if (_state && _state->onExit) {
        _state->onExit();
    }
    // Only the address is kept, so the state must outlive its use here. onExit still sees the old
    // state in current(), and onEnter sees the new one.
    _state = &state;
    if (state.onEnter) {
        state.onEnter();
    }
    // Uses an index because a callback may add others to the list, which could invalidate
    // iterators. If a callback switches the state again, that inner switch finishes before the
    // remaining callbacks run.
    for (size_t i = 0; i < onSwitch.size(); ++i) {
        onSwitch[i](*this);
    }
}

}  // namespace redev
