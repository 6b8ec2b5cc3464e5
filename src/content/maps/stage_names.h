#pragma once

#include <string>
#include <utility>
#include <vector>

namespace content {

// Returns the scene and the name of each stage whose description has no name. The names are still
// untranslated.
std::vector<std::pair<std::string, std::string>> OlderStageNames();

}  // namespace content
