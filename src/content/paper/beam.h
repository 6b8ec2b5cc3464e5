#pragma once

#include <string_view>
#include <vector>

#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/component.h"

namespace content {

// Adds lights in a row to the right of the object: a beam, or the line that shows where a beam will burn.
void LayLights(host::Object& beam, std::string_view picture, float length, int order);

// Ends every beam of such lights where the player stops seeing it: at rock, and in an arena at its gates,
// because a spell card's wider view shows what lies beyond. Planks and moving things let the beam pass.
class BeamEnds : public host::Component {
public:
    // Beams hurt nobody until they are measured: otherwise they would hit heroes through rock, unseen.
    void OnEnable() override;
    void LateUpdate(float dt) override;

private:
    float ToRock(host::Vec2 from, host::Vec2 way, float longest);

    std::vector<host::RayHit> _met;
};

}  // namespace content
