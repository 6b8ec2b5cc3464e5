#pragma once

#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

class Monster;

// The rotation of a kind's body when it faces its target. Kinds without this are mirrored.
class RotatingBase {
public:
    virtual ~RotatingBase() = default;
    virtual Vec3 Calculate(Monster& monster) = 0;
};

// Turns gradually into the direction of flight. No monster uses it.
class RotateByVelocity : public RotatingBase {
public:
    float Lerping = 0.04f;  // fraction of the remaining turn, per call

    Vec3 Calculate(Monster& monster) override;
};

}  // namespace pellorin
