#include "dialogue/type_writer_fx.h"

#include <algorithm>

#include "hero/keys.h"
#include "host/scene/world.h"

namespace redev::quastel {
namespace {

constexpr float kLetterSeconds = 0.033f, kShortBreath = 0.3f, kLongBreath = 0.6f;
constexpr std::u32string_view kShortMarks = U"，；：、,;:.";  // untranslated
constexpr std::u32string_view kLongMarks = U"。…？?！!";      // untranslated
constexpr int kHurry = 5;                                     // letters a frame, while the skip key is held

}  // namespace

void TypeWriterFx::Fields(FieldList& fields) {
    fields.Add("_Text", _Text).Add("TimeScale", TimeScale).Add("_se", _se);
}

void TypeWriterFx::Update(float) {
    revealsWordCounter -= Time().UnscaledDelta;
    if (revealsWordCounter <= 0) {
        revealsWordCounter = TimeScale * kLetterSeconds;
        Reveal();
    }
    const int letters = _Text->Layout().LetterCount();
    if (_Text->VisibleLetters < letters && keys::Press(InputName::Skip)) {
        revealsWordCounter = 0;
        _Text->VisibleLetters = std::min(_Text->VisibleLetters + kHurry, letters);
    }
}

void TypeWriterFx::Reveal() {
    const auto shown = static_cast<size_t>(_Text->VisibleLetters++);
    const auto letters = _Text->Layout().Letters();
    if (shown >= letters.size()) {
        return;
    }
    const char32_t letter = letters[shown].Code;
    if (kShortMarks.find(letter) != kShortMarks.npos) {
        revealsWordCounter = kShortBreath;
    } else if (kLongMarks.find(letter) != kLongMarks.npos) {
        revealsWordCounter = kLongBreath;
    }
    if (_se) {
        _se->Play();
    }
}

}  // namespace redev::quastel
