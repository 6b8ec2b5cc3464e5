/*
 * Chooses the page on which a list opens. Both list classes first rebuild one flag for each entry,
 * in the order of the list, then let `GotoNewPageer` turn the pager, and only then refresh the
 * cells, so that these show the chosen page.
 */
#include "ui/legacy/new_entries.h"

#include "framework/collections.h"
#include "ui/legacy/page_grid.h"

namespace redev::quastel::BuffBook {

void GotoNewPageer::Refresh(const NewFlags& datas, int cellsPerPage, redev::Pager& pager) {
    const auto firstNew = std::ranges::find(datas, true);
    // With 6 cells on a page and the first new entry at index 13, 13 / 6 gives page 2. Without a
    // new entry, the multiplication and the division below cancel out and give the saved page.
    const int target =
        firstNew == datas.end() ? cellsPerPage * _lastPage : static_cast<int>(firstNew - datas.begin());
    _pager = pager;
    // Without cells there is nothing to divide by, so the page stays as it is.
    if (cellsPerPage > 0) {
        pager.CurrentPage = target / cellsPerPage;
    }
    pager.Refresh();
}

void GotoNewPageer::SaveLastPage() {
    if (_pager) {
        _lastPage = _pager->CurrentPage;
    }
}

void GotoNewPage::Fields(FieldList& fields) {
    fields.Add("MasterCellsDisplayer", MasterCellsDisplayer).Add("Key", Key);
}

void GotoNewPage::Start() {
    std::vector<MasterCell*> cells;
    MasterCellsDisplayer->Owner().CollectBelow(cells, true);
    MasterCellsDisplayer->Cells.assign(cells.begin(), cells.end());
    Refresh();
}

void GotoNewPage::RefreshDataOnly() {
    Datas.clear();
    for (const auto& data : MasterCellsDisplayer->AllData) {
        const auto* mark = FirstOrDefaultByKey(data->Toggles, Key);
        Datas.push_back(mark && mark->Value);
    }
}

void GotoNewPage::Refresh() {
    RefreshDataOnly();
    _newPager.Refresh(Datas, CellsPerPage(), Pager());
    MasterCellsDisplayer->Refresh();
}

void GotoNewPageBuffListDisplayer::RefreshDataOnly() {
    Datas.clear();
    const RecipeRecords& records = Game().CookbookRecipesRecords();
    for (const auto& recipe : BuffListDisplayer::FilterdDatas()) {
        const std::string& key = recipe->StoredKey.empty() ? recipe->AssetName : recipe->StoredKey;
        const RecipeRecord* record = records.TryFind(key);
        // A dish without a record does not count as new.
        Datas.push_back(record && record->IsNew());
    }
}

void GotoNewPageBuffListDisplayer::Refresh() {
    RefreshDataOnly();
    _newPager.Refresh(Datas, CellsPerPage(), Pager());
    BuffListDisplayer->Refresh();
}

}  // namespace redev::quastel::BuffBook
