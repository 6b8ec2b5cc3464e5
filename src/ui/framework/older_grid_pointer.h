#pragma once

#include "ui/framework/older_grid.h"

// Lets the pointer use the older menus.
namespace redev::quastel {

// A cell of an older menu: a press highlights it, a second click soon after the first uses it.
class UINavigationCellForMouse : public Component,
                                 public PointerHoverListener,
                                 public PointerPressListener,
                                 public PointerClickListener {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<FxManager> FxHover;  // plays while the pointer is over the cell
    int Index = 0;           // in the grid
    bool OneClick = false;   // every click uses the cell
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

    float _counter = 0;  // seconds left in which another click uses the cell
    bool _isDoubleClick = false;
};

// The scene's two click effects: for a click that only highlights a cell, and for one that uses it.
class UINavigationCellForMouseFxManager : public Component {
public:
    std::vector<Ref<FxManager>> Clicks;

    void Fields(FieldList& fields) override { fields.Add("Clicks", Clicks); }
    static UINavigationCellForMouseFxManager* Instance();
};

// Gives the cells among its children their indices in one grid.
class UINavigationCellForMouseManager : public Component {
public:
    Ref<UINavigationGrid> UINavigation2D;
    std::vector<Ref<UINavigationCellForMouse>> UINavigationCellForMouses;

    void Fields(FieldList& fields) override;
    void Init();
};

// --- Pages with several grids, of which one object is active ---

// A cell that activates its grid when the pointer enters it.
class UINavigation2DMouseCellStateMachineOnly : public Component, public PointerHoverListener {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;
    int Index = 0;

    void Fields(FieldList& fields) override;
    void OnPointerEnter(const PointerEvent&) override;
};

// A cell that is also highlighted when the pointer enters it.
class UINavigation2DMouseCell : public UINavigation2DMouseCellStateMachineOnly {
public:
    void OnPointerEnter(const PointerEvent& event) override;
};

// Binds all cells of the class `Cell` below its object to a grid, in order.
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
