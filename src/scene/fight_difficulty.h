#pragma once

namespace pellorin {

// Whether one meets the older bosses or the newer ones, and how these fight: 0 to 3. It is the saved counter,
// and in a new game plus also what the player has chosen.
int FightDifficulty();

}  // namespace pellorin
