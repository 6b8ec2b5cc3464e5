/*
 * Counts down time, and runs routines and delayed calls on one runner component, which the static
 * functions get through Runner. Invoke notes a ticket in the runner's queue before it schedules
 * the call, and the call runs its callback only if it still finds that ticket. Cancel therefore
 * only removes tickets; the scheduled call itself still comes and does nothing.
 */
#include "framework/timers.h"

#include "host/scene/object.h"
#include "host/scene/world.h"

namespace redev {
namespace {

Ref<RedevCoroutine> runner;  // the current scene's component that runs all routines

// Waits until the duration has passed. `clock` returns how much time has passed in each frame.
Routine WaitFor(float duration, std::function<float()> clock) {
    // With duration 1 and 0.4 per frame, passed becomes 0.4, 0.8 and 1.2, so the wait ends after
    // three frames.
    for (float passed = 0; passed < duration; passed += clock()) {
        co_await NextFrame{};
    }
}

}  // namespace

void Counter::Update(float dt) {
    // A stopped counter holds minus infinity, which stays the same when dt is added, so it doesn't
    // reach Duration.
    _elapsed += dt;
    if (_elapsed >= Duration) {
        // Stops first, so that Timesup can start the counter again.
        Stop();
        Timesup();
    }
}

RedevCoroutine& RedevCoroutine::Runner() {
    if (!runner) {
        runner = CreateObject("RedevAlarm").Add<RedevCoroutine>();
    }
    return *runner;
}

RoutineHandle RedevCoroutine::Coroutine(std::function<Routine()> routine) {
    return Runner().StartRoutine(std::move(routine));
}

void RedevCoroutine::Replace(RoutineHandle& old, std::function<Routine()> routine) {
    old.Stop();
    old = Coroutine(std::move(routine));
}

RoutineHandle RedevCoroutine::Wait(std::function<bool()> predicate) {
    return Coroutine([predicate = std::move(predicate)]() -> Routine {
        while (!predicate()) {
            co_await NextFrame{};
        }
    });
}

RoutineHandle RedevCoroutine::WaitForRealtimeSeconds(float duration) {
    return Coroutine([=] { return WaitFor(duration, [] { return Time().UnscaledDelta; }); });
}

RoutineHandle RedevCoroutine::WaitForLocalTimeScale(float duration, std::function<float()> timeScale) {
    return Coroutine([duration, timeScale = std::move(timeScale)] {
        return WaitFor(duration, [timeScale] { return Time().Delta * timeScale(); });
    });
}

void RedevCoroutine::Invoke(const Component& target, std::string_view operation,
                            std::function<void()> callback, float time) {
    Cancel(target, operation);
    RedevCoroutine& self = Runner();
    int number = ++self._lastNumber;
    self._queue.push_back({target, std::string(operation), number});
    self.CallLater(
        [&self, number, callback = std::move(callback)] {
            auto ticket = std::ranges::find(self._queue, number, &Ticket::Number);
            if (ticket == self._queue.end()) {
                return;
            }
            bool lives = static_cast<bool>(ticket->Target);
            // The ticket goes before the callback runs, because the callback may call Invoke or
            // Cancel and so change the queue. The target is read earlier, as erase invalidates the
            // iterator.
            self._queue.erase(ticket);
            if (lives) {
                callback();
            }
        },
        time);
}

void RedevCoroutine::Cancel(const Component& target, std::string_view operation) {
    RedevCoroutine& self = Runner();
    std::erase_if(self._queue, [&](const Ticket& ticket) {
        return ticket.Target == Ref<const Component>(target) && ticket.Operation == operation;
    });
}

}  // namespace redev
