#pragma once

#include <string_view>
#include <vector>

#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/component.h"

namespace content {

// Draws a beam as a row of lights, to the right of the object: the laser itself, or the line that shows where
// a beam will burn.
void LayLights(host::Object& beam, std::string_view picture, float length, int order);

// Shortens a beam from `LayLights`, so that it ends at the first rock. In an arena it also ends at the gates,
// because the wider view during a spell card shows what lies beyond them. Planks and moving things let the
// beam pass.
class BeamEnds : public host::Component {
public:
    // Makes the beam harmless until `LateUpdate` has measured it. Otherwise it would hit the hero through
    // rock.
    void OnEnable() override;
    void LateUpdate(float dt) override;

private:
    float ToRock(host::Vec2 from, host::Vec2 way, float longest);

    std::vector<host::RayHit> _met;
};

}  // namespace content
