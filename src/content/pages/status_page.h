#pragma once

namespace content {

// The scene of the status page and of its bag.
void RegisterStatusPage();

}  // namespace content
