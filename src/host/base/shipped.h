#pragma once

#include <string>
#include <string_view>

namespace host {

// Returns the path of a folder that is part of the program's files. It is next to the program, or in a folder
// above it. If there is none, writes an error to the log and returns `name`.
std::string ShippedFolder(std::string_view name);

}  // namespace host
