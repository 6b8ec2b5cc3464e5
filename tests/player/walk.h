#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

namespace player {

// How long the hero tries to get somewhere.
struct Patience {
    float Seconds = 420;
    int Lives = 1000;
    float InVain = 1000;  // seconds without getting any nearer
};

// Leads the hero from where he stands to an object of the stage, with the keys alone. Returns why he doesn't
// get there, or nothing.
std::string WalkHeroTo(std::string_view object, Patience patience = {});
// The same at the hero's own risk: he strikes the monsters that he meets, and dodges.
std::string FightHeroTo(std::string_view object, Patience patience = {});
std::string FightHeroTo(host::Vec2 place, Patience patience = {});
// Likewise, but the hero runs past everybody.
std::string HurryHeroTo(std::string_view object);

// The hero strikes whoever comes near, and stays where he is, or about the middle of what carries him. False
// if the time is up before `isOver`.
bool FightUntil(float seconds, const std::function<bool()>& isOver);

// A door of the laboratory that no bell has opened yet.
bool IsShut(std::string_view door);

// How many moves the hero needs to each of the places; -1 if he can't get there, or couldn't go on to `end`.
// Shut doors end his way, for now.
std::vector<int> WaysTo(const std::vector<host::Vec2>& places, host::Vec2 end);

// Waits for the hero's next life, if he has lost this one.
void LiveOn();
// Does something during which the hero may die or be led away, so that the objects for it are gone. Then
// waits until he lives.
void LiveThrough(const std::function<void()>& deed);

}  // namespace player
