#pragma once

#include <string_view>

#include "host/animation/clip.h"
#include "host/scene/object.h"

namespace content {

// Somebody or something that the scripts of a stage play: what it looks like, and a clip for each state.
struct StageActor {
    std::string_view Stage, Path;
    void (*Dress)(host::Object& actor);            // makes its parts
    host::Clip (*Act)(std::string_view state);
};

// None for who isn't drawn yet.
const StageActor* FindActor(std::string_view stage, std::string_view path);

}  // namespace content
