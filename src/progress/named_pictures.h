#pragma once

#include <span>
#include <string_view>

#include "host/drawing/picture.h"

namespace redev {

// The name by which the game's tables refer to an image: its file name without the folder.
std::string_view ShortName(const host::Picture& picture);
// Returns the first image of that name, or null. There may be gaps in the list.
const host::Picture* FindNamed(std::span<const host::Picture* const> pictures, std::string_view name);

}  // namespace redev
