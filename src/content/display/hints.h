#pragma once

#include "engine/asset_manager.h"
#include "host/scene/object.h"

namespace content {

// The paper slips that float above what the hero can use, and how they move.
void MakeHints(pellorin::AssetManager& assets);

// A large arrow that nods above what the hero has to strike, touch or bring to now.
host::Object& AddPointer(host::Object& thing, host::Vec2 place);

// The arrow at the older things that the hero can use; the battle's scene has it once.
void BuildInteractionScanner();

// The faint line to where the hero aims, for players without a pointer. The battle's scene has it once, too.
void BuildAim();

}  // namespace content
