#pragma once

namespace pellorin {

class Dialogues2;

// The conversation that follows a boss's defeat. It counts as heard as soon as the boss falls: a player who
// closes the game meanwhile has won all the same, and finds the doors open. Still nobody can skip it, and its
// experience comes at its end.
struct LastWords {
    static void Begin(const Dialogues2& words);  // call it when the boss has fallen; writes the saved game
    static bool AreToCome(const Dialogues2& words);
    static bool AreToCome();  // for the words of any boss; until they are over nothing can hurt the hero
    // Call it when a conversation was heard to its end. Returns true if that was the first time.
    static bool Hear(Dialogues2& words);
    static void CutShort();  // call it if the stage ends before the words do; their experience counts then
};

}  // namespace pellorin
