#pragma once

#include <string>
#include <string_view>

namespace player {

// Lays an older book open, by its template's name. Empty when that was done; else why not.
std::string OpenBook(std::string_view name);

// Opens a menu of the older generation, or enters its forest. Empty when that was done; else why not.
std::string OpenOlderPage(std::string_view name);

}  // namespace player
