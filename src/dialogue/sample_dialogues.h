#pragma once

#include <span>
#include <vector>

#include "dialogue/dialogues2.h"

// Conversations to test a stage. They aren't part of the story, so they have no keys.
namespace pellorin {

struct SampleDialogues {
    static const Dialogues2 &WeaponShop(), &Example(), &DanagerField();
};

// Some conversations of the story. The values are their indexes in the story's table.
enum class DialoguesID { Test = 0 };
// Adds null if the index is out of range.
void FindById(std::span<const DialoguesID> ids, std::vector<const Dialogues2*>& list);

}  // namespace pellorin
