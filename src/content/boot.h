#pragma once

namespace content {

// Registers the scene that the program begins in, and the logo's.
void RegisterBoot();

}  // namespace content
