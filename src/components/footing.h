#pragma once

#include "host/physics/body.h"

namespace redev {

// Prevents a figure from standing on air at an edge. If less than half of its feet has ground below, it
// slides off; if less than `Needs` has, it steps back onto the ground. It is a component of the object with
// the feet's collider.
class Footing : public host::Component {
public:
    float Needs = 0.5f;  // fraction of the feet that must have ground below it

    void Fields(host::FieldList& fields) override;
    void Start() override;
    void FixedUpdate(float dt) override;

private:
    // Returns the direction in which the figure must move: 1 to the right, -1 to the left, 0: none.
    float Way() const;

    host::Ref<host::Collider> _feet;
};

}  // namespace redev
