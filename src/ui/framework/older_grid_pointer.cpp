/*
 * Lets the pointer drive the same grids as the keys. Pressing a cell writes its index to the grid
 * and refreshes it, and a click may then call Use, so a cell's Index has to match the grid's
 * numbering. UINavigationCellForMouseManager::Init does that numbering for its child objects. On
 * pages with several grids, entering a cell also activates the cell's grid.
 */
#include "ui/framework/older_grid_pointer.h"

#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "host/base/log.h"
#include "host/scene/world.h"

namespace redev::quastel {

void UINavigationCellForMouse::Fields(FieldList& fields) {
    fields.Add("UINavigation2D", UINavigation2D).Add("FxHover", FxHover).Add("Index", Index);
    fields.Add("OneClick", OneClick).Add("DoubleClickDuration", DoubleClickDuration);
}

void UINavigationCellForMouse::Hover(bool on) {
    if (FxHover) {
        FxHover->Toggle(on);
    }
}

void UINavigationCellForMouse::Start() {
    _counter = 0;
    Hover(false);
}

void UINavigationCellForMouse::Update(float) {
    _counter -= Time().UnscaledDelta;
    // With the default of 0.3 seconds, a second click after 0.2 finds 0.1 left and uses the cell.
    // After 0.4 seconds it counts as a first click again.
    _isDoubleClick = _counter > 0;
}

void UINavigationCellForMouse::OnPointerDown(const PointerEvent&) {
    if (!UINavigation2D) {
        LogError("!UINavigation2D", Owner().Path());
        return;
    }
    UINavigation2D->SetIndex(Index);
    UINavigation2D->Refresh();
}

void UINavigationCellForMouse::OnPointerClick(const PointerEvent&) {
    const bool uses = _isDoubleClick || OneClick;
    if (uses && UINavigation2D) {
        UINavigation2D->Use();
    }
    auto* effects = UINavigationCellForMouseFxManager::Instance();
    // `uses` serves as the index: false picks the first effect, true the second.
    if (auto effect = effects ? GetOrDefault(effects->Clicks, uses) : Ref<FxManager>()) {
        effect->SetPosition(Owner().Position());
        effect->Toggle(true);
    }
    // Restarts after a click of either kind, so a third quick click uses the cell again.
    _counter = DoubleClickDuration;
}

UINavigationCellForMouseFxManager* UINavigationCellForMouseFxManager::Instance() {
    return FindOnce<UINavigationCellForMouseFxManager>().Get();
}

void UINavigationCellForMouseManager::Fields(FieldList& fields) {
    fields.Add("UINavigation2D", UINavigation2D);
    fields.Add("UINavigationCellForMouses", UINavigationCellForMouses);
}

void UINavigationCellForMouseManager::Init() {
    UINavigationCellForMouses.clear();
    for (const Object* child : Owner().Children()) {
        if (auto* cell = child->Get<UINavigationCellForMouse>()) {
            // The current length is the next free index, so children without a cell don't leave
            // gaps.
            cell->Index = CountOf(UINavigationCellForMouses);
            cell->UINavigation2D = UINavigation2D;
            UINavigationCellForMouses.emplace_back(*cell);
        }
    }
}

void UINavigation2DMouseCellStateMachineOnly::Fields(FieldList& fields) {
    fields.Add("UINavigation2D", UINavigation2D).Add("Index", Index);
    fields.Add("GameObjectChildrenStateMachine", GameObjectChildrenStateMachine);
}

void UINavigation2DMouseCellStateMachineOnly::OnPointerEnter(const PointerEvent&) {
    GameObjectChildrenStateMachine->Isolate(UINavigation2D->Owner());
}

void UINavigation2DMouseCell::OnPointerEnter(const PointerEvent& event) {
    // The index is set first, so the grid already has it when its object is activated below.
    UINavigation2D->SetIndex(Index);
    UINavigation2D->Refresh();
    UINavigation2DMouseCellStateMachineOnly::OnPointerEnter(event);
}

}  // namespace redev::quastel
