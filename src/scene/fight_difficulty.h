#pragma once

namespace pellorin {

// Returns the difficulty of bosses, from 0 to 3. From difficulty 2 on, newer bosses replace the older ones.
// The result is the difficulty of the saved game, but at least 2 in later playthroughs, except on the easiest
// level.
int FightDifficulty();

}  // namespace pellorin
