#pragma once

#include <string_view>

#include "host/scene/scene.h"

namespace content {

// Makes sure that a person who has several places in a stage is only visible at one of them. The builder of
// the stage calls this after it has placed all people.
void KeepOneOfEach(host::Scene& scene);

// Returns whether all friends live, rest or ride together in this stage. There each friend stays at one
// place.
bool IsHomeOfFriends(std::string_view stage);

}  // namespace content
