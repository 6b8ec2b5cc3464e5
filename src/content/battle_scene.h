#pragma once

namespace content {

// Registers the scenes that are loaded in addition to a stage's own, first of all the battle's, and the
// components that drive a stage.
void RegisterBattle();

// Sets for all battles which physics layers don't collide with each other.
void LetBodiesPass();

}  // namespace content
