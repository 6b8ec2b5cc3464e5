#pragma once

#include "host/base/math.h"
#include "host/scene/component.h"

namespace content {

// Lets a person run away over the ground: he leaps up steps, falls from edges, and stops at a wall. A clip
// enables this component, and no longer moves him from then on.
class RunsOff : public host::Component {
public:
    float Speed = 4.5f;  // units per second; less than 0: to the left
    float Above = 0;     // units above the ground, for a thing that somebody carries

    void OnEnable() override;
    void LateUpdate(float dt) override;

private:
    host::Vec2 _feet;
    float _falls = 0;  // falling speed in units per second; less than 0: upwards
};

}  // namespace content
