#pragma once

#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "framework/names.h"

// Functions that turn numbers into text, colour the numbers in descriptions, and read values from text.
namespace redev {

// --- Rounding to whole numbers, for the whole game ---

// Rounds to the nearest whole number. 0.5 is rounded to the even number.
int RoundToInt(double value);
// Rounds towards zero. Returns the lowest int if the result doesn't fit into an int.
int TruncateToInt(double value);

// --- Number texts for every frame ---

// The texts for the numbers from 0 to 99999 are created once and stored. For all other numbers the text is
// "--".
const std::string& ToStringCache(int number);
const std::string& IntToStringNonAllocUnder1000(double number);

// --- Descriptions ---

inline constexpr std::string_view NumberColor = "C18072";

// Returns the text in the colour for numbers, with a blank on each side.
std::string WrapColor(std::string_view text);
// Returns the placeholder of a value with its unit, such as "{0}%", in the colour for numbers.
std::string ColoredNumber(int index, std::string_view unit = {});

// Marks the place of a value in a text for ColoredTemplate: N0 for the first value, N for each further one.
enum class ValueSlot { First, Next };
inline constexpr ValueSlot N0 = ValueSlot::First;
inline constexpr ValueSlot N = ValueSlot::Next;

// Joins the pieces. Each N0 or N becomes a coloured placeholder: {0}, {1}, ...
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

// A value that replaces a placeholder in a description. Only an int or a float counts as a number, and is
// shown in the colour for numbers.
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

// Replaces {0}, {1}, ... with the values. {{ and }} become single braces. If there is no value for a
// placeholder, the placeholder stays, and `complete` becomes false.
std::string FormatText(std::string_view form, std::span<const std::string> values, bool* complete = nullptr);

// Replaces the placeholders with the values. Numbers are coloured. If there are too few values, returns
// `form` unchanged.
std::string FormatDescription(std::string_view form, std::span<const DescribedValue> values);

// Finds the next number in `text`. Returns the text before it, and the number. Removes both from `text`.
std::pair<std::string_view, std::string_view> TakeNumber(std::string_view& text);

// Something that has a description for the player, such as a dish.
class IColoredDescriber {
public:
    virtual ~IColoredDescriber() = default;
    virtual std::string DescriptionTemplate() const = 0;
    virtual std::vector<DescribedValue> ColoredValues() const = 0;
};
// Returns the description with its values. Numbers are coloured. If there are too few values, the log says
// so.
std::string GetColoredDescription(const IColoredDescriber& describer);

// --- Other texts ---

std::string Join(std::span<const std::string> texts, std::string_view separator);
// Returns the parts between the separators. There is always one part more than separators. The parts point
// into `text`.
std::vector<std::string_view> Split(std::string_view text, char separator);
// Returns a label with a single character: digits, then letters for the numbers from 10 to 20. All other
// numbers have the same label.
std::string_view getNumString(int number);
// Returns how long the program has been running, as hours:minutes:seconds, for example "1:5:9".
std::string t2s();

// --- Reading ---

int IntOrDefault(std::string_view text, int otherwise);
float FloatOrDefault(std::string_view text, float otherwise);

// The functions below can read an enumeration if its header declares the names of its values:
// `std::span<const NameOf<Kind>> NamesOf(Kind);`
template <class E>
using NameOf = std::pair<std::string_view, E>;

bool IsSameIgnoringCase(std::string_view a, std::string_view b);

// Returns the value that has this name or this number. Returns `otherwise` if there is none.
template <class E>
E ParseOrDefault(std::string_view text, E otherwise) {
    for (const auto& [name, value] : NamesOf(E{})) {
        if (name == text) {
            return value;
        }
    }
    return static_cast<E>(IntOrDefault(text, static_cast<int>(otherwise)));
}
// Returns the value that has this name. Throws if there is none.
template <class E>
E Parse(std::string_view text) {
    E one = ParseOrDefault(text, static_cast<E>(0));
    if (one != ParseOrDefault(text, static_cast<E>(1))) {
        throw std::invalid_argument("no value is named '" + std::string(text) + "'");
    }
    return one;
}
// Returns the value that has this name. Upper and lower case are the same. Returns the value 0 if there is
// none.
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
