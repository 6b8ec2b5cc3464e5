#pragma once

namespace pellorin {

class Dialogues2;

// The conversation after a boss's defeat. When the boss falls, the saved game already stores the conversation
// as seen. So if the player closes the game before its end, the boss stays defeated, and the doors are open.
// But the player can't skip the conversation, and only gets experience points for it at its end.
struct LastWords {
    static void Begin(const Dialogues2& words);  // call this when the boss has fallen; it also saves the game
    static bool AreUnheard(const Dialogues2& words);
    // Returns true after a boss has fallen, until he has said his last words. During this time nothing can
    // hurt the hero.
    static bool AreUnheard();
    // Call this when a conversation has reached its end. Returns true if this was the first time.
    static bool MarkHeard(Dialogues2& words);
    // Call this if the stage ends during the last words. The player then still gets the experience and the
    // achievement for them.
    static void EndEarly();
};

}  // namespace pellorin
