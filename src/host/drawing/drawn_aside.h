#pragma once

#include "host/base/math.h"
#include "host/scene/object.h"

namespace host {

// Draws its object and all children at another place than their real position.
class DrawnAside : public Component {
public:
    Vec2 Shift;  // offset of the drawing in units
};

// Returns where players see an object. This is for things that must touch the object but aren't its children,
// for example a rope in a hand.
inline Vec3 DrawnPlace(const Object& object) {
    const auto* aside = object.GetAbove<DrawnAside>();
    return object.Position() + (aside ? aside->Shift : Vec2{});
}

}  // namespace host
