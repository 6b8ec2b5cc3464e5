#pragma once

#include <span>
#include <string_view>

#include "content/paper/region.h"
#include "host/ui/graphics.h"

// Templates of the older pages, whose code finds their parts by paths.
namespace content {

// Each row creates the object for which a page's code searches at that path. It has an image if the code
// shows or tints one, a text if the code writes one, and neither if the code only switches it or uses its
// children. Later rows lie in front.
struct PathPart {
    std::string_view Path;  // path below the object to which the parts are added
    // Its upper left corner in the parent, and its size; without a size it fills the parent.
    host::Vec2 Place, Size;
    std::string_view Picture;  // shown until the page sets another one
    float Border = 0;          // border of an image that is stretched; 0: the image keeps its proportions
    // --- Words ---
    float Letters = 0;
    host::Color Tint = kInk;
    host::TextAlign Align = host::TextAlign::Center;
    std::string_view Words = {};  // a source text, if the text never changes
};
void Furnish(host::Object& root, std::span<const PathPart> parts);

// Returns the object at that path. Creates the missing ones, as large as their parents.
host::Object& PartAt(host::Object& root, std::string_view path);

// Makes a list of columns x rows cells from an object with one child, which is the first cell. The object
// must be a little wider than its columns.
void MakeCells(host::Object& list, int columns, int rows, host::Vec2 gap = {});

}  // namespace content
