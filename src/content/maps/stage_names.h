#pragma once

#include <string>
#include <utility>
#include <vector>

namespace content {

// Returns the scene and the name of each stage whose description has no name. The names are source texts,
// which are still to be translated.
std::vector<std::pair<std::string, std::string>> OlderStageNames();

}  // namespace content
