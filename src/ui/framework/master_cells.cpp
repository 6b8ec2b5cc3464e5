/*
 * Brings lists of plain values into the cells of a page. MasterCellsDisplayer stores the entries,
 * tells its Pager how many pages they fill, and hands each cell the entry at its place, or a blank
 * one after the end. The cell then passes the values on by index. The pager's buttons change only
 * the page number and its display, so MasterCellsDisplayer::Refresh must run afterwards to change
 * the cells.
 */
#include "ui/framework/master_cells.h"

#include "framework/text.h"
#include "localization/translated_words.h"

namespace redev {
namespace {

// Shows each value in the part with the same index. A part is, for example, a text or an image. If there are
// more parts than values, or fewer, nothing is shown.
template <class Parts, class Values, class Show>
void ShowAll(const Parts& parts, const Values& values, Show show) {
    // The comparison of the sizes is part of the loop condition, so the loop doesn't start if they
    // differ. A null part is skipped, but the parts after it keep their indexes.
    for (size_t i = 0; parts.size() == values.size() && i < parts.size(); ++i) {
        if (parts[i]) {
            show(*parts[i], values[i].Value);
        }
    }
}

}  // namespace

bool DataForUI::NeedingFormat(const DataForUI& other) const {
    // Compares only the counts. Different keys or values don't matter here.
    return Texts.size() != other.Texts.size() || Images.size() != other.Images.size() ||
           Toggles.size() != other.Toggles.size() || Colors.size() != other.Colors.size();
}

DataForUI DataForUI::Blank() const {
    DataForUI blank = *this;
    // Resets the values but keeps the keys, so the copy has the same counts as the original and
    // fits the same cells.
    auto clear = [](auto& values) {
        for (auto& value : values) {
            value.Value = {};
        }
    };
    clear(blank.Texts);
    clear(blank.Images);
    clear(blank.Toggles);
    clear(blank.Colors);
    return blank;
}

void MasterCell::Fields(FieldList& fields) {
    fields.Add("Texts", Texts).Add("Images", Images).Add("Toggles", Toggles);
    fields.Add("ImageColors", ImageColors).Add("TextColors", TextColors);
}

void MasterCell::Refresh() {
    if (!Data) {
        return;
    }
    ShowAll(Texts, Data->Texts, [](Text& text, const std::string& words) { ShowTranslated(text, words); });
    ShowAll(Images, Data->Images, [](Image& image, const Picture* picture) {
        image.Look = picture;
        image.SetEnabled(picture);  // an image without a picture would be a white area, so it is hidden
    });
    ShowAll(Toggles, Data->Toggles, [](FxManager& effect, bool on) { effect.Toggle(on); });
    // Both lists of parts use the same colors, and each is compared with them separately. With 2
    // colors, 2 ImageColors and no TextColors, only the images are tinted.
    ShowAll(ImageColors, Data->Colors, [](Image& image, const Color& color) { image.Tint = color; });
    ShowAll(TextColors, Data->Colors, [](Text& text, const Color& color) { text.Tint = color; });
}

void Pager::Fields(FieldList& fields) {
    fields.Add("CurrentPageText", CurrentPageText).Add("TotolPageText", TotalPageText);
    fields.Add("NextButton", NextButton).Add("PreButton", PreButton);
}

void Pager::Start() {
    // Adds these functions at the beginning of the list. The other functions show the page, so the page must
    // be turned before them.
    NextButton->Clicked.insert(NextButton->Clicked.begin(), [this] { NextPage(); });
    PreButton->Clicked.insert(PreButton->Clicked.begin(), [this] { PrePage(); });
    Refresh();
}

void Pager::SetTotalPages(int allCount, int countPerPage) {
    if (countPerPage >= 1) {
        // Rounds up: 11 entries with 5 per page give 10 / 5 + 1 = 3 pages. If countPerPage is
        // below 1, the old number stays.
        TotalPages = (allCount - 1) / countPerPage + 1;
    }
    // An empty list also has one page. This matters with one entry per page, where the formula
    // gives (0 - 1) / 1 + 1 = 0.
    TotalPages = std::max(1, TotalPages);
}

void Pager::PrePage() {
    CurrentPage = std::max(0, CurrentPage - 1);
    Refresh();
}
void Pager::NextPage() {
    // The outer max is needed while TotalPages is still 0: min(1, -1) would make the page -1.
    CurrentPage = std::max(0, std::min(CurrentPage + 1, TotalPages - 1));
    Refresh();
}

void Pager::Refresh() {
    Owner().SetActive(TotalPages > 1);
    if (TotalPages > 1) {
        CurrentPageText->Words = ToStringCache(CurrentPage + 1);
        TotalPageText->Words = ToStringCache(TotalPages);
        PreButton->Owner().SetActive(CurrentPage > 0);
        NextButton->Owner().SetActive(CurrentPage < TotalPages - 1);
    }
}

void MasterCellsDisplayer::Refresh(std::span<const std::shared_ptr<DataForUI>> datas) {
    AllData.Clear();
    for (const auto& data : datas) {
        AllData.TryAdd(data);
    }
    Refresh();
}

void MasterCellsDisplayer::Refresh() {
    // The blank entry needs the same counts as a real one. Otherwise ShowAll would skip it, and
    // cells after the end of the list would keep their old contents. If the list is empty, the
    // previous blank entry stays in use.
    if (AllData.Count() > 0 && (!DefaultData || DefaultData->NeedingFormat(*AllData[0]))) {
        DefaultData = std::make_shared<DataForUI>(AllData[0]->Blank());
    }
    // The total must be set before the pager's Refresh, which uses it to show or hide the pager
    // and its buttons.
    Pager->SetTotalPages(AllData.Count(), CountOf(Cells));
    Pager->Refresh();
    for (int i = 0; const Ref<MasterCell>& cell : Cells) {
        std::shared_ptr<const DataForUI> data = DefaultData;
        // The index also advances for a null cell, so the other cells keep their places. With 6
        // cells and CurrentPage 2, the first cell shows entry 12.
        AllData.TryGet(PlaceOf(i++), data);
        if (cell) {
            cell->Data = data;
            cell->Refresh();
        }
    }
}

void DetailDisplayer::Fields(FieldList& fields) {
    fields.Add("MasterCell", MasterCell).Add("NavigationGrid", NavigationGrid);
}

void DetailDisplayer::Refresh() {
    // Uses the grid's index directly, without an offset for the page, unlike DetailRefresher.
    TryGetValue(Datas, NavigationGrid->Index(), MasterCell->Data);
    MasterCell->Refresh();
}

}  // namespace redev
