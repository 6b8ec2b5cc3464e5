#pragma once

#include "prey.h"

namespace pellorin {
class Monster;
}

namespace player {

// The nearest monster that the hero should fight, if one is near.
const pellorin::Monster* NearestFoe();
// The same, but on a journey the foe may also be an animal or one of the first bosses.
Prey NearestPrey();

// The hero fights the foes near him until none is left, he is dead, or it takes too long. He fights as an
// average player does: he sees shots and drawn weapons a moment late, steps, jumps or rolls out of their way,
// and jumps to strike flying foes. He ignores foes that he can't hurt. On a journey he fights a boss to the
// end.
void FightWhoeverIsNear();

}  // namespace player
