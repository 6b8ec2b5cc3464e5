#pragma once

#include <string>

#include "host/ui/graphics.h"

namespace player {

// Where the letters lie in the text's own space, without what is free around their lines.
host::Area LettersIn(const host::Text& text);

// Words that something on the screen lies over, as far as one still sees the others; a line for each text.
// What covers all of a text is a page over it.
std::string CoveredTexts();

}  // namespace player
