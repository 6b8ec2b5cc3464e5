#pragma once

#include "prey.h"

namespace pellorin {
class Monster;
}

namespace player {

// The foe whom somebody who comes along would fight first, if one is near.
const pellorin::Monster* NearestFoe();
// On a journey also an animal, or one of the first bosses.
Prey NearestPrey();

// Strikes whoever is near until nobody is left, he is dead, or it takes too long. He plays as an average
// person does: he sees shots and drawn weapons a moment late, steps, jumps or rolls out of their way, and
// jumps to strike what flies. Whom he can't hurt he leaves alone. On a journey a boss is fought to the end.
void FightWhoeverIsNear();

}  // namespace player
