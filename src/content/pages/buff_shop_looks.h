#pragma once

#include "host/scene/object.h"

namespace content {

// Makes the template of the panel on which a stall offers three things.
host::Object& MakeBuffShop();

}  // namespace content
