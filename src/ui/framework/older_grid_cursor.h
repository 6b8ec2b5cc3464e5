#pragma once

#include "ui/framework/older_grid_pointer.h"

// Cursors that show which cell of an older menu is highlighted, and menus made of rows.
namespace redev::quastel {

// A cursor that glides over cells at equal distances.
class CursorIndexer : public Component {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<Object> Cursor;
    Vec2 Space{100, 100};  // from cell to cell
    float Lerping = 0.2f;  // fraction of the remaining way that a frame covers

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;
};

// A cursor that glides between objects, each of which marks the place of a cell.
class CursorIndexerTransforms : public Component {
public:
    Ref<UINavigationGrid> UINavigation2D;
    std::vector<Ref<Object>> Locaotrs;  // by cell
    Ref<Object> Cursor;
    Ref<redev::quastel::UINavigationCellForMouseManager> UINavigationCellForMouseManager;
    float Lerping = 0.8f;

    void Fields(FieldList& fields) override;
    void Start() override { EditorSetup(); }
    void Update(float) override { RuntimeUpdate(); }
    void RuntimeUpdate();

    // Puts the cursor onto its cell at once, lets the pointer use the cells, and gives the grid its size.
    void EditorSetup();
    void CollectChildren();   // makes the children of its object the cells
    void GenerateLocators();  // makes an object for each cell of the grid
    bool CheckGridLayout();   // takes the grid's columns from the layout that holds the cells, if it has one

private:
    void AttachMouseCellToLocators();
};

// Only holds references for an editor: a cursor, and the cell by which its distances are set.
class CursorIndexerSpaceSetter : public Component {
public:
    Ref<redev::quastel::CursorIndexer> CursorIndexer;
    Ref<Rect> Target;

    void Fields(FieldList& fields) override;
};

// Gives the cursor its cell's size.
class CursorIndexerTransformsCellSizeEqualer : public Component {
public:
    Ref<redev::quastel::CursorIndexerTransforms>
        CursorIndexerTransforms;  // by default the one on this object
    Ref<Rect> Cursor;
    Vec2 ToAddOffeset;  // how much larger the cursor is than its cell
    std::vector<Ref<Rect>> Rects;

    void Fields(FieldList& fields) override;
    void CollectRects();
    void Update(float dt) override;
};

// Lets the cursor skip hidden cells: renumbers the visible ones in each frame.
class ActiveCursorIndexerTransforms : public Component {
public:
    Ref<redev::quastel::CursorIndexerTransforms> CursorIndexerTransforms;
    Ref<redev::quastel::CursorIndexerTransformsCellSizeEqualer> CursorIndexerTransformsCellSizeEqualer;
    std::vector<Ref<Rect>> All;
    int ActiveCount = 0;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// --- Menus made of rows ---

class UINavigationHorizontals;

// A row of a menu that is made of rows. Closing the row closes the whole menu.
class UINavigationHorizontal : public UINavigationGrid {
public:
    Ref<UINavigationHorizontals> Navs;

    void Close() override;
};

// A row that shows the present value of a setting.
class ISystemOptionIndex {
public:
    virtual ~ISystemOptionIndex() = default;
    virtual void IndexToCurrentState() = 0;
};

// A row of push buttons.
class UINavigationHorizontalUIButton : public UINavigationHorizontal {
public:
    std::vector<Ref<Button>> Buttons;

    void Fields(FieldList& fields) override;
    void Use() override;
    void NextPage() override {}
    void PrePage() override {}
    void Refresh() override {}
};

// Gives the input to one row, the one that is highlighted in UINavigationGridForHorizontals.
class UINavigationHorizontals : public Component {
public:
    std::vector<Ref<UINavigationHorizontal>> Navs;
    Ref<redev::quastel::UINavigationGrid> UINavigationGrid;  // moves from row to row
    Ref<redev::quastel::CursorIndexerTransforms>
        CursorIndexerTransforms;  // by default the one on this object

    void Fields(FieldList& fields) override;
    void Start() override { Refresh(0); }
    void Refresh(int index);
};

// The outer menu of a UINavigationHorizontals: moves the highlight from row to row.
class UINavigationGridForHorizontals : public UINavigationGrid {
public:
    Ref<redev::quastel::UINavigationHorizontals> UINavigationHorizontals;
    Ref<redev::quastel::ActiveCursorIndexerTransforms> ActiveCursorIndexerTransforms;  // by default its own

    void Fields(FieldList& fields) override;
    int Width() const override { return 1; }
    int Max() const override;
    void Refresh() override { UINavigationHorizontals->Refresh(Index()); }
    void Close() override;  // closes all older pages
    void Use() override {}
    void NextPage() override {}
    void PrePage() override { NextPage(); }
};

}  // namespace redev::quastel
