#pragma once

#include <string_view>

#include "host/drawing/sprite.h"
#include "host/ui/graphics.h"

namespace redev {

// Shows a text that is already translated, in the font for the player's language. If you have the
// untranslated text, use a TextLocalizer instead, which also translates it.
void ShowTranslated(host::Text& label, std::string_view words);
void ShowTranslated(host::Label& label, std::string_view words);

}  // namespace redev
