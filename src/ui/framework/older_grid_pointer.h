#pragma once

#include "ui/framework/older_grid.h"

// How the older menus react to the pointer.
namespace redev::quastel {

// A cell in an older menu. A click highlights the cell, and another click soon afterwards uses it.
class UINavigationCellForMouse : public Component,
                                 public PointerHoverListener,
                                 public PointerPressListener,
                                 public PointerClickListener {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<FxManager> FxHover;  // plays while the pointer is over the cell
    int Index = 0;           // index of the cell in the grid
    bool OneClick = false;   // if true, a single click uses the cell
    float DoubleClickDuration = 0.3f;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnPointerEnter(const PointerEvent&) override { Hover(true); }
    void OnPointerExit(const PointerEvent&) override { Hover(false); }
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;

private:
    void Hover(bool on);

    float _counter = 0;  // seconds in which another click would use the cell
    bool _isDoubleClick = false;
};

// Two effects for clicks in this scene. The first is for a click that only highlights a cell, the second for
// a click that uses the cell.
class UINavigationCellForMouseFxManager : public Component {
public:
    std::vector<Ref<FxManager>> Clicks;

    void Fields(FieldList& fields) override { fields.Add("Clicks", Clicks); }
    static UINavigationCellForMouseFxManager* Instance();
};

// Gives each cell on a child object its index, and connects the cell with the grid.
class UINavigationCellForMouseManager : public Component {
public:
    Ref<UINavigationGrid> UINavigation2D;
    std::vector<Ref<UINavigationCellForMouse>> UINavigationCellForMouses;

    void Fields(FieldList& fields) override;
    void Init();
};

// --- Pages with several grids, of which one object is active ---

// A cell that activates its grid when the pointer enters the cell.
class UINavigation2DMouseCellStateMachineOnly : public Component, public PointerHoverListener {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;
    int Index = 0;

    void Fields(FieldList& fields) override;
    void OnPointerEnter(const PointerEvent&) override;
};

// Like its base class, but also moves the grid's cursor to this cell when the pointer enters it.
class UINavigation2DMouseCell : public UINavigation2DMouseCellStateMachineOnly {
public:
    void OnPointerEnter(const PointerEvent& event) override;
};

// Connects all cells of the class `Cell` on child objects to a grid, in their order.
template <class Cell>
class MouseCellManager : public Component {
public:
    std::vector<Ref<Cell>> UINavigation2DMouseCells;
    Ref<UINavigationGrid> UINavigation2D;
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;

    void Fields(FieldList& fields) override {
        fields.Add("UINavigation2D", UINavigation2D);
        fields.Add("GameObjectChildrenStateMachine", GameObjectChildrenStateMachine);
    }
    void Start() override {
        std::vector<Cell*> cells;
        Owner().CollectBelow(cells, true);
        std::erase_if(cells, [](const Cell* cell) { return typeid(*cell) != typeid(Cell); });
        for (int index = 0; Cell * cell : cells) {
            cell->UINavigation2D = UINavigation2D;
            cell->GameObjectChildrenStateMachine = GameObjectChildrenStateMachine;
            cell->Index = index++;
        }
        UINavigation2DMouseCells.assign(cells.begin(), cells.end());
    }
};
using UINavigation2DMouseCellManager = MouseCellManager<UINavigation2DMouseCell>;
using UINavigation2DMouseCellManagerStateOnly = MouseCellManager<UINavigation2DMouseCellStateMachineOnly>;

}  // namespace redev::quastel
