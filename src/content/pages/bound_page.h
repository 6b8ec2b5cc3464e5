#pragma once

#include <span>
#include <string_view>

#include "content/paper/region.h"
#include "host/ui/graphics.h"

// Templates of the older pages, whose code finds their parts by paths.
namespace content {

// A row creates the object that a page's code looks for at that path: with an image if the code shows or
// tints one, with words if it writes any, and with neither if the object only has children or is switched.
// Later rows lie in front.
struct PathPart {
    std::string_view Path;     // below the object that is furnished
    host::Vec2 Place, Size;    // its upper left corner in the parent; without a size it fills the parent
    std::string_view Picture;  // shown until the page sets another one
    float Border = 0;          // of an image that is stretched; without a border it keeps its proportions
    // --- Words ---
    float Letters = 0;
    host::Color Tint = kInk;
    host::TextAlign Align = host::TextAlign::Center;
    std::string_view Words = {};  // a source text, if the words never change
};
void Furnish(host::Object& root, std::span<const PathPart> parts);

// Returns the object at that path. Creates missing objects on the way, as large as their parents.
host::Object& PartAt(host::Object& root, std::string_view path);

// Turns an object with one furnished child into a list of columns x rows such children. The object must be a
// little wider than its columns.
void MakeCells(host::Object& list, int columns, int rows, host::Vec2 gap = {});

}  // namespace content
