#pragma once

#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

#include "components/fx_manager.h"
#include "framework/collections.h"
#include "host/ui/controls.h"
#include "ui/framework/older_grid.h"

// Lists for the older pages. A UIDataGenerator converts data of any type to simple values (DataForUI). These
// have the same order as the labels and images in a cell. A page allocates the values once, and each refresh
// overwrites them.
namespace redev {

template <class T>
struct ValueWithKey {
    std::string Key;
    T Value{};
};
template <class T>
const ValueWithKey<T>* FirstOrDefaultByKey(const std::vector<ValueWithKey<T>>& values, std::string_view key) {
    auto found = std::ranges::find(values, key, &ValueWithKey<T>::Key);
    return found == values.end() ? nullptr : &*found;
}

// The values that one cell shows.
struct DataForUI {
    std::vector<ValueWithKey<std::string>> Texts;
    std::vector<ValueWithKey<const Picture*>> Images;
    std::vector<ValueWithKey<bool>> Toggles;
    std::vector<ValueWithKey<Color>> Colors;

    // Returns true if `other` has a different number of values of any type.
    bool NeedingFormat(const DataForUI& other) const;
    // Returns an object with the same number of values of each type. All values are empty.
    DataForUI Blank() const;
};

// Shows each value in the text, image or effect with the same index. If the number of values of a type is
// different from the number of these objects, the objects don't change.
class MasterCell : public Component {
public:
    std::shared_ptr<const DataForUI> Data;
    std::vector<Ref<Text>> Texts;
    std::vector<Ref<Image>> Images;
    std::vector<Ref<FxManager>> Toggles;
    std::vector<Ref<Image>> ImageColors;
    std::vector<Ref<Text>> TextColors;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Stores the number of a list's current page, and shows it between two buttons. If the list has only one
// page, the number and the buttons are hidden.
class Pager : public Component {
public:
    int CurrentPage = 0, TotalPages = 0;
    Ref<Text> CurrentPageText, TotalPageText;
    Ref<Button> NextButton, PreButton;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override { Refresh(); }
    void SetTotalPages(int allCount, int countPerPage);
    void PrePage();
    void NextPage();
    void Refresh();
};

// Shows a list in its cells, page by page.
class MasterCellsDisplayer : public Component {
public:
    static constexpr int kMaxEntries = 30;

    MutableNonAllocList<std::shared_ptr<const DataForUI>> AllData{kMaxEntries};
    Ref<redev::Pager> Pager;
    std::vector<Ref<MasterCell>> Cells;
    // Shown in the cells after the end of the list; if it isn't set, these cells are empty.
    std::shared_ptr<const DataForUI> DefaultData;

    void Fields(FieldList& fields) override { fields.Add("Pager", Pager).Add("Cells", Cells); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    // Shows these entries. If there are more entries than cells, the rest is ignored.
    void Refresh(std::span<const std::shared_ptr<DataForUI>> datas);

    // Returns the index in the whole list for a cell on the current page.
    int PlaceOf(int cell) const { return Pager->CurrentPage * CountOf(Cells) + cell; }
};

// Converts data to values that a cell can show.
template <class T>
class UIDataGenerator {
public:
    virtual ~UIDataGenerator() = default;
    virtual DataForUI Format() const = 0;  // returns all keys in their order, but without values
    virtual void RefreshWithoutAlloc(DataForUI& shown, const T& data) const = 0;
};

// Converts a list with at most `max` entries to values that cells can show.
template <class T>
class UIDatasGenerator {
public:
    std::vector<T> Datas;
    std::vector<std::shared_ptr<DataForUI>> ForUIs;  // one for each entry of Datas, in the same order

    UIDatasGenerator(int max, std::shared_ptr<UIDataGenerator<T>> generator)
        : Datas(static_cast<size_t>(max)), _generator(std::move(generator)) {
        for (int i = 0; i < max; ++i) {
            ForUIs.push_back(std::make_shared<DataForUI>(_generator->Format()));
        }
    }
    // Copies `datas` to the beginning of Datas, and updates all values. The remaining entries of Datas don't
    // change.
    const std::vector<std::shared_ptr<DataForUI>>& RefreshNonAlloc(std::span<const T> datas) {
        std::copy_n(datas.begin(), std::min(datas.size(), Datas.size()), Datas.begin());
        RefreshNonAlloc();
        return ForUIs;
    }
    // Like RefreshNonAlloc, but throws if `datas` is longer than `Datas`, instead of leaving out the rest.
    const std::vector<std::shared_ptr<DataForUI>>& Generate(std::span<const T> datas) {
        if (datas.size() > Datas.size()) {
            throw std::invalid_argument("a list of cells has no room for all records");
        }
        return RefreshNonAlloc(datas);
    }
    void RefreshNonAlloc() {
        for (size_t i = 0; i < Datas.size(); ++i) {
            _generator->RefreshWithoutAlloc(*ForUIs[i], Datas[i]);
        }
    }

private:
    std::shared_ptr<UIDataGenerator<T>> _generator;
};

// Fills the cells of a MasterCellsDisplayer with the data that a derived class returns in RefreshData.
template <class T>
class UIDatasGeneratorComponent : public Component {
public:
    Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;

    void Fields(FieldList& fields) override { fields.Add("MasterCellsDisplayer", MasterCellsDisplayer); }
    void OnEnable() override { Refresh(); }
    void Refresh() {
        if (!_generator) {
            _generator = AllocGenerator();
        }
        for (int i = 0; T & data : _generator->Datas) {
            data = RefreshData(i++);
        }
        _generator->RefreshNonAlloc();
        auto& shown = MasterCellsDisplayer->AllData;
        shown.Clear();
        shown.Max = CountOf(_generator->ForUIs);
        for (const auto& data : _generator->ForUIs) {
            shown.Add(data);
        }
        MasterCellsDisplayer->Refresh();
    }

protected:
    virtual std::unique_ptr<UIDatasGenerator<T>> AllocGenerator() = 0;
    virtual T RefreshData(int index) = 0;

private:
    std::unique_ptr<UIDatasGenerator<T>> _generator;
};

// Shows the details of the highlighted entry of a list in one large cell.
class DetailDisplayer : public Component {
public:
    Ref<redev::MasterCell> MasterCell;
    Ref<quastel::UINavigationGrid> NavigationGrid;
    std::vector<std::shared_ptr<const DataForUI>> Datas;  // one for each entry of the list

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Shows the highlighted entry of a list in one large cell. If there is no entry at the highlight, the large
// cell doesn't change.
template <class T>
class DetailRefresher {
public:
    std::vector<T> AllData;
    std::shared_ptr<UIDataGenerator<T>> DetailGenerator;
    Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;
    Ref<quastel::UINavigationGrid> NavigationGrid;
    Ref<MasterCell> DetailCell;
    T TargetData{};

    void Refresh() {
        TargetData =
            GetOrDefault(AllData, MasterCellsDisplayer->PlaceOf(NavigationGrid->Index()), TargetData);
        if (!_shown) {
            _shown = std::make_shared<DataForUI>(DetailGenerator->Format());
        }
        DetailGenerator->RefreshWithoutAlloc(*_shown, TargetData);
        DetailCell->Data = _shown;
        DetailCell->Refresh();
    }

private:
    std::shared_ptr<DataForUI> _shown;
};

}  // namespace redev
