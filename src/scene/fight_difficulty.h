#pragma once

namespace pellorin {

// Returns how hard bosses fight, 0 to 3; from 2 on, the hero meets the newer ones in place of the older. It
// is the saved counter, but at least 2 in a new game plus, unless the player has chosen the easiest level.
int FightDifficulty();

}  // namespace pellorin
