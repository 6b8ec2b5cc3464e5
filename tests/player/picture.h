#pragma once

#include <optional>

#include "host/scene/object.h"

namespace host {
class Collider;
}  // namespace host

namespace player {

// The area around all sprites of a figure, which must have at least one.
host::Area BoundsOf(const host::Object& figure);

// Returns the collider on which blows hit the fighting boss; it is as large as his body. Without a boss, or
// if he has no spell cards and may use other bodies, returns the toughest monster's. Null if there is neither
// a monster nor an older boss.
const host::Collider* BodyOfBoss();

// How far the hero and his boss are from the nearest edge of the screen, in units, measured from the edges of
// their figures. Negative for a figure that is cut off.
struct InPicture {
    float Hero = 0;
    std::optional<float> Boss;
};
std::optional<InPicture> WhoIsSeen();  // nullopt without a hero

}  // namespace player
