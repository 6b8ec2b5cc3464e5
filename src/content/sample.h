#pragma once

namespace content {

// Registers a scene that shows everything that the host can do.
void RegisterSample();

}  // namespace content
