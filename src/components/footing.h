#pragma once

#include "host/physics/body.h"

namespace redev {

// Keeps a figure from standing on air. A figure that rests with less than half of its feet on something
// slides off it; one that needs more room steps back until it has that. Lies on the collider of the feet.
class Footing : public host::Component {
public:
    float Needs = 0.5f;  // the part of the feet that has ground below it

    void Fields(host::FieldList& fields) override;
    void Start() override;
    void FixedUpdate(float dt) override;

private:
    float Way() const;  // to the right: 1

    host::Ref<host::Collider> _feet;
};

}  // namespace redev
