#pragma once

#include <string>
#include <string_view>

namespace player {

// Plays all conversations of the stages from `first` to `last`, in the order of the story. The hero begins
// each from every side from which he can come: he walks, runs, leaps or falls, with and without a long weapon
// and seven visible dishes, and reads or skips the lines. Prints speakers who aren't seen then, and
// conversations that never begin.
std::string HearTalks(std::string_view first, std::string_view last);

}  // namespace player
