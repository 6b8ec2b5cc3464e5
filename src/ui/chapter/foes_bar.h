#pragma once

#include <algorithm>

namespace pellorin {

// How much one sees of a foe's bar, 0 to 1: a rest stays until he is down, or one would take him for beaten,
// and each blow still takes from it.
inline float ShownOfBar(float left, bool isDown) {
    constexpr float kRest = 0.03f;
    return isDown ? 0 : std::max(left, kRest + left / 2);
}

}  // namespace pellorin
