#pragma once

#include <string>
#include <string_view>

namespace player {

// As on the older cooking page; "nothing" empties the older stomach. Empty when that was done; else why not.
std::string Dine(std::string_view dish);

}  // namespace player
