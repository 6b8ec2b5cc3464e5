#pragma once

#include "ui/framework/older_grid_cursor.h"

namespace redev::quastel {

// For an older menu whose cells are the children of one object. Adds the components that show the cursor and
// move it. If the page has already set a component, it isn't changed.
class ChildrenCursorIndexerBuilder : public Component {
public:
    Ref<Object> CursorPrefab;                    // template of the cursor
    Ref<FxManager> ChangedFx;                    // template of the effect that plays when the cursor moves
    bool EqualSized = false;                     // whether the cursor gets the same size as its cell
    bool ActiveCursorIndexerTransforms = false;  // whether the cursor skips hidden cells
    Ref<Object> Parent;                          // parent object of the cells; if null, this object
    Ref<UINavigationGrid> UINavigation2D;        // the menu; if null, the one on this object
    Ref<redev::quastel::CursorIndexerTransforms> CursorIndexerTransforms;

    void Fields(FieldList& fields) override;
    void Start() override { EditorSetup(); }
    void EditorSetup();

private:
    void CollectCells();
};

}  // namespace redev::quastel
