#pragma once

#include <string_view>

#include "host/scene/object.h"

// People and things of the first chapter that have something to say.
namespace content {

// A kind of mark in a stage's map. The first word of the mark's name decides which kind it is. The rest of
// the name is usually the key of a conversation, or several keys separated by commas.
struct StoryKind {
    std::string_view NameBegins;
    host::Object& (*Place)(std::string_view what, host::Vec2 place);  // `place` is on the ground
};
// Returns null if the name belongs to none of these kinds.
const StoryKind* FindStoryKind(std::string_view name);

}  // namespace content
