#pragma once

#include <string>
#include <string_view>

namespace player {

// Eats an older dish, as on the older cooking page; "nothing" empties the older stomach. Returns why that
// can't be done, or nothing.
std::string Dine(std::string_view dish);

}  // namespace player
