#pragma once

#include <string>
#include <string_view>

#include "host/drawing/picture.h"

namespace host {

// Keeps a picture that the game makes itself, as the text of an SVG file. Like a picture from a file it is
// found by its name and drawn in the size that the screen needs. A second call with the same name replaces
// the picture, also for code that holds the first one.
const Picture& KeepDrawing(std::string_view name, std::string svg);

// Returns the shapes of the picture's SVG file without the <svg> tags, for use in another SVG text.
std::string ShapesOf(const Picture& drawing);

// The same, but redrawn as a grid of coarse pixels, `across` of them in a row.
std::string InCoarsePixels(const Picture& drawing, int across);

}  // namespace host
