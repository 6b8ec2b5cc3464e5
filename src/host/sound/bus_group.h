#pragma once

#include <memory>
#include <string_view>

#include "host/sound/mixer.h"

namespace host {

// Makes all events below a bus (see sound.h) follow the volume of this mixer group and its snapshots.
void JoinBus(std::string_view bus, std::shared_ptr<MixerGroup> group);

}  // namespace host
