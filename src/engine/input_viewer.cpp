/*
 * Mirrors the input state on the screen, frame by frame, and finds what to show from object names.
 * Update reads the axis named like each axis object and asks the current scheme about the input
 * named like each button object. Gather refills the keys of existing buttons, while Generate
 * builds new buttons from the scheme.
 */
#include "engine/input_viewer.h"

#include <algorithm>

#include "host/input/input.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

constexpr int kViewedButtons = 19;  // how many buttons of a controller are shown

InputManager* CurrentScheme() {
    const auto& decider = QSManager::Instance->InputScenarioDecider;
    return decider ? decider->Current.Get() : nullptr;
}

}  // namespace

void AxisPair::Fields(FieldList& fields) {
    fields.Add("Min", Min).Add("Max", Max).Add("Knot", Knot);
}
void AxisPair::Refresh(float lerp) {
    // Turns -1 to 1 into a share of the way from Min to Max: -1 gives 0, 0.5 gives 0.75. The clamp
    // keeps the knob between the ends for values outside that range.
    float share = std::clamp(lerp * 0.5f + 0.5f, 0.0f, 1.0f);
    Knot->SetPosition(Min->Position() + (Max->Position() - Min->Position()) * share);
}

void ButtonPair::Fields(FieldList& fields) {
    fields.Add("Keys", Keys).Add("Show", Show);
}
void ButtonPair::Press(bool down) {
    // Buttons made by Generate get no cover, so Show can be null here.
    if (Show) {
        Show->SetActive(!down);
    }
}

void InputViewer::Fields(FieldList& fields) {
    fields.Add("Axes", Axes).Add("Buttons", Buttons);
    fields.Method("Gather", &InputViewer::Gather).Method("Generate", &InputViewer::Generate);
}

void InputViewer::Update(float) {
    for (const Ref<AxisPair>& axis : Axes) {
        axis->Refresh(Axis(axis->Owner().Name()));
    }
    if (InputManager* scheme = CurrentScheme()) {
        for (const Ref<ButtonPair>& button : Buttons) {
            button->Press(scheme->Press(ParseOrDefault(button->Owner().Name(), InputName::None)));
        }
    }
}

void InputViewer::Gather() {
    const InputManager& scheme = *CurrentScheme();
    for (const Ref<ButtonPair>& button : Buttons) {
        button->Keys.clear();
        std::ranges::copy_if(scheme.Inputs, std::back_inserter(button->Keys), [&](const Ref<InputKey>& key) {
            return key->Name() == ParseOrDefault(button->Owner().Name(), InputName::None);
        });
    }
}

void InputViewer::Generate() {
    for (const Ref<ButtonPair>& button : Buttons) {
        DestroyNow(&button->Owner());
    }
    Buttons.clear();
    std::vector<Ref<InputKey>> keys = CurrentScheme()->Inputs;
    // Puts equal names side by side, so comparing with the last button is enough to group them:
    // Jump, Dodge, Jump becomes two buttons, and the one for Jump holds two keys.
    std::ranges::sort(keys, {}, [](const Ref<InputKey>& key) { return key->Owner().Name(); });
    for (const Ref<InputKey>& key : keys) {
        const std::string& name = key->Owner().Name();
        if (Buttons.empty() || Buttons.back()->Owner().Name() != name) {
            Buttons.emplace_back(CreateObject(name).Add<ButtonPair>());
        }
        Buttons.back()->Keys.push_back(key);
    }
}

void JoystickInputViewer::Update(float) {
    // If several buttons are held, the highest number stays on the label, because later turns
    // overwrite it. With none held, the last text remains.
    for (int button = 0; button < kViewedButtons; ++button) {
        if (KeyHeld(ButtonCode(button, 1))) {
            Label->Words = "joystick 1 button " + std::to_string(button);
        }
    }
}

}  // namespace redev::quastel
