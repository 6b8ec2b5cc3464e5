#pragma once

#include "host/base/math.h"
#include "host/scene/component.h"

namespace content {

// Makes a person run away over the ground. The person jumps up steps, falls down from edges, and stops at a
// wall. A clip enables this component. After that the clip no longer moves the person.
class RunsOff : public host::Component {
public:
    float Speed = 4.5f;  // in units per second; negative: to the left
    float Above = 0;     // height above the ground in units, for a thing that somebody carries

    void OnEnable() override;
    void LateUpdate(float dt) override;

private:
    host::Vec2 _feet;
    float _fallingSpeed = 0;  // falling speed in units per second; negative: upwards
};

}  // namespace content
