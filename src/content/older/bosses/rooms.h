#pragma once

#include <string_view>

#include "host/scene/object.h"

// Builds the bosses of the first playthrough and their rooms. `place` is on the ground in the middle of the
// room. The walls are four units to the left and right.
namespace content {

host::Object& PlaceVineGolem(std::string_view, host::Vec2 place);
host::Object& PlaceGrillKing(std::string_view, host::Vec2 place);
host::Object& PlaceWanCai(std::string_view, host::Vec2 place);

}  // namespace content
