/*
 * Completes an older menu so that a cursor can move over its cells. EditorSetup finds or adds the
 * menu and the indexer, collects the cells, and then sets up the grid size, the cursor, the
 * optional helpers and the effect, all of which share the indexer's list of cells. It can run more
 * than once, because Start calls it and Fields also registers it as a method.
 */
#include "ui/framework/cursor_builder.h"

#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "host/ui/layout.h"
#include "ui/framework/master_cells.h"
#include "ui/framework/navigation_examples.h"

namespace redev::quastel {
namespace {

// If `wanted` is true, adds the component unless the object already has one. If `wanted` is false, destroys
// the component.
template <class T>
T* AddOrRemove(Object& object, bool wanted) {
    T* present = object.Get<T>();
    if (!wanted) {
        DestroyNow(present);
        return nullptr;
    }
    return present ? present : &object.Add<T>();
}

}  // namespace

void ChildrenCursorIndexerBuilder::Fields(FieldList& fields) {
    fields.Add("CursorPrefab", CursorPrefab).Add("ChangedFx", ChangedFx).Add("EqualSized", EqualSized);
    fields.Add("ActiveCursorIndexerTransforms", ActiveCursorIndexerTransforms).Add("Parent", Parent);
    fields.Add("UINavigation2D", UINavigation2D).Add("CursorIndexerTransforms", CursorIndexerTransforms);
    fields.Method("EditorSetup", &ChildrenCursorIndexerBuilder::EditorSetup);
}

void ChildrenCursorIndexerBuilder::EditorSetup() {
    Object& own = Owner();
    if (!UINavigation2D) {
        UINavigation2D = own.Get<UINavigationGrid>();
    }
    // If the page has no menu, creates an example, so that the cells can be tested.
    if (!UINavigation2D) {
        auto& example = own.Add<UINavigation2DExample>();
        example.Pager = own.Get<Pager>();
        example.UINavigationKeyboudMouse = own.GetOrAdd<UINavigationKeyboudMouse>();
        UINavigation2D = example;
    }
    FindOrAddIfNull(*this, CursorIndexerTransforms);
    Parent = Parent ? Parent : Ref<Object>(own);
    auto& cursor = *CursorIndexerTransforms;
    cursor.UINavigation2D = UINavigation2D;
    // A list that is already filled is kept. The steps below read this list, so it has to be
    // complete here.
    if (cursor.Locaotrs.empty()) {
        CollectCells();
    }
    if (auto* line = own.Get<LineLayout>()) {
        // A vertical line is one column, a horizontal line one row: five cells in a row give width
        // 5 and last index 4. The width stays at least 1 even without cells.
        UINavigation2D->OwnWidth = line->Vertical ? 1 : std::max(1, CountOf(cursor.Locaotrs));
        UINavigation2D->OwnMax = CountOf(cursor.Locaotrs) - 1;
    }
    if (!cursor.Cursor && CursorPrefab) {
        auto* canvas = FindFirst<Canvas>();
        cursor.Cursor = Copy(*CursorPrefab, canvas ? &canvas->Owner() : nullptr);
        Freeze(*cursor.Cursor);
    }
    if (auto* sizes = AddOrRemove<CursorIndexerTransformsCellSizeEqualer>(cursor.Owner(), EqualSized)) {
        sizes->CursorIndexerTransforms = cursor;
        sizes->CollectRects();
    }
    // The full name is needed because the bool member of the same name hides the type here.
    if (auto* shown = AddOrRemove<redev::quastel::ActiveCursorIndexerTransforms>(
            cursor.Owner(), ActiveCursorIndexerTransforms)) {
        shown->CursorIndexerTransforms = cursor;
        // Cleared first, so that a second run doesn't enter the cells twice. The order is that of
        // `Locaotrs`.
        shown->All.clear();
        for (const Ref<Object>& cell : cursor.Locaotrs) {
            shown->All.emplace_back(cell->Get<Rect>());
        }
    }
    if (ChangedFx) {
        auto& changed = own.GetOrAdd<UINavigation2DChangedFx>();
        changed.UINavigation2D = UINavigation2D;
        if (!changed.Fx) {
            changed.Fx = Instantiate(*ChangedFx, &own);
        }
    }
}

// Takes the cells of a MasterCellsDisplayer if this object has one, otherwise the direct children
// of `Parent` that have a Rect. The cursor and the effect can be among those children, so they are
// left out.
void ChildrenCursorIndexerBuilder::CollectCells() {
    auto& cursor = *CursorIndexerTransforms;
    if (const auto* list = Owner().Get<MasterCellsDisplayer>()) {
        for (const Ref<MasterCell>& cell : list->Cells) {
            cursor.Locaotrs.emplace_back(cell->Owner());
        }
        return;
    }
    const auto* changed = Owner().Get<UINavigation2DChangedFx>();
    const Object* effect = changed && changed->Fx ? &changed->Fx->Owner() : nullptr;
    for (Object* child : Parent->Children()) {
        if (child->Get<Rect>() && child != cursor.Cursor.Get() && child != effect) {
            cursor.Locaotrs.emplace_back(child);
        }
    }
}

}  // namespace redev::quastel
