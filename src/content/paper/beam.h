#pragma once

#include <string_view>
#include <vector>

#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/component.h"

namespace content {

// Lights in a row, to its object's right: a beam, or the line that shows where one will burn.
void LayLights(host::Object& beam, std::string_view picture, float length, int order);

// Every beam of such lights burns as far as one sees it: up to rock, and in an arena up to its gates, since a
// card's wider view shows what lies beyond. Planks and what moves let it pass.
class BeamEnds : public host::Component {
public:
    // Until it has been measured it hurts nobody: behind rock one was hit by what one didn't see.
    void OnEnable() override;
    void LateUpdate(float dt) override;

private:
    float ToRock(host::Vec2 from, host::Vec2 way, float longest);

    std::vector<host::RayHit> _met;
};

}  // namespace content
