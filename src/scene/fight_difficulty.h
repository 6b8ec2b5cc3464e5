#pragma once

namespace pellorin {

// Returns how hard bosses fight, 0 to 3; from 2 on, newer bosses replace the older ones. It is the difficulty
// in the saved game, but at least 2 in a new game plus, unless the player has chosen the easiest level.
int FightDifficulty();

}  // namespace pellorin
