#pragma once

namespace content {

// Registers the scene of the status page. The bag is one of its tabs.
void RegisterStatusPage();

}  // namespace content
