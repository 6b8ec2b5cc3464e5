#pragma once

#include "ui/framework/older_grid_cursor.h"

namespace redev::quastel {

// Puts together the components that show and move the cursor of an older menu, from the children that are its
// cells. Components that a page has set already stay.
class ChildrenCursorIndexerBuilder : public Component {
public:
    Ref<Object> CursorPrefab;                    // template
    Ref<FxManager> ChangedFx;                    // template; plays when the cursor moves
    bool EqualSized = false;                     // the cursor takes the size of its cell
    bool ActiveCursorIndexerTransforms = false;  // hidden cells don't count
    Ref<Object> Parent;                          // of the cells; by default its own object
    Ref<UINavigationGrid> UINavigation2D;        // by default the one on its own object
    Ref<redev::quastel::CursorIndexerTransforms> CursorIndexerTransforms;

    void Fields(FieldList& fields) override;
    void Start() override { EditorSetup(); }
    void EditorSetup();

private:
    void CollectCells();
};

}  // namespace redev::quastel
