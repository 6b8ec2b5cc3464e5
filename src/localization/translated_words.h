#pragma once

#include <string_view>

#include "host/drawing/sprite.h"
#include "host/ui/graphics.h"

namespace redev {

// Shows words that are in the player's language already, in that language's letters. A label whose source
// text is known has a TextLocalizer, which does the same and translates.
void ShowTranslated(host::Text& label, std::string_view words);
void ShowTranslated(host::Label& label, std::string_view words);

}  // namespace redev
