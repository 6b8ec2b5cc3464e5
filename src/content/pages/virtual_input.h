#pragma once

namespace content {

// Registers the scene with the controls on the screen, and the one with the weapons' icons.
void RegisterVirtualInput();

}  // namespace content
