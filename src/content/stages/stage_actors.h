#pragma once

#include <string_view>

#include "host/scene/scene.h"

namespace content {

// Gives the actors of a stage's story their looks, their clips and their films. The stage's script says when
// each plays.
void DressActors(host::Scene& stage);

}  // namespace content
