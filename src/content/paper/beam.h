#pragma once

#include <string_view>
#include <vector>

#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/component.h"

namespace content {

// Draws a beam as a row of lights to the right of the object. This is either the laser itself, or the line
// that first shows where it will burn.
void LayLights(host::Object& beam, std::string_view picture, float length, int order);

// Shortens a beam of `LayLights`, so that it ends at the first rock. In an arena it also ends at the gates:
// the camera is zoomed out during a spell card, so players would see the beam behind the gates. Planks and
// moving things don't stop the beam.
class BeamEnds : public host::Component {
public:
    // Makes the beam harmless until `LateUpdate` has measured its length. Otherwise it would hit the hero
    // through rock.
    void OnEnable() override;
    void LateUpdate(float dt) override;

private:
    float ToRock(host::Vec2 from, host::Vec2 way, float longest);

    std::vector<host::RayHit> _rayHits;
};

}  // namespace content
