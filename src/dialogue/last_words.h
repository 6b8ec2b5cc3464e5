#pragma once

namespace pellorin {

class Dialogues2;

// The conversation that follows a boss's defeat. It counts as heard as soon as the boss falls: a player who
// closes the game meanwhile has won all the same, and finds the doors open. Even so, it can't be skipped, and
// the player gets its experience only at its end.
struct LastWords {
    static void Begin(const Dialogues2& words);  // call it when the boss has fallen; writes the saved game
    static bool AreToCome(const Dialogues2& words);
    // Returns true until a fallen boss has finished talking. Until then nothing can hurt the hero.
    static bool AreToCome();
    // Call it when a conversation was heard to its end. Returns true if that was the first time.
    static bool Hear(Dialogues2& words);
    static void CutShort();  // call it if the stage ends before the talk does; its experience still counts
};

}  // namespace pellorin
