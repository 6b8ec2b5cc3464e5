#pragma once

#include <span>

#include "dialogue/dialogues2.h"

namespace pellorin {

// All scripted conversations in the game. Saved games, scenes and scripts contain their keys, so keys with
// spelling mistakes must stay as they are.
struct DialoguesList {
    // Returns all conversations: first those that other code uses by name, and then those of chapter 1. The
    // first call creates them.
    static std::span<Dialogues2* const> Table();
    // Returns the conversations for the developers' example stage. They work like all others, but aren't in
    // `Table`.
    static std::span<Dialogues2* const> Examples();
};

}  // namespace pellorin
