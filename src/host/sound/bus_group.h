#pragma once

#include <memory>
#include <string_view>

#include "host/sound/mixer.h"

namespace host {

// Makes all events of a bus (see sound.h) follow the volume and the snapshots of this mixer group.
void JoinBus(std::string_view bus, std::shared_ptr<MixerGroup> group);

}  // namespace host
