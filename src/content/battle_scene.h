#pragma once

namespace content {

// Registers the battle's scene, which is loaded together with each stage, and other scenes that stages need,
// such as those of conversations. Also sets `BattleRuntime::Make`, which creates the component that runs a
// stage.
void RegisterBattle();

// Sets which physics layers don't collide with each other in a battle.
void SetPassingLayers();

}  // namespace content
