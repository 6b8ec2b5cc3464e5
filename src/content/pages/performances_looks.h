#pragma once

#include "host/scene/object.h"

// The scenes that play while a dish or a weapon is made for the first time: the hero at the stove, and at the
// anvil.
namespace content {

// Adds the scene to the templates of the newer pages, which show its images in their native size.
void AddCookingScene(host::Object& templates);
void AddForgingScene(host::Object& templates);
// Builds both in the battle's scene, for the older pages.
void BuildPerformances();

}  // namespace content
