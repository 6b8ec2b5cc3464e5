#include "engine/key_labels.h"

#include <algorithm>

#include "engine/extension.h"

namespace redev {
namespace {

struct Row {
    KeyCode Key;
    std::string_view Label;
};

constexpr Row kWords[] = {
    {KeyCode::Space, "空白鍵"},       {KeyCode::Mouse0, "左鍵"},         {KeyCode::Mouse1, "右鍵"},
    {KeyCode::Mouse2, "中鍵"},        {KeyCode::Mouse3, "側鍵1"},        {KeyCode::Mouse4, "側鍵2"},
    {KeyCode::RightShift, "右Shift"}, {KeyCode::RightControl, "右Ctrl"}, {KeyCode::RightAlt, "右Alt"},
};

// What stands on a key in all languages.
constexpr Row kSigns[] = {
    {KeyCode::Return, "Enter"},          {KeyCode::Escape, "Esc"},    {KeyCode::LeftShift, "Shift"},
    {KeyCode::LeftControl, "Ctrl"},      {KeyCode::LeftAlt, "Alt"},   {KeyCode::UpArrow, "↑"},
    {KeyCode::DownArrow, "↓"},           {KeyCode::LeftArrow, "←"},   {KeyCode::RightArrow, "→"},
    {KeyCode::PageUp, "PgUp"},           {KeyCode::PageDown, "PgDn"}, {KeyCode::CapsLock, "Caps"},
    {KeyCode::KeypadEnter, "Num Enter"},
};

// Of the digits' block, in the order of its codes.
constexpr std::string_view kKeypad = "0123456789./*-+";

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
    if (key >= KeyCode::Exclaim && key <= KeyCode::Tilde) {
        return std::string(1, static_cast<char>(std::toupper(code)));
    }
    if (pad >= 0 && pad < static_cast<int>(kKeypad.size())) {
        return std::string("Num ") + kKeypad[static_cast<size_t>(pad)];
    }
    return key == KeyCode::None ? std::string() : std::string(KeyName(key));
}

std::string KeyLabels(std::span<const KeyCode> keys) {
    std::string labels;
    for (KeyCode key : keys) {
        if (const std::string label = KeyLabel(key); !label.empty()) {
            labels += (labels.empty() ? "" : " / ") + label;
        }
    }
    return labels;
}

}  // namespace redev
