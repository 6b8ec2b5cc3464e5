#pragma once

#include "host/physics/body.h"

namespace redev {

// Prevents a figure from standing on air. A figure that rests with less than half of its feet on something
// slides off; one that needs more ground steps back until it has that. For the object of the feet's collider.
class Footing : public host::Component {
public:
    float Needs = 0.5f;  // fraction of the feet that must have ground below it

    void Fields(host::FieldList& fields) override;
    void Start() override;
    void FixedUpdate(float dt) override;

private:
    float Way() const;  // 1 to the right, -1 to the left, 0: stay

    host::Ref<host::Collider> _feet;
};

}  // namespace redev
