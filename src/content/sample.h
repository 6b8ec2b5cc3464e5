#pragma once

namespace content {

// Registers a scene that shows all features of the engine (`src/host`).
void RegisterSample();

}  // namespace content
