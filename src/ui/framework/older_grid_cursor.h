#pragma once

#include "ui/framework/older_grid_pointer.h"

// Cursors that show the highlighted cell of an older menu, and menus that consist of rows.
namespace redev::quastel {

// A cursor that moves over cells with equal distances.
class CursorIndexer : public Component {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<Object> Cursor;
    Vec2 Space{100, 100};  // distances between two cells
    float Lerping = 0.2f;  // fraction of the remaining distance that the cursor moves in each frame

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;
};

// A cursor that moves between objects. Each object marks the position of a cell.
class CursorIndexerTransforms : public Component {
public:
    Ref<UINavigationGrid> UINavigation2D;
    std::vector<Ref<Object>> Locaotrs;  // one object for each cell
    Ref<Object> Cursor;
    Ref<redev::quastel::UINavigationCellForMouseManager> UINavigationCellForMouseManager;
    float Lerping = 0.8f;

    void Fields(FieldList& fields) override;
    void Start() override { EditorSetup(); }
    void Update(float) override { RuntimeUpdate(); }
    void RuntimeUpdate();

    // Moves the cursor to its cell at once, makes the cells react to the pointer, and sets the size of the
    // grid.
    void EditorSetup();
    void CollectChildren();   // uses the children of its object as cells
    void GenerateLocators();  // creates an object for each cell of the grid
    bool CheckGridLayout();   // if the cells are in a layout, copies its number of columns to the grid

private:
    void AttachMouseCellToLocators();
};

// Only stores two references for an editor: a cursor and one of its cells. The game doesn't use them.
class CursorIndexerSpaceSetter : public Component {
public:
    Ref<redev::quastel::CursorIndexer> CursorIndexer;
    Ref<Rect> Target;

    void Fields(FieldList& fields) override;
};

// Gives the cursor the size of its cell.
class CursorIndexerTransformsCellSizeEqualer : public Component {
public:
    Ref<redev::quastel::CursorIndexerTransforms>
        CursorIndexerTransforms;  // if not set, the one on this object
    Ref<Rect> Cursor;
    Vec2 ToAddOffeset;  // how much larger than its cell the cursor is
    std::vector<Ref<Rect>> Rects;

    void Fields(FieldList& fields) override;
    void CollectRects();
    void Update(float dt) override;
};

// Makes the cursor skip hidden cells. To do so, gives the visible cells new indexes in each frame.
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

// A row in a menu that consists of rows. If the row is closed, the whole menu closes.
class UINavigationHorizontal : public UINavigationGrid {
public:
    Ref<UINavigationHorizontals> Navs;

    void Close() override;
};

// A row that shows the current value of a setting.
class ISystemOptionIndex {
public:
    virtual ~ISystemOptionIndex() = default;
    virtual void IndexToCurrentState() = 0;
};

// A row of buttons.
class UINavigationHorizontalUIButton : public UINavigationHorizontal {
public:
    std::vector<Ref<Button>> Buttons;

    void Fields(FieldList& fields) override;
    void Use() override;
    void NextPage() override {}
    void PrePage() override {}
    void Refresh() override {}
};

// A menu that consists of rows. The row that is highlighted in UINavigationGridForHorizontals gets the input.
class UINavigationHorizontals : public Component {
public:
    std::vector<Ref<UINavigationHorizontal>> Navs;
    Ref<redev::quastel::UINavigationGrid> UINavigationGrid;  // moves the highlight from row to row
    Ref<redev::quastel::CursorIndexerTransforms>
        CursorIndexerTransforms;  // if not set, the one on this object

    void Fields(FieldList& fields) override;
    void Start() override { Refresh(0); }
    void Refresh(int index);
};

// Moves up and down between the rows of a UINavigationHorizontals. Only the current row is enabled, and moves
// its own cursor to the left and right.
class UINavigationGridForHorizontals : public UINavigationGrid {
public:
    Ref<redev::quastel::UINavigationHorizontals> UINavigationHorizontals;
    // If this isn't set, the ActiveCursorIndexerTransforms on the same object is used.
    Ref<redev::quastel::ActiveCursorIndexerTransforms> ActiveCursorIndexerTransforms;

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
