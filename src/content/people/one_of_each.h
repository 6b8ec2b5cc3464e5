#pragma once

#include "host/scene/scene.h"

namespace content {

// Makes sure that a person who has several places in a stage is only visible at one of them. The builder of
// the stage calls this after it has placed all people.
void KeepOneOfEach(host::Scene& scene);

}  // namespace content
