#pragma once

#include <string>
#include <string_view>

#include "host/drawing/picture.h"

namespace host {

// Stores an image that the game creates itself as the text of an SVG file. The image can then be found by its
// name, and is drawn in the size that the screen needs, like an image from a file. A second call with the
// same name replaces the image, also for code that has a pointer to the old one.
const Picture& KeepDrawing(std::string_view name, std::string svg);

// Returns the shapes in the image's SVG file, without the <svg> tags. They can be inserted into another SVG
// text.
std::string ShapesOf(const Picture& drawing);

// Like ShapesOf, but the image consists of large pixels, `across` of them in each row.
std::string InCoarsePixels(const Picture& drawing, int across);

}  // namespace host
