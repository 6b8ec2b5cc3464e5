#pragma once

#include <algorithm>

namespace pellorin {

// Returns how much of an enemy's health bar is drawn, 0 to 1. The bar of an enemy who isn't beaten yet never
// looks empty, however little health is left; each hit still shortens it.
inline float ShownOfBar(float left, bool isDown) {
    constexpr float kMinShown = 0.03f;
    return isDown ? 0 : std::max(left, kMinShown + left / 2);
}

}  // namespace pellorin
