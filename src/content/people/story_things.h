#pragma once

#include <string_view>

#include "host/scene/object.h"

// Those of the first chapter who have something to say.
namespace content {

// By the word with which its marks in a stage's map begin; what follows is mostly the key of a conversation,
// or several with commas between them.
struct StoryKind {
    std::string_view NameBegins;
    host::Object& (*Place)(std::string_view what, host::Vec2 place);  // on the ground
};
// None for other names.
const StoryKind* FindStoryKind(std::string_view name);

}  // namespace content
