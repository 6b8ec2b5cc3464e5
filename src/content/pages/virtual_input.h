#pragma once

namespace content {

// Registers the scene with the on-screen controls for touch, and the one with the weapons' icons.
void RegisterVirtualInput();

}  // namespace content
