#pragma once

namespace content {

// Registers the program's first scene, the logo and the title.
void RegisterBoot();

}  // namespace content
