#pragma once

#include <vector>

#include "host/animation/clip.h"
#include "host/base/math.h"

namespace pellorin {
class Monster;
}

// The dangers that the scripted player sees coming, and the blows that he remembers from earlier.
namespace player {

inline constexpr float kForesightTime = 0.8f;            // seconds that the player looks ahead
inline constexpr float kNoticingTime = 0.2f;             // seconds until the player sees a new bullet
inline constexpr host::Vec2 kHalfBodySize{0.11f, 0.2f};  // half of the area in which the hero can be hit

struct Danger {
    host::Area Box;  // where the hero's middle mustn't be
    float From = 0, Until = kForesightTime;
    host::Vec2 Velocity, Acceleration;
};

// Returns everything that hurts the hero now, or may hurt him soon.
std::vector<Danger> SeeDangers();
// Remembers where the boss's bullets start, as dangers: a bullet can't be seen in its first moment.
void RememberMuzzles(const pellorin::Monster& boss);
// Whether a laser of the stage burns at that place, or is about to.
bool IsInLaser(host::Vec2 place);
const host::Clip* ClipOf(const pellorin::Monster& monster);  // the clip that plays, or null

}  // namespace player
