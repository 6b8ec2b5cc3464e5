#pragma once

namespace content {

// Registers the scene with the on-screen controls for touch screens, and the scene with the icons of the
// weapons.
void RegisterVirtualInput();

}  // namespace content
