#pragma once

#include "host/physics/physics.h"

// The physics layers of the colliders. `LetBodiesPass` in content/battle_scene.cpp says which layers don't
// collide with each other. Things in FallingLayer fall through planks, all others can stand on them.
namespace redev {

inline constexpr int GroundLayer = 0;  // also for everything that has no other layer
inline constexpr int EdgeLayer = 1;    // as solid as the ground, but the hero can't climb it
inline constexpr int WaterLayer = 4;
inline constexpr int BodyLayer = 9;       // the hero and animals
inline constexpr int ReceiverLayer = 10;  // colliders that attacks can hit
// things that fall through planks: dead bodies, arrows, most monsters
inline constexpr int FallingLayer = 11;
inline constexpr int DropLayer = 12;  // things that the hero can pick up
inline constexpr int OlderMonsterLayer = 13;
// monsters that can stand on planks: `CanDownThrough` is true in their table row
inline constexpr int MonsterLayer = 14;
inline constexpr int RollingLayer = 15;   // the hero in a dash or a roll
inline constexpr int UsableLayer = 16;    // things that the hero can use
inline constexpr int AttackerLayer = 20;  // areas that hit or notice somebody
inline constexpr int OlderBulletLayer = 25;
inline constexpr int StomachLayer = 27;  // food that falls about in the stomach on the screen
inline constexpr int MarkerLayer = 31;   // markers for people who build stages

inline constexpr host::QueryFilter GroundFilter{.Layers = 1u << GroundLayer, .Triggers = false};
inline constexpr host::QueryFilter WaterFilter{.Layers = 1u << WaterLayer};
inline constexpr host::QueryFilter ReceiverFilter{.Layers = 1u << ReceiverLayer};

}  // namespace redev
