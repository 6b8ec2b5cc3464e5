#pragma once

#include <string_view>

#include "host/base/math.h"
#include "host/scene/component.h"

namespace content {

// The hero's hand turns his weapon in the direction of his aim. This component of the weapon turns the sprite
// back a little, so that a blade, a staff or a bottle stays above the ground. The hit box still follows the
// hand.
class InHand : public host::Component {
public:
    // For a weapon in the other hand: the angle at which it is held behind the hero while it isn't used, in
    // degrees. 0: it stays in front of him.
    float Behind = 0;

    void Fields(host::FieldList& fields) override { fields.Add("Behind", Behind); }
    void LateUpdate(float dt) override;

private:
    bool IsOn(std::string_view part) const;
    // Returns how far the sprite must turn around the hand to stay above the ground, in degrees.
    float Lift(host::Vec3 point) const;
    void PlaceTrail(host::Object& trail, float lift) const;
};

}  // namespace content
