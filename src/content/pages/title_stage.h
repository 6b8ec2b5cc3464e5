#pragma once

#include "host/scene/object.h"

namespace content {

// Builds the scenery behind the logo and the title's pages: night at the cooking spot, with the game's name
// on a ration card that hangs from the wire. Returns the card with the name, which pages may move or hide.
host::Object& BuildTitleStage();

}  // namespace content
