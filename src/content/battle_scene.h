#pragma once

namespace content {

// Registers the scenes that are loaded together with each stage, above all the battle's scene, and the
// components that run a stage.
void RegisterBattle();

// Sets which physics layers don't collide with each other in a battle.
void SetPassingLayers();

}  // namespace content
