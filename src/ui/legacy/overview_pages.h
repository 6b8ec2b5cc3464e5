#pragma once

#include "progress/completion.h"
#include "progress/scene_list.h"
#include "ui/legacy/page_grid.h"

// Two pages of the older generation on which the player can only read, not choose anything.
namespace redev::quastel::UI {

// Shows the player's progress in percent, and sums of experience points. There is a cell for each of these
// values.
class ProgressPage : public PageGrid {
public:
    std::vector<Ref<AchiementNavCell>> Percents;
    std::vector<Ref<ExpSumCell>> Sums;
    std::shared_ptr<HundredPercentUserdata> Finished;  // a finished game to compare the player's data with

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh() override;
    void Use() override {}
    void NextPage() override {}
    void PrePage() override {}
};

// A list of the game's scenes. The player turns its pages with keys.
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
