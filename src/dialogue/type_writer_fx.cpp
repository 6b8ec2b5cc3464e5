/*
 * Counts down unscaled time and makes one more letter visible when the countdown runs out. The
 * letter just shown decides the next wait, which is either the normal step or a longer breath
 * after a punctuation mark. Holding the skip key cuts this wait and adds letters in bulk.
 */
#include "dialogue/type_writer_fx.h"

#include <algorithm>

#include "hero/keys.h"
#include "host/scene/world.h"

namespace redev::quastel {
namespace {

constexpr float kLetterSeconds = 0.033f, kShortBreath = 0.3f, kLongBreath = 0.6f;
constexpr std::u32string_view kShortMarks = U"，；：、,;:.";  // untranslated
constexpr std::u32string_view kLongMarks = U"。…？?！!";      // untranslated
constexpr int kHurriedLetters = 5;  // number of letters in each frame while the player holds the skip key

}  // namespace

void TypeWriterFx::Fields(FieldList& fields) {
    fields.Add("_Text", _Text).Add("TimeScale", TimeScale).Add("BreathScale", BreathScale).Add("_se", _se);
}

int TypeWriterFx::LettersIn(float seconds) const {
    // The result is rounded down: with a TimeScale of 1, one second gives 1 / 0.033 = 30 letters.
    // TimeScale must not be 0.
    return static_cast<int>(seconds / (TimeScale * kLetterSeconds));
}

void TypeWriterFx::Update(float) {
    revealsWordCounter -= Time().UnscaledDelta;
    if (revealsWordCounter <= 0) {
        // Set the normal step first, because ShowNextLetter may replace it with a pause.
        revealsWordCounter = TimeScale * kLetterSeconds;
        ShowNextLetter();
    }
    const int letters = _Text->Layout().LetterCount();
    if (_Text->VisibleLetters < letters && keys::Press(InputName::Skip)) {
        // This also cancels a pause at a punctuation mark. The limit in the next line keeps the
        // skip key from raising the count past the last letter.
        revealsWordCounter = 0;
        _Text->VisibleLetters = std::min(_Text->VisibleLetters + kHurriedLetters, letters);
    }
}

void TypeWriterFx::ShowNextLetter() {
    const auto shown = static_cast<size_t>(_Text->VisibleLetters++);
    const auto letters = _Text->Layout().Letters();
    // Past the end only the count rises, without a sound or a pause.
    if (shown >= letters.size()) {
        return;
    }
    const char32_t letter = letters[shown].Code;
    if (kShortMarks.find(letter) != kShortMarks.npos) {
        revealsWordCounter = BreathScale * kShortBreath;
    } else if (kLongMarks.find(letter) != kLongMarks.npos) {
        revealsWordCounter = BreathScale * kLongBreath;
    }
    if (_se) {
        _se->Play();
    }
}

float LatinLetters(const host::TextLayout& line) {
    constexpr char32_t kFirstAsian = 0x2e80, kFirstChinese = 0x3400, kEndOfChinese = 0xa000;
    float letters = 0;
    for (const host::TextLayout::Letter& letter : line.Letters()) {
        // Chinese lies inside the range that starts at kFirstAsian, so it is tested first. Two
        // Chinese letters and one Latin letter give 3 + 3 + 1 = 7.
        const bool isChinese = letter.Code >= kFirstChinese && letter.Code < kEndOfChinese;
        letters += isChinese ? 3 : letter.Code >= kFirstAsian ? 2 : 1;
    }
    return letters;
}

}  // namespace redev::quastel
