#pragma once

#include "host/physics/body.h"

namespace redev {

// Nobody stands on air. Whoever rests with less than half of his feet on something slides off it; who needs
// more room steps back until he has that. It lies on the collider of his feet.
class Footing : public host::Component {
public:
    float Needs = 0.5f;  // the part of his feet that has ground below it

    void Fields(host::FieldList& fields) override;
    void Start() override;
    void FixedUpdate(float dt) override;

private:
    float Way() const;  // to the right: 1

    host::Ref<host::Collider> _feet;
};

}  // namespace redev
