#pragma once

#include <span>
#include <string_view>

#include "content/paper/region.h"
#include "host/ui/graphics.h"

// Builds the templates of the older pages. The code of these pages finds their parts by paths.
namespace content {

// Each row creates an object that a page's code looks for at this path. It gets an image if the code shows or
// colours an image, and a text if the code writes a text. If the code only switches the object on and off or
// uses its children, it gets neither. Later rows are in front of earlier ones.
struct PathPart {
    std::string_view Path;  // path relative to the object that gets the parts
    // Upper left corner in the parent, and size. If the size is 0, the object fills its parent.
    host::Vec2 Place, Size;
    std::string_view Picture;  // the image until the page sets another one
    // width of the border, for an image that is stretched; 0: the image keeps its proportions
    float Border = 0;
    // --- Words ---
    float Letters = 0;
    host::Color Tint = kInk;
    host::TextAlign Align = host::TextAlign::Center;
    std::string_view Words = {};  // the untranslated text, if it never changes
};
void BuildParts(host::Object& root, std::span<const PathPart> parts);

// Returns the object at that path. Creates the objects of the path that don't exist yet; each is as large as
// its parent.
host::Object& PartAt(host::Object& root, std::string_view path);

// Makes a list with columns x rows cells of equal size. `list` has one child at first, which becomes the
// first cell.
void MakeCells(host::Object& list, int columns, int rows, host::Vec2 gap = {});

}  // namespace content
