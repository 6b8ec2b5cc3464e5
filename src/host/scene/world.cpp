/*
 * Holds the single WorldState and moves it on by one frame at a time. StepFrame sets the clock
 * first, then runs fixed steps, updates, routines, delayed calls and late updates, and destroys
 * objects and changes scenes near the end. TheWorld creates the state on first use, and EndWorld
 * takes it down. Exceptions from stage steps and Start are caught one by one, so the rest of the
 * frame still runs.
 */
#include "host/scene/world.h"

#include "host/base/log.h"
#include "host/scene/world_state.h"

namespace host {
namespace {

constexpr float kFixedSeconds = 0.02f;
// The greatest number of fixed steps in one frame. Time beyond that is dropped.
constexpr int kMaxFixedSteps = 100;

WorldState* world = nullptr;

// Call this only inside a catch handler, because a bare throw without a current exception
// terminates the program. The same holds for LogException and LogCaughtException.
std::string ThrownText() {
    try {
        throw;
    } catch (const std::exception& failure) {
        return failure.what();
    } catch (...) {
        return "an unknown exception";
    }
}

bool IsEarlier(const Component* a, const Component* b) {
    int orderA = a->Class().Order, orderB = b->Class().Order;
    return orderA != orderB ? orderA < orderB : a->Sequence() < b->Sequence();
}

}  // namespace

WorldState& TheWorld() {
    if (!world) {
        world = new WorldState;
    }
    return *world;
}

WorldState::WorldState() {
    Lasting._live = true;
    Active = &NewScene("");
    Active->_live = true;
}

// --- One frame ---

void StepFrame() {
    WorldState& w = TheWorld();
    Clock& time = w.Time;
    ++time.Frame;
    const float scale = TimeScale();
    time.UnscaledDelta = kFrameSeconds;
    time.Delta = kFrameSeconds * scale;
    if (scale > 0) {
        // Slow motion shortens the step, so its rate per real second stays: scale 0.5 gives 0.01.
        // Scale 2 keeps 0.02 and runs more steps. At scale 0 the last value stays, because
        // FixedFraction divides by it.
        time.FixedDelta = kFixedSeconds * std::min(scale, 1.0f);
    }
    time.UnscaledNow += time.UnscaledDelta;
    time.Now += time.Delta;

    w.RunStage(Stage::Input, time.UnscaledDelta);

    w.UnusedFixedTime += time.Delta;
    for (int step = 0; w.UnusedFixedTime >= time.FixedDelta && step < kMaxFixedSteps; ++step) {
        // With 0.05 seconds saved up and a step of 0.02, two steps run and 0.01 is left, so
        // FixedFraction becomes 0.5.
        w.UnusedFixedTime -= time.FixedDelta;
        float dt = time.FixedDelta;
        w.RunStarts();
        w.Fixed.Run("FixedUpdate", [dt](Component& component) { component.FixedUpdate(dt); });
        w.RunStage(Stage::Physics, dt);
    }
    // Matters when the step limit ended the loop: it drops the backlog and keeps FixedFraction at
    // 1 or below.
    w.UnusedFixedTime = std::min<double>(w.UnusedFixedTime, time.FixedDelta);
    time.FixedFraction = static_cast<float>(w.UnusedFixedTime / time.FixedDelta);

    w.RunStage(Stage::Frame, time.Delta);
    w.RunStarts();
    w.Frame.Run("Update", [dt = time.Delta](Component& component) { component.Update(dt); });
    w.RunRoutines();
    w.RunCalls();
    w.RunStage(Stage::Animation, time.Delta);
    w.RunStarts();  // new components set their positions before they are drawn for the first time
    w.Late.Run("LateUpdate", [dt = time.Delta](Component& component) { component.LateUpdate(dt); });
    w.RunStage(Stage::After, time.UnscaledDelta);

    // Comes after the frame's callbacks, so that no step list is being run while objects and
    // scenes go away.
    w.CarryOutDestroys();
    w.FreeDead();
    w.CarryOutRequests();
    w.RunStage(Stage::Settle, time.UnscaledDelta);
}

bool WasSceneJustLoaded() {
    return TheWorld().WasSceneLoaded;
}

void AddStep(Stage stage, std::function<void(float)> step) {
    TheWorld().Stages[static_cast<int>(stage)].push_back(std::move(step));
}

void WorldState::RunStage(Stage stage, float dt) {
    for (auto& step : Stages[static_cast<int>(stage)]) {
        try {
            step(dt);
        } catch (...) {
            LogException("a step of the host", "");
        }
    }
}

void WorldState::RunStarts() {
    while (!Starting.empty()) {
        // Start may create components. They join the emptied Starting list while this one is being
        // read, and the outer loop starts them in the same call.
        StartingNow.swap(Starting);
        for (size_t i = 0; i < StartingNow.size(); ++i) {
            Component* component = StartingNow[i].Get();
            if (!component || component->_started || !component->_active) {
                continue;
            }
            component->_started = true;
            try {
                component->Start();
            } catch (...) {
                LogException(*component, "Start");
            }
        }
        StartingNow.clear();
    }
}

// --- Step lists ---

void StepList::Join(Component& component) {
    // The bit marks membership in this list, so a component that joins twice is entered once.
    if (!(component._listed & _bit)) {
        component._listed |= _bit;
        _joined.push_back(&component);
    }
}

void StepList::MergeJoined() {
    if (_joined.empty()) {
        return;
    }
    // Only the newcomers need sorting, because _entries is already in IsEarlier order, which
    // std::merge requires of both inputs.
    std::sort(_joined.begin(), _joined.end(), IsEarlier);
    _merged.clear();
    std::merge(_entries.begin(), _entries.end(), _joined.begin(), _joined.end(), std::back_inserter(_merged),
               IsEarlier);
    _entries.swap(_merged);
    _joined.clear();
}

void StepList::RemoveInactive() {
    // Merges first, so that newcomers that are already inactive are removed too.
    MergeJoined();
    std::erase_if(_entries, [this](Component* component) {
        if (component->_active) {
            return false;
        }
        component->_listed &= static_cast<uint8_t>(~_bit);
        return true;
    });
}

// --- Time ---

Clock& Time() {
    return TheWorld().Time;
}
float TimeScale() {
    const auto& scales = TheWorld().Scales;
    const auto smallest = std::ranges::min_element(scales, {}, [](const auto& held) { return held.second; });
    return smallest == scales.end() ? 1 : smallest->second;
}

void SetTimeScale(float scale, std::string_view holder) {
    auto& scales = TheWorld().Scales;
    const bool stood = TimeScale() == 0;
    // A scale of 1 gives up the hold instead of being stored. The smallest entry wins, so a stored
    // 1 would hold back another holder's 2.
    if (scale == 1) {
        scales.erase(std::string(holder));
    } else {
        scales[std::string(holder)] = scale > 0 ? scale : 0;
    }
    if (stood != (TimeScale() == 0)) {
        LogMessage(stood ? "the game goes on" : "the game stops", holder);
    }
}

int ObjectCount() {
    return TheWorld().Objects;
}

// --- Failures ---

void WorldState::LogException(const std::string& about, std::string_view callback) {
    std::string text = ThrownText();
    if (!callback.empty()) {
        text = std::string(callback) + ": " + text;
    }
    // Logs the same text about the same thing once, so a callback that fails in each frame doesn't
    // fill the log.
    if (Reported.insert(about + "\n" + text).second) {
        LogError(text, about);
    }
}

void WorldState::LogException(const Component& component, std::string_view callback) {
    LogException(component.Owner().Path(), component.Class().Name + "::" + std::string(callback));
}

bool RunGuarded(std::string_view about, const std::function<void()>& call) {
    try {
        call();
        return true;
    } catch (...) {
        TheWorld().LogException(std::string(about), "");
        return false;
    }
}

void LogCaughtException(const Component& component, std::string_view callback) {
    TheWorld().LogException(component, callback);
}

// --- The end ---

void EndWorld() {
    if (!world) {
        return;
    }
    WorldState& w = *world;
    w.UnloadAll();
    for (Scene* scene : {&w.Lasting, &w.Templates}) {
        while (!scene->_roots.empty()) {
            w.End(*scene->_roots.back());
        }
    }
    w.FreeDead();
    while (!w.Routines.empty()) {
        // Stops what is left while the world still exists, because destroying a coroutine runs the
        // destructors of its locals.
        RoutineHandle(w.Routines.back()).Stop();
        w.Routines.pop_back();
    }
    for (Scene* scene : w.Scenes) {
        delete scene;
    }
    delete std::exchange(world, nullptr);
}

}  // namespace host
