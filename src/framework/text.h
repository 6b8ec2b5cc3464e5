#pragma once

#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "framework/names.h"

// Numbers as texts, the coloured numbers of descriptions, and reading values from texts.
namespace redev {

// --- Rounding to whole numbers, for the whole game ---

// Rounds to the nearest, halves to the even neighbour.
int RoundToInt(double value);
// Rounds towards zero; returns the lowest int if the value doesn't fit into one.
int TruncateToInt(double value);

// --- Number texts for every frame ---

// The texts from 0 to 99999 are made once, other numbers are shown as "--".
const std::string& ToStringCache(int number);
const std::string& IntToStringNonAllocUnder1000(double number);

// --- Descriptions ---

inline constexpr std::string_view NumberColor = "C18072";

// Puts the text in the number colour, with a blank on each side.
std::string WrapColor(std::string_view text);
// The same for the placeholder of a value, with its unit.
std::string ColoredNumber(int index, std::string_view unit = {});

// Mark the first and each further value in a description for ColoredTemplate.
enum class ValueSlot { First, Next };
inline constexpr ValueSlot N0 = ValueSlot::First;
inline constexpr ValueSlot N = ValueSlot::Next;

// Joins the pieces, with coloured placeholders {0}, {1}, ... for the slots:
//     ColoredTemplate(N0, "秒之內受到的傷害增加", N, "％")
template <class... Pieces>
std::string ColoredTemplate(const Pieces&... pieces) {
    std::string text;
    int index = 0;
    auto add = [&](const auto& piece) {
        if constexpr (std::is_same_v<std::remove_cvref_t<decltype(piece)>, ValueSlot>) {
            index = piece == N0 ? 0 : index + 1;
            text += ColoredNumber(index);
        } else {
            text += piece;
        }
    };
    (add(pieces), ...);
    return text;
}

// A value for a placeholder. Only int and float count as numbers, which are coloured.
struct DescribedValue {
    DescribedValue(std::string text) : Text(std::move(text)) {}
    DescribedValue(std::string_view text) : Text(text) {}
    DescribedValue(const char* text) : Text(text) {}
    DescribedValue(int number) : Text(std::to_string(number)), IsNumber(true) {}
    DescribedValue(float number);

    std::string Text;
    bool IsNumber = false;
};
std::string WrapColorForNumberOnly(const DescribedValue& value);

// Fills {0}, {1}, ... and turns {{ and }} into single braces. A placeholder without a value stays as it is,
// and sets `complete` to false.
std::string FormatText(std::string_view form, std::span<const std::string> values, bool* complete = nullptr);

// Fills a template with its values, numbers in colour; returns it unchanged if there are too few values.
std::string FormatDescription(std::string_view form, std::span<const DescribedValue> values);

// Removes the text up to the next number, and that number, from `text`, and returns both.
std::pair<std::string_view, std::string_view> TakeNumber(std::string_view& text);

// Something whose effect is described to the player, such as a dish.
class IColoredDescriber {
public:
    virtual ~IColoredDescriber() = default;
    virtual std::string DescriptionTemplate() const = 0;
    virtual std::vector<DescribedValue> ColoredValues() const = 0;
};
// Returns the describer's template with its values, numbers in colour. Missing values are logged.
std::string GetColoredDescription(const IColoredDescriber& describer);

// --- Other texts ---

std::string Join(std::span<const std::string> texts, std::string_view separator);
// Returns one piece more than there are separators. The pieces point into `text`.
std::vector<std::string_view> Split(std::string_view text, char separator);
// Returns a label of one character for 0 to 20.
std::string_view getNumString(int number);
// Returns how long the game has been running: "1:5:9".
std::string t2s();

// --- Reading ---

int IntOrDefault(std::string_view text, int otherwise);
float FloatOrDefault(std::string_view text, float otherwise);

// An enumeration can be read once its header declares its names: `std::span<const NameOf<Kind>>
// NamesOf(Kind);`
template <class E>
using NameOf = std::pair<std::string_view, E>;

bool IsSameIgnoringCase(std::string_view a, std::string_view b);

// Returns the value with that name, or with that number.
template <class E>
E ParseOrDefault(std::string_view text, E otherwise) {
    for (const auto& [name, value] : NamesOf(E{})) {
        if (name == text) {
            return value;
        }
    }
    return static_cast<E>(IntOrDefault(text, static_cast<int>(otherwise)));
}
// Throws if no value has the name.
template <class E>
E Parse(std::string_view text) {
    E one = ParseOrDefault(text, static_cast<E>(0));
    if (one != ParseOrDefault(text, static_cast<E>(1))) {
        throw std::invalid_argument("no value is named '" + std::string(text) + "'");
    }
    return one;
}
// Ignores upper and lower case; returns the value 0 if none has the name.
template <class E>
E ParseEnum(std::string_view text) {
    for (const auto& [name, value] : NamesOf(E{})) {
        if (IsSameIgnoringCase(name, text)) {
            return value;
        }
    }
    return static_cast<E>(IntOrDefault(text, 0));
}

}  // namespace redev
