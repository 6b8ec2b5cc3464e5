#pragma once

#include "engine/asset_manager.h"
#include "host/scene/object.h"

namespace content {

// Makes the animated labels that float above things that the hero can use.
void MakeHints(pellorin::AssetManager& assets);

// Adds a large arrow that moves up and down. It shows the player the next thing that the hero must strike or
// touch, or to which he must bring something.
host::Object& AddPointer(host::Object& thing, host::Vec2 place);

// Builds the arrow over things of the older generation that the hero can use. Called once, by the battle's
// scene.
void BuildInteractionScanner();

// Builds the faint line that shows where the hero aims, for players who use a controller. Called once, by the
// battle's scene.
void BuildAim();

}  // namespace content
