/*
 * Passes a refresh of the progress page on to its percent and sum cells, and registers the fields
 * of both pages after those of the grid.
 */
#include "ui/legacy/overview_pages.h"

namespace redev::quastel::UI {

void ProgressPage::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("Percents", Percents).Add("Sums", Sums);
}

void ProgressPage::Refresh() {
    for (const Ref<AchiementNavCell>& cell : Percents) {
        cell->Refresh();
    }
    for (const Ref<ExpSumCell>& cell : Sums) {
        cell->Refresh();
    }
}

void ScenesPage::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("List", List);
}

}  // namespace redev::quastel::UI
