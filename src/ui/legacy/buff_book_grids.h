#pragma once

#include "ui/legacy/damage_comparisons.h"
#include "ui/legacy/new_entries.h"
#include "ui/legacy/page_grid.h"

// The buff book as one of the older pages (flow_steps.h). It has two grids, one over the dishes and one over
// the hero's stomach.
namespace redev::quastel::BuffBook {

class BuffBookNavigationManager;

// The book's dishes. A move down from the last row leads to the stomach.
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
    void Debug_Delete() override;  // forgets that the player has cooked the dish, and removes its ingredients
};

// The row of slots of the hero's stomach. A move up leads to the book.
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

// Gives the input to one of the two grids.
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

// An area of the page that belongs to the grid `Index`. When the pointer enters it, this grid gets the input.
class BuffBookNavigationCellForMouse : public Component, public PointerHoverListener {
public:
    int Index = 0;

    void Fields(FieldList& fields) override { fields.Add("Index", Index); }
    void OnPointerEnter(const PointerEvent&) override;
};

// The page with the buff book. It opens where the list of dishes has something new.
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
