#pragma once

#include "host/base/math.h"
#include "host/scene/component.h"

namespace host {

// Draws all that is on its object, and below, beside where it is.
class DrawnAside : public Component {
public:
    Vec2 Way;  // units
};

}  // namespace host
