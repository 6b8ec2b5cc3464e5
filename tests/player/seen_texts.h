#pragma once

#include <string>
#include <vector>

#include "host/drawing/text.h"
#include "host/scene/object.h"

namespace player {

struct SeenText {
    std::string Words;
    host::FontRegion Region;  // whose shapes the letters take
};

// What pages, and signs and speech in the world, say at present.
std::vector<SeenText> SeenTexts();
// Nothing above it is faded away.
bool IsSeen(const host::Object& object);

}  // namespace player
