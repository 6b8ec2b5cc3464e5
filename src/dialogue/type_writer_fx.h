#pragma once

#include "framework/names.h"
#include "host/sound/source.h"
#include "host/ui/graphics.h"

namespace redev::quastel {

// Shows a text letter by letter, with short pauses at punctuation marks. It is faster while the player holds
// the skip key. It also works while the game is paused. After the last letter `VisibleLetters` continues to
// rise, because the speech bubble uses it to measure how long the player has had time to read. The skip key
// doesn't make this time shorter.
class TypeWriterFx : public Component {
public:
    Ref<Text> _Text;
    float TimeScale = 1;    // factor for the time from one letter to the next
    float BreathScale = 1;  // factor for the pauses at punctuation marks
    Ref<SoundSource> _se;   // the sound that each letter makes

    void Fields(FieldList& fields) override;
    void Start() override { Restart(); }
    void Update(float dt) override;
    void Restart() { _Text->VisibleLetters = 0; }
    int LettersIn(float seconds) const;  // returns how many letters appear in this time, without pauses

private:
    void ShowNextLetter();

    float revealsWordCounter = 0;  // seconds until the next letter
};

// Returns the number of Latin letters that a translation of the line would have. For the same sentence,
// Chinese needs a third as many letters, and Japanese and Korean half as many.
float LatinLetters(const host::TextLayout& line);

}  // namespace redev::quastel
