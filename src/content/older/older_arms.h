#pragma once

namespace content {

// The scene "OlderArms", which comes beside a stage: the older weapons, which the hero holds while his newer
// hands are empty, and the effects of the older dishes.
void RegisterOlderArms();

}  // namespace content
