#pragma once

#include <optional>

#include "host/scene/object.h"

namespace host {
class Collider;
}  // namespace host

namespace player {

// The area around all pictures of a figure, which must have at least one.
host::Area BoundsOf(const host::Object& figure);

// The part of the fighting boss that blows can hit; it is as large as his body. Bosses without spell cards
// may have other bodies: then it is the toughest foe. None without a boss.
const host::Collider* BodyOfBoss();

// How far inside the picture the hero and the boss who fights him are, with their whole figures: in units
// from its nearest edge. A figure that is cut off has less than 0.
struct InPicture {
    float Hero = 0;
    std::optional<float> Boss;
};
std::optional<InPicture> WhoIsSeen();  // none without a hero

}  // namespace player
