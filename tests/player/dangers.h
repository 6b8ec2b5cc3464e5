#pragma once

#include <vector>

#include "host/animation/clip.h"
#include "host/base/math.h"

namespace pellorin {
class Monster;
}

// What somebody who plays the hero sees coming, and what he remembers of blows that he has seen before.
namespace player {

inline constexpr float kAhead = 0.8f;            // seconds that he looks ahead
inline constexpr float kNotices = 0.2f;          // seconds until he sees a new bullet
inline constexpr host::Vec2 kBody{0.11f, 0.2f};  // half of where he can be hit

struct Danger {
    host::Area Box;  // where his middle mustn't be
    float From = 0, Until = kAhead;
    host::Vec2 Velocity, Acceleration;
};

// All that hurts soon, or may.
std::vector<Danger> SeeDangers();
// Nobody stands beside a muzzle that is about to fire: the first moment of a bullet can't be seen.
void RememberMuzzles(const pellorin::Monster& boss);
// A laser of the stage burns there, or is about to.
bool IsInLaser(host::Vec2 place);
const host::Clip* ClipOf(const pellorin::Monster& monster);  // that plays; may be none

}  // namespace player
