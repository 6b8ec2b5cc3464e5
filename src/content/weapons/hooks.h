#pragma once

#include <vector>

#include "host/animation/clip.h"

namespace content {

// What a hook's template has: the hook in the hero's hand, the head that flies, a link of its rope, and a
// flash where it bites.
void AddHook(host::Object& root, host::Object& figure, std::string_view key);
// The first is the throw.
std::vector<const host::Clip*> HookClips();

}  // namespace content
