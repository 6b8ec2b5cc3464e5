#pragma once

namespace content {

// Registers the scenes that are loaded in addition to a stage's own, first of all the battle's, and the
// components that drive a stage.
void RegisterBattle();

// Sets which physics layers pass through each other in every battle.
void LetBodiesPass();

}  // namespace content
