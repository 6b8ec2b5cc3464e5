#pragma once

#include <algorithm>

namespace pellorin {

// The share of a foe's bar that is drawn, 0 to 1. A rest stays until he is down, because an empty bar would
// mean that he is beaten, and each blow still takes from it.
inline float ShownOfBar(float left, bool isDown) {
    constexpr float kRest = 0.03f;
    return isDown ? 0 : std::max(left, kRest + left / 2);
}

}  // namespace pellorin
