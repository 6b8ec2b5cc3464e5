#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// Each stage has a scene beside it, "STAGE_MonsterAsset", with the bodies of all monsters that can appear
// there: those at its marks, those that its scripts call, and all monsters that these summon.
void RegisterMonsterAssets();

// The bodies of a kind and of all kinds that it summons, in the scene that is being built.
void BuildMonsterAssets(std::string_view kind);

// Places the marker at which the stage will create a monster of that kind.
void PlaceMonster(std::string_view kind, host::Vec2 place);

}  // namespace content
