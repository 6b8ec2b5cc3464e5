#pragma once

namespace content {

// The scenes of the cooking page: its layers, the dishes' icons, and those of the monsters that drop things.
void RegisterCookingPage();

}  // namespace content
