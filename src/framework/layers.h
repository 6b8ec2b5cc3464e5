#pragma once

#include "host/physics/physics.h"

// The layers of the colliders of each kind. `LetBodiesPass` in content/battle_scene.cpp defines which layers
// pass each other. Planks carry all layers except FallingLayer.
namespace redev {

inline constexpr int GroundLayer = 0;  // also everything that has no other layer
inline constexpr int EdgeLayer = 1;    // as solid as the ground, but can't be climbed
inline constexpr int WaterLayer = 4;
inline constexpr int BodyLayer = 9;       // the hero and animals
inline constexpr int ReceiverLayer = 10;  // what can be hit
inline constexpr int FallingLayer = 11;   // falls through planks: the dead, arrows, most monsters
inline constexpr int DropLayer = 12;      // things that the hero can pick up
inline constexpr int OlderMonsterLayer = 13;
inline constexpr int MonsterLayer = 14;   // on planks: monsters whose table row says `CanDownThrough`
inline constexpr int RollingLayer = 15;   // the hero in a dash or a roll
inline constexpr int UsableLayer = 16;    // things that the hero can use
inline constexpr int AttackerLayer = 20;  // areas that hit or detect somebody
inline constexpr int OlderBulletLayer = 25;
inline constexpr int StomachLayer = 27;  // food that tumbles in the stomach on the screen
inline constexpr int MarkerLayer = 31;   // markers that only people who build stages see

inline constexpr host::QueryFilter GroundFilter{.Layers = 1u << GroundLayer, .Triggers = false};
inline constexpr host::QueryFilter WaterFilter{.Layers = 1u << WaterLayer};
inline constexpr host::QueryFilter ReceiverFilter{.Layers = 1u << ReceiverLayer};

}  // namespace redev
