#pragma once

#include "content/paper/figure.h"

namespace content {

// Returns the parts of a monster's figure, from back to front. Returns an empty list if the monster isn't
// drawn.
std::span<const FigurePart> MonsterFigure(std::string_view key);
// Keeps the face of a boss free of damage numbers. `pose` is the parent of his figure's parts.
void MarkFace(host::Object& pose, std::string_view figure);

}  // namespace content
