#pragma once

namespace pellorin {

// Whether one meets the older bosses or, from 2 on, the newer ones, and how these fight: 0 to 3. It is the
// saved counter; in a new game plus everybody meets the newer ones who hasn't chosen the easiest level.
int FightDifficulty();

}  // namespace pellorin
