#pragma once

namespace content {

// Registers the scene of the pause page.
void RegisterPausePage();

}  // namespace content
