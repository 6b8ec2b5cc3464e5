#pragma once

#include "ui/framework/older_grid_cursor.h"

// The older menu with tabs. Each tab has a page, and a page has grids side by side: a move past the last
// column leads into the next grid, and one past the last grid into the next tab.
namespace redev::quastel {

// --- Tabs ---

class SuperDockCell : public Component {
public:
    bool Active = false, Hidden = false;
    float Lerping = 0.2f;  // fraction of the way to the target width that is left after a frame
    float Width = 100;     // width of the tab while it is visible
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
    void NextPage() { Turn(1); }  // after the last tab comes the first
    void PrePage() { Turn(-1); }

private:
    static constexpr int kStartIndex = 2;

    void Turn(int step);
};

// --- Pages ---

class UINavigation2DNavigationHorizontal;
class SuperDockNavigationStateMachine;

// One of several grids side by side. Only one of their objects is active.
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
    void Close();  // closes all older pages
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

// Finds the page of the active tab.
class SuperDockNavigationStateMachine : public Component {
public:
    std::vector<Ref<BodyPage>> BodyPages;
    Ref<redev::quastel::SuperDockManager> SuperDockManager;

    void Fields(FieldList& fields) override;
    void OnEnable() override { EnterFromLeft(); }
    BodyPage* Current();  // returns the page of the active tab; if it has none, returns the last page
    void EnterFromLeft();
    void EnterFromRight();

private:
    Ref<BodyPage> _bodyPage;
};

// Slides the row of pages until the active tab's page is in view.
class SuperDockBodyMover : public Component {
public:
    Ref<redev::quastel::SuperDockManager> SuperDockManager;
    std::vector<Ref<Rect>> Pages;  // all as wide as the first
    Ref<Object> ToMove;
    float Lerping = 0.2f;  // fraction of the remaining way that a frame covers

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

// A row of three cells. The keys move from the page in the middle to the previous or the next tab.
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

// Decides whether the keys move through the tabs or through the page.
class SuperDockPagerOrBodyManager : public Component {
public:
    enum class Part { Pager = 0, Body = 1 };

    Ref<BehaviourStateMachine> StateMachine;

    void Fields(FieldList& fields) override { fields.Add("StateMachine", StateMachine); }
    void Start() override { StateMachine->SetEnabled(false); }
    void SetIndex(Part part);
};

// Assigns the grids below its object to a page's `NavigationHorizontals`, in order. Moving the pointer onto a
// cell activates that cell's grid.
class NavMapper : public Component {
public:
    std::vector<Ref<NavigationHorizontal>> NavigationHorizontals;
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;

    void Fields(FieldList& fields) override;
    void Start() override { Init(); }
    void Init();
};

}  // namespace redev::quastel
