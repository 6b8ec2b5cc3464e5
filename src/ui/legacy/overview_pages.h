#pragma once

#include "progress/completion.h"
#include "progress/scene_list.h"
#include "ui/legacy/page_grid.h"

// Two pages of the older generation that are only read. Nothing on them can be chosen.
namespace redev::quastel::UI {

// Shows the player's progress in percent, and sums of experience, with a cell for each kind.
class ProgressPage : public PageGrid {
public:
    std::vector<Ref<AchiementNavCell>> Percents;
    std::vector<Ref<ExpSumCell>> Sums;
    std::shared_ptr<HundredPercentUserdata> Finished;  // what the calculators compare the player with

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh() override;
    void Use() override {}
    void NextPage() override {}
    void PrePage() override {}
};

// The game's scenes by name. The keys turn its pages.
class ScenesPage : public PageGrid {
public:
    Ref<redev::ScenesListData> List;

    void Fields(FieldList& fields) override;
    void Refresh() override { List->Refresh(); }
    void Use() override {}
    void NextPage() override { List->MasterCellsDisplayer->Pager->NextPage(); }
    void PrePage() override { List->MasterCellsDisplayer->Pager->PrePage(); }
};

}  // namespace redev::quastel::UI
