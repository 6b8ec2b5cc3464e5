#pragma once

namespace content {

// Registers the scene "Debug", which is loaded beside every stage.
void RegisterDebug();

}  // namespace content
