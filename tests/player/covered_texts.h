#pragma once

#include <string>

namespace player {

// Words that something on the screen lies over, as far as one still sees the others; a line for each text.
// What covers all of a text is a page over it.
std::string CoveredTexts();

}  // namespace player
