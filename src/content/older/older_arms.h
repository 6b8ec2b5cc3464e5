#pragma once

namespace content {

// Registers the scene "OlderArms", which is loaded beside a stage: the older weapons, which the hero holds
// while he has no newer weapon in hand, and the effects of the older dishes.
void RegisterOlderArms();

}  // namespace content
