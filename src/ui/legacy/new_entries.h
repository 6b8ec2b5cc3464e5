#pragma once

#include <span>
#include <string>
#include <vector>

#include "ui/legacy/buff_list.h"

// Lists of the older menus open at the page with the first new entry, and arrows beside the pager show where
// there are more.
namespace redev::quastel::BuffBook {

// Whether each entry of a list is new, in its order.
using NewFlags = std::vector<char>;

// Turns a pager to the first page with something new.
class GotoNewPageer {
public:
    // Without a new entry it turns to the page that was open last.
    void Refresh(const NewFlags& datas, int cellsPerPage, redev::Pager& pager);
    void SaveLastPage();

private:
    int _lastPage = 0;
    Ref<redev::Pager> _pager;
};

// For a list of cells that have a switch named `Key` for new entries: turns to the first page with one.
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

// Turns the list of dishes to the first page with a new one.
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

// The two arrows beside a pager. `List` is GotoNewPage or GotoNewPageBuffListDisplayer.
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
// BuffBookStep updates it.
class PagerNewHint : public NewHint<GotoNewPageBuffListDisplayer> {};
class PagerNewHint_masterCells : public NewHint<GotoNewPage> {
public:
    void Update(float) override { UpdateWith(); }
};

}  // namespace redev::quastel::BuffBook
