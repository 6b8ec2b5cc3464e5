#pragma once

#include <string_view>

#include "host/scene/scene.h"

namespace content {

// Adds sprites, clips and cut-scenes to the actors of a stage's story. The stage's script decides when each
// of them plays.
void DressActors(host::Scene& stage);

}  // namespace content
