#pragma once

#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

class Monster;

// How a monster turns to its target. Monsters without this are mirrored instead.
class RotatingBase {
public:
    virtual ~RotatingBase() = default;
    virtual Vec3 Calculate(Monster& monster) = 0;
};

// Turns the monster gradually into the direction of flight. Not used by any monster.
class RotateByVelocity : public RotatingBase {
public:
    float Lerping = 0.04f;  // fraction of the remaining turn in each call

    Vec3 Calculate(Monster& monster) override;
};

}  // namespace pellorin
