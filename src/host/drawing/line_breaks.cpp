#include "host/drawing/line_breaks.h"

#include <string_view>

namespace host {
namespace {

using Letter = TextLayout::Letter;

// What never begins a line (marks, small kana), and what never ends one.
constexpr std::u32string_view kClosing =
    U"，。、；：！？…」』）》〉】〕”’,.;:!?)]}%ー～・々"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ";
constexpr std::u32string_view kOpening = U"「『（《〈【〔“‘([{";

// Japanese writes foreign words in these letters; such a word stays whole, too. Its dot parts two of them.
bool IsKatakana(char32_t letter) {
    return letter >= U'ァ' && letter <= U'ー' && letter != U'・';
}
bool IsDigit(char32_t letter) {
    return letter >= '0' && letter <= '9';
}
bool IsLatin(char32_t letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
           (letter >= U'À' && letter <= U'ž');
}

}  // namespace

bool IsWide(char32_t letter) {
    bool korean = (letter >= 0xac00 && letter < 0xd7b0) || (letter >= 0x3130 && letter < 0x3190);
    return letter >= 0x2e80 && !korean;
}

bool IsPause(char32_t letter) {
    return std::u32string_view(U"，。、；：！？…").find(letter) != std::u32string_view::npos;
}

bool CanBreakBefore(const std::vector<Letter>& letters, size_t place) {
    const auto at = [&](size_t i) { return i < letters.size() ? letters[i].Code : U' '; };
    const char32_t right = at(place), left = at(place - 1), before = at(place - 2);
    if (right == ' ' || (IsKatakana(left) && IsKatakana(right))) {
        return false;
    }
    // A hyphen parts two words. "10-mal" is one, and so is what counts or names by letters; "-10" is a
    // number.
    if (left == '-') {
        return IsLatin(right) && IsLatin(before) && IsLatin(at(place - 3));
    }
    // A number keeps its unit, as in "5 s" and "1 秒", and its thousands, as in "10 000".
    if (left == ' ') {
        const bool isUnit = IsWide(right) || (IsLatin(right) && !IsLatin(at(place + 1)));
        const bool isGroup = IsDigit(right) && IsDigit(at(place + 1)) && IsDigit(at(place + 2));
        return !IsDigit(before) || !(isUnit || isGroup);
    }
    return (IsWide(left) || (IsWide(right) && !IsDigit(left))) && kClosing.find(right) == kClosing.npos &&
           kOpening.find(left) == kOpening.npos;
}

bool BeginsPhrase(const std::vector<Letter>& letters, size_t place) {
    constexpr std::u32string_view kLast = U"はがを", kParticles = U"にでともへの", kEndings = U"たるなてば";
    constexpr std::u32string_view kSecond = U"はものき";  // as in "には" and "できる"
    const auto isHiragana = [](char32_t letter) { return letter >= U'ぁ' && letter <= U'ん'; };
    if (place < 2) {
        return false;
    }
    const char32_t right = letters[place].Code, left = letters[place - 1].Code;
    const auto isAmong = [left](std::u32string_view some) { return some.find(left) != some.npos; };
    if (!isHiragana(right)) {
        return isAmong(kLast) || isAmong(kParticles) || isAmong(kEndings);
    }
    const bool isWhole = isAmong(kLast) || (isAmong(kParticles) && kSecond.find(right) == kSecond.npos);
    return isWhole && !isHiragana(letters[place - 2].Code);
}

size_t BetterBreak(const std::vector<Letter>& letters, size_t first, size_t last) {
    size_t phrase = 0;
    for (size_t i = last; i > first && 4 * (i - first) >= 3 * (last - first); --i) {
        if (!CanBreakBefore(letters, i)) {
            continue;
        }
        const bool isBlank = letters[i - 1].Code == ' ' && i > first + 1;  // as behind a Japanese "！"
        if (IsPause(letters[i - (isBlank ? 2 : 1)].Code)) {
            return i;
        }
        phrase = !phrase && BeginsPhrase(letters, i) ? i : phrase;
    }
    return phrase ? phrase : last;
}

}  // namespace host
