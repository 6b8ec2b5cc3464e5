/*
 * Small components that support testing: they switch marked objects, react to a key sequence, show
 * measurements and write to the log. Most act on their own through the start, enable or update
 * calls of the scene, and keep little state between frames. The markers for beta and debug objects
 * are gathered once and then switched in each update, so a change of mode takes effect without a
 * reload.
 */
#include "debug/support_components.h"

#include <fmt/format.h>

#include <cmath>

#include "combat/attack_formula.h"
#include "debug/debug_manager.h"
#include "engine/input_manager.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"
#include "ui/chapter/older/arcade.h"

namespace redev::quastel::ui {
namespace {

template <class T>
void Collect(std::vector<Ref<T>>& list) {
    std::vector<T*> found;
    CollectAll(found, true);
    list.insert(list.end(), found.begin(), found.end());
}

template <class T>
void Toggle(const std::vector<Ref<T>>& list, bool on) {
    for (const Ref<T>& marker : list) {
        // A marker may be destroyed after it was collected, and its empty reference is skipped.
        if (marker) {
            marker->Owner().SetActive(on);
        }
    }
}

}  // namespace

void BetaOnlyUpdater::Start() {
    StartRoutine([this]() -> Routine {
        // Waits two frames before the single search. Markers that are created later aren't found
        // by it.
        co_await NextFrame();
        co_await NextFrame();
        Collect(BetaOnlies);
        Collect(DebugOnlies);
    });
}

void BetaOnlyUpdater::Update(float) {
    // Without a game manager, beta objects are switched off.
    Toggle(BetaOnlies, QSManager::Instance && QSManager::Instance->Beta);
    Toggle(DebugOnlies, DebugManager::DebugMode());
}

}  // namespace redev::quastel::ui

namespace redev {
namespace {

constexpr KeyCode kSequence[] = {
    KeyCode::UpArrow,   KeyCode::UpArrow,    KeyCode::DownArrow,  KeyCode::DownArrow, KeyCode::LeftArrow,
    KeyCode::LeftArrow, KeyCode::RightArrow, KeyCode::RightArrow, KeyCode::R,         KeyCode::D,
};

}  // namespace

void RedevDebugActivator::Fields(FieldList& fields) {
    fields.Add("goes", goes).Add("behaviours", behaviours);
}

void RedevDebugActivator::Update(float) {
    if (host::AnyKeyDown()) {
        // Frames without a new key keep the progress. A wrong key resets it and doesn't count as a
        // new beginning: after Up, Up, a third Up leads back to 0, not to 1.
        inputIntRecord = KeyDown(kSequence[inputIntRecord]) ? inputIntRecord + 1 : 0;
    }
    if (inputIntRecord == std::size(kSequence)) {
        // Must be reset before the next update, which would otherwise read past the end of the
        // sequence.
        inputIntRecord = 0;
        Activate();
    }
    if (KeyDown(KeyCode::Break)) {
        Activate();
    }
}

// Objects are only ever switched on here, while components are toggled. A second activation
// therefore reverses the components but leaves the objects active.
void RedevDebugActivator::Activate() {
    for (const Ref<Object>& object : goes) {
        object->SetActive(true);
    }
    for (const Ref<Component>& component : behaviours) {
        component->SetEnabled(!component->Enabled());
    }
}

void RedevDebugShowFps::Fields(FieldList& fields) {
    fields.Add("color", color).Method("Look", &RedevDebugShowFps::Look);
}

void RedevDebugShowFps::Start() {
    // `Update` writes to this text without a check, so it has to exist before the first update.
    _text = Owner().GetOrAdd<Text>();
    Look();
}

// Measures one frame and schedules itself again, so the shown number changes less often than the
// frames. A frame of 0.02 seconds gives floor(50.001) = 50; without the rounding term, a quotient
// just below 50 would show as 49.
void RedevDebugShowFps::Look() {
    constexpr float kInterval = 0.5f, kRounding = 0.001f;
    delatTime = std::floor(1 / Time().UnscaledDelta + kRounding);
    // The delay is scaled with the game time: at a time scale of 0.5 it is 0.25.
    CallLater("Look", TimeScale() * kInterval);
}

void RedevDebugShowFps::Update(float) {
    _text->Tint = color;
    _text->Words = fmt::format("fps:{}\nq:{}", delatTime, host::Quality());
}

void RedevLevelLoad::Fields(FieldList& fields) {
    fields.Add("levelName", levelName).Method("OnClick", &RedevLevelLoad::OnClick);
}

void RedevLevelLoad::OnClick() {
    LoadScene(levelName);
}

}  // namespace redev

namespace redev::quastel {

void DebugShowArcadeMode::Update(float) {
    // Searches in each update until the object exists, and the label stays unchanged until then.
    if (!_idleReturn) {
        _idleReturn = FindFirst<IdleReturn>();
    }
    if (_idleReturn) {
        Label->SetEnabled(ArcadeSetting::IsArcadeMode());
    }
}

void QABot::OnEnable() {
    if (QSManager::Instance && QSManager::Instance->InputScenarioDecider) {
        // Nothing in this component sets the flag back when it is disabled.
        QSManager::Instance->InputScenarioDecider->Resting = true;
    }
}

void WhoEnableMe::OnEnable() {
    LogMessage("dsfs", Owner().Path());
}

}  // namespace redev::quastel

namespace pellorin {

void Reort::Callback(const quastel::AttackFormulaBelt& belt) {
    if (!belt.offensive) {
        return;
    }
    for (const auto& listed : belt.offensive->IHitCallbacks()) {
        // `typeid` on a reference to a polymorphic object gives its actual class, so the log names
        // the concrete callback instead of the interface.
        const quastel::IHitCallback2& callback = *listed;
        LogMessage("belt.Offensive.IHitCallbacks:" + NameOfType(typeid(callback)));
    }
    for (const auto& listed : belt.offensive->IOffensivePipeNodes()) {
        const quastel::IOffensivePipeNode& node = *listed;
        LogMessage("belt.Offensive.IOffensivePipeNodes:" + NameOfType(typeid(node)));
    }
}

}  // namespace pellorin
