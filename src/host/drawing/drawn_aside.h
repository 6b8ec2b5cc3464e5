#pragma once

#include "host/base/math.h"
#include "host/scene/object.h"

namespace host {

// Draws all that is on its object, and below, beside where it is.
class DrawnAside : public Component {
public:
    Vec2 Way;  // units
};

// Where the player sees an object. For things that hang on it without being below it, as a rope does on a
// hand.
inline Vec3 SeenPlace(const Object& object) {
    const auto* aside = object.GetAbove<DrawnAside>();
    return object.Position() + (aside ? aside->Way : Vec2{});
}

}  // namespace host
