/*
 * Turns key codes into the words a player reads, and puts those words into the game's texts. A key
 * is looked up first in a table of labels that need translation, then in one of fixed signs; what
 * remains is worked out from the key code itself. Texts that quote an input's name take a longer
 * path: the name leads to the input, the input to its first key or controller button, and that to
 * a label. No label is kept here, so a text must be built again to show a changed key or language.
 */
#include "engine/key_labels.h"

#include <algorithm>

#include "engine/extension.h"
#include "engine/joystick.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "framework/utility.h"
#include "hero/keys.h"

namespace redev {
namespace {

struct Row {
    KeyCode Key;
    std::string_view Label;
};

constexpr Row kWords[] = {
    {KeyCode::Space, "空白鍵"},
    {KeyCode::Mouse0, "左鍵"},
    {KeyCode::Mouse1, "右鍵"},
    {KeyCode::Mouse2, "中鍵"},
    {KeyCode::Mouse3, "側鍵1"},
    {KeyCode::Mouse4, "側鍵2"},
    {KeyCode::RightShift, "右Shift"},
    {KeyCode::RightControl, "右Ctrl"},
    {KeyCode::RightAlt, "右Alt"},
    {KeyCode::LeftShift, "Shift"},
    {KeyCode::LeftControl, "Ctrl"},
    {KeyCode::CapsLock, "Caps"},
    {KeyCode::PageUp, "PgUp"},
    {KeyCode::PageDown, "PgDn"},
    {KeyCode::Backspace, "Backspace"},
    {KeyCode::Delete, "Delete"},
    {KeyCode::Insert, "Insert"},
    {KeyCode::Home, "Home"},
    {KeyCode::End, "End"},
};

// Labels that are the same in all languages.
constexpr Row kSigns[] = {
    {KeyCode::Return, "Enter"}, {KeyCode::Escape, "Esc"},
    {KeyCode::LeftAlt, "Alt"},  {KeyCode::UpArrow, "↑"},
    {KeyCode::DownArrow, "↓"},  {KeyCode::LeftArrow, "←"},
    {KeyCode::RightArrow, "→"}, {KeyCode::KeypadEnter, "Num Enter"},
};

// Labels of the keypad's keys, in the order of their key codes.
constexpr std::string_view kKeypad = "0123456789./*-+";

// Names of inputs. The game's texts contain them in quotation marks, and the player sees the label of the key
// or button instead.
constexpr std::pair<std::string_view, quastel::InputName> kQuotedInputs[] = {
    {"上", quastel::InputName::Up},
    {"下", quastel::InputName::Down},
    {"主手攻擊", quastel::InputName::MainAttack},
    {"副手武器", quastel::InputName::SubAttack},
    {"衝刺", quastel::InputName::Dodge},
};
constexpr std::string_view kShortAttack = "「攻擊」", kAttack = "「主手攻擊」";  // untranslated
constexpr std::string_view kQuotes[][2] = {
    {"\"", "\""}, {"「", "」"}, {"“", "”"}, {"„", "“"}, {"«", "»"}};  // untranslated

struct ButtonRow {
    PadControl Control;
    std::string_view Xbox, PlayStation;
};
constexpr ButtonRow kButtons[] = {
    {PadControl::Action1, "A", "×"},       {PadControl::Action2, "B", "○"},
    {PadControl::Action3, "X", "□"},       {PadControl::Action4, "Y", "△"},
    {PadControl::LeftBumper, "LB", "L1"},  {PadControl::RightBumper, "RB", "R1"},
    {PadControl::LeftTrigger, "LT", "L2"}, {PadControl::RightTrigger, "RT", "R2"},
};

// Returns the label of the input's key, or of its button if a controller is in use. Returns an empty text if
// the controller has no label for this input; the caller then uses the input's own name, such as "Up".
std::string CurrentLabel(const pellorin::UserInputKey& input) {
    if (!quastel::keys::IsUsingJoystick()) {
        // Only the first key counts here, so an input bound to W and Space appears as W alone.
        return input.Keys().empty() ? "" : KeyLabel(input.Keys().front());
    }
    const std::span<const PadControl> controls = input.GetJoystickButtons();
    // An input without controls and a control missing from the table both end at
    // std::end(kButtons), so the one test below covers both.
    const auto button = controls.empty() ? std::end(kButtons)
                                         : std::ranges::find(kButtons, controls.front(), &ButtonRow::Control);
    return button == std::end(kButtons)
               ? ""
               : std::string(Joystick::IsPlayStation() ? button->PlayStation : button->Xbox);
}

// The result points into a constant table, so it stays valid; null means that the key has no row
// there.
const Row* Find(std::span<const Row> rows, KeyCode key) {
    const auto row = std::ranges::find(rows, key, &Row::Key);
    return row != rows.end() ? &*row : nullptr;
}

}  // namespace

std::string KeyLabel(KeyCode key) {
    if (const Row* row = Find(kWords, key)) {
        return pellorin::Translate(row->Label);
    }
    if (const Row* row = Find(kSigns, key)) {
        return std::string(row->Label);
    }
    const int code = static_cast<int>(key), pad = code - static_cast<int>(KeyCode::Keypad0);
    // In this range the key codes equal ASCII, so the code itself is the character: 97 is 'a' and
    // becomes "A", while 49 stays "1".
    if (key >= KeyCode::Exclaim && key <= KeyCode::Tilde) {
        return std::string(1, static_cast<char>(std::toupper(code)));
    }
    // This relies on kKeypad having the order of the key codes: Keypad0 + 7 gives "Num 7", and
    // Keypad0 + 10 gives "Num .".
    if (pad >= 0 && pad < static_cast<int>(kKeypad.size())) {
        return std::string("Num ") + kKeypad[static_cast<size_t>(pad)];
    }
    return key == KeyCode::None ? std::string() : std::string(KeyName(key));
}

std::string KeyLabels(std::span<const KeyCode> keys) {
    std::string labels;
    for (KeyCode key : keys) {
        // Keys without a label, such as KeyCode::None, are skipped before the separator is added,
        // so no stray " / " appears.
        if (const std::string label = KeyLabel(key); !label.empty()) {
            labels += (labels.empty() ? "" : " / ") + label;
        }
    }
    return labels;
}

std::string WithKeys(std::string text) {
    if (!pellorin::MainEngine::Instance() || Porting::IsMobile) {
        return text;
    }
    // This must come before the loop, which knows the attack only by its longer name.
    if (const size_t at = text.find(kShortAttack); at != std::string::npos) {
        text.replace(at, kShortAttack.size(), kAttack);
    }
    for (const auto& [source, name] : kQuotedInputs) {
        const pellorin::UserInputKey* input = quastel::InputKey::GetInputKey(name);
        const std::string key = input ? CurrentLabel(*input) : "";
        for (const auto& [open, close] : kQuotes) {
            const std::string quoted = std::string(open) + pellorin::Translate(source) + std::string(close);
            // Searching on from at + 1 keeps the loop finite when a label equals the name that it
            // replaces. If the label is empty, the loop doesn't start and the text keeps the
            // input's name.
            for (size_t at = text.find(quoted); !key.empty() && at != std::string::npos;
                 at = text.find(quoted, at + 1)) {
                text.replace(at, quoted.size(), std::string(open) + key + std::string(close));
            }
        }
    }
    return text;
}

}  // namespace redev
