#pragma once

#include <string>
#include <utility>
#include <vector>

namespace content {

// Returns the names of the stages whose descriptions have an empty `Name`. Each pair contains the stage's
// scene and its untranslated name.
std::vector<std::pair<std::string, std::string>> OlderStageNames();

}  // namespace content
