#pragma once

#include <string_view>

namespace player {

// Who has a name and is on that picture, as "grill" also in the car. Empty for things, for people of whom
// there are several, and for bosses, who may step out of their armour or run from their own shadow.
std::string_view PersonOn(std::string_view picture);

}  // namespace player
