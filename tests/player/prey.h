#pragma once

#include <functional>
#include <string>
#include <vector>

#include "host/base/math.h"
#include "host/scene/ref.h"

namespace player {

// Somebody to strike, whichever generation of the game made him.
struct Prey {
    const host::Entity* Who = nullptr;
    std::string Name;
    host::Vec2 Place;  // where one strikes him
    float Health = 0;
    bool Shoots = false, IsBoss = false;
    bool Draws = false;  // he is about to strike, or strikes
    explicit operator bool() const { return Who != nullptr; }
};

// Animals, and the first three bosses while they fight: all whom the list of monsters doesn't know.
std::vector<Prey> OlderPrey();

// The earth swells or burns where he stands.
bool GrowsUnder(host::Vec2 feet);

// Goes after whichever of them is nearest and strikes it, without care for himself. False when the time is up
// first.
bool Hunt(float seconds, const std::function<bool()>& isOver);

}  // namespace player
