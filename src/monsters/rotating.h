#pragma once

#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

class Monster;

// How the body of a kind lies when it faces its target. Kinds without one are mirrored.
class RotatingBase {
public:
    virtual ~RotatingBase() = default;
    virtual Vec3 Calculate(Monster& monster) = 0;
};

// Turns by degrees into the way in which it flies. No record names it.
class RotateByVelocity : public RotatingBase {
public:
    float Lerping = 0.04f;  // of the way, at each turn

    Vec3 Calculate(Monster& monster) override;
};

}  // namespace pellorin
