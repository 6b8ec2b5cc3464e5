#pragma once

#include <string_view>

namespace player {

// The person on that picture, such as "grill" also if he sits in the car. Empty for things, for people of
// whom there are several, and for bosses, who may step out of their armour or run from their own shadow.
std::string_view PersonOn(std::string_view picture);

}  // namespace player
