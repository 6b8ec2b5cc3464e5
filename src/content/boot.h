#pragma once

namespace content {

// Registers the program's first scene, the scene with the logo, and the title screen.
void RegisterBoot();

}  // namespace content
