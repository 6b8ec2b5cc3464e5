#pragma once

#include <algorithm>

#include "dialogue/dialogues2.h"

namespace pellorin {

// Nobody says it: it is read, from a sign or a wall.
inline bool IsWritten(const Dialogues2& dialogue) {
    return std::ranges::all_of(dialogue.Sentences, [](const Sentence& line) {
        return line.Name.empty() && line.Portrait == "Npc_none";
    });
}

}  // namespace pellorin
