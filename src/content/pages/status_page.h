#pragma once

namespace content {

// Registers the scene of the status page, which also holds the bag.
void RegisterStatusPage();

}  // namespace content
