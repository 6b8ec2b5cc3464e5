#pragma once

namespace content {

// Registers the scene "OlderArms", which is loaded beside a stage: the older weapons, which the hero holds
// while his newer hands are empty, and the effects of the older dishes.
void RegisterOlderArms();

}  // namespace content
