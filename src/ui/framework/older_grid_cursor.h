#pragma once

#include "ui/framework/older_grid_pointer.h"

// Cursors that show which cell of an older menu is highlighted, and menus made of rows.
namespace redev::quastel {

// Glides over cells at equal distances.
class CursorIndexer : public Component {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<Object> Cursor;
    Vec2 Space{100, 100};  // from cell to cell
    float Lerping = 0.2f;  // the share of the way that a frame covers

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;
};

// Glides from one object to another; each stands for a cell.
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

    // Puts the cursor onto its cell at once, lets the pointer work the cells, and gives the grid its size.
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
        CursorIndexerTransforms;  // by default the one on its own object
    Ref<Rect> Cursor;
    Vec2 ToAddOffeset;  // by which the cursor is larger
    std::vector<Ref<Rect>> Rects;

    void Fields(FieldList& fields) override;
    void CollectRects();
    void Update(float dt) override;
};

// Leaves the hidden cells out: those that are shown are numbered anew in each frame.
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

// A row. It closes with the whole menu.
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

// Gives the input to one row: the one that the menu over the rows has chosen.
class UINavigationHorizontals : public Component {
public:
    std::vector<Ref<UINavigationHorizontal>> Navs;
    Ref<redev::quastel::UINavigationGrid> UINavigationGrid;  // the menu over the rows
    Ref<redev::quastel::CursorIndexerTransforms>
        CursorIndexerTransforms;  // by default the one on its own object

    void Fields(FieldList& fields) override;
    void Start() override { Refresh(0); }
    void Refresh(int index);
};

// The menu over the rows, which moves from row to row.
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
