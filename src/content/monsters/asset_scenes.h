#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// Registers a second scene for each stage, "STAGE_MonsterAsset". It holds the templates of all monsters that
// can appear in the stage: those on its map, those that its scripts spawn, and all monsters that one of them
// summons.
void RegisterMonsterAssets();

// Builds the templates of a kind of monster and of all kinds that it summons, in the scene that is being
// built.
void BuildMonsterAssets(std::string_view kind);

// Places the marker at which the stage will create a monster of that kind.
void PlaceMonster(std::string_view kind, host::Vec2 place);

}  // namespace content
