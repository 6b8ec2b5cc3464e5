#pragma once

namespace pellorin {

// Returns the difficulty of bosses, from 0 to 3. From 2 on, newer bosses replace the older ones. Usually this
// is the difficulty of the saved game. In later playthroughs it is at least 2, unless the player has chosen
// the easiest difficulty.
int FightDifficulty();

}  // namespace pellorin
