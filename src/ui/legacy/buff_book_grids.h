#pragma once

#include "ui/legacy/damage_comparisons.h"
#include "ui/legacy/new_entries.h"
#include "ui/legacy/page_grid.h"

// The buff book as a page of the older menus (flow_steps.h). It has two grids: one for the dishes, and one
// for the hero's stomach.
namespace redev::quastel::BuffBook {

class BuffBookNavigationManager;

// The grid of the dishes in the book. If the cursor moves down from the last row, it enters the grid of the
// stomach.
class BuffbookControllerDownToRemoveBuffes : public UINavigationGrid {
public:
    Ref<BuffBook::BuffbookController> BuffbookController;
    Ref<BuffBook::BuffBookNavigationManager> BuffBookNavigationManager;
    Ref<DamagePipelineComparisonOffensivesDisplayer> Comparisons;
    Ref<FxManager> alreadHas, deny;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    int Max() const override { return CountOf(BuffbookController->BuffListDisplayer->Cells) - 1; }
    void Refresh() override;
    void Use() override;
    void Close() override { BuffbookController->SetShowing(false); }
    void NextPage() override { BuffbookController->NextPage(); }
    void PrePage() override { BuffbookController->PrePage(); }
    void ScrollDown() override;
    // For developers: resets the record of the selected dish, as if the player had never cooked it, and takes
    // the dish's ingredients from the player.
    void Debug_Delete() override;
};

// The slots of the hero's stomach, as a row. If the cursor moves up, it enters the book.
class UINavigation2DBuffes : public PageGrid {
public:
    Ref<UI::BuffUIManager> BuffUIManager;
    Ref<BuffBook::BuffDetail> BuffDetail;
    Ref<DamagePipelineComparisonOffensivesDisplayer> Comparisons;
    Ref<BuffbookControllerDownToRemoveBuffes> Book;
    Ref<BuffBook::BuffBookNavigationManager> BuffBookNavigationManager;

    void Fields(FieldList& fields) override;
    int Width() const override { return CountOf(BuffUIManager->_cells); }
    int Max() const override { return Width() - 1; }
    void Refresh() override;
    void Use() override;
    void NextPage() override { SetIndex(0); }
    void PrePage() override { SetIndex(Max()); }
    void ScrollUp() override;
    void Debug_Delete() override { Use(); }
};

// Decides which of the two grids gets the input.
class BuffBookNavigationManager : public Component {
public:
    enum Grid { kBook, kStomach };

    Ref<BuffbookControllerDownToRemoveBuffes> Book;
    Ref<UINavigation2DBuffes> Buffes;
    Ref<FlowStep> BuffBookStep;
    int Index = kBook;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Isolate(); }
    void Update(float dt) override;
    void Isolate();
    void DeactivateAll();
};

// An area of the page that belongs to one grid: the one with the number `Index`. When the pointer enters the
// area, this grid gets the input.
class BuffBookNavigationCellForMouse : public Component, public PointerHoverListener {
public:
    int Index = 0;

    void Fields(FieldList& fields) override { fields.Add("Index", Index); }
    void OnPointerEnter(const PointerEvent&) override;
};

// The page with the buff book. When it opens, it shows the first page of the list that contains a new dish.
class BuffBookStep : public FlowStep {
public:
    Ref<BuffBook::GotoNewPageBuffListDisplayer> GotoNewPageBuffListDisplayer;
    Ref<BuffBook::BuffBookNavigationManager> BuffBookNavigationManager;
    Ref<FxManager> FxAnimator, ToggleON, ToggleOff;
    Ref<quastel::UITimeSlow> UITimeSlow;
    Ref<UI::BuffUIManager> BuffUIManager;
    Ref<BuffBook::PagerNewHint> PagerNewHint;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    bool Showing() const override { return FxAnimator->OnOff; }
    void SetShowing(bool showing) override;
};

}  // namespace redev::quastel::BuffBook
