#pragma once

namespace content {

// Registers the scenes from the program's start to the title screen.
void RegisterBoot();

}  // namespace content
