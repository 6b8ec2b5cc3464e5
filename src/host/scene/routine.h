#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

// Work that spans frames, written as a coroutine that returns Routine:
//     StartRoutine([this]() -> Routine { Close(); co_await Seconds(2); Open(); });
// The host checks it once a frame, after the frame callbacks, and resumes it when its wait is over.
namespace host {

class Component;
class SceneLoad;
struct RoutineState;

struct NextFrame {};

// Waits for this many seconds of game time.
struct Seconds {
    explicit Seconds(float value) : Value(value) {}
    float Value;
};

struct UnscaledSeconds {
    explicit UnscaledSeconds(float value) : Value(value) {}
    float Value;
};

// Waits until `met` returns true. `met` is called once a frame, beginning with the next frame.
struct Until {
    explicit Until(std::function<bool()> met) : Met(std::move(met)) {}
    std::function<bool()> Met;
};

// Refers to a routine that was started. The handle may be kept after the routine has ended.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<RoutineState> state) : _state(std::move(state)) {}

    bool Running() const;
    // May be called from inside the routine, which then runs up to its next wait and ends there.
    void Stop();

private:
    std::shared_ptr<RoutineState> _state;
};

// The return type of functions that are coroutines. If a routine awaits another one, it continues when the
// other one has ended.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : _handle(handle) {}
    Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (_handle) {
            _handle.destroy();
        }
    }
    Handle Peek() const { return _handle; }

private:
    Handle _handle;
};

struct Routine::promise_type {
    RoutineState* State = nullptr;  // set when the routine is started
    std::exception_ptr Failure;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { Failure = std::current_exception(); }

    std::suspend_always await_transform(NextFrame);
    std::suspend_always await_transform(Seconds);
    std::suspend_always await_transform(UnscaledSeconds);
    std::suspend_always await_transform(Until);
    // A routine or load that has failed also counts as ended.
    std::suspend_always await_transform(RoutineHandle other);
    std::suspend_always await_transform(const SceneLoad& load);
    std::suspend_always await_transform(Routine inner);
};

// Starts a routine without an owner. It continues when scenes change, until it ends by itself or its handle
// stops it.
RoutineHandle StartLastingRoutine(std::function<Routine()> routine);

}  // namespace host
