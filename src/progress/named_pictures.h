#pragma once

#include <span>
#include <string_view>

#include "host/drawing/picture.h"

namespace redev {

// What a record calls its picture: the file's name without the folder.
std::string_view ShortName(const host::Picture& picture);
// The first that is called so, or none. There may be gaps in the list.
const host::Picture* FindNamed(std::span<const host::Picture* const> pictures, std::string_view name);

}  // namespace redev
