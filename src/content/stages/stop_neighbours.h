#pragma once

namespace content {

// Once, before the game begins. A dish's card says who drops what it needs, and a stop's where to find him:
// who drops something and is on none of the table's cards comes to those of the stops nearest to him.
void TellStopsWhoLivesNear();

}  // namespace content
