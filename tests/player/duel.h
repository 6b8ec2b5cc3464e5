#pragma once

#include <functional>
#include <string>

#include "host/base/math.h"

namespace player {

// Lets the hero fight the boss who is there, with the weapons that he holds, until one of them has fallen or
// the time is up. Returns nothing if the hero has won, otherwise how it ended. The state's "duel" counts the
// hits on him.
std::string Duel(float seconds, bool cannotDie);

// Lets the hero hold a place in the same way, against everybody who comes near, until `isOver`.
void Hold(host::Vec2 place, float seconds, const std::function<bool()>& isOver);

// Uses the weapon in the hero's other hand. He drinks from the orb that heals him once it is full; a mace
// that has to be raised for long strikes once it reaches a foe; a shield goes up before an unavoidable hit.
void UseOtherHand(bool reaches, bool isHurtSoon = false);

}  // namespace player
