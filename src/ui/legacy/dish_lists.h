#pragma once

#include <functional>
#include <string>
#include <variant>
#include <vector>

#include "cuisine/cuisine_data.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/grid_navigation.h"

// A page with lists side by side. It is older than the pages that are described as trees (ui_node.h). Each
// list fills the cells in one container, and a panel shows the details of the dish under the cursor. There is
// only one such page, which recommends dishes.
namespace redev::quastel::UI {

using pellorin::CuisineData;

// The value for an object in a cell: a string for a Text, or a Picture for an Image.
using CellPart = std::variant<std::monostate, std::string, const Picture*>;
using Mapper = CellPart (*)(CuisineData& dish, size_t part);

// The paths of the objects in a cell, relative to the cell. They have the same order as the values that `Map`
// returns.
struct CellStruct {
    Mapper Map = nullptr;
    std::vector<std::string> Paths;

    void Show(const Object& cell, CuisineData* dish) const;  // if `dish` is null, the cell becomes empty
};

// The panel with the details of the dish under the cursor.
class UIDetail : public CellStruct {
public:
    Ref<Object> Root;

    void Refresh(CuisineData* dish) const;  // if `dish` is null, the details are hidden
};

// One list, or several lists one below the other. The cursor can only be in the first one.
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

// A page with columns of lists. The cursor is in one of them.
class UIPage {
public:
    UIDetail Detail;
    std::vector<std::vector<LayoutNode>> Layout;  // the lists, column by column

    void Initalize(const Object& root);
    void Refresh(int index);  // updates the list with the cursor; `index` is the cell under the cursor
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

// Returns all dishes in this order: those in the stomach, those that the hero has cooked or can cook, the
// others, and finally the locked ones. In each of these groups, the dishes with the highest score come first.
std::vector<CuisineData*> RecommendCuisines();
// Returns a few dishes that would protect the hero. No dish is recommended for that, so the list is always
// empty.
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
