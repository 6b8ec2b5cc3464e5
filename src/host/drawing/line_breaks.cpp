#include "host/drawing/line_breaks.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <unordered_set>

namespace host {
namespace {

using Letter = TextLayout::Letter;

// What never begins a line (marks, small kana), and what never ends one.
constexpr std::u32string_view kClosing =
    U"，。、；：！？…」』）》〉】〕”’,.;:!?)]}%ー～・·々"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ";
constexpr std::u32string_view kOpening = U"「『（《〈【〔“‘([{";

// The harm of a break between two words, and between two that belong together.
constexpr float kBorder = 0.25f, kPart = 1;

// Japanese writes foreign words in these letters; such a word stays whole, too. Its dot parts two of them.
bool IsKatakana(char32_t letter) {
    return letter >= U'ァ' && letter <= U'ー' && letter != U'・';
}
bool IsHiragana(char32_t letter) {
    return letter >= U'ぁ' && letter <= U'ん';
}
bool IsDigit(char32_t letter) {
    return letter >= '0' && letter <= '9';
}
bool IsLatin(char32_t letter) {
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
           (letter >= U'À' && letter <= U'ž');
}

bool IsWide(char32_t letter) {
    bool korean = (letter >= 0xac00 && letter < 0xd7b0) || (letter >= 0x3130 && letter < 0x3190);
    return letter >= 0x2e80 && !korean;
}

bool IsPause(char32_t letter) {
    return std::u32string_view(U"，。；：！？…").find(letter) != std::u32string_view::npos;
}

// A number, also one that a blank sets off, belongs to the word before it.
bool PartsNumberFromWord(const std::vector<Letter>& letters, size_t place) {
    const char32_t left = letters[place - 1].Code;
    const char32_t word = left == ' ' && place > 1 ? letters[place - 2].Code : left;
    return IsDigit(letters[place].Code) && IsWide(word) && !IsPause(word) && word != U'、';
}

// Whether a number stands before this place, and after a blank the word that it counts, as in "60 damage".
bool FollowsNumber(const std::vector<Letter>& letters, size_t place) {
    return place > 1 && IsDigit(letters[place - 2].Code) && !IsDigit(letters[place].Code);
}

// Of the word that ends before this place and its blank.
size_t BeginOfWord(const std::vector<Letter>& letters, size_t place) {
    size_t first = place - 1;
    while (first > 0 && letters[first - 1].Code != ' ') {
        --first;
    }
    return first;
}

// Whether it has a capital, and a number behind it, as in "Chapter 1".
bool IsNumberOfName(const std::vector<Letter>& letters, size_t place) {
    const char32_t first = letters[BeginOfWord(letters, place)].Code;
    return letters[place - 1].Code == ' ' && IsDigit(letters[place].Code) && first >= 'A' && first <= 'Z';
}

// Whether only one word of a sentence stands before this place: a line that ends with it is hard to read.
bool FollowsFirstWord(const std::vector<Letter>& letters, size_t place) {
    constexpr std::u32string_view kEnds = U".!?…";
    const size_t first = BeginOfWord(letters, place);
    return first > 1 && kEnds.find(letters[first - 2].Code) != kEnds.npos;
}

bool CanBreakBefore(const std::vector<Letter>& letters, size_t place) {
    const auto at = [&](size_t i) { return i < letters.size() ? letters[i].Code : U' '; };
    const char32_t right = at(place), left = at(place - 1), before = at(place - 2);
    const bool isClosing = kClosing.find(right) != kClosing.npos;  // also behind a blank, as in "Game+ ?"
    if (right == ' ' || isClosing || (IsKatakana(left) && IsKatakana(right))) {
        return false;
    }
    // A hyphen parts two words. "10-mal" is one, and so is what counts or names by letters; "-10" is a
    // number.
    if (left == '-') {
        return IsLatin(right) && IsLatin(before) && IsLatin(at(place - 3));
    }
    if (left == U'〉' && IsDigit(right)) {
        return false;  // it belongs to what has that name
    }
    // A number keeps its unit, as in "5 s" and "1 秒", and its thousands, as in "10 000".
    if (left == ' ') {
        const bool isUnit = IsWide(right) || (IsLatin(right) && !IsLatin(at(place + 1)));
        const bool isGroup = IsDigit(right) && IsDigit(at(place + 1)) && IsDigit(at(place + 2));
        return !IsDigit(before) || !(isUnit || isGroup);
    }
    return (IsWide(left) || (IsWide(right) && !IsDigit(left))) && kOpening.find(left) == kOpening.npos;
}

// Phrases begin with a kanji or katakana, and end with the little words behind them.
float HarmInJapanese(const std::vector<Letter>& letters, size_t place) {
    constexpr std::u32string_view kParticles = U"はがをにでともへの";
    constexpr std::u32string_view kSecond = U"はものきすしらりるれろ";  // as in "には", "できる" and "上がる"
    const char32_t right = letters[place].Code, left = letters[place - 1].Code;
    if (!IsHiragana(right)) {
        return IsHiragana(left) ? kBorder : kPart;
    }
    if (kParticles.find(left) == kParticles.npos || kSecond.find(right) != kSecond.npos) {
        return left == U'て' ? kTorn : 2 * kTorn;
    }
    const bool isParticle =
        place > 1 && letters[place - 2].Code >= U'ァ' && !IsPause(letters[place - 2].Code);
    return isParticle ? kBorder : kTorn;
}

// A long text asks for thousands of words, so a word is known by its hash alone.
std::unordered_set<uint64_t> wholeWords;
size_t longestWord = 0;

uint64_t HashWith(uint64_t hash, char32_t letter) {
    return (hash ^ letter) * 0x9e3779b97f4a7c15;
}

bool IsInWord(const std::vector<Letter>& letters, size_t place) {
    for (size_t first = place - std::min(place, longestWord); first < place; ++first) {
        const size_t end = std::min(first + longestWord, letters.size());
        uint64_t word = 0;
        for (size_t i = first; i < end; ++i) {
            word = HashWith(word, letters[i].Code);
            if (i >= place && wholeWords.contains(word)) {
                return true;
            }
        }
    }
    return false;
}

}  // namespace

float HarmOfBreak(const std::vector<Letter>& letters, size_t place, FontRegion region) {
    const char32_t right = letters[place].Code, left = letters[place - 1].Code;
    if (right == ' ') {
        return INFINITY;
    }
    if (!CanBreakBefore(letters, place)) {
        return 4 * kTorn;
    }
    if (left == ' ' && (FollowsFirstWord(letters, place) || FollowsNumber(letters, place))) {
        return kBorder;
    }
    // Where words have no blanks between them, what has some is a foreign name, as "New Game+".
    const bool isInName = left == ' ' && place > 1 && IsLatin(letters[place - 2].Code) && IsLatin(right);
    if (isInName && region != FontRegion::Korean) {
        return kPart;
    }
    if (IsNumberOfName(letters, place)) {
        return kPart + kBorder;
    }
    if (PartsNumberFromWord(letters, place)) {
        return kPart;
    }
    if (left == ' ' || IsPause(left)) {
        return 0;
    }
    if (left == U'、') {  // also between the things of a list, but not behind the number of one
        return place < 3 || IsPause(letters[place - 3].Code) ? kTorn : kBorder / 4;
    }
    if (IsInWord(letters, place)) {
        return 2 * kTorn;
    }
    return region == FontRegion::Japanese ? HarmInJapanese(letters, place) : kBorder;
}

void KeepWhole(std::string_view words) {
    wholeWords.clear();
    longestWord = 0;
    uint64_t word = 0;
    size_t length = 0;
    while (!words.empty()) {
        if (const char32_t letter = TakeLetter(words); letter > ' ') {
            word = HashWith(word, letter);
            longestWord = std::max(longestWord, ++length);
        } else {
            wholeWords.insert(word);
            word = length = 0;
        }
    }
}

char32_t TakeLetter(std::string_view& text) {
    auto first = static_cast<uint8_t>(text.front());
    text.remove_prefix(1);
    int more = first < 0x80 ? 0 : first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : -1;
    if (more < 0) {
        return 0xfffd;
    }
    char32_t letter = more == 0 ? first : first & (0x3f >> more);
    for (; more > 0; --more) {
        if (text.empty() || (static_cast<uint8_t>(text.front()) & 0xc0) != 0x80) {
            return 0xfffd;
        }
        letter = letter << 6 | (static_cast<uint8_t>(text.front()) & 0x3f);
        text.remove_prefix(1);
    }
    return letter;
}

}  // namespace host
