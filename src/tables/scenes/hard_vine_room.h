#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// Where the vine golem sleeps in a harder game. It stands beside the table: until the golem is beaten, the
// ways to `kVineRoom` lead here.
inline constexpr std::string_view kHardVineRoom = "VineGolemBossRoom_Hard", kVineRoom = "VineGolemBossRoom";
SceneData& HardVineRoom();

}  // namespace pellorin
