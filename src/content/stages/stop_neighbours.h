#pragma once

namespace content {

// Call it once, as soon as the game's tables are there. A dish's card says which monsters drop what it needs,
// and a stop's card where to find them. Monsters that the table puts on no card are added to those of the
// stops nearest to them.
// A card has room for six: monsters that live nowhere else come first, then those nearest to the stop.
void TellStopsWhoLivesNear();

}  // namespace content
