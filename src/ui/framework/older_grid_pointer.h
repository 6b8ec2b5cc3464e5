#pragma once

#include "ui/framework/older_grid.h"

// How the pointer works the older menus.
namespace redev::quastel {

// A cell: a press highlights it, a second click soon after the first uses it.
class UINavigationCellForMouse : public Component,
                                 public PointerHoverListener,
                                 public PointerPressListener,
                                 public PointerClickListener {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<FxManager> FxHover;  // plays while the pointer is over it
    int Index = 0;           // in the grid
    bool OneClick = false;   // every click uses it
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

    float _counter = 0;  // seconds in which another click uses it
    bool _isDoubleClick = false;
};

// The effects of clicks in a scene: of the first, and of one that uses a cell.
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

// The pointer over it makes its grid the active one.
class UINavigation2DMouseCellStateMachineOnly : public Component, public PointerHoverListener {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;
    int Index = 0;

    void Fields(FieldList& fields) override;
    void OnPointerEnter(const PointerEvent&) override;
};

// The pointer also makes the cell the highlighted one.
class UINavigation2DMouseCell : public UINavigation2DMouseCellStateMachineOnly {
public:
    void OnPointerEnter(const PointerEvent& event) override;
};

// Binds all cells of one kind below it to a grid, in order.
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
