#pragma once

namespace content {

// The scenes that lie beside every stage, first of all the battle's own, and who drives a stage.
void RegisterBattle();

// Says whose bodies are in nobody's way, as in each battle.
void LetBodiesPass();

}  // namespace content
