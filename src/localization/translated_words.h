#pragma once

#include <string_view>

#include "host/drawing/sprite.h"
#include "host/ui/graphics.h"

namespace redev {

// Shows a text that is already in the player's language, in that language's font. For a label whose source
// text is known use a TextLocalizer, which also translates.
void ShowTranslated(host::Text& label, std::string_view words);
void ShowTranslated(host::Label& label, std::string_view words);

}  // namespace redev
