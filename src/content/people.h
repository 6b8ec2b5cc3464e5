#pragma once

#include <string_view>

#include "host/base/math.h"
#include "host/scene/object.h"

namespace content {

// For each conversation the scene with its portraits, one for each line.
void RegisterConversations();

// Somebody who stands in a stage and has something to say, which his name tells: "[Talker]" and the key of
// the conversation. Signs talk, too.
host::Object& PlaceTalker(std::string_view name, host::Vec2 place);

}  // namespace content
