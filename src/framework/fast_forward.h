#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/scene/world.h"

namespace redev {

// While such an object exists, the game runs faster. A boss's entrance uses this from the second try on,
// because the player has already seen it and can't do anything meanwhile.
class FastForward {
public:
    FastForward() { SetTimeScale(kSpeed, kHolder); }
    ~FastForward() { SetTimeScale(1, kHolder); }
    FastForward(const FastForward&) = delete;
    FastForward& operator=(const FastForward&) = delete;

private:
    static constexpr float kSpeed = 3;
    static constexpr std::string_view kHolder = "an entrance that the player knows";
};

}  // namespace redev
