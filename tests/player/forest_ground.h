#pragma once

#include <string_view>

#include "content/maps/stage_map.h"

namespace player {

// The ground of a small stage in the forest, with all that every stage needs. The hero begins at '@'.
content::StageMap BuildForest(std::string_view map);

}  // namespace player
