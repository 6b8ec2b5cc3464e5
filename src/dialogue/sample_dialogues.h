#pragma once

#include <span>
#include <vector>

#include "dialogue/dialogues2.h"

// Conversations for trying a stage out. The story doesn't know them, so they have no keys.
namespace pellorin {

struct SampleDialogues {
    static const Dialogues2 &WeaponShop(), &Example(), &DanagerField();
};

// Some of the story's conversations, by their index in its table.
enum class DialoguesID { Test = 0 };
// Adds null for an index that is out of the table's range.
void FindById(std::span<const DialoguesID> ids, std::vector<const Dialogues2*>& list);

}  // namespace pellorin
