#pragma once

#include "host/base/math.h"
#include "host/scene/object.h"

namespace host {

// Draws its object and all children at an offset from their real position.
class DrawnAside : public Component {
public:
    Vec2 Way;  // the offset in units
};

// Returns where the player sees an object, for things that are attached to it without being its children,
// such as a rope in a hand.
inline Vec3 SeenPlace(const Object& object) {
    const auto* aside = object.GetAbove<DrawnAside>();
    return object.Position() + (aside ? aside->Way : Vec2{});
}

}  // namespace host
