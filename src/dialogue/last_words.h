#pragma once

#include <string>
#include <string_view>

namespace pellorin {

class Dialogues2;

// What a beaten boss has yet to say. It counts as heard from his fall on: whoever closes the game meanwhile
// has won all the same. Still nobody can skip it, and its experience comes at its end. Who leaves before that
// hasn't heard it, and does so when he is back, without another fight.
struct LastWords {
    static void Begin(const Dialogues2& words);  // he has fallen; writes the slot
    // The same where doors ask for them: for who leaves they stay heard, and what they earn counts at once.
    static void BeginAsHeard(const Dialogues2& words);
    static bool AreToCome(const Dialogues2& words);
    static bool AreToCome();  // somebody's: nothing hurts the hero meanwhile
    // A conversation was heard to its end: true if that was the first time.
    static bool Hear(Dialogues2& words);
    static void CutShort();  // the stage ends before him

    static bool AreOwed(const Dialogues2& words);       // a visit ended before them
    static std::string MarkOf(std::string_view words);  // of that, in a saved game
};

}  // namespace pellorin
