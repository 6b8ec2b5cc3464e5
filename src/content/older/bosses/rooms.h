#pragma once

#include <string_view>

#include "host/scene/object.h"

// The bosses of the player's first playthrough, in their rooms. `place` is on the ground in the middle of the
// room, whose walls stand four units to both sides.
namespace content {

host::Object& PlaceVineGolem(std::string_view, host::Vec2 place);
host::Object& PlaceGrillKing(std::string_view, host::Vec2 place);
host::Object& PlaceWanCai(std::string_view, host::Vec2 place);

}  // namespace content
