/*
 * Runs coroutines whose work spans frames, and calls that are due at a later time.
 * WorldState::Begin creates a RoutineState and resumes it at once, up to its first wait; from then
 * on RunRoutines tests the wait and resumes the routine when it is over. The await_transform
 * overloads link the two: they record a wait in the state or push an inner coroutine onto its
 * stack.
 */
#include "host/scene/routine.h"

#include "host/base/log.h"
#include "host/scene/world_state.h"

namespace host {

struct RoutineState {
    // A coroutine made from a lambda reaches the captures through the lambda object, so this copy
    // must outlive the coroutines. It is declared before them because members are destroyed in
    // reverse order.
    std::function<Routine()> Callable;
    std::vector<Routine> Coroutines;  // the outermost coroutine first; the last one is running
    Ref<Component> Owner;             // null for a routine without an owner
    bool Stopped = false;
    // True while Resume is on the call stack. A running coroutine mustn't be destroyed, so End
    // only sets Stopped then, and Resume cleans up afterwards.
    bool Resuming = false;

    // The running coroutine continues when all of these conditions are met. Unused ones are 0 or null.
    long Frame = 0;
    double Due = 0;
    double UnscaledDue = 0;
    std::function<bool()> Met;
    bool Waiting = false;

    bool Ended() const { return Coroutines.empty() && !Resuming; }
    void Wait() {
        // Makes even Seconds(0) wait for the next frame. A routine that begins its wait in frame
        // 10 gets 11 here, so RunRoutines passes over it in frame 10.
        Frame = Time().Frame + 1;
        Due = UnscaledDue = 0;
        Met = nullptr;
        Waiting = true;
    }
    bool Ready() {
        return Time().Frame >= Frame && Time().Now >= Due && Time().UnscaledNow >= UnscaledDue &&
               (!Met || Met());
    }
    void End() {
        Stopped = true;
        if (!Resuming) {
            while (!Coroutines.empty()) {
                Coroutines.pop_back();
            }
            Met = nullptr;
            if (Component* owner = Owner.Get()) {
                --owner->_routines;
            }
            // Without this, a second call of End would lower the owner's count again.
            Owner = nullptr;
        }
    }
    void Resume();
};

void RoutineState::Resume() {
    Resuming = true;
    Waiting = false;
    try {
        // An inner routine pushed by co_await leaves Waiting false, so this loop starts it in the
        // same frame. Likewise, the outer one goes on as soon as the inner one is done.
        while (!Stopped && !Waiting && !Coroutines.empty()) {
            Routine::Handle current = Coroutines.back().Peek();
            current.promise().State = this;
            current.resume();
            if (current.done()) {
                // Copied first, because pop_back destroys the promise that holds it. The awaiting
                // coroutine can't catch this exception: the handler below ends the whole stack.
                std::exception_ptr failure = current.promise().Failure;
                Coroutines.pop_back();
                if (failure) {
                    std::rethrow_exception(failure);
                }
            }
        }
    } catch (...) {
        if (Component* owner = Owner.Get()) {
            TheWorld().LogException(*owner, "routine");
        } else {
            TheWorld().LogException("a lasting routine", "");
        }
        Stopped = true;
    }
    Resuming = false;
    if (Stopped || Coroutines.empty()) {
        End();
    }
}

bool RoutineHandle::Running() const {
    return _state && !_state->Ended() && !_state->Stopped;
}

void RoutineHandle::Stop() {
    if (_state) {
        // The routine may itself hold this handle, so the copy keeps the state alive until End
        // returns.
        auto keep = _state;
        keep->End();
    }
}

std::suspend_always Routine::promise_type::await_transform(NextFrame) {
    State->Wait();
    return {};
}

std::suspend_always Routine::promise_type::await_transform(Seconds time) {
    State->Wait();
    State->Due = Time().Now + time.Value;
    return {};
}

std::suspend_always Routine::promise_type::await_transform(UnscaledSeconds time) {
    State->Wait();
    State->UnscaledDue = Time().UnscaledNow + time.Value;
    return {};
}

std::suspend_always Routine::promise_type::await_transform(Until condition) {
    State->Wait();
    State->Met = std::move(condition.Met);
    return {};
}

std::suspend_always Routine::promise_type::await_transform(RoutineHandle other) {
    State->Wait();
    State->Met = [other] { return !other.Running(); };
    return {};
}

std::suspend_always Routine::promise_type::await_transform(const SceneLoad& load) {
    State->Wait();
    State->Met = [load] { return load.Done(); };
    return {};
}

std::suspend_always Routine::promise_type::await_transform(Routine inner) {
    State->Coroutines.push_back(std::move(inner));
    return {};
}

RoutineHandle StartLastingRoutine(std::function<Routine()> routine) {
    return TheWorld().Begin(std::move(routine), nullptr);
}

RoutineHandle WorldState::Begin(std::function<Routine()> routine, Component* owner) {
    if (owner && !owner->Owner().IsActive()) {
        LogWarning("a routine can't start on an object that is switched off", owner->Owner().Path());
        return {};
    }
    auto state = std::make_shared<RoutineState>();
    state->Callable = std::move(routine);
    if (owner) {
        state->Owner = *owner;
        ++owner->_routines;
    }
    state->Coroutines.push_back(state->Callable());
    // Listed before the first Resume, so that StopRoutines finds the routine even while its first
    // part runs.
    Routines.push_back(state);
    state->Resume();
    return RoutineHandle(state);
}

void WorldState::RunRoutines() {
    // The count is fixed beforehand, so routines that start during this loop are first tested in
    // the next call.
    for (size_t i = 0, count = Routines.size(); i < count; ++i) {
        std::shared_ptr<RoutineState> state = Routines[i];
        if (state->Ended() || state->Resuming) {
            continue;
        }
        bool ready = false;
        try {
            ready = state->Ready();
        } catch (...) {
            LogException(state->Owner ? state->Owner->Owner().Path() : "a lasting routine",
                         "the condition of a wait");
            state->End();
        }
        if (ready) {
            state->Resume();
        }
    }
    std::erase_if(Routines, [](const auto& state) { return state->Ended(); });
}

void WorldState::StopRoutinesOf(Object& object) {
    for (Component* component : object._components) {
        if (component->_routines > 0) {
            component->StopRoutines();
        }
    }
}

void Component::StopRoutines() {
    auto& routines = TheWorld().Routines;
    for (size_t i = 0; i < routines.size(); ++i) {
        if (routines[i]->Owner.Get() == this) {
            auto keep = routines[i];
            keep->End();
        }
    }
}

void WorldState::RunCalls() {
    // Removes all calls that are due from the list before it runs them, because a call may cancel others or
    // schedule itself again.
    std::vector<DelayedCall>& due = DueCalls;
    for (DelayedCall& call : Calls) {
        if (call.Target && call.Due <= Time.Now) {
            // Calls with equal times keep their order: 3, 1, 3 becomes 1, the first 3, the second
            // 3.
            auto place =
                std::upper_bound(due.begin(), due.end(), call.Due,
                                 [](double time, const DelayedCall& other) { return time < other.Due; });
            due.insert(place, std::move(call));
            call.Target = nullptr;
        }
    }
    std::erase_if(Calls, [](const DelayedCall& call) { return !call.Target; });
    for (size_t i = 0; i < due.size(); ++i) {
        Component* target = due[i].Target.Get();
        if (!target) {
            continue;
        }
        if (due[i].Interval > 0) {
            DelayedCall again = due[i];
            // Counts from the planned time, so delays don't add up: a call due at 1.0 with
            // interval 0.5 that runs at 1.02 is next due at 1.5. Stored before the call, it
            // repeats even if this run throws.
            again.Due += again.Interval;
            Calls.push_back(again);
        }
        try {
            if (due[i].Named) {
                due[i].Named->Call(*target, {});
            } else {
                due[i].Free();
            }
        } catch (...) {
            LogException(*target, due[i].Named ? due[i].Named->Name : "a delayed call");
        }
    }
    due.clear();
}

}  // namespace host
