#pragma once

#include "host/scene/component.h"

namespace host {

// Draws all that is on its object, and below, as if one saw through it.
class DrawnPale : public Component {
public:
    float Opacity = 1;
};

}  // namespace host
