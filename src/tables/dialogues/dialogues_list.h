#pragma once

#include <span>

#include "dialogue/dialogues2.h"

namespace pellorin {

// Every scripted conversation of the game. Saved games, scenes and scripts contain a record's key, so it is
// never corrected.
struct DialoguesList {
    // Conversations that other code names come first, then the first chapter's. The first call makes them
    // all.
    static std::span<Dialogues2* const> Table();
    // The conversations of the developers' example stage. They are heard like any other, but are in no list
    // of the story.
    static std::span<Dialogues2* const> Examples();
};

}  // namespace pellorin
