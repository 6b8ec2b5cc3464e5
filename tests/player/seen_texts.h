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
    host::FontRegion Region;  // the language whose letter shapes are used
};

// Returns the place of the text with exactly these words on a page, or nullopt if it can't be seen.
std::optional<host::Vec2> PlaceOfText(std::string_view words);

// All words on pages, and on signs and in speech in the world, that can be seen at present.
std::vector<SeenText> SeenTexts();
// Whether neither the object nor one of its parents has been faded out.
bool IsSeen(const host::Object& object);

}  // namespace player
