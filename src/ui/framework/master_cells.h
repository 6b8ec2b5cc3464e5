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

// Lists of the older pages. A UIDataGenerator turns data of any type into plain values (DataForUI), in the
// same order as the labels and images of a cell. A page allocates these values once; a refresh only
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

    // True if the other has more or fewer values of some kind.
    bool NeedingFormat(const DataForUI& other) const;
    // Returns a copy with as many values of each kind, all empty.
    DataForUI Blank() const;
};

// Shows each value in the text, image or effect with the same index. If there are more or fewer of these than
// values of that kind, they all stay as they are.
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

// Keeps the current page number of a list, and shows it with a button on each side. Hides itself if there is
// only one page.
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

// Spreads a list over its cells, page by page.
class MasterCellsDisplayer : public Component {
public:
    static constexpr int kMaxEntries = 30;

    MutableNonAllocList<std::shared_ptr<const DataForUI>> AllData{kMaxEntries};
    Ref<redev::Pager> Pager;
    std::vector<Ref<MasterCell>> Cells;
    std::shared_ptr<const DataForUI> DefaultData;  // for cells past the list's end; blank if it isn't set

    void Fields(FieldList& fields) override { fields.Add("Pager", Pager).Add("Cells", Cells); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    // Shows as many of the entries as there are cells.
    void Refresh(std::span<const std::shared_ptr<DataForUI>> datas);

    // Returns the index in the whole list of a cell on the present page.
    int PlaceOf(int cell) const { return Pager->CurrentPage * CountOf(Cells) + cell; }
};

// Turns data into values that a cell can show.
template <class T>
class UIDataGenerator {
public:
    virtual ~UIDataGenerator() = default;
    virtual DataForUI Format() const = 0;  // returns all keys in their order, without values
    virtual void RefreshWithoutAlloc(DataForUI& shown, const T& data) const = 0;
};

// Turns a whole list of at most `max` entries into values.
template <class T>
class UIDatasGenerator {
public:
    std::vector<T> Datas;
    std::vector<std::shared_ptr<DataForUI>> ForUIs;  // by index in Datas

    UIDatasGenerator(int max, std::shared_ptr<UIDataGenerator<T>> generator)
        : Datas(static_cast<size_t>(max)), _generator(std::move(generator)) {
        for (int i = 0; i < max; ++i) {
            ForUIs.push_back(std::make_shared<DataForUI>(_generator->Format()));
        }
    }
    // Copies `datas` to the start of Datas and refreshes all values. Later entries of Datas stay as they
    // were.
    const std::vector<std::shared_ptr<DataForUI>>& RefreshNonAlloc(std::span<const T> datas) {
        std::copy_n(datas.begin(), std::min(datas.size(), Datas.size()), Datas.begin());
        RefreshNonAlloc();
        return ForUIs;
    }
    // Like RefreshNonAlloc, but throws if `datas` has more entries than Datas.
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

// Fills a displayer's cells with the data that a derived class returns in RefreshData.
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

// Shows the details of a list's highlighted entry in one large cell.
class DetailDisplayer : public Component {
public:
    Ref<redev::MasterCell> MasterCell;
    Ref<quastel::UINavigationGrid> NavigationGrid;
    std::vector<std::shared_ptr<const DataForUI>> Datas;  // by entry

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Shows a list's highlighted entry in one large cell; past the last entry, it keeps the one shown before.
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
