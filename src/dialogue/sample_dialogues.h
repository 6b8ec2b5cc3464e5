#pragma once

#include <span>
#include <vector>

#include "dialogue/dialogues2.h"

// Conversations for trying a stage out. The story doesn't know them, so they have no keys.
namespace pellorin {

struct SampleDialogues {
    static const Dialogues2 &WeaponShop(), &Example(), &DanagerField();
};

// Some of the story's conversations by their places in its table.
enum class DialoguesID { Test = 0 };
// Adds none for a place that the table doesn't have.
void FindById(std::span<const DialoguesID> ids, std::vector<const Dialogues2*>& list);

}  // namespace pellorin
