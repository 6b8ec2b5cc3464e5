#pragma once

#include <string_view>

#include "content/maps/stage_map.h"

namespace bench {

void Step(int frames);

// A room of nothing but ground, as the battle drives it. Ends when the hero plays; what else stands in it is
// added by `dress`.
void EnterRoom(std::string_view scene, std::string_view map, void (*dress)(const content::StageMap&));

std::string_view LargestStage();

}  // namespace bench
