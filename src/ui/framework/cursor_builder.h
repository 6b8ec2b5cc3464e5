#pragma once

#include "ui/framework/older_grid_cursor.h"

namespace redev::quastel {

// Adds the components that show and move the cursor of an older menu whose cells are the children of one
// object. Components that a page has already set stay as they are.
class ChildrenCursorIndexerBuilder : public Component {
public:
    Ref<Object> CursorPrefab;                    // template of the cursor
    Ref<FxManager> ChangedFx;                    // template of the effect that plays when the cursor moves
    bool EqualSized = false;                     // whether the cursor takes the size of its cell
    bool ActiveCursorIndexerTransforms = false;  // whether the cursor skips hidden cells
    Ref<Object> Parent;                          // parent of the cells; null: this object
    Ref<UINavigationGrid> UINavigation2D;        // the menu; null: the one on this object
    Ref<redev::quastel::CursorIndexerTransforms> CursorIndexerTransforms;

    void Fields(FieldList& fields) override;
    void Start() override { EditorSetup(); }
    void EditorSetup();

private:
    void CollectCells();
};

}  // namespace redev::quastel
