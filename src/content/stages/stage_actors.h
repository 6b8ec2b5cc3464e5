#pragma once

#include <string_view>

#include "host/scene/scene.h"

namespace content {

// Gives the actors of a stage's story their sprites, clips and cutscenes. The stage's script says when each
// of these plays.
void DressActors(host::Scene& stage);

}  // namespace content
