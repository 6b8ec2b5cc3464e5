#pragma once

#include "host/scene/object.h"

namespace content {

// Builds the scenery behind the logo and behind the pages of the title screen: the cooking spot at night. The
// game's name is on a ration card that hangs from a wire. Returns this card; pages may move or hide it.
host::Object& BuildTitleStage();

}  // namespace content
