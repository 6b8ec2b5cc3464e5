#pragma once

#include "host/scene/object.h"

// The scenes that play when the player makes a dish or a weapon for the first time: the hero at the stove,
// and the hero at the anvil.
namespace content {

// These two functions add a scene to the templates of a newer page. The page shows all images in their
// original size, so only their scale can make them larger or smaller.
void AddCookingScene(host::Object& templates);
void AddForgingScene(host::Object& templates);
// Builds both scenes for the older pages. They are part of the battle's scene.
void BuildPerformances();

}  // namespace content
