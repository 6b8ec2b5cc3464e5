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

// Leads the hero from where he stands to an object of the stage, only by pressing keys. Returns why he
// doesn't get there, or nothing.
std::string WalkHeroTo(std::string_view object, Patience patience = {});
// The same at the hero's own risk: he strikes the monsters that he meets, and dodges.
std::string FightHeroTo(std::string_view object, Patience patience = {});
std::string FightHeroTo(host::Vec2 place, Patience patience = {});
// The same, but the hero runs past all monsters.
std::string HurryHeroTo(std::string_view object);

// The hero strikes foes that come near, and stays where he is, or near the middle of the plate that carries
// him. Returns false if the time is up before `isOver` returns true.
bool FightUntil(float seconds, const std::function<bool()>& isOver);

// Whether a door of the laboratory is still shut, because its bell wasn't rung.
bool IsShut(std::string_view door);

// Returns how many moves the hero needs to each of the places, or -1 if he can't get there, or couldn't go on
// from there to `end`. He can't pass shut doors.
std::vector<int> WaysTo(const std::vector<host::Vec2>& places, host::Vec2 end);

// If the hero is dead, waits until he lives again.
void LiveOn();
// Calls `deed`, which may fail because the hero dies or is led to another stage, so that objects that it uses
// are gone. Then waits until he lives.
void LiveThrough(const std::function<void()>& deed);

}  // namespace player
