/*
 * Runs the dialogue as a chain of input states that hand over through SetNextInputState.
 * JoystickDetecive sets the make from the confirming button, XboxDenyCheck and DoubleCheck test it
 * with two more presses, and Finished closes the page through Leave. The two middle states keep a
 * shared pointer to the state before them, so a wrong press returns to that same object.
 */
#include "engine/joystick_detection.h"

#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "framework/text.h"
#include "host/input/input.h"
#include "host/input/pads.h"
#include "progress/title/main_title_manager.h"

namespace pellorin {

void JoystickDetecive::Initialize(pellorin::MainEngine&) {
    _ugui = TextLocalizer(*Root->GetBelow<Text>(true));
}
void JoystickDetecive::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _ugui.SetTextFormated(
        "偵測到手把：{0}，請按下手把上的 Xbox 的 A 或 PlayStaion 的 O 以自動辨識；不使用自動偵測請按 Esc",
        {Join(PadNames(), ",")});
    Root->SetActive(true);
}

void JoystickDetecive::Update(float, pellorin::MainEngine& engine) {
    if (KeyDown(KeyCode::Escape)) {
        Leave(engine);
        Joystick::SetUsing(false);
    }
    // The confirming buttons have different numbers, 2 for PlayStation and 0 for Xbox, so the
    // press itself tells the make.
    if (KeyDown(KeyConfigPlaystation::Confirm)) {
        SetScenario(JoystickScenario::PlayStation, engine);
    }
    if (KeyDown(KeyConfigXbox::Confirm)) {
        SetScenario(JoystickScenario::XBox, engine);
    }
}
void JoystickDetecive::SetScenario(JoystickScenario scenario, pellorin::MainEngine& engine) {
    engine.SetNextInputState(std::make_shared<XboxDenyCheck>(shared_from_this(), _ugui));
    Joystick::SetScenario(scenario);
}
void JoystickDetecive::Leave(pellorin::MainEngine& engine) {
    engine.SetNextInputState(engine.HeroControlState);
    Toggle(MainTitleManager::States.Get(), true);
    Toggle(MainTitleManager::EarlyAccess.Get(), true);
    Root->SetActive(false);
}

void XboxDenyCheck::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _text.SetOriginText("請按下 Xbox 的 B 或 PlayStaion 的 X");
}
void XboxDenyCheck::Update(float, pellorin::MainEngine& engine) {
    // Tested before AnyKeyDown, which would take the right button for a wrong one too.
    if (KeyDown(KeyConfigXbox::Deny)) {  // PlayStation controllers have the same number for "deny"
        engine.SetNextInputState(std::make_shared<DoubleCheck>(shared_from_this(), _text));
        _text.SetOriginText("請再次按下手把上的 Xbox 的 A 或 PlayStaion 的 O");
    } else if (host::AnyKeyDown()) {
        engine.SetNextInputState(_back);
    }
}

void DoubleCheck::Update(float, pellorin::MainEngine& engine) {
    // Expects the number for the make that the first step stored: 2 for PlayStation, 0 for Xbox.
    // The other make's button counts as wrong and leads back to the deny question.
    if (KeyDown(Joystick::IsPlayStation() ? KeyConfigPlaystation::Confirm : KeyConfigXbox::Confirm)) {
        engine.SetNextInputState(std::make_shared<Finished>());
        _text.SetOriginText("偵測完畢，請按任意鍵繼續");
    } else if (host::AnyKeyDown()) {
        engine.SetNextInputState(_back);
    }
}

void Finished::Update(float, pellorin::MainEngine& engine) {
    if (host::AnyKeyDown()) {
        // Goes through the engine's Ui, since this state keeps no pointer to the page.
        engine.Ui->JoystickDetective->Leave(engine);
    }
}

}  // namespace pellorin
