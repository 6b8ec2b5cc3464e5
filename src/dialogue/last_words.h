#pragma once

namespace pellorin {

class Dialogues2;

// The conversation that follows a boss's defeat. It counts as heard as soon as the boss falls: a player who
// closes the game meanwhile has won all the same, and finds the doors open. Still nobody can skip it, and its
// experience comes at its end.
struct LastWords {
    static void Begin(const Dialogues2& words);  // the boss has fallen; writes the saved game
    static bool AreToCome(const Dialogues2& words);
    static bool AreToCome();  // any boss's: nothing hurts the hero meanwhile
    // Call it when a conversation was heard to its end. True if that was the first time.
    static bool Hear(Dialogues2& words);
    static void CutShort();  // the stage ends first; what they earn counts at once
};

}  // namespace pellorin
