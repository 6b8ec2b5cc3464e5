#pragma once

#include <string>
#include <string_view>

namespace player {

// All conversations of the stages from one to another, as the story leads through them, each begun from every
// side from which he can come: he walks, runs, leaps and falls to it, with and without a long weapon and all
// that he wears of seven dishes, reads, or taps on. Tells who isn't seen then, and what nobody says.
std::string HearTalks(std::string_view first, std::string_view last);

}  // namespace player
