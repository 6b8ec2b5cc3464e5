#pragma once

#include <string_view>

namespace player {

// Returns the person on a picture: "grill", for example, also for the picture in which Grill sits in his car.
// Returns "" for things, for people of whom there are several, and for bosses, because a boss may appear
// beside his own armour or shadow.
std::string_view PersonOn(std::string_view picture);

}  // namespace player
