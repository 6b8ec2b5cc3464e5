#pragma once

namespace content {

// Registers the scene "Debug", which is loaded together with each stage.
void RegisterDebug();

}  // namespace content
