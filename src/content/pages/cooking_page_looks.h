#pragma once

namespace content {

// Registers the scenes of the cooking page: its layers, the dishes' icons, and the icons of monsters that
// drop ingredients.
void RegisterCookingPage();

}  // namespace content
