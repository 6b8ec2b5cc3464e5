#pragma once

#include <functional>
#include <string>
#include <vector>

#include "host/base/math.h"
#include "host/scene/ref.h"

namespace player {

// A foe to strike, from either generation of the game.
struct Prey {
    const host::Entity* Who = nullptr;
    std::string Name;
    host::Vec2 Place;  // where to strike it
    float Health = 0;
    bool Shoots = false, IsBoss = false;
    bool Draws = false;  // the foe is about to strike, or strikes
    explicit operator bool() const { return Who != nullptr; }
};

// Animals, and the first three bosses while they fight: all foes that aren't in `Monster::monsters`.
std::vector<Prey> OlderPrey();

// Whether the earth swells or burns at that place, just before something grows out of it.
bool GrowsUnder(host::Vec2 feet);

// The hero runs to the nearest `OlderPrey` and strikes it, without dodging. Returns false if the time is up
// before `isOver` returns true.
bool Hunt(float seconds, const std::function<bool()>& isOver);

}  // namespace player
