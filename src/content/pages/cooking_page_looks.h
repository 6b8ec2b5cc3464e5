#pragma once

namespace content {

// Registers the scenes of the cooking page: its layers, the icons of the dishes, and the icons of the
// monsters that drop ingredients.
void RegisterCookingPage();

}  // namespace content
