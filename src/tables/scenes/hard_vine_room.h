#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// The room where the vine golem sleeps in a harder game. It isn't in the scene table: until the golem is
// beaten, the ways to `kVineRoom` lead here.
inline constexpr std::string_view kHardVineRoom = "VineGolemBossRoom_Hard", kVineRoom = "VineGolemBossRoom";
SceneData& HardVineRoom();

}  // namespace pellorin
