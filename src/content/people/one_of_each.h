#pragma once

#include "host/scene/scene.h"

namespace content {

// Who has several places in a stage is at one of them. The stage's builder calls it once all people stand
// there.
void KeepOneOfEach(host::Scene& scene);

}  // namespace content
