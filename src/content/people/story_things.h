#pragma once

#include <string_view>

#include "host/scene/object.h"

// The first chapter's people and things that have something to say.
namespace content {

// A kind of mark in a stage's map, recognised by the first word of the mark's name. The rest of the name is
// mostly the key of a conversation, or several keys with commas between them.
struct StoryKind {
    std::string_view NameBegins;
    host::Object& (*Place)(std::string_view what, host::Vec2 place);  // `place` is on the ground
};
// Returns null if the name is of no such kind.
const StoryKind* FindStoryKind(std::string_view name);

}  // namespace content
