#pragma once

#include "host/physics/body.h"

namespace redev {

// Prevents a figure from standing in the air at an edge. If less than half of its feet is on the ground, it
// slides off. If more is on the ground, but less than `Needs`, it steps back. This component belongs on the
// object with the feet's collider.
class Footing : public host::Component {
public:
    float Needs = 0.5f;  // fraction of the feet that must be on the ground

    void Fields(host::FieldList& fields) override;
    void Start() override;
    void FixedUpdate(float dt) override;

private:
    // Returns the direction in which the figure must move: 1 to the right, -1 to the left, 0 if it needn't
    // move.
    float StepDirection() const;

    host::Ref<host::Collider> _feet;
};

}  // namespace redev
