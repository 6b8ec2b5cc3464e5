#pragma once

#include <string_view>

#include "content/maps/stage_map.h"

namespace bench {

void Step(int frames);

// Enters a room that is empty except for its ground, driven as in a battle. Returns when the hero can play;
// `dress` adds other things to the room.
void EnterRoom(std::string_view scene, std::string_view map, void (*dress)(const content::StageMap&));

std::string_view LargestStage();

}  // namespace bench
