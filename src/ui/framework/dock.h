#pragma once

#include "ui/framework/older_grid_cursor.h"

// The older menu with tabs. Each tab has a page with several grids side by side. If the cursor moves beyond
// the last column of a grid, it enters the next grid. Beyond the last grid, it enters the next tab.
namespace redev::quastel {

// --- Tabs ---

class SuperDockCell : public Component {
public:
    bool Active = false, Hidden = false;
    float Lerping = 0.2f;  // fraction of the difference to the target width that remains after each frame
    float Width = 100;     // width of a visible tab
    Ref<FxManager> FxActivate, FxHidden;

    void Fields(FieldList& fields) override;
    void Refresh();
    void Update(float dt) override;
};

class SuperDockManager : public Component {
public:
    int Index = 0;  // index of the active tab
    std::vector<Ref<SuperDockCell>> Cells;
    bool RefreshEveryframe = false;

    void Fields(FieldList& fields) override;
    void Start() override { Index = kStartIndex; }
    void Update(float dt) override;
    void Refresh();
    void NextPage() { Turn(1); }  // the first tab follows the last one
    void PrePage() { Turn(-1); }

private:
    static constexpr int kStartIndex = 2;

    void Turn(int step);
};

// --- Pages ---

class UINavigation2DNavigationHorizontal;
class SuperDockNavigationStateMachine;

// One of several grids that are side by side. Only the object of one grid is active.
class NavigationHorizontal : public Component {
public:
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;
    Ref<redev::quastel::SuperDockManager> SuperDockManager;
    Ref<redev::quastel::SuperDockNavigationStateMachine> SuperDockNavigationStateMachine;
    Ref<NavigationHorizontal> Left, Right;
    Ref<UINavigation2DNavigationHorizontal> UINavigation2D;

    void Fields(FieldList& fields) override;
    void NextPage();
    void PrePage();
    void Close();  // closes all pages of the FlowManager
    void EnterFromLeft();
    void EnterFromRight();
};

class UINavigation2DNavigationHorizontal : public UINavigationGrid {
public:
    Ref<redev::quastel::NavigationHorizontal> NavigationHorizontal;

    void Fields(FieldList& fields) override;
    void NextPage() override { NavigationHorizontal->NextPage(); }
    void PrePage() override { NavigationHorizontal->PrePage(); }
    void Close() override { NavigationHorizontal->Close(); }
};

class BodyPage : public Component {
public:
    std::vector<Ref<NavigationHorizontal>> NavigationHorizontals;  // from left to right
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;

    void Fields(FieldList& fields) override;
    void EnterFromLeft();
    void EnterFromRight();
};

// Finds the page that belongs to the active tab, and lets the cursor enter it from the left or from the
// right.
class SuperDockNavigationStateMachine : public Component {
public:
    std::vector<Ref<BodyPage>> BodyPages;
    Ref<redev::quastel::SuperDockManager> SuperDockManager;

    void Fields(FieldList& fields) override;
    void OnEnable() override { EnterFromLeft(); }
    BodyPage* Current();  // returns the page of the active tab; if there is none, the same page as last time
    void EnterFromLeft();
    void EnterFromRight();

private:
    Ref<BodyPage> _bodyPage;
};

// Moves the row of pages until the page of the active tab is visible.
class SuperDockBodyMover : public Component {
public:
    Ref<redev::quastel::SuperDockManager> SuperDockManager;
    std::vector<Ref<Rect>> Pages;  // all have the same width as the first one
    Ref<Object> ToMove;
    float Lerping = 0.2f;  // fraction of the remaining distance that the row moves in each frame

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// --- Turning from tab to tab ---

class SuperDockCellClick : public Component, public PointerPressListener {
public:
    Ref<redev::quastel::SuperDockManager> SuperDockManager;
    Ref<redev::quastel::SuperDockNavigationStateMachine> SuperDockNavigationStateMachine;
    int Index = 0;

    void Fields(FieldList& fields) override;
    void OnPointerDown(const PointerEvent&) override { Execute(); }
    void Execute();
};

// A row with three cells. The cursor is in the middle; if it moves left or right, the previous or next tab
// opens.
class SuperDockPager : public UINavigationGrid {
public:
    Ref<redev::quastel::SuperDockManager> SuperDockManager;
    Ref<redev::quastel::SuperDockNavigationStateMachine> SuperDockNavigationStateMachine;

    void Fields(FieldList& fields) override;
    int Width() const override { return 3; }
    int Max() const override { return 2; }
    void NextPage() override;
    void PrePage() override;
    void Use() override;
    void Refresh() override;
    void Close() override {}
};

// Decides whether the direction keys move through the tabs or through the page.
class SuperDockPagerOrBodyManager : public Component {
public:
    enum class Part { Pager = 0, Body = 1 };

    Ref<BehaviourStateMachine> StateMachine;

    void Fields(FieldList& fields) override { fields.Add("StateMachine", StateMachine); }
    void Start() override { StateMachine->SetEnabled(false); }
    void SetIndex(Part part);
};

// Connects the grids on child objects to a page's `NavigationHorizontals`, in the same order. When the
// pointer enters a cell, the cell's grid is activated.
class NavMapper : public Component {
public:
    std::vector<Ref<NavigationHorizontal>> NavigationHorizontals;
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;

    void Fields(FieldList& fields) override;
    void Start() override { Init(); }
    void Init();
};

}  // namespace redev::quastel
