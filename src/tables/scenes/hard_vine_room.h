#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// Where the vine golem sleeps in a harder game. It stands beside the table: whoever wants to get into
// `kVineRoom` gets here, until he is beaten.
inline constexpr std::string_view kHardVineRoom = "VineGolemBossRoom_Hard", kVineRoom = "VineGolemBossRoom";
SceneData& HardVineRoom();

}  // namespace pellorin
