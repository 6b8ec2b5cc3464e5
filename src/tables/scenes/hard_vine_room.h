#pragma once

#include "scene/scene_data.h"

namespace pellorin {

// The room in which the vine golem sleeps from difficulty 2 on. It isn't in the scene table. Exits to
// `kVineRoom` lead to this room until the golem is beaten.
inline constexpr std::string_view kHardVineRoom = "VineGolemBossRoom_Hard", kVineRoom = "VineGolemBossRoom";
SceneData& HardVineRoom();

}  // namespace pellorin
