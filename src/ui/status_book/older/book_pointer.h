#pragma once

#include "ui/framework/page_parts.h"
#include "ui/framework/ui_node.h"

// Lets the pointer use the older books of dishes and weapons.
namespace pellorin {

class UIPage2;

// Returns the list's cell with this rectangle, or null if it isn't one.
const UICell* CellAt(const NodeCellGenerator& list, const Rect& rect);
// Turns to the chapter of the label that was clicked, if it was one.
void ClickLabel(const Object& labels, const Rect& rect, UISwitcherBase& chapters);

// Lets a click on either arrow turn the list's page.
void TurnByArrows(UIPage2& page, NodeCellGenerator& list, Object& previous, Object& next);

}  // namespace pellorin
