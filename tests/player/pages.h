#pragma once

#include <string>
#include <string_view>

namespace player {

// Opens an older book, by its template's name. Returns why that can't be done, or nothing.
std::string OpenBook(std::string_view name);

// Opens a menu of the older generation, or enters its forest. Returns why that can't be done, or nothing.
std::string OpenOlderPage(std::string_view name);

}  // namespace player
