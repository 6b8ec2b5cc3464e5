#pragma once

#include "engine/asset_manager.h"
#include "host/scene/object.h"

namespace content {

// Makes the labels that float above things that the hero can use, with their animations.
void MakeHints(pellorin::AssetManager& assets);

// Adds a large arrow that nods above the thing that the hero has to strike or touch next, or bring something
// to.
host::Object& AddPointer(host::Object& thing, host::Vec2 place);

// Builds the arrow over a thing of the older generation that the hero can use. Called once, by the battle's
// scene.
void BuildInteractionScanner();

// Builds the faint line that shows where the hero aims, for players without a pointer. Called once, by the
// battle's scene.
void BuildAim();

}  // namespace content
