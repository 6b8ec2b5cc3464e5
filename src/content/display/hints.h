#pragma once

#include "engine/asset_manager.h"
#include "host/scene/object.h"

namespace content {

// Makes the paper slips that float above things that the hero can use, with their clips.
void MakeHints(pellorin::AssetManager& assets);

// Adds a large arrow that nods above the thing that the hero has to strike or touch next, or bring something
// to.
host::Object& AddPointer(host::Object& thing, host::Vec2 place);

// The arrow at the older things that the hero can use; the battle's scene has it once.
void BuildInteractionScanner();

// The faint line to where the hero aims, for players without a pointer. The battle's scene has it once, too.
void BuildAim();

}  // namespace content
