#pragma once

#include <functional>
#include <string_view>

#include "framework/names.h"
#include "host/scene/component.h"

namespace host {
class Collider;
}

// Timers for code that isn't a component. There is a countdown, and there are runners for routines and
// delayed calls.
namespace redev {

// A countdown. Its owner calls Update with the time that has passed, and so decides how fast the countdown
// runs. While the countdown is stopped, Update does nothing.
class Counter {
public:
    float Duration = 0;

    virtual ~Counter() = default;
    void Start(float duration) {
        Duration = duration;
        Reset();
    }
    bool Running() const { return _elapsed != kStopped; }
    float TimeSinceStart() const { return _elapsed; }  // returns minus infinity while the counter is stopped

    virtual void Reset() { _elapsed = 0; }  // starts again, with the same duration
    virtual void Stop() { _elapsed = kStopped; }
    virtual void Update(float dt);

protected:
    // Called once, when the duration has passed. The counter is already stopped then.
    virtual void Timesup() {}

private:
    static constexpr float kStopped = -std::numeric_limits<float>::infinity();

    float _elapsed = kStopped;
};

// An area in which an animal notices other animals and the hero.
class ICaster {
public:
    virtual ~ICaster() = default;
    virtual host::Collider* Collider() const = 0;
};

// Something that an animal can decide to do.
class IBehaviour {
public:
    virtual ~IBehaviour() = default;
    virtual ICaster* Caster() = 0;  // returns the area of its targets, or null if it needs no target
    virtual bool Ready() = 0;
    virtual int Index() const = 0;
};

// A behaviour without a target. It is ready again when the countdown has ended. No animal has it.
class TimeBehaviour : public Counter, public IBehaviour {
public:
    explicit TimeBehaviour(int index = 0) : _index(index) {}

    ICaster* Caster() override { return nullptr; }
    bool Ready() override { return !Running(); }
    int Index() const override { return _index; }
    void SetIndex(int index) { _index = index; }

private:
    int _index;
};

// Runs routines for objects that aren't components. The routines continue when the scene changes.
class CoroutineProxy : public Component {
public:
    using Component::Start;
    static RoutineHandle Start(std::function<Routine()> routine) {
        return StartLastingRoutine(std::move(routine));
    }
};

// Runs routines and delayed calls that end when the scene ends. Its object is created in each scene when it
// is first needed.
class RedevCoroutine : public Component {
public:
    static RoutineHandle Coroutine(std::function<Routine()> routine);
    // Stops the old routine, and starts another one.
    static void Replace(RoutineHandle& old, std::function<Routine()> routine);

    // Each of these routines ends at once if there is nothing to wait for. Another routine can wait for the
    // returned handle.
    static RoutineHandle Wait(std::function<bool()> predicate);
    static RoutineHandle WaitForRealtimeSeconds(float duration);
    static RoutineHandle WaitForLocalTimeScale(float duration, std::function<float()> timeScale);

    // Calls `callback` after `time` seconds of game time. If there is already a call for the same target and
    // the same operation, replaces it. If the target is destroyed before this, nothing is called.
    static void Invoke(const Component& target, std::string_view operation, std::function<void()> callback,
                       float time);
    static void Cancel(const Component& target, std::string_view operation);

private:
    struct Ticket {
        Ref<const Component> Target;
        std::string Operation;
        int Number;
    };
    static RedevCoroutine& Runner();

    std::vector<Ticket> _queue;
    int _lastNumber = 0;
};

}  // namespace redev
