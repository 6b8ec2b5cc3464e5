#pragma once

namespace content {

// Adds monsters to the panels of teleport stops. The panel of a dish shows which monsters drop its
// ingredients, and the panel of a stop shows which of these monsters live there.
//
// If the table of stops doesn't contain a monster, the monster is added to the panels of the nearest stops. A
// panel has space for six. Monsters that live nowhere else are first, then those that are nearest to the
// stop. Call this once, after the tables of the game were loaded.
void SetStopNeighbours();

}  // namespace content
