#pragma once

#include "ui/framework/page_parts.h"
#include "ui/framework/ui_node.h"

// Lets the pointer control the older books of dishes and weapons.
namespace pellorin {

class UIPage2;

// Returns the cell with this rectangle, or null if the list has none.
const UICell* CellAt(const NodeCellGenerator& list, const Rect& rect);
// If the rectangle is one of the tabs in `labels`, opens the chapter of this tab.
void ClickLabel(const Object& labels, const Rect& rect, UISwitcherBase& chapters);

// Turns the page of the list when the player clicks one of the arrows.
void TurnByArrows(UIPage2& page, NodeCellGenerator& list, Object& previous, Object& next);

}  // namespace pellorin
