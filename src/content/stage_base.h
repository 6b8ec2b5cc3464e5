#pragma once

#include "host/base/math.h"

namespace content {

// What every stage has besides what one sees of it: who brings the hero, the place where he begins, the
// camera that stays within the stage, and the list of its planks. The stage's ground is there already.
void BuildStageBase(host::Vec2 start, const host::Area& bounds);

}  // namespace content
