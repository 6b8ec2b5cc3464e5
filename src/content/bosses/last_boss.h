#pragma once

// What the last stage holds besides its map: the boss, his turrets and platforms, the arena.
namespace content {

// What his patterns look up by name: hands, eyes, the mouth, windows, the pictures of their bullets. They are
// on, but far off the picture.
void AddLastBossPatterns();

}  // namespace content
