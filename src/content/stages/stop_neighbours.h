#pragma once

namespace content {

// Once, as soon as the game's tables are there. A dish's card says who drops what it needs, and a stop's
// where to find him: after those whom the table names there comes everybody else in its stage, the nearest
// first. A card has room for six, so who is on none of the table's cards goes before them on that of the
// stop nearest to him, and who lives nowhere else before all.
void TellStopsWhoLivesNear();

}  // namespace content
