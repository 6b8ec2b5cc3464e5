#pragma once

namespace content {

// The scene of the teleport page, and the pictures of its stops.
void RegisterTeleportPage();

}  // namespace content
