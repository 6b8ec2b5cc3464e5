#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// Registers a second scene for each stage, named "STAGE_MonsterAsset". It contains the templates of all
// monsters that can appear in the stage: those on its map, those that its scripts create, and all that these
// monsters summon.
void RegisterMonsterAssets();

// Builds the template of a kind of monster, and the templates of all kinds that it summons. They are added to
// the scene that is being built.
void BuildMonsterAssets(std::string_view kind);

// Places a marker. The stage will create a monster of this kind there.
void PlaceMonster(std::string_view kind, host::Vec2 place);

}  // namespace content
