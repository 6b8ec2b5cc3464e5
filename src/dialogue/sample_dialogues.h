#pragma once

#include <span>
#include <vector>

#include "dialogue/dialogues2.h"

// Conversations to test a stage. They aren't part of the story, so they have no keys.
namespace pellorin {

struct SampleDialogues {
    static const Dialogues2 &WeaponShop(), &Example(), &DanagerField();
};

// Each value is the index of a conversation in `DialoguesList::Table()`.
enum class DialoguesID { Test = 0 };
// Appends the conversation of each ID to `list`, or null if the index is out of range.
void FindById(std::span<const DialoguesID> ids, std::vector<const Dialogues2*>& list);

}  // namespace pellorin
