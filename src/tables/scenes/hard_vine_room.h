#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// The room where the vine golem sleeps from difficulty 2 on. It isn't in the scene table. Until the golem is
// beaten, exits to `kVineRoom` lead here instead.
inline constexpr std::string_view kHardVineRoom = "VineGolemBossRoom_Hard", kVineRoom = "VineGolemBossRoom";
SceneData& HardVineRoom();

}  // namespace pellorin
