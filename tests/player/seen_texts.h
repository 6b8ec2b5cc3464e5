#pragma once

#include <string>
#include <vector>

namespace player {

// What pages, and signs and speech in the world, say at present.
std::vector<std::string> SeenTexts();

}  // namespace player
