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
    host::FontRegion Region;  // whose shapes the letters take
};

// Where the text of exactly these words stands on a page; none if it isn't seen.
std::optional<host::Vec2> PlaceOfText(std::string_view words);

// What pages, and signs and speech in the world, say at present.
std::vector<SeenText> SeenTexts();
// Nothing above it is faded away.
bool IsSeen(const host::Object& object);

}  // namespace player
