#pragma once

#include <string>
#include <string_view>

namespace host {

// A folder of files that come with the program: beside it, or above it in its project. An error is logged if
// there is none.
std::string ShippedFolder(std::string_view name);

}  // namespace host
