#pragma once

#include <string>
#include <string_view>

namespace host {

// Returns the path of a folder that comes with the program: beside it, or above it in its project. Logs an
// error if there is none.
std::string ShippedFolder(std::string_view name);

}  // namespace host
