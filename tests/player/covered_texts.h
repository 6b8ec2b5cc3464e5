#pragma once

#include <string>

#include "host/ui/graphics.h"

namespace player {

// The area that the letters cover, in the text's local space and without the free space around the lines.
host::Area LettersIn(const host::Text& text);

// Lists the texts that are partly hidden by something else on the screen, a line for each. A text that is
// hidden completely is no fault: it is below another page.
std::string CoveredTexts();

}  // namespace player
