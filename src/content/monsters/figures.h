#pragma once

#include "content/paper/figure.h"

namespace content {

// The paper parts of a monster, back to front; empty for a monster that isn't drawn.
std::span<const FigurePart> MonsterFigure(std::string_view key);

}  // namespace content
