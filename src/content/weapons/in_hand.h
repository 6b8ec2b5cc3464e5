#pragma once

#include <string_view>

#include "host/base/math.h"
#include "host/scene/component.h"

namespace content {

// Keeps the sprite of a blade, staff or bottle above the ground on which the hero stands, while his hand
// turns the weapon to where he aims. The weapon's hit box still follows the hand. A component of the weapon.
class InHand : public host::Component {
public:
    float Behind = 0;  // degrees at which the other hand's weapon rests behind the hero; 0: in front of him

    void Fields(host::FieldList& fields) override { fields.Add("Behind", Behind); }
    void LateUpdate(float dt) override;

private:
    bool IsOn(std::string_view part) const;
    // Returns the degrees by which the sprite must turn about the hand to stay above the ground.
    float Lift(host::Vec3 point) const;
    void PlaceTrail(host::Object& trail, float lift) const;
};

}  // namespace content
