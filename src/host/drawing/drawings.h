#pragma once

#include <string>
#include <string_view>

#include "host/drawing/picture.h"

namespace host {

// A picture that the game draws itself, as the text of an SVG file. Like one from a file it is found by its
// name and made in the size that the screen needs. Keeping another one by the same name changes what the
// first shows.
const Picture& KeepDrawing(std::string_view name, std::string svg);

// The text between the tags of its file: shapes to go on with in such a text.
std::string ShapesOf(const Picture& drawing);

// The same in square pixels, so many of them across.
std::string InCoarsePixels(const Picture& drawing, int across);

}  // namespace host
