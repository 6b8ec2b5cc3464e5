#pragma once

#include "host/scene/object.h"

namespace content {

// The template of the panel on which a stall offers its three bonuses.
host::Object& MakeBuffShop();

}  // namespace content
