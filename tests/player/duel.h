#pragma once

#include <functional>
#include <string>

#include "host/base/math.h"

namespace player {

// Lets the hero fight the stage's boss, with the weapons in his hands, until one of the two has fallen or the
// time is up. Returns nothing if the hero has won, otherwise how the fight ended. The state's "duel" counts
// the hits on the hero.
std::string Duel(float seconds, bool cannotDie);

// Lets the hero defend a place in the same way, against all foes that come near, until `isOver` returns true.
void Hold(host::Vec2 place, float seconds, const std::function<bool()>& isOver);

// Uses the weapon in the hero's other hand: drinks from the healing orb once it is full, raises the mace and
// strikes once a foe is within reach, raises the shield before a hit that the hero can't avoid.
void UseOtherHand(bool reaches, bool isHurtSoon = false);

}  // namespace player
