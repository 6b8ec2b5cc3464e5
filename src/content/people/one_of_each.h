#pragma once

#include "host/scene/scene.h"

namespace content {

// Makes sure that a person with several places in a stage is seen at only one of them. The stage's builder
// calls this once all people are placed.
void KeepOneOfEach(host::Scene& scene);

}  // namespace content
