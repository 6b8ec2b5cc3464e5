#pragma once

namespace content {

// Once, as soon as the game's tables are there. A dish's card says who drops what it needs, and a stop's
// where to find him: who is on none of the table's cards comes to those of the stops nearest to him.
// A card has room for six, so who lives nowhere else comes first, then who lives next to it.
void TellStopsWhoLivesNear();

}  // namespace content
