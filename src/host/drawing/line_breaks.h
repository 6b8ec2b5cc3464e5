#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "host/drawing/text.h"

// Where a line of text may end, and where it had better: each way of writing has its own rules.
namespace host {

inline constexpr float kTorn = 100;  // the harm from which on a word is torn apart

// How much it harms a text if that letter begins a line. One more line counts 1, and so does an empty one.
float HarmOfBreak(const std::vector<TextLayout::Letter>& letters, size_t place, FontRegion region);

// Chinese and Japanese have no blanks between their words. Of these, each with a blank or a line's end behind
// it, none is torn apart.
void KeepWhole(std::string_view words);

// Takes the next letter off a UTF-8 text; a broken one reads as the replacement mark.
char32_t TakeLetter(std::string_view& text);

}  // namespace host
