/*
 * Turns tables of paths into trees of objects and fills lists with equal cells. BuildParts takes
 * the rows in order and lets PartAt find or make each parent. So a parent with a size of its own
 * needs its row before those of its children, or PartAt makes a stretched one first.
 */
#include "content/pages/bound_page.h"

#include "content/paper/slips.h"
#include "framework/text.h"
#include "host/scene/object.h"
#include "host/ui/layout.h"
#include "localization/text_localizer.h"

namespace content {

using host::Object;
using host::Vec2;

Object& PartAt(Object& root, std::string_view path) {
    Object* at = &root;
    for (std::string_view name : redev::Split(path, '/')) {
        Object* next = at->Find(name);
        at = next ? next : &AddStretched(*at, name);
    }
    return *at;
}

void BuildParts(Object& root, std::span<const PathPart> parts) {
    for (const PathPart& part : parts) {
        const size_t slash = part.Path.rfind('/');
        Object& parent = slash == std::string_view::npos ? root : PartAt(root, part.Path.substr(0, slash));
        // Without a slash, npos + 1 wraps to 0, so the whole path is the name.
        const std::string_view name = part.Path.substr(slash + 1);
        Object& object =
            part.Size == Vec2{} ? AddStretched(parent, name) : Add(parent, name, part.Place, part.Size);
        if (!part.Picture.empty()) {
            Draw(object, part.Picture, part.Border).KeepAspect = part.Border == 0;
        }
        if (part.Letters > 0) {
            host::Text& words = Write(object, part.Words, part.Letters, part.Align);
            words.Tint = part.Tint;
            words.TakesPointer = false;
            // Only fixed words get the localizer; a text that the page writes itself starts out
            // empty.
            if (!part.Words.empty()) {
                object.Add<redev::LocalizeOnStart>();
            }
        }
    }
}

// Adds empty cells to the list. The page's code copies the parts of the first cell to all others.
void MakeCells(Object& list, int columns, int rows, Vec2 gap) {
    auto& grid = list.Add<host::GridLayout>();
    grid.Columns = columns;
    grid.Spacing = gap;
    grid.CellSize = list.Child(0)->Get<host::Rect>()->Size();
    // The child that is already there counts as cell 0: 3 columns x 2 rows add 5.
    for (int i = 1; i < columns * rows; ++i) {
        host::CreateRect("Cell", &list, grid.CellSize);
    }
}

}  // namespace content
