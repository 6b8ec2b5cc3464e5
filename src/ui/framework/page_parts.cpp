/*
 * Shows and hides panels through a CanvasGroup, lights up the knobs in a picture of a controller,
 * and runs the action of a chosen row. These parts don't depend on each other. A switcher handles
 * a row in two steps: one Execute checks it and waits a frame, the other calls the label method
 * for its index.
 */
#include "ui/framework/page_parts.h"

#include <array>
#include <stdexcept>

#include "engine/input_name.h"
#include "engine/joystick.h"
#include "framework/timers.h"
#include "host/scene/object.h"
#include "ui/chapter/battle_overlay.h"

namespace redev::quastel {

CanvasGrouper::CanvasGrouper(Object& panel) : _canvasGroup(panel.GetOrAdd<CanvasGroup>()) {
    panel.SetActive(true);
    Hide();
}

void CanvasGrouper::Switch(bool on) {
    if (_canvasGroup) {
        _canvasGroup->Interactable = on;
        // Set together with Interactable: a hidden panel that still blocked the pointer would keep
        // clicks from what lies behind it.
        _canvasGroup->BlocksPointer = on;
    }
}

UINavigationGridIndexerCanvasgroup::UINavigationGridIndexerCanvasgroup(Object* root) {
    if (root) {
        _canvasGrouper = std::make_unique<CanvasGrouper>(*root);
    }
}

void UINavigationGridIndexerCanvasgroup::Show() {
    if (_canvasGrouper) {
        _canvasGrouper->Show();
    }
}

void UINavigationGridIndexerCanvasgroup::Hide() {
    if (_canvasGrouper) {
        _canvasGrouper->Hide();
    }
}

JoystickDisplayer::JoystickDisplayer(Object& root) {
    Object* stick = root.Find("StickImage");
    for (Object* knob : stick ? stick->Children() : std::span<Object* const>()) {
        // The name of the child object selects its input, so renaming the object changes which key
        // lights it up.
        _knobPairs.push_back({InputKey::GetInputKey(ParseInputName(knob->Name())), knob->Get<Image>()});
    }
}

void JoystickDisplayer::Update() {
    for (KnobPair& pair : _knobPairs) {
        // The parent object is the image of the whole controller, which is hidden if no controller is
        // connected.
        pair.Knob->Owner().Parent()->SetActive(Joystick::IsConnected());
        pair.Knob->SetEnabled(pair.Input && pair.Input->IsPressing());
    }
}

}  // namespace redev::quastel

namespace pellorin {

void UISwitcherBase::Execute(const PageItem& data, MainEngine& engine) {
    const auto* labels = data.As<SubNavigatorPlain>();
    if (!labels) {
        return;
    }
    if (labels->Index == BlackList) {
        BattleManager2Ui::ShowDenyMsg(" ");
        return;
    }
    Engine = &engine;
    // The row is held by a Ref and checked after the wait, as it may be gone by then. `this` isn't
    // checked, so the switcher must outlive that frame.
    CoroutineProxy::Start([this, row = Ref(*labels)]() -> Routine {
        co_await NextFrame();
        if (row) {
            Execute(row->Index);
        }
    });
}

void UISwitcherBase::Execute(int index) {
    constexpr std::array kLabels = {&UISwitcherBase::Label0, &UISwitcherBase::Label1,
                                    &UISwitcherBase::Label2};
    // The limit follows the table, so indexes 0 to 2 call a label and others do nothing.
    if (index >= 0 && index < static_cast<int>(kLabels.size())) {
        (this->*kLabels[index])();
    }
}

}  // namespace pellorin
