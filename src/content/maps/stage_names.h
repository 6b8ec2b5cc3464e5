#pragma once

#include <string>
#include <utility>
#include <vector>

namespace content {

// The scene and name of each stage whose description has no name. The names are source texts.
std::vector<std::pair<std::string, std::string>> OlderStageNames();

}  // namespace content
