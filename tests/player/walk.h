#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

namespace player {

// How long he tries to get somewhere.
struct Patience {
    float Seconds = 420;
    int Lives = 1000;
    float InVain = 1000;  // seconds in which he comes no nearer than he has been
};

// Plays the hero from where he stands to an object of the stage, with the keys alone. Empty when he is there;
// else why not.
std::string WalkHeroTo(std::string_view object, Patience patience = {});
// The same at his own risk: he strikes whom he meets, and dodges.
std::string FightHeroTo(std::string_view object, Patience patience = {});
std::string FightHeroTo(host::Vec2 place, Patience patience = {});
// Likewise, past everybody.
std::string HurryHeroTo(std::string_view object);

// Strikes whoever comes near, and stays where he stands, or about the middle of what carries him. False when
// the time is up first.
bool FightUntil(float seconds, const std::function<bool()>& isOver);

// A door of the laboratory that no bell has opened yet.
bool IsShut(std::string_view door);

// How many moves each of the places is away; -1 where he doesn't get, or wouldn't get on to `end`. Shut doors
// end his way, for now.
std::vector<int> WaysTo(const std::vector<host::Vec2>& places, host::Vec2 end);

// Waits for the next life, if he has lost this one.
void LiveOn();
// Whom he needs for it may be gone in the middle, when he dies or is led away.
void LiveThrough(const std::function<void()>& deed);

}  // namespace player
