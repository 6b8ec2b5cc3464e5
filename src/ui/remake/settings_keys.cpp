/*
 * Fills the settings tab for the keys and the one for the controller, and waits for the new key or
 * button that the player presses. A tab creates one row for each input that can be changed and
 * writes the current choices into the rows. When the player picks one, a panel asks for the key or
 * button and a waiting state gets the input. This state stores the pressed code under the row's
 * index, saves the settings and hands the input back. Rows, inputs and saved lists share this
 * index, so their order has to agree.
 */
#include "ui/remake/settings_keys.h"

#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/key_labels.h"
#include "engine/page_sounds.h"
#include "engine/settings.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "host/input/input.h"
#include "host/input/pads.h"
#include "host/scene/world.h"
#include "host/ui/pointer.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/remake/page_frame.h"

namespace pellorin {
namespace {

// The buttons that the player can choose for an input, in the order in which they are checked.
constexpr PadControl kButtons[] = {
    PadControl::Action1,    PadControl::Action2,     PadControl::Action3,     PadControl::Action4,
    PadControl::LeftBumper, PadControl::RightBumper, PadControl::LeftTrigger, PadControl::RightTrigger,
    PadControl::LeftMenu,   PadControl::RightMenu,
};

UserInput& Input() {
    return *MainEngine::Instance()->Input;
}

bool HasByDefault(const UserInputKey& input, KeyCode key) {
    return std::ranges::find(input.DefaultKeys, key) != input.DefaultKeys.end();
}

// Returns true if the key also does something else: it pauses the game, or is used in another row, too. Keys
// that both rows share by default don't count.
bool HasOtherUse(const UserInputKey& input, KeyCode key) {
    // A shared key is ignored only if it is a default of both rows. If a key is the default of one
    // row and the player also chooses it for another, both rows report it as long as the first one
    // still uses it.
    const auto uses = [&](const UserInputKey* other) {
        const auto keys = other->Keys();
        return other != &input && std::ranges::find(keys, key) != keys.end() &&
               !(HasByDefault(input, key) && HasByDefault(*other, key));
    };
    // ShowValues passes None for a column without a key, and that is not a second use.
    return key != KeyCode::None &&
           (uses(&Input().Quit) || std::ranges::any_of(Input().InputsCanConfigInKeyboard(), uses));
}

// This also saves, so a caller that restores other lists has to do that first, as the key tab
// does.
void ResetButtons() {
    SaveUniversal::Current.joystickConfigs = SaveUniversal::Default.joystickConfigs;
    SaveUniversal::Current.Save();
}

}  // namespace

// --- Keys ---

void KeyTab::CreateSlots() {
    for (int row = 0; row < CountOf(Input().InputsCanConfigInKeyboard()); ++row) {
        SystemUiSlot& slot = Ui.CreateSlot(SystemUi::SlotKind::Keys);
        for (int column = 0; column < 2; ++column) {
            const Ref<Object> box = slot.Boxes[column];
            auto& pointer = box->GetOrAdd<PointerCallbacks>();
            pointer.Click = {[this, row, column](const PointerEvent&) { Capture(row, column); }};
            // The box is captured by value, because slot refers to an entry in the page's list,
            // which grows with each CreateSlot call. One frame serves the boxes of all rows and is
            // moved onto the one below the pointer.
            pointer.Enter = {[this, box](const PointerEvent&) {
                MoveOnto(Ui.KeyFrame(), *box->Get<Rect>());
                Ui.KeyFrame().Owner().SetActive(true);
            }};
            pointer.Exit = {[this](const PointerEvent&) { Ui.KeyFrame().Owner().SetActive(false); }};
        }
    }
    Ui.ShowResetButton([this] {
        // The reset on this tab restores the controller's buttons, too. Both key columns are set
        // before ResetButtons, so its one save covers everything.
        SaveUniversal& settings = SaveUniversal::Current;
        settings.keyboardKeyConfigs = SaveUniversal::Default.keyboardKeyConfigs;
        settings.keyboardKeyConfigs2 = SaveUniversal::Default.keyboardKeyConfigs2;
        ResetButtons();
        Ui.Refresh();
    });
}

void KeyTab::ShowValues() {
    for (size_t row = 0; const UserInputKey* input : Input().InputsCanConfigInKeyboard()) {
        SystemUiSlot& slot = Ui.Slots()[row++];
        slot.Key.SetOriginText(input->Name);
        const std::span<const KeyCode> keys = input->Keys();
        // An input can have fewer keys than the row has columns. With one key, column 0 shows it
        // and column 1 shows None.
        for (size_t column = 0; column < slot.Values.size(); ++column) {
            const KeyCode key = column < keys.size() ? keys[column] : KeyCode::None;
            const bool warns = HasOtherUse(*input, key);
            slot.Values[column].SetText((warns ? "! " : "") + KeyLabel(key));
            slot.Boxes[column]->Get<Image>()->Show(warns ? "ui/red_slip" : "ui/dark_slip");
        }
    }
}

// A click on a box starts this. The row is the index of the input, and the column decides which of
// the two saved lists Store changes. The state shares ownership of the page, so the page object
// still exists if it is closed in the meantime.
void KeyTab::Capture(int row, int column) {
    PageSounds::Click();
    MainEngine& engine = *MainEngine::Instance();
    Ui.PopConfigOverlay(Input().InputsCanConfigInKeyboard()[row]->Name, "按任意鍵（Esc 不會取消）");
    engine.SetNextInputState(std::make_shared<SystemSetting::KeyConfig>(Ui.shared_from_this(), row, column));
}

void SystemSetting::KeyConfig::Update(float, pellorin::MainEngine& engine) {
    // Seconds in which a left click is ignored. It may be the second click of a double click on the box, and
    // not the new key.
    constexpr float kDoubleClickTime = 0.4f;
    // Unscaled time also runs while the game's time is stopped.
    _shown += Time().UnscaledDelta;
    // This has to come before IsLeaving, which searches the sheet for a layer. Close destroys the
    // sheet.
    if (_ui->IsClosed()) {
        return;
    }
    // A left click on the back button closes the page, so it isn't taken as the new key either.
    // After 0.3 seconds a left click is ignored. After 0.5 seconds it counts, unless the pointer
    // is on the back button. Other keys count at once.
    const bool clicksElsewhere = _shown < kDoubleClickTime || _ui->IsLeaving();
    for (KeyCode key : AllKeyCodes()) {
        if (KeyDown(key) && !(key == KeyCode::Mouse0 && clicksElsewhere)) {
            Store(key);
            engine.SetNextInputState(_ui->Entrance());
        }
    }
}

// Stores the key that the player has chosen for an input. If another input has this key in the same column,
// it loses the key. An input with a chosen key no longer uses its default keys.
void SystemSetting::KeyConfig::Store(KeyCode key) const {
    SaveUniversal& settings = SaveUniversal::Current;
    std::vector<int>& column = _slot == 0 ? settings.keyboardKeyConfigs : settings.keyboardKeyConfigs2;
    // The key is removed from the column before it is written, or the new entry would be cleared
    // as well. If the column is {5, 7, 0} and the player chooses 5 for row 2, it becomes {0, 7, 0}
    // and then {0, 7, 5}. The other column isn't searched.
    std::ranges::replace(column, static_cast<int>(key), 0);
    const size_t rows = Input().InputsCanConfigInKeyboard().size();
    // A list with another length doesn't fit the rows, so it starts again without chosen keys.
    // Without this, _index could lie outside a list that is empty or too short.
    if (column.size() != rows) {
        column.assign(rows, 0);
    }
    column[_index] = static_cast<int>(key);
    settings.Save();
    PageSounds::Click();
    // The key is already saved here. The message only explains the mark that ShowValues puts
    // before it.
    if (HasOtherUse(*Input().InputsCanConfigInKeyboard()[_index], key)) {
        BattleManager2Ui::ShowDenyMsg("「!」表示這個鍵還有別的用途。");
    }
}

// --- Buttons ---

void JoystickConfig::CreateSlots() {
    for (int row = 0; row < CountOf(Input().InputsForJoystick()); ++row) {
        Ui.CreateSlot(SystemUi::SlotKind::Button);
    }
    Ui.ShowStickHint(true);
    Ui.ShowResetButton([this] {
        ResetButtons();
        Ui.Refresh();
    });
}

void JoystickConfig::ShowValues() {
    const JoyStickButtons& pictures = AssetManager::Instance->joystickButtons;
    for (size_t row = 0; const UserInputKey* input : Input().InputsForJoystick()) {
        SystemUiSlot& slot = Ui.Slots()[row++];
        slot.Key.SetOriginText(input->Name);
        const std::span<const PadControl> buttons = input->GetJoystickButtons();
        // Only the first button of an input is shown. An input may have none, and front() needs at
        // least one.
        SetSpriteAndEnable(*slot.Icon, buttons.empty() ? nullptr : pictures.GetSprite(buttons.front()));
    }
}

void JoystickConfig::Update(float deltaTime, pellorin::MainEngine& engine) {
    // The reset label isn't a row, so it has an input state of its own. With 8 rows, Down leads
    // there when _index is 7.
    if (engine.Input->Down.IsDown() && _index == CountOf(Ui.Slots()) - 1) {
        engine.SetNextInputState(std::make_shared<RestJoystick>(Ui.shared_from_this(), Ui.Share(*this)));
    } else {
        SettingsTab::Update(deltaTime, engine);
    }
}

void JoystickConfig::UpdateRow(pellorin::MainEngine& engine) {
    if (engine.Input->Confirm.IsDown()) {
        Capture(engine);
    }
}

void JoystickConfig::Click(Rect&, pellorin::MainEngine& engine) {
    Capture(engine);
}

void JoystickConfig::Capture(pellorin::MainEngine& engine) {
    Ui.PopConfigOverlay(Input().InputsForJoystick()[_index]->Name, "請直接按下");
    engine.SetNextInputState(
        std::make_shared<JoystickConfigState>(Ui.shared_from_this(), Ui.Share(*this), _index));
}

void JoystickConfigState::Update(float, pellorin::MainEngine& engine) {
    if (_ui->IsClosed()) {
        return;
    }
    // The buttons are checked before Deny, so a button from this list that also means Deny is
    // stored and doesn't cancel. If two buttons go down in the same frame, the one that is listed
    // first wins.
    for (PadControl button : kButtons) {
        if (!PadDown(button)) {
            continue;
        }
        SaveUniversal& settings = SaveUniversal::Current;
        std::vector<int>& configs = settings.joystickConfigs;
        const auto inputs = Input().InputsForJoystick();
        // A list that doesn't fit the rows is filled with the first button of each input, so that
        // changing one row doesn't leave the others without a button. Each input here needs at
        // least one entry in PadControls.
        if (configs.size() != inputs.size()) {
            configs.clear();
            for (const UserInputKey* input : inputs) {
                configs.push_back(static_cast<int>(input->PadControls.front()));
            }
        }
        std::ranges::replace(configs, static_cast<int>(button), 0);  // each button belongs to only one input
        configs[_index] = static_cast<int>(button);
        settings.Save();
        PageSounds::Click();
        engine.SetNextInputState(_back);
        return;
    }
    if (engine.Input->Deny.IsDown()) {
        engine.SetNextInputState(_back);
    }
}

void RestJoystick::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _ui->HighlightReset(true);
}

void RestJoystick::Exit() {
    // The label and its frame are destroyed together with the sheet, so they can't be changed
    // after the page was closed.
    if (!_ui->IsClosed()) {
        _ui->HighlightReset(false);
    }
}

void RestJoystick::Update(float, pellorin::MainEngine& engine) {
    if (_ui->IsClosed()) {
        return;
    }
    const bool resets = engine.Input->Confirm.IsDown();
    if (resets) {
        ResetButtons();
    }
    // Confirm restores the buttons and leaves the label in one step. Up and Deny leave it without
    // a change.
    if (resets || engine.Input->Up.IsDown() || engine.Input->Deny.IsDown()) {
        engine.SetNextInputState(_back);
    }
}

}  // namespace pellorin
