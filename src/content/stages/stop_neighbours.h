#pragma once

namespace content {

// Adds monsters to the cards of teleport stops. A dish's card says which monsters drop what the dish needs,
// and a stop's card says where to find them. A monster that the table puts on no card is added to the cards
// of the stops nearest to it.
// A card has room for six: monsters that live nowhere else come first, then those nearest to the stop. Call
// this once, as soon as the game's tables are there.
void TellStopsWhoLivesNear();

}  // namespace content
