#pragma once

// The last stage's contents besides its map: the boss, his turrets and platforms, the arena.
namespace content {

// Adds the objects that the last boss's attack patterns look up by name: his hands, eyes and mouth, the
// windows, and the looks of their bullets. All of them are active, but far outside the view.
void AddLastBossPatterns();

}  // namespace content
