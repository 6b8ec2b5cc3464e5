#pragma once

#include "content/paper/figure.h"

namespace content {

// Returns the parts of a monster's figure, back to front; empty for a monster that isn't drawn.
std::span<const FigurePart> MonsterFigure(std::string_view key);

}  // namespace content
