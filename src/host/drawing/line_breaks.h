#pragma once

#include <cstddef>
#include <string_view>
#include <vector>

#include "host/drawing/text.h"

// Rules for line breaks: where a line can end, and where it should end. Each writing system has its own
// rules.
namespace host {

inline constexpr float kSplitWordHarm = 100;  // if a line break is as bad as this, it splits a word

// Returns how bad a line break before the letter at `place` is. For comparison: one more line of text counts
// as 1.
float BreakPenalty(const std::vector<TextLayout::Letter>& letters, size_t place, FontRegion region);

// Sets the Chinese and Japanese words that must not be split. This is necessary because these languages have
// no blanks between words. After each word in `words` there is a blank or a line break.
void SetUnbreakableWords(std::string_view words);

// Removes the next letter from a UTF-8 text, and returns it. For invalid bytes it returns U+FFFD.
char32_t TakeLetter(std::string_view& text);

}  // namespace host
