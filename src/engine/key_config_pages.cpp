/*
 * Lists the configurable inputs in a grid, lets the player choose a new key for one, and stores it
 * in SaveUniversal. Confirm hands the input to SetKey and makes that the engine's input state;
 * SetKey::Update then waits for a key, lets Bind save it and calls Resume, which gives control
 * back to the earlier state. The rows are built once, in the order of GetKeyConfigPairs, and
 * RefreshRows matches them by index, so the number and order of the pairs must not change while
 * the page lives.
 */
#include "engine/key_config_pages.h"

#include <algorithm>

#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/joystick.h"
#include "engine/key_config.h"
#include "engine/key_labels.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/hierarchy.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "localization/translated_words.h"

namespace pellorin {
namespace {

constexpr int kColumns = 4, kRows = 4;  // more cells than inputs, so the last cells are empty
constexpr float kInputDelay = 0.1f;     // seconds for which keys are ignored when SetKey begins and ends
constexpr std::string_view kAsk = "請設定「{0}」的按鍵";
constexpr std::string_view kOtherKey = "請設定其他按鍵";
constexpr std::string_view kFixedArrows = "手把的方向鍵無法變更";

}  // namespace

// --- The rows ---

OptionSubPageKeyConfigCells::OptionSubPageKeyConfigCells(Object& root, pellorin::MainEngine& engine)
    : OptionSubPage(*root.Parent()), _mainEngine(engine), _setKey(std::make_shared<SetKey>(*this)) {
    Object& menu = *root.Parent()->Parent()->Parent()->Parent();
    _configuring = menu.Find("Configing");
    _configuring->SetActive(false);
    _configuringText = TextLocalizer(*_configuring->Find("Text")->Get<Text>());

    Ref<Object> original = root.Find("Pair");
    // Two rows of the layout carry the colors: Pair looks pressed and Pair (1) normal. Both must
    // be read before cleanChildren runs on the root.
    _colorPress = original->Get<Image>()->Tint;
    _colorNormal = root.Find("Pair (1)")->Get<Image>()->Tint;
    // Taken out of root first, so cleaning the children leaves it as the pattern for the copies
    // below.
    original->SetParent(nullptr);
    cleanChildren(&root, true);
    std::vector<Ref<Rect>> cells;
    for (const KeyConfigPair& pair : GetKeyConfigPairs()) {
        Object& row = Copy(*original, &root);
        Freeze(row);
        Text& keys = *row.Find("BG/Value")->Get<Text>();
        _keyboardInputPairs.push_back({pair.InputName, Localize(*row.Find("Action")->Get<Text>()), keys,
                                       row.Get<Image>(), row.Find("BG/Icon")->Get<Image>()});
        cells.emplace_back(keys.Owner().Get<Rect>());
    }
    DestroyNow(original.Get());
    SetCells(std::move(cells), kColumns);
    Height = kRows;
    RefreshRows();
}

void OptionSubPageKeyConfigCells::Update(float deltaTime) {
    // Counts the lock set by Resume down to zero or below. With frames of 0.016 seconds, the 0.1
    // seconds end in the seventh.
    _disableDelay -= deltaTime;
    for (const KeyboardInputPair& row : _keyboardInputPairs) {
        row.Frame->Tint = InputKey::GetInputKey(row.InputName)->IsPressing() ? _colorPress : _colorNormal;
    }
}

void OptionSubPageKeyConfigCells::Show() {
    OptionSubPage::Show();
    NavUp->RefreshLite();
}

void OptionSubPageKeyConfigCells::Confirm() {
    Clamp();
    // Refuses while the lock runs, so the press that answered the question can't open it again at
    // once, and also while a question is still open.
    if (_disableDelay > 0 || _mainEngine.CurrentState() == _setKey ||
        static_cast<size_t>(Index()) >= _keyboardInputPairs.size()) {
        return;
    }
    quastel::InputName input = _keyboardInputPairs[static_cast<size_t>(Index())].InputName;
    // The arrow inputs are fixed just while a controller is in use; otherwise they can be set like
    // the others.
    if (IsArrowKey(input) && Joystick::IsUsing()) {
        _mainEngine.Ui->PopMessage(kFixedArrows);
        return;
    }
    _configuringText.SetTextFormated(kAsk, {Translate(GetName(input))});
    _configuring->SetActive(true);
    _setKey->Ask(input);
    // Read before the switch, since Resume needs the state that was active when the question
    // opened.
    _asker = _mainEngine.CurrentState();
    _mainEngine.SetNextInputState(_setKey);
}

void OptionSubPageKeyConfigCells::Resume() {
    _configuring->SetActive(false);
    _mainEngine.SetNextInputState(std::exchange(_asker, nullptr));
    _disableDelay = kInputDelay;
    UINavigatorInput::Isolate(this);
}

void OptionSubPageKeyConfigCells::RefreshLite() {
    Clamp();
    FitCursor();
    RefreshRows();
}

void OptionSubPageKeyConfigCells::RefreshRows() {
    const JoyStickButtons& buttons = _mainEngine.AssetManager->joystickButtons;
    std::span<const KeyConfigPair> pairs = GetKeyConfigPairs();
    for (size_t i = 0; i < pairs.size(); ++i) {
        KeyboardInputPair& row = _keyboardInputPairs[i];
        row.Name.SetOriginText(GetName(row.InputName));
        ShowTranslated(*row.Keys, KeyLabels(pairs[i].KeyCodes));
        // Shows the button instead of the keys if a controller is in use and has one for this input.
        const Picture* button = Joystick::IsUsing() ? buttons.GetSprite(row.InputName) : nullptr;
        row.Keys->SetEnabled(!button);
        SetSpriteAndEnable(*row.ButtonIcon, button);
    }
}

// --- Back to the defaults ---

OptionSubPageKeyConfig::OptionSubPageKeyConfig(Object& root, OptionSubPageKeyConfigCells& cells)
    : OptionSubPage(root), _cells(cells) {
    Object& buttons = *root.Find("Upper/right");
    for (const char* button : {"ResetToDefault", "ResetToDefaultPlaystation"}) {
        _localizers.emplace_back(*buttons.Find(button)->Find("Text")->Get<Text>());
    }
    buttons.Find("ResetToDefaultPlaystation")->SetActive(false);
    SetCells({buttons.Find("ResetToDefault")->Get<Rect>()}, 1);
    // Links the two pages both ways. Show of the cells page calls its NavUp, so this must be set
    // before that page is shown.
    NavDown = &cells;
    cells.NavUp = this;
}

void OptionSubPageKeyConfig::Confirm() {
    SaveUniversal& settings = SaveUniversal::Current;
    settings.keyboardKeyConfigs.clear();
    settings.keyboardKeyConfigs2.clear();
    settings.joystickConfigs.clear();
    Joystick::SetScenario(y == 1 ? JoystickScenario::PlayStation : JoystickScenario::XBox);
    settings.Save();
    _cells.RefreshRows();
}

void OptionSubPageKeyConfig::RefreshLite() {
    FitCursor();
    Refresh(_localizers);
}

// --- The question for a key ---

void SetKey::Ask(quastel::InputName input) {
    _input = input;
    _cooldown = kInputDelay;
}

void SetKey::Update(float, pellorin::MainEngine& engine) {
    // Uses unscaled time, so the wait also ends while the game's time is slowed or stopped.
    _cooldown -= Time().UnscaledDelta;
    std::span<const KeyCode> all = AllKeyCodes();
    auto key = std::ranges::find_if(all, KeyDown);
    // A key pressed during the wait is dropped, so the press that opened the question isn't taken
    // as its answer.
    if (_cooldown > 0 || key == all.end()) {
        return;
    }
    // While a controller is in use, the player must choose one of its buttons. Escape on the keyboard then
    // closes the question without a choice.
    bool withController = Joystick::IsUsing();
    // With no controller in use this test is skipped, and Escape is bound like other keys.
    if (withController && !Joystick::InRange({&*key, 1})) {
        if (*key == KeyCode::Escape) {
            _page.Resume();
        } else {
            engine.Ui->PopMessage(kOtherKey);
        }
        return;
    }
    Bind(*key, _input);
    _page.Resume();
}

void SetKey::Bind(KeyCode key, quastel::InputName input) {
    std::vector<int>& keys = SaveUniversal::Current.keyboardKeyConfigs;
    size_t count = GetKeyConfigPairs().size();
    // The list holds a slot for each configurable input, with 0 for no key. One of another size
    // can't be matched to the inputs, so it starts anew with zeros.
    if (keys.size() != count) {
        keys.assign(count, 0);
    }
    // Takes the key from the input that had it. This must come before the new slot is written, or
    // the new entry would be wiped too. Slots {32, 0} and key 32 for the second input give {0, 0},
    // then {0, 32}.
    std::ranges::replace(keys, static_cast<int>(key), 0);
    keys.at(static_cast<size_t>(InputKey::GetInputKey(input)->KeyBoardIndex)) = static_cast<int>(key);
    SaveUniversal::Current.Save();
}

}  // namespace pellorin
