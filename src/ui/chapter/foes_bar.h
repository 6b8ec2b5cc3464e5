#pragma once

#include <algorithm>

namespace pellorin {

// Returns the visible fraction of an enemy's health bar. While the enemy isn't beaten, the bar never looks
// empty, but each hit still makes it shorter.
inline float VisibleBarFraction(float left, bool isDown) {
    constexpr float kMinShown = 0.03f;
    return isDown ? 0 : std::max(left, kMinShown + left / 2);
}

}  // namespace pellorin
