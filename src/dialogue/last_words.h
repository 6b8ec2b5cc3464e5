#pragma once

namespace pellorin {

class Dialogues2;

// The conversation after a boss's defeat. When the boss falls, the saved game already stores it as seen. So
// if the player closes the game during the conversation, the hero has won anyway, and the doors are open. But
// the player can't skip it, and gets its experience only at its end.
struct LastWords {
    static void Begin(const Dialogues2& words);  // call this when the boss has fallen; it also saves the game
    static bool AreUnheard(const Dialogues2& words);
    // Returns true after a boss has fallen, until he has said his last words. During this time nothing can
    // hurt the hero.
    static bool AreUnheard();
    // Call this when a conversation has reached its end. Returns true if this was the first time.
    static bool Hear(Dialogues2& words);
    // call this if the stage ends during the last words; the player still gets the experience
    static void EndEarly();
};

}  // namespace pellorin
