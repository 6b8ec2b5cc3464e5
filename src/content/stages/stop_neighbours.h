#pragma once

namespace content {

// Adds monsters to the panels that describe teleport stops. A dish's panel says which monsters drop its
// ingredients, and a stop's panel says that these monsters live there. A monster that the table of stops
// doesn't mention is added to the panels of the stops nearest to it. A panel has space for six: monsters that
// live nowhere else come first, then those nearest to the stop. Call this once, as soon as the game's tables
// are there.
void TellStopsWhoLivesNear();

}  // namespace content
