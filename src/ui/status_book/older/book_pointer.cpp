/*
 * Connects the pointer with the lists, tabs and page arrows of the older books, by comparing a
 * rectangle with the known cells or tabs, or by setting callbacks for clicks.
 */
#include "ui/status_book/older/book_pointer.h"

#include "host/ui/pointer.h"
#include "ui/framework/data_page.h"

namespace pellorin {

const UICell* CellAt(const NodeCellGenerator& list, const Rect& rect) {
    auto found =
        std::ranges::find(list.Cells, &rect, [](const auto& cell) { return cell->RectTransform.Get(); });
    return found == list.Cells.end() ? nullptr : found->get();
}

void ClickLabel(const Object& labels, const Rect& rect, UISwitcherBase& chapters) {
    if (rect.Owner().Parent() == &labels) {
        chapters.Execute(static_cast<int>(rect.Owner().SiblingIndex()));
    }
}

void TurnByArrows(UIPage2& page, NodeCellGenerator& list, Object& previous, Object& next) {
    const auto turns = [&](Object& arrow, void (NodeCellGenerator::*turn)()) {
        // The callback holds references to the page and the list, so both must outlive the clicks
        // on the arrow.
        arrow.GetOrAdd<PointerCallbacks>().Click = {[&page, &list, turn](const PointerEvent&) {
            (list.*turn)();
            page.Refresh();
        }};
    };
    turns(previous, &NodeCellGenerator::Prev);
    turns(next, &NodeCellGenerator::Next);
}

}  // namespace pellorin
