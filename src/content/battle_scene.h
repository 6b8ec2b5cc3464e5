#pragma once

namespace content {

// Registers the scenes that are loaded beside every stage, first of all the battle's own, and the components
// that drive a stage.
void RegisterBattle();

// Sets which physics layers pass through each other in every battle.
void LetBodiesPass();

}  // namespace content
