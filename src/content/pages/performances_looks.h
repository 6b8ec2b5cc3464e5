#pragma once

#include "host/scene/object.h"

// The scenes that play while a dish or a weapon is made for the first time: somebody at his stove, somebody
// at his anvil.
namespace content {

// Among the templates of the newer pages. It shows the sizes that the pictures have.
void AddCookingScene(host::Object& templates);
void AddForgingScene(host::Object& templates);
// The same in the battle's scene, for the older pages.
void BuildPerformances();

}  // namespace content
