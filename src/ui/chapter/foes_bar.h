#pragma once

#include <algorithm>

namespace pellorin {

// Returns how much of an enemy's health bar is drawn, 0 to 1. A small rest is drawn until the enemy is
// beaten, because an empty bar would mean that he is. Each hit still shortens that rest.
inline float ShownOfBar(float left, bool isDown) {
    constexpr float kMinShown = 0.03f;
    return isDown ? 0 : std::max(left, kMinShown + left / 2);
}

}  // namespace pellorin
