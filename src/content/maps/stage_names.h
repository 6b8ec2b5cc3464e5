#pragma once

#include <string>
#include <utility>
#include <vector>

namespace content {

// Scenes and the names, in source text, of the stages that have none in their description.
std::vector<std::pair<std::string, std::string>> OlderStageNames();

}  // namespace content
