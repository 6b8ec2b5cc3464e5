#pragma once

namespace content {

// Registers the scenes that lie beside every stage, first of all the battle's own, and what drives a stage.
void RegisterBattle();

// Says which bodies pass through each other, as in each battle.
void LetBodiesPass();

}  // namespace content
