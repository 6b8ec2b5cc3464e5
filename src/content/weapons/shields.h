#pragma once

#include <string_view>
#include <vector>

#include "host/animation/clip.h"

namespace content {

// What the scene of a shield has besides the shield itself: the light before it while he holds it up, the
// sparks of a hit that it takes, its pieces when it breaks. `held` is the shield below the figure's hand.
void AddShieldLooks(host::Object& root, host::Object& figure, host::Object& held, std::string_view key);

// Guard and bash. They move the shield alone, and so he runs and strikes meanwhile.
std::vector<const host::Clip*> MakeShieldClips(std::string_view key);

}  // namespace content
