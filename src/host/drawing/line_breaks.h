#pragma once

#include <cstddef>
#include <vector>

#include "host/drawing/text.h"

// Where a line of text may end, and where it had better: each way of writing has its own rules.
namespace host {

// Between these a line may break anywhere. Korean is written in words, with blanks between them.
bool IsWide(char32_t letter);
// A mark at which a reader takes breath.
bool IsPause(char32_t letter);

// Whether a line may begin with that letter.
bool CanBreakBefore(const std::vector<TextLayout::Letter>& letters, size_t place);
// Whether a Japanese phrase has just ended there: behind the little words and endings that close one.
bool BeginsPhrase(const std::vector<TextLayout::Letter>& letters, size_t place);
// Where a line without blanks had better end that could go on up to `last`: behind a mark, or else a phrase.
// A quarter of it may stay empty for that.
size_t BetterBreak(const std::vector<TextLayout::Letter>& letters, size_t first, size_t last);

}  // namespace host
