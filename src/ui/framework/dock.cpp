/*
 * Keeps a bar of tabs and the pages below it in step. SuperDockManager holds the index of the
 * chosen tab, and SuperDockNavigationStateMachine uses it to find the page to enter. A page is
 * entered from the left at its first part and from the right at its last. NavigationHorizontal
 * passes the cursor to a neighbouring part, or turns the tab if there is none. The index must
 * therefore change before the page is entered.
 */
#include "ui/framework/dock.h"

#include "framework/collections.h"
#include "framework/game_side.h"
#include "ui/framework/cursor_builder.h"

namespace redev::quastel {

// --- Tabs ---

void SuperDockCell::Fields(FieldList& fields) {
    fields.Add("Active", Active).Add("Hidden", Hidden).Add("Lerping", Lerping).Add("Width", Width);
    fields.Add("FxActivate", FxActivate).Add("FxHidden", FxHidden);
}

void SuperDockCell::Refresh() {
    FxActivate->Toggle(Active);
    FxHidden->Toggle(Hidden);
}

// `Lerping` is the share of the distance that remains after each call: with `Width` 100 and 0.9, a
// closed tab grows from 0 to 10, then to 19. At 0 it jumps to the goal, at 1 it doesn't move.
void SuperDockCell::Update(float) {
    auto& rect = *Owner().Get<Rect>();
    const float goal = Hidden ? 0 : Width;
    rect.SetSize({goal + (rect.Size().x - goal) * Clamp01(Lerping), rect.Size().y});
}

void SuperDockManager::Fields(FieldList& fields) {
    fields.Add("Index", Index).Add("Cells", Cells).Add("RefreshEveryframe", RefreshEveryframe);
}

void SuperDockManager::Update(float) {
    if (RefreshEveryframe) {
        Refresh();
    }
}

void SuperDockManager::Refresh() {
    for (int i = 0; const Ref<SuperDockCell>& cell : Cells) {
        // If `Index` matches no cell, all tabs become inactive.
        cell->Active = i++ == Index;
        cell->Refresh();
    }
}

void SuperDockManager::Turn(int step) {
    // Adding the count keeps the sum from going below zero: with four tabs, a step of -1 from tab
    // 0 gives (0 + 4 - 1) % 4 = 3. There must be at least one tab, because the count is the
    // divisor.
    Index = (Index + CountOf(Cells) + step) % CountOf(Cells);
    Refresh();
}

// --- Pages ---

void NavigationHorizontal::Fields(FieldList& fields) {
    fields.Add("GameObjectChildrenStateMachine", GameObjectChildrenStateMachine);
    fields.Add("SuperDockManager", SuperDockManager).Add("Left", Left).Add("Right", Right);
    fields.Add("SuperDockNavigationStateMachine", SuperDockNavigationStateMachine);
    fields.Add("UINavigation2D", UINavigation2D);
}

// Going right enters the next part at its left side, so the cursor seems to move on without a
// break. Without a right neighbour the tab turns first, since EnterFromLeft looks up the page by
// the new index.
void NavigationHorizontal::NextPage() {
    if (Right) {
        Right->EnterFromLeft();
        GameObjectChildrenStateMachine->Isolate(Right->UINavigation2D->Owner());
    } else {
        SuperDockManager->NextPage();
        SuperDockNavigationStateMachine->EnterFromLeft();
    }
}

void NavigationHorizontal::PrePage() {
    if (Left) {
        Left->EnterFromRight();
        GameObjectChildrenStateMachine->Isolate(Left->UINavigation2D->Owner());
    } else {
        SuperDockManager->PrePage();
        SuperDockNavigationStateMachine->EnterFromRight();
    }
}

void NavigationHorizontal::Close() {
    if (IFlowManager::Instance) {
        IFlowManager::Instance->SetCurrent(1);
    }
}

void NavigationHorizontal::EnterFromLeft() {
    UINavigation2D->EnterFromLeft();
}
void NavigationHorizontal::EnterFromRight() {
    UINavigation2D->EnterFromRight();
}

void UINavigation2DNavigationHorizontal::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("NavigationHorizontal", NavigationHorizontal);
}

void BodyPage::Fields(FieldList& fields) {
    fields.Add("NavigationHorizontals", NavigationHorizontals);
    fields.Add("GameObjectChildrenStateMachine", GameObjectChildrenStateMachine);
}

// Puts the cursor in the first part and isolates the menu of that part. A page without parts
// ignores the call.
void BodyPage::EnterFromLeft() {
    if (!NavigationHorizontals.empty()) {
        NavigationHorizontals.front()->EnterFromLeft();
        GameObjectChildrenStateMachine->Isolate(NavigationHorizontals.front()->UINavigation2D->Owner());
    }
}
void BodyPage::EnterFromRight() {
    if (!NavigationHorizontals.empty()) {
        NavigationHorizontals.back()->EnterFromRight();
        GameObjectChildrenStateMachine->Isolate(NavigationHorizontals.back()->UINavigation2D->Owner());
    }
}

void SuperDockNavigationStateMachine::Fields(FieldList& fields) {
    fields.Add("BodyPages", BodyPages).Add("SuperDockManager", SuperDockManager);
}

BodyPage* SuperDockNavigationStateMachine::Current() {
    // The page found last is the default, so an index without a page keeps the previous one.
    _bodyPage = GetOrDefault(BodyPages, SuperDockManager->Index, _bodyPage);
    return _bodyPage.Get();
}

void SuperDockNavigationStateMachine::EnterFromLeft() {
    if (BodyPage* page = Current()) {
        page->EnterFromLeft();
    }
}
void SuperDockNavigationStateMachine::EnterFromRight() {
    if (BodyPage* page = Current()) {
        page->EnterFromRight();
    }
}

void SuperDockBodyMover::Fields(FieldList& fields) {
    fields.Add("SuperDockManager", SuperDockManager).Add("Pages", Pages);
    fields.Add("ToMove", ToMove).Add("Lerping", Lerping);
}

// Slides the row of pages until the chosen one is in place. All pages count as wide as the first:
// at width 800, index 2 has its target at x = -1600. Here `Lerping` is the share of the distance
// covered in each call, unlike in SuperDockCell, so 0.1 moves from 0 to -160. `Pages` must not be
// empty, or `at` throws.
void SuperDockBodyMover::Update(float) {
    Vec3 place = ToMove->LocalPosition();
    Vec3 target{-Pages.at(0)->Size().x * static_cast<float>(SuperDockManager->Index), place.y, 0};
    ToMove->SetLocalPosition(place + (target - place) * Clamp01(Lerping));
}

// --- Turning from tab to tab ---

void SuperDockCellClick::Fields(FieldList& fields) {
    fields.Add("SuperDockManager", SuperDockManager).Add("Index", Index);
    fields.Add("SuperDockNavigationStateMachine", SuperDockNavigationStateMachine);
}

void SuperDockCellClick::Execute() {
    // The index is set first, because both calls below read it.
    SuperDockManager->Index = Index;
    SuperDockManager->Refresh();
    SuperDockNavigationStateMachine->EnterFromLeft();
}

void SuperDockPager::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("SuperDockManager", SuperDockManager);
    fields.Add("SuperDockNavigationStateMachine", SuperDockNavigationStateMachine);
}

void SuperDockPager::NextPage() {
    // Ends the manager's own refresh in each frame. From here on the tabs are refreshed when they
    // turn or when this pager's Refresh runs.
    SuperDockManager->RefreshEveryframe = false;
    SuperDockManager->NextPage();
    SuperDockNavigationStateMachine->EnterFromLeft();
}
void SuperDockPager::PrePage() {
    SuperDockManager->RefreshEveryframe = false;
    SuperDockManager->PrePage();
    SuperDockNavigationStateMachine->EnterFromRight();
}

// Cell 2 turns forward and cell 0 back. Any other cell does nothing.
void SuperDockPager::Use() {
    if (Index() == 2) {
        NextPage();
    } else if (Index() == 0) {
        PrePage();
    }
}

void SuperDockPager::Refresh() {
    SuperDockManager->Refresh();
    // Just the middle cell, index 1, leads into the page. Right enters at the page's left side and
    // Left at its right side.
    if (Index() != 1 || !UINavigationKeyboudMouse) {
        return;
    }
    if (UINavigationKeyboudMouse->InputData.Right) {
        SuperDockNavigationStateMachine->EnterFromLeft();
    }
    if (UINavigationKeyboudMouse->InputData.Left) {
        SuperDockNavigationStateMachine->EnterFromRight();
    }
}

void SuperDockPagerOrBodyManager::SetIndex(Part part) {
    // The number behind `Part` becomes the state, so renumbering the enum changes which child is
    // chosen.
    StateMachine->Current = static_cast<int>(part);
    StateMachine->Isolate();
}

void NavMapper::Fields(FieldList& fields) {
    fields.Add("NavigationHorizontals", NavigationHorizontals);
    fields.Add("GameObjectChildrenStateMachine", GameObjectChildrenStateMachine);
}

// Pairs the menus found below this object with `NavigationHorizontals` by position, so both must
// have the same order. All menus become children of the state machine, but with three menus and
// two places, just the first two are paired.
void NavMapper::Init() {
    std::vector<UINavigation2DNavigationHorizontal*> grids;
    Owner().CollectBelow(grids, true);
    GameObjectChildrenStateMachine->Children.clear();
    for (UINavigation2DNavigationHorizontal* grid : grids) {
        GameObjectChildrenStateMachine->Children.emplace_back(grid->Owner());
    }
    for (size_t i = 0; i < std::min(grids.size(), NavigationHorizontals.size()); ++i) {
        NavigationHorizontal& place = *NavigationHorizontals[i];
        place.UINavigation2D = grids[i];
        if (auto* builder = grids[i]->Owner().Get<ChildrenCursorIndexerBuilder>();
            builder && !builder->Parent) {
            // Has to happen before the builder's EditorSetup, which sets a null `Parent` to the
            // builder's own object. After that this branch is skipped.
            builder->Parent = place.Owner();
        }
        std::vector<UINavigationCellForMouse*> cells;
        place.Owner().CollectBelow(cells, true);
        for (UINavigationCellForMouse* cell : cells) {
            if (auto* hover = cell->Owner().GetBelow<StateMachineMouserHover>(true)) {
                hover->StateMachine = GameObjectChildrenStateMachine;
                // The same `i` is the menu's position in `Children`, so the hover component and
                // the state machine agree on the number.
                hover->Index = static_cast<int>(i);
            }
        }
    }
}

}  // namespace redev::quastel
