#pragma once

#include <string>

#include "host/ui/graphics.h"

namespace player {

// The room that the letters take, in the text's own space and without the free room around their lines.
host::Area LettersIn(const host::Text& text);

// Lists the texts that something on the screen hides in part, a line for each. If all of a text is hidden, a
// page lies over it, and that is no fault.
std::string CoveredTexts();

}  // namespace player
