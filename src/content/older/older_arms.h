#pragma once

namespace content {

// Registers the scene "OlderArms", which is loaded together with a stage. It contains the older weapons,
// which the hero uses while he holds no newer weapon, and the effects of the older dishes.
void RegisterOlderArms();

}  // namespace content
