#pragma once

#include <functional>
#include <string>
#include <variant>
#include <vector>

#include "cuisine/cuisine_data.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/grid_navigation.h"

// A page of lists side by side, older than the pages that are described as trees (ui_node.h): each list fills
// the cells of one container, and one panel describes the dish under the cursor. The only such page shows
// which dishes are worth eating.
namespace redev::quastel::UI {

using pellorin::CuisineData;

// The value for one object in a cell: words for a Text, or a Picture for an Image.
using CellPart = std::variant<std::monostate, std::string, const Picture*>;
using Mapper = CellPart (*)(CuisineData& dish, size_t part);

// The objects in a cell by their paths below it, in the mapper's order.
struct CellStruct {
    Mapper Map = nullptr;
    std::vector<std::string> Paths;

    void Show(const Object& cell, CuisineData* dish) const;  // null clears the cell
};

// The page's details of the dish under the cursor.
class UIDetail : public CellStruct {
public:
    Ref<Object> Root;

    void Refresh(CuisineData* dish) const;  // null hides the details
};

// One list, or several below each other, of which the first has the cursor.
class LayoutNode {
public:
    using Data = std::function<std::vector<CuisineData*>()>;

    LayoutNode(std::string path, CellStruct cell, Data data);
    void Initalize(const Object& page, UIDetail& detail);
    void Refresh(int hovered);
    int Count() const { return CountOf(_cells); }
    int Width() const { return _isHorizontal ? Count() : 1; }
    int Height() const { return _isHorizontal ? 1 : Count(); }
    Rect* CurrentRectransform() const { return _current.Get(); }

private:
    static int CountOf(const std::vector<Ref<Object>>& cells) { return static_cast<int>(cells.size()); }

    std::string _path;
    CellStruct _cell;
    Data _data;
    UIDetail* _detail = nullptr;
    std::vector<Ref<Object>> _cells;
    Ref<Rect> _current;
    bool _isHorizontal = false;
};

// Columns of lists, of which one has the cursor.
class UIPage {
public:
    UIDetail Detail;
    std::vector<std::vector<LayoutNode>> Layout;  // columns

    void Initalize(const Object& root);
    void Refresh(int index);  // refreshes the column with the cursor, which is at `index`
    void RefreshAll();
    LayoutNode& Current() { return Layout.at(_column).front(); }
    bool CanLeft() const { return _column > 0; }
    bool CanRight() const { return _column + 1 < Layout.size(); }
    void NavToLeft() { _column = (_column + Layout.size() - 1) % Layout.size(); }
    void NavToRight() { _column = (_column + 1) % Layout.size(); }

private:
    size_t _column = 0;
};

// Moves the cursor over a UIPage.
class Navigator : public UINavigationGridIndexer {
public:
    std::function<void()> Close;

    explicit Navigator(UIPage& page) : _page(page) {}
    void OnLeft() override;
    void OnRight() override;
    void Confirm() override {}
    void Cancel() override { Close(); }
    void RefreshLite() override;

private:
    UIPage& _page;
};

// --- Which dishes are worth eating ---

// All dishes: those in the stomach first, then those that can be eaten, and the best ones before others.
std::vector<CuisineData*> RecommendCuisines();
// A few dishes that would protect the hero. No dish is recommended for that, so the list stays empty.
std::vector<CuisineData*> RecommendDefensiveCuisine();

// The page of recommended dishes.
class RecommendCuisineUI : public FlowStep {
public:
    Ref<Object> Root;

    void Fields(FieldList& fields) override { fields.Add("Root", Root); }
    void Awake() override;
    bool Showing() const override { return Root && Root->ActiveSelf(); }
    void SetShowing(bool showing) override;

private:
    UIPage _page;
    Navigator _navigator{_page};
};

}  // namespace redev::quastel::UI
