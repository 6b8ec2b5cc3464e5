#pragma once

#include <algorithm>

namespace pellorin {

// The share of a foe's bar that is drawn, 0 to 1. A small rest is drawn until the foe is down, because an
// empty bar would mean that he is beaten. Each blow still shortens that rest.
inline float ShownOfBar(float left, bool isDown) {
    constexpr float kRest = 0.03f;
    return isDown ? 0 : std::max(left, kRest + left / 2);
}

}  // namespace pellorin
