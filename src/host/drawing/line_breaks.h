#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "host/drawing/text.h"

// Rules for line breaks: where a line may end, and where a break reads best. Each script has its own.
namespace host {

inline constexpr float kSplitWordHarm = 100;  // a break with at least this harm splits a word

// Returns how much a line break before the letter at `place` harms the text. As a measure: one more line
// counts 1, and so does an empty line.
float HarmOfBreak(const std::vector<TextLayout::Letter>& letters, size_t place, FontRegion region);

// Sets the Chinese and Japanese words that must not be split, since these languages have no blanks between
// words. Each word ends with a blank or a line break.
void KeepWhole(std::string_view words);

// Removes the next letter from a UTF-8 text and returns it; invalid bytes become U+FFFD.
char32_t TakeLetter(std::string_view& text);

}  // namespace host
