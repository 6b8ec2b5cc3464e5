#pragma once

#include <span>

#include "dialogue/dialogues2.h"

namespace pellorin {

// Every scripted conversation of the game. Saved games, scenes and scripts contain the keys of conversations,
// so misspelt ones stay.
struct DialoguesList {
    // Conversations that other code names come first, then the first chapter's. The first call creates them
    // all.
    static std::span<Dialogues2* const> Table();
    // The conversations of the developers' example stage. They work like all others, but aren't in `Table`.
    static std::span<Dialogues2* const> Examples();
};

}  // namespace pellorin
