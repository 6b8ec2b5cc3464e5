#pragma once

namespace pellorin {

class Dialogues2;

// What a beaten boss has yet to say. It counts as heard from his fall on: whoever closes the game meanwhile
// has won all the same, and finds the doors open. Still nobody can skip it, and its experience comes at its
// end.
struct LastWords {
    static void Begin(const Dialogues2& words);  // he has fallen; writes the slot
    static bool AreToCome(const Dialogues2& words);
    static bool AreToCome();  // somebody's: nothing hurts the hero meanwhile
    // A conversation was heard to its end: true if that was the first time.
    static bool Hear(Dialogues2& words);
    static void CutShort();  // the stage ends before him; what they earn counts at once
};

}  // namespace pellorin
