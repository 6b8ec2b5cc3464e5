#pragma once

#include <functional>
#include <string>

#include "host/base/math.h"

namespace player {

// Fights the boss who is there with what he holds: until one of them has fallen, or the time is up. Empty
// when the hero has won; else how it ended. The state's "duel" tells what hit him.
std::string Duel(float seconds, bool cannotDie);

// Holds a place likewise, against everybody who comes near, until it is over.
void Hold(host::Vec2 place, float seconds, const std::function<bool()>& isOver);

// What heals him, once it is full; a mace that has to be raised for long comes down once it reaches somebody;
// a shield goes up before what he can't avoid.
void UseOtherHand(bool reaches, bool isHurtSoon = false);

}  // namespace player
