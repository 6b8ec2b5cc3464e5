#pragma once

#include <span>
#include <string_view>
#include <utility>

namespace player {

// Who isn't always drawn as he usually stands about: the usual picture, and another one, or the folder of its
// parts.
std::span<const std::pair<std::string_view, std::string_view>> OtherFigures();

// Who has a name and is on that picture, as "grill" also in the car. Empty for things, for people of whom
// there are several, and for bosses, who may step out of their armour or run from their own shadow.
std::string_view PersonOn(std::string_view picture);

}  // namespace player
