#pragma once

#include "host/scene/object.h"

namespace content {

// The page of chests, and the dock and hands of a hero who has them. The stage must have the battle's base.
void AddItemGrids();

}  // namespace content
