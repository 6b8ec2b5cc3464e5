#pragma once

#include <functional>
#include <string_view>

#include "framework/names.h"
#include "host/scene/component.h"

namespace host {
class Collider;
}

// Timers for code that isn't a component: a countdown, and runners for routines and delayed calls.
namespace redev {

// Counts down when its owner calls Update, at any speed. Update may be called when the counter is stopped.
class Counter {
public:
    float Duration = 0;

    virtual ~Counter() = default;
    void Start(float duration) {
        Duration = duration;
        Reset();
    }
    bool Running() const { return _elapsed != kStopped; }
    float TimeSinceStart() const { return _elapsed; }  // minus infinity when it isn't running

    virtual void Reset() { _elapsed = 0; }  // starts again with the same duration
    virtual void Stop() { _elapsed = kStopped; }
    virtual void Update(float dt);

protected:
    // Called once, when the duration has passed and the counter has stopped.
    virtual void Timesup() {}

private:
    static constexpr float kStopped = -std::numeric_limits<float>::infinity();

    float _elapsed = kStopped;
};

// An area in which a creature finds others.
class ICaster {
public:
    virtual ~ICaster() = default;
    virtual host::Collider* Collider() const = 0;
};

// Something that a creature can choose to do.
class IBehaviour {
public:
    virtual ~IBehaviour() = default;
    virtual ICaster* Caster() = 0;  // null if it needs no target
    virtual bool Ready() = 0;
    virtual int Index() const = 0;
};

// A behaviour that is ready whenever its counter isn't running.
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

// Runs routines for objects that aren't components. They continue through scene changes until they end.
class CoroutineProxy : public Component {
public:
    using Component::Start;
    static RoutineHandle Start(std::function<Routine()> routine) {
        return StartLastingRoutine(std::move(routine));
    }
};

// Runs routines and delayed calls that end with the scene. Its object is created at the first use in each
// scene.
class RedevCoroutine : public Component {
public:
    static RoutineHandle Coroutine(std::function<Routine()> routine);
    // Stops the old routine and starts another one.
    static void Replace(RoutineHandle& old, std::function<Routine()> routine);

    // Each of these ends at once if there is nothing to wait for. A routine may wait for the handle.
    static RoutineHandle Wait(std::function<bool()> predicate);
    static RoutineHandle WaitForRealtimeSeconds(float duration);
    static RoutineHandle WaitForLocalTimeScale(float duration, std::function<float()> timeScale);

    // Calls `callback` after so many seconds of game time. A later call for the same target and operation
    // replaces an earlier one. If the target is destroyed, nothing is called.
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
