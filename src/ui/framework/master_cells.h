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

// Lists of the older pages. A record of any kind is turned into plain values, in an order that its generator
// and the cells agree on. A page makes these once, and a refresh only writes into them.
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

// Shows each value in the part with the same index. If a kind has another number of parts than of values, its
// parts stay as they are.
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

// Knows the page of a list, and shows it with a button on each side. Hides itself if there is only one page.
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
    static constexpr int kMost = 30;

    MutableNonAllocList<std::shared_ptr<const DataForUI>> AllData{kMost};
    Ref<redev::Pager> Pager;
    std::vector<Ref<MasterCell>> Cells;
    std::shared_ptr<const DataForUI> DefaultData;  // for cells past the list's end; blank if it isn't set

    void Fields(FieldList& fields) override { fields.Add("Pager", Pager).Add("Cells", Cells); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    void Refresh(std::span<const std::shared_ptr<DataForUI>> datas);  // as many as fit in

    // Returns the index in the whole list of a cell on the present page.
    int PlaceOf(int cell) const { return Pager->CurrentPage * CountOf(Cells) + cell; }
};

// Turns records into values to show.
template <class T>
class UIDataGenerator {
public:
    virtual ~UIDataGenerator() = default;
    virtual DataForUI Format() const = 0;  // with all keys, in order, and without values
    virtual void RefreshWithoutAlloc(DataForUI& shown, const T& data) const = 0;
};

// The same for a whole list of at most `max` records.
template <class T>
class UIDatasGenerator {
public:
    std::vector<T> Datas;
    std::vector<std::shared_ptr<DataForUI>> ForUIs;  // by record

    UIDatasGenerator(int max, std::shared_ptr<UIDataGenerator<T>> generator)
        : Datas(static_cast<size_t>(max)), _generator(std::move(generator)) {
        for (int i = 0; i < max; ++i) {
            ForUIs.push_back(std::make_shared<DataForUI>(_generator->Format()));
        }
    }
    // The same for these records, which may be fewer than the list has room for: the others stay as they
    // were.
    const std::vector<std::shared_ptr<DataForUI>>& RefreshNonAlloc(std::span<const T> datas) {
        std::copy_n(datas.begin(), std::min(datas.size(), Datas.size()), Datas.begin());
        RefreshNonAlloc();
        return ForUIs;
    }
    // The same, but throws if there are too many records.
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

// Keeps a displayer's cells up to date with records that a derived class names.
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

// Shows in one large cell what belongs to the entry that a list's cursor is on.
class DetailDisplayer : public Component {
public:
    Ref<redev::MasterCell> MasterCell;
    Ref<quastel::UINavigationGrid> NavigationGrid;
    std::vector<std::shared_ptr<const DataForUI>> Datas;  // by entry

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Shows in one large cell the record that a list's cursor is on; past the last record, the one shown before.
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
