#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/drawing/text.h"
#include "host/scene/object.h"

namespace player {

struct SeenText {
    std::string Words;
    host::FontRegion Region;  // the language whose shapes the letters take
};

// Where the text of exactly these words stands on a page; none if it isn't seen.
std::optional<host::Vec2> PlaceOfText(std::string_view words);

// All words on pages, and on signs and in speech in the world, that can be seen at present.
std::vector<SeenText> SeenTexts();
// Whether nothing above it is faded away.
bool IsSeen(const host::Object& object);

}  // namespace player
