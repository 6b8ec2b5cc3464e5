#include "host/drawing/line_breaks.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <unordered_set>

namespace host {
namespace {

using Letter = TextLayout::Letter;

// Characters that can't be at the start of a line (punctuation, small kana), and characters that can't be at
// its end.
constexpr std::u32string_view kClosing =
    U"，。、；：！？…」』）》〉】〕”’,.;:!?)]}%ー～・·々"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ";
constexpr std::u32string_view kOpening = U"「『（《〈【〔“‘([{";

// Characters for numbers, and the counting words that follow them, as in "三枚", "第一页" and "两公里". A
// line shouldn't end between the two.
constexpr std::u32string_view kNumerals = U"一二三四五六七八九十百千万萬零两兩半数數几幾何第每毎这這那哪某";
constexpr std::u32string_view kCounters =
    U"个個件份位只隻张張条條本杯枚匹台回次人名天日月年時时分秒点點度层層階番体發発发粒皿品冊册"
    U"碗盘盆口句声聲页頁章节節段块塊片朵棵根把支双雙套间間家楼樓号號周週步歩岁歳顿頓道场場颗顆"
    U"包袋瓶罐缶盒箱桌桶篮籃队隊群团團站集级級代世项項种種样樣公米吨噸元割倍食串头頭撃击擊下遍"
    U"格成卷巻";

// How bad a line break is between two words, between two parts that belong together, and inside a compound
// word.
constexpr float kWordBorderHarm = 0.25f, kPartBorderHarm = 1, kCompoundHarm = 3;

// Returns whether this is a katakana letter. Japanese writes foreign words in katakana, and such a word must
// not be split. The dot between two of these words isn't part of them.
bool IsKatakana(char32_t letter) {
    return letter >= U'ァ' && letter <= U'ー' && letter != U'・';
}
bool IsKanji(char32_t letter) {
    return letter >= 0x4e00 && letter < 0xa000;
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

// Returns whether there is a number here that follows a Chinese or Japanese word, with or without a blank.
// Such a number belongs to the word.
bool PartsNumberFromWord(const std::vector<Letter>& letters, size_t place) {
    const char32_t left = letters[place - 1].Code;
    const char32_t word = left == ' ' && place > 1 ? letters[place - 2].Code : left;
    return IsDigit(letters[place].Code) && IsWide(word) && !IsPause(word) && word != U'、';
}

// Returns whether the word at this place follows a number and a blank, as "damage" does in "60 damage".
bool FollowsNumber(const std::vector<Letter>& letters, size_t place) {
    return place > 1 && IsDigit(letters[place - 2].Code) && !IsDigit(letters[place].Code);
}

// Returns the start of the last word before this place. There is a blank between the word and this place.
size_t BeginOfWord(const std::vector<Letter>& letters, size_t place) {
    size_t first = place - 1;
    while (first > 0 && letters[first - 1].Code != ' ') {
        --first;
    }
    return first;
}

// Returns whether the word before this place begins with a capital letter and a number follows, as in
// "Chapter 1".
bool IsNumberOfName(const std::vector<Letter>& letters, size_t place) {
    const char32_t first = letters[BeginOfWord(letters, place)].Code;
    return letters[place - 1].Code == ' ' && IsDigit(letters[place].Code) && first >= 'A' && first <= 'Z';
}

// Returns whether only the first word of a sentence is before this place. A line break after such a word
// makes the text hard to read.
bool FollowsFirstWord(const std::vector<Letter>& letters, size_t place) {
    constexpr std::u32string_view kSentenceEnds = U".!?…";
    const size_t first = BeginOfWord(letters, place);
    return first > 1 && kSentenceEnds.find(letters[first - 2].Code) != kSentenceEnds.npos;
}

bool CanBreakBefore(const std::vector<Letter>& letters, size_t place) {
    const auto at = [&](size_t i) { return i < letters.size() ? letters[i].Code : U' '; };
    const char32_t right = at(place), left = at(place - 1), before = at(place - 2);
    // no line begins with a closing mark, not even after a blank, as in "Game+ ?"
    const bool isClosing = kClosing.find(right) != kClosing.npos;
    if (right == ' ' || isClosing || (IsKatakana(left) && IsKatakana(right))) {
        return false;
    }
    // A line can end after the hyphen between two words. It can't end after the hyphen in "10-mal" or "-10",
    // or if there is only one letter before the hyphen.
    if (left == '-') {
        return IsLatin(right) && IsLatin(before) && IsLatin(at(place - 3));
    }
    if (left == U'〉' && IsDigit(right)) {
        return false;  // a name in brackets and the number behind it stay on the same line
    }
    // A number stays together with its unit, as in "5 s" and "1 秒", and with its other digits, as in "10
    // 000".
    if (left == ' ') {
        const bool isUnit = IsWide(right) || (IsLatin(right) && !IsLatin(at(place + 1)));
        const bool isGroup = IsDigit(right) && IsDigit(at(place + 1)) && IsDigit(at(place + 2));
        return !IsDigit(before) || !(isUnit || isGroup);
    }
    return (IsWide(left) || (IsWide(right) && !IsDigit(left))) && kOpening.find(left) == kOpening.npos;
}

bool PartsNumberFromCounter(char32_t left, char32_t right) {
    return kNumerals.find(left) != kNumerals.npos &&
           (kCounters.find(right) != kCounters.npos || IsKatakana(right));
}

// Returns whether this is one of the particles at the end of a Japanese phrase.
bool IsParticle(char32_t letter) {
    return std::u32string_view(U"はがをにでともへの").find(letter) != std::u32string_view::npos;
}

// Returns whether this place is inside a Japanese compound word. One of its parts is a verb without its
// ending, as in "与え続ける", a foreign word, as in "保護フィルム", or a single kanji, as in "初撃" and
// "偵察隊".
bool IsInCompound(const std::vector<Letter>& letters, size_t place) {
    constexpr std::u32string_view kEndsOfStems = U"きぎしじちびみりえけげせべめれ";
    const auto at = [&](size_t i) { return i < letters.size() ? letters[i].Code : U' '; };
    const char32_t right = at(place), left = at(place - 1), before = at(place - 2), after = at(place + 1);
    if (IsHiragana(left)) {
        return IsKanji(before) && (IsKanji(right) || IsKatakana(right)) &&
               kEndsOfStems.find(left) != kEndsOfStems.npos;
    }
    if (!IsKanji(left) || !IsKanji(right)) {
        return (IsKanji(left) && IsKatakana(right)) || (IsKatakana(left) && IsKanji(right));
    }
    const bool endsAlone = !IsKanji(after) && (!IsHiragana(after) || IsParticle(after));
    return endsAlone || (!IsKanji(before) && !IsDigit(before));
}

// Returns how bad a line break is in Japanese. The best places are before a kanji or katakana, where a phrase
// begins, and after a particle, where a phrase ends.
float HarmInJapanese(const std::vector<Letter>& letters, size_t place) {
    constexpr std::u32string_view kSecondLetters =
        U"はものきすしらりるれろ";  // the second letters of "には", "できる" and "上がる", for example
    const char32_t right = letters[place].Code, left = letters[place - 1].Code;
    if (!IsHiragana(right)) {
        return left == U'お' || left == U'ご' ? 2 * kSplitWordHarm  // the letter is a polite prefix
               : IsInCompound(letters, place) ? kCompoundHarm
               : IsHiragana(left)             ? kWordBorderHarm
                                              : kPartBorderHarm;
    }
    const bool isLast = left == U'は' || left == U'を';  // no other particle can follow after these
    if (!IsParticle(left) || (!isLast && kSecondLetters.find(right) != kSecondLetters.npos)) {
        return left == U'て' ? kSplitWordHarm : 2 * kSplitWordHarm;
    }
    const bool isParticle =
        place > 1 && letters[place - 2].Code >= U'ァ' && !IsPause(letters[place - 2].Code);
    return isParticle ? kWordBorderHarm : kSplitWordHarm;
}

// Returns how bad a line break between these two letters is in Chinese. It is worse before a particle that
// ends a phrase, and after an adverb that begins one.
float HarmInChinese(char32_t left, char32_t right) {
    constexpr std::u32string_view kLastLetters = U"的了着们們吗嗎呢吧啊呀啦嘛后後时時内內里裡",
                                  kFirstLetters = U"不没沒很最太更";
    return kLastLetters.find(right) != kLastLetters.npos || kFirstLetters.find(left) != kFirstLetters.npos
               ? 1.5f * kWordBorderHarm
               : kWordBorderHarm;
}

// Hashes of the Chinese and Japanese words that must not be split. IsInWord checks thousands of letter
// sequences in a long text, and a hash is faster to extend by a letter and to find than a string.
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

float BreakPenalty(const std::vector<Letter>& letters, size_t place, FontRegion region) {
    const char32_t right = letters[place].Code, left = letters[place - 1].Code;
    if (right == ' ') {
        return INFINITY;
    }
    if (!CanBreakBefore(letters, place)) {
        return 4 * kSplitWordHarm;
    }
    if (left == ' ' && (FollowsFirstWord(letters, place) || FollowsNumber(letters, place))) {
        return kWordBorderHarm;
    }
    // Chinese and Japanese have no blanks between words. So a blank between Latin letters is inside a foreign
    // name, such as "New Game+", and a line shouldn't end there.
    const bool isInName = left == ' ' && place > 1 && IsLatin(letters[place - 2].Code) && IsLatin(right);
    if (isInName && region != FontRegion::Korean) {
        return kPartBorderHarm;
    }
    if (IsNumberOfName(letters, place)) {
        return kPartBorderHarm + kWordBorderHarm;
    }
    if (PartsNumberFromWord(letters, place)) {
        return kPartBorderHarm;
    }
    if (left == ' ' || IsPause(left)) {
        return 0;
    }
    // This mark usually separates words. But after a single character it belongs to the number of a list
    // element, like the dot in "1.", and the line mustn't end there.
    if (left == U'、') {
        return place < 3 || IsPause(letters[place - 3].Code) ? kSplitWordHarm : kWordBorderHarm / 4;
    }
    if (IsInWord(letters, place) || PartsNumberFromCounter(left, right)) {
        return 2 * kSplitWordHarm;
    }
    return region == FontRegion::Japanese ? HarmInJapanese(letters, place) : HarmInChinese(left, right);
}

void SetUnbreakableWords(std::string_view words) {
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
