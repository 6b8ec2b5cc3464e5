#pragma once

#include <string_view>

#include "host/base/math.h"
#include "host/scene/component.h"

namespace content {

// Turns a blade, a staff or a bottle in the hero's hand, which points to his aim. The weapon's hit box
// follows the blow, but its picture stays above the ground on which the hero stands. A component of the
// weapon.
class InHand : public host::Component {
public:
    float Behind = 0;  // degrees at which the other hand's weapon rests behind the hero; 0: before him

    void Fields(host::FieldList& fields) override { fields.Add("Behind", Behind); }
    void LateUpdate(float dt) override;

private:
    bool IsOn(std::string_view part) const;
    float Lift(host::Vec3 point) const;  // degrees about the hand that keep the picture above the ground
    void PlaceTrail(host::Object& trail, float lift) const;
};

}  // namespace content
