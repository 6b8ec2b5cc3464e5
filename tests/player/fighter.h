#pragma once

namespace pellorin {
class Monster;
}

namespace player {

// The foe whom somebody who comes along would fight first, if one is near.
const pellorin::Monster* NearestFoe();

// Strikes whoever is near until nobody is left, he is dead, or it takes too long. He plays as an average
// person does: he sees shots and drawn weapons a moment late, steps, jumps or rolls out of their way, and
// jumps to strike what flies.
void FightWhoeverIsNear();

}  // namespace player
