#pragma once

// The last stage's contents besides its map: the boss, his turrets and platforms, the arena.
namespace content {

// Adds the objects that the last boss's patterns look up by name: hands, eyes, the mouth, windows, the
// pictures of their bullets. All these are switched on, but far off the picture.
void AddLastBossPatterns();

}  // namespace content
