#pragma once

#include <string_view>

#include "host/base/math.h"
#include "host/scene/component.h"

namespace content {

// The hero's hand turns his weapon in the direction of his aim. This keeps the sprite of a blade, a staff or
// a bottle above the ground. The hit box of the weapon still follows the hand. This is a component of the
// weapon.
class InHand : public host::Component {
public:
    // for the other hand's weapon: its angle behind the hero, in degrees, while it isn't used; 0: it is in
    // front of him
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
