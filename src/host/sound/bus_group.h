#pragma once

#include <memory>
#include <string_view>

#include "host/sound/mixer.h"

namespace host {

// Events below a bus (see sound.h) are as loud as the group's sources from then on, whatever snapshot it is
// in.
void JoinBus(std::string_view bus, std::shared_ptr<MixerGroup> group);

}  // namespace host
