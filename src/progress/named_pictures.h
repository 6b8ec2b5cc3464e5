#pragma once

#include <span>
#include <string_view>

#include "host/drawing/picture.h"

namespace redev {

// Returns the name that the game's tables use for an image: its file name without the folder.
std::string_view ShortName(const host::Picture& picture);
// Returns the first image with this name, or null. The list may contain null pointers.
const host::Picture* FindNamed(std::span<const host::Picture* const> pictures, std::string_view name);

}  // namespace redev
