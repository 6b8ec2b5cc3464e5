#include "framework/text.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <climits>
#include <cmath>

#include "framework/game_side.h"
#include "host/base/log.h"
#include "host/scene/world.h"

namespace redev {
namespace {

constexpr int kNumberTextCount = 100'000;
const std::string kOutOfRange = "--";

// Returns the number in the text. There may be blanks around it, and a sign before it. If anything else is in
// the text, returns `otherwise`.
template <class T>
T ReadNumber(std::string_view text, T otherwise) {
    constexpr std::string_view kBlanks = " \t\r\n\v\f";
    size_t first = text.find_first_not_of(kBlanks);
    if (first == text.npos) {
        return otherwise;
    }
    text = text.substr(first, text.find_last_not_of(kBlanks) + 1 - first);
    if (text.starts_with('+') && !text.starts_with("+-")) {
        text.remove_prefix(1);
    }
    T value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() ? value : otherwise;
}

// Returns whether the text begins with a Chinese or Japanese letter. There are no blanks between words in
// these languages.
bool BeginsInChinese(std::string_view text) {
    return text >= "ぁ" && text < "가";  // untranslated
}

// Appends a value. Coloured numbers have a blank on each side. This function removes a blank that isn't
// beside a Chinese or Japanese letter, because English texts would otherwise contain "+ 15 %".
void AddValue(std::string& text, std::string_view value, std::string_view next) {
    constexpr size_t kBytesPerChineseLetter = 3;
    const std::string_view before =
        std::string_view(text).substr(text.size() - std::min(text.size(), kBytesPerChineseLetter));
    if (value.starts_with(" <color=")) {
        value.remove_prefix(BeginsInChinese(before) ? 0 : 1);
        value.remove_suffix(BeginsInChinese(next) ? 0 : 1);
    }
    text += value;
}

bool IsDigit(char letter) {
    return letter >= '0' && letter <= '9';
}

// Replaces the decimal point with the mark of the player's language. Some languages write "0,8".
std::string WithDecimalMark(std::string value) {
    constexpr std::string_view kMark = ".";
    for (size_t at = value.find('.'); at != value.npos; at = value.find('.', at + 1)) {
        if (ITranslator::Translator && at > 0 && at + 1 < value.size() && IsDigit(value[at - 1]) &&
            IsDigit(value[at + 1])) {
            value.replace(at, 1, ITranslator::Translator->Translate(kMark));
        }
    }
    return value;
}

}  // namespace

int RoundToInt(double value) {
    return TruncateToInt(std::nearbyint(value));
}

int TruncateToInt(double value) {
    // NaN also returns INT_MIN, because both comparisons are false for NaN.
    return value > INT_MIN - 1.0 && value < INT_MAX + 1.0 ? static_cast<int>(value) : INT_MIN;
}

const std::string& ToStringCache(int number) {
    if (number < 0 || number >= kNumberTextCount) {
        return kOutOfRange;
    }
    // The texts are created in blocks of a thousand, because the game needs only a few at the start.
    constexpr int kBlockSize = 1000;
    static std::vector<std::string> texts[kNumberTextCount / kBlockSize];
    std::vector<std::string>& thousand = texts[number / kBlockSize];
    if (thousand.empty()) {
        thousand.reserve(kBlockSize);
        for (int first = number / kBlockSize * kBlockSize, i = 0; i < kBlockSize; ++i) {
            thousand.push_back(std::to_string(first + i));
        }
    }
    return thousand[number % kBlockSize];
}

const std::string& IntToStringNonAllocUnder1000(double number) {
    return ToStringCache(TruncateToInt(number));
}

std::string WrapColor(std::string_view text) {
    return fmt::format(" <color=#{}>{}</color> ", NumberColor, text);
}

std::string ColoredNumber(int index, std::string_view unit) {
    return WrapColor(fmt::format("{{{}}}{}", index, unit));
}

DescribedValue::DescribedValue(float number) : Text(fmt::format("{:.7g}", number)), IsNumber(true) {}

std::string WrapColorForNumberOnly(const DescribedValue& value) {
    return value.IsNumber ? WrapColor(value.Text) : value.Text;
}

std::string FormatText(std::string_view form, std::span<const std::string> values, bool* complete) {
    std::string text;
    bool filled = true;
    for (size_t i = 0; i < form.size(); ++i) {
        char letter = form[i];
        bool isBrace = letter == '{' || letter == '}';
        if (isBrace && i + 1 < form.size() && form[i + 1] == letter) {
            ++i;
        } else if (letter == '{') {
            size_t end = std::min(form.find('}', i), form.size());
            int index = ReadNumber(form.substr(i + 1, end - i - 1), -1);
            if (index >= 0 && index < static_cast<int>(values.size())) {
                AddValue(text, WithDecimalMark(values[index]), form.substr(end + 1));
                i = end;
                continue;
            }
            filled = false;
        }
        text += letter;
    }
    if (complete) {
        *complete = filled;
    }
    return text;
}

std::pair<std::string_view, std::string_view> TakeNumber(std::string_view& text) {
    const size_t first = std::min(text.find_first_of("0123456789"), text.size());
    size_t end = std::min(text.find_first_not_of("0123456789.", first), text.size());
    // If there is a point at the end, it belongs to the sentence and not to the number.
    end -= end > first && text[end - 1] == '.' ? 1 : 0;
    const std::pair taken{text.substr(0, first), text.substr(first, end - first)};
    text.remove_prefix(end);
    return taken;
}

std::string FormatDescription(std::string_view form, std::span<const DescribedValue> values) {
    std::vector<std::string> texts;
    for (const DescribedValue& value : values) {
        texts.push_back(WrapColorForNumberOnly(value));
    }
    bool complete;
    std::string text = FormatText(form, texts, &complete);
    return complete ? text : std::string(form);
}

std::string GetColoredDescription(const IColoredDescriber& describer) {
    std::vector<std::string> values;
    for (const DescribedValue& value : describer.ColoredValues()) {
        values.push_back(WrapColorForNumberOnly(value));
    }
    std::string form = describer.DescriptionTemplate();
    bool complete;
    std::string text = FormatText(form, values, &complete);
    if (!complete) {
        LogError(fmt::format("a description names more than its {} values: {}", values.size(), form));
    }
    return text;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    for (size_t end; (end = text.find(separator)) != std::string_view::npos; text.remove_prefix(end + 1)) {
        pieces.push_back(text.substr(0, end));
    }
    pieces.push_back(text);
    return pieces;
}

std::string Join(std::span<const std::string> texts, std::string_view separator) {
    return fmt::format("{}", fmt::join(texts, separator));
}

std::string_view getNumString(int number) {
    constexpr std::string_view kLabels[] = {
        "\u3000", "１", "２", "三", "４", "５", "６", "７", "８", "９", "Ａ",  // untranslated
        "Ｂ",     "Ｃ", "Ｄ", "Ｅ", "Ｆ", "Ｇ", "Ｈ", "Ｉ", "Ｊ", "Ｋ",        // untranslated
    };
    constexpr std::string_view kBeyondLabel = "超";  // untranslated
    return number >= 0 && number < static_cast<int>(std::size(kLabels)) ? kLabels[number] : kBeyondLabel;
}

std::string t2s() {
    long seconds = static_cast<long>(Time().UnscaledNow);
    return fmt::format("{}:{}:{}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}

int IntOrDefault(std::string_view text, int otherwise) {
    return ReadNumber(text, otherwise);
}

float FloatOrDefault(std::string_view text, float otherwise) {
    return ReadNumber(text, otherwise);
}

bool IsSameIgnoringCase(std::string_view a, std::string_view b) {
    auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return std::ranges::equal(a, b, {}, lower, lower);
}

}  // namespace redev
