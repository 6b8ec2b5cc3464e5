#pragma once

#include "framework/names.h"
#include "host/sound/source.h"
#include "host/ui/graphics.h"

namespace redev::quastel {

// Reveals a label letter by letter, faster while the skip key is held, and waits a moment at punctuation. It
// also types while the game is paused. After the last letter it goes on counting, because the speech bubble
// stays for some more steps, which no key shortens.
class TypeWriterFx : public Component {
public:
    Ref<Text> _Text;
    float TimeScale = 1;    // multiplies the seconds for a letter
    float BreathScale = 1;  // multiplies the pauses at punctuation
    Ref<SoundSource> _se;   // sound of a letter

    void Fields(FieldList& fields) override;
    void Start() override { Restart(); }
    void Update(float dt) override;
    void Restart() { _Text->VisibleLetters = 0; }
    int StepsIn(float seconds) const;  // letters that it types in that time if there is no punctuation

private:
    void Reveal();

    float revealsWordCounter = 0;  // seconds until the next letter
};

// How many Latin letters say as much as the line: for the same sentence, Chinese needs a third as many
// letters, Japanese and Korean half as many.
float LatinLetters(const host::TextLayout& line);

}  // namespace redev::quastel
