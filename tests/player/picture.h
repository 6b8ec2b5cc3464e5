#pragma once

#include <optional>

#include "host/scene/object.h"

namespace host {
class Collider;
}  // namespace host

namespace player {

// Around all pictures of a figure, which has one at least.
host::Area BoundsOf(const host::Object& figure);

// Where blows reach whichever boss fights; it is as large as his body. Some have no spell cards: then it is
// the toughest foe. None without any.
const host::Collider* BodyOfBoss();

// How far the hero and the boss who fights him lie inside the picture, with their whole figures: units from
// its nearest edge. Who is cut off is less than 0 inside.
struct InPicture {
    float Hero = 0;
    std::optional<float> Boss;
};
std::optional<InPicture> WhoIsSeen();  // none without a hero

}  // namespace player
