#pragma once

#include <array>
#include <cmath>

#include "host/scene/component.h"

namespace content {

// Behind the paper of a talk its people stand as behind a counter, each with a face that is half as high as
// the picture. From left to right they keep their order, but stand where they hide nobody in the stage:
// neither the hero nor those who speak. Who leaves the stage meanwhile takes his face with him. Lies above
// the three portraits, and moves them as the picture does.
class Counter : public host::Component {
public:
    static constexpr int kSides = 3;           // left, center, right
    using Places = std::array<float, kSides>;  // points from the picture's middle
    struct Range {
        float Left = INFINITY, Right = -INFINITY;  // units in the stage
    };

    void OnEnable() override;
    void LateUpdate(float dt) override;

private:
    void ShowTalkers(const Range& now);
    void Choose();  // better places; once one sees the faces they must be worth the way

    Places _places{}, _speeds{};
    float _stand = 0;       // the sum of where all stand, in points
    Range _range;           // where those who speak stood at the last look
    float _untilLook = 0;   // seconds
    bool _comesUp = false;  // nobody has seen the faces yet
};

}  // namespace content
