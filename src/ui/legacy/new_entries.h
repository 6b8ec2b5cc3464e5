#pragma once

#include <span>
#include <string>
#include <vector>

#include "ui/legacy/buff_list.h"

// When a list in the older menus opens, it shows the first page that contains a new entry. Arrows beside the
// page number show where there are more new entries.
namespace redev::quastel::BuffBook {

// For each entry of a list, whether it is new.
using NewFlags = std::vector<char>;

// Turns to the first page that contains a new entry.
class GotoNewPageer {
public:
    // If there is no new entry, turns to the page that was last open.
    void Refresh(const NewFlags& datas, int cellsPerPage, redev::Pager& pager);
    void SaveLastPage();

private:
    int _lastPage = 0;
    Ref<redev::Pager> _pager;
};

// Turns a list to the first page with a new entry. An entry is new if its toggle with the name `Key` is on.
class GotoNewPage : public Component {
public:
    Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;
    std::string Key = "New";
    NewFlags Datas;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override { Refresh(); }
    void OnDisable() override { _newPager.SaveLastPage(); }
    redev::Pager& Pager() const { return *MasterCellsDisplayer->Pager; }
    int CellsPerPage() const { return CountOf(MasterCellsDisplayer->Cells); }
    void RefreshDataOnly();
    void Refresh();

private:
    GotoNewPageer _newPager;
};

// Turns the list of dishes to the first page that contains a new dish.
class GotoNewPageBuffListDisplayer : public Component {
public:
    Ref<BuffBook::BuffListDisplayer> BuffListDisplayer;
    NewFlags Datas;

    void Fields(FieldList& fields) override { fields.Add("BuffListDisplayer", BuffListDisplayer); }
    void OnEnable() override { Refresh(); }
    redev::Pager& Pager() const { return *BuffListDisplayer->Pager; }
    int CellsPerPage() const { return CountOf(BuffListDisplayer->Cells); }
    void RefreshDataOnly();
    void Refresh();
    void SaveLastPage() { _newPager.SaveLastPage(); }

private:
    GotoNewPageer _newPager;
};

// Shows an arrow beside the page number if there is something new on a later or an earlier page. `List` is
// GotoNewPage or GotoNewPageBuffListDisplayer.
template <class List>
class NewHint : public Component {
public:
    Ref<FxManager> Next, Pre;
    Ref<List> GotoNewPageBuffListDisplayer;

    void Fields(FieldList& fields) override {
        fields.Add("Next", Next).Add("Pre", Pre);
        fields.Add("GotoNewPageBuffListDisplayer", GotoNewPageBuffListDisplayer);
    }
    bool HasNext() const { return AnyNew(PageStart(1), SIZE_MAX); }
    bool HasPre() const { return AnyNew(0, PageStart(0)); }
    void UpdateWith() {
        GotoNewPageBuffListDisplayer->RefreshDataOnly();
        Next->Toggle(HasNext());
        Pre->Toggle(HasPre());
    }

private:
    size_t PageStart(int further) const {
        const List& list = *GotoNewPageBuffListDisplayer;
        return static_cast<size_t>((list.Pager().CurrentPage + further) * list.CellsPerPage());
    }
    bool AnyNew(size_t from, size_t to) const {
        const NewFlags& flags = GotoNewPageBuffListDisplayer->Datas;
        for (size_t i = from; i < std::min(to, flags.size()); ++i) {
            if (flags[i]) {
                return true;
            }
        }
        return false;
    }
};
// Has no Update function, because BuffBookStep calls UpdateWith.
class PagerNewHint : public NewHint<GotoNewPageBuffListDisplayer> {};
class PagerNewHint_masterCells : public NewHint<GotoNewPage> {
public:
    void Update(float) override { UpdateWith(); }
};

}  // namespace redev::quastel::BuffBook
