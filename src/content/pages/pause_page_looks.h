#pragma once

namespace content {

// The scene of the pause page.
void RegisterPausePage();

}  // namespace content
