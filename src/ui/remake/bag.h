#pragma once

#include <array>
#include <span>
#include <string_view>
#include <vector>

#include "ui/remake/status_hub.h"

namespace pellorin {

class ImportantItem2;

// What a cell of the bag holds: a key item, found or not, or an ingredient.
struct BagThing {
    const Picture* Icon = nullptr;
    std::string_view Name, Description, Story;  // source texts
    std::string Teaches;                        // in place of the description
    bool IsFound = true;
    int Count = 1;
    const Ingredient3* Ingredient = nullptr;
};

// A grid of the bag. Its layers are the first cell, and where the last column and the last row are.
class Cells {
public:
    struct Layers {
        std::string_view Icon, Bg, Hover;
        std::string_view LastColumn, LastRow;
        int Columns, Rows;
        std::string_view Count = {};  // how many there are, where there can be more than one
    };

    int Index = 0;  // of the item whose details are shown
    int Width = 0;
    Ref<Rect> Hover;
    std::vector<Ref<Rect>> Rects;

    Cells() = default;
    Cells(Object& root, const Layers& layers);
    void Refresh(std::span<const BagThing> things);
    void SetShowing(bool showing);

private:
    struct Cell_ {
        Ref<Image> Icon, Bg;
        Ref<Text> Count;
    };
    std::vector<Cell_> _cells;
};

// On the bag's buttons.
class BagNavi : public UserInputState {
public:
    explicit BagNavi(Bag& ui) : _ui(ui) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Select(pellorin::MainEngine& engine);

    Bag& _ui;
    int _index = 0;
};

// In the grid that is shown.
class BagCellNav : public UserInputState {
public:
    explicit BagCellNav(Bag& ui) : _ui(ui) {}
    Bag& Page() const { return _ui; }

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Choose(int index);

    Bag& _ui;
};

// All that the player has found: cook books, recipe pages and special items, how much of all that is, and his
// ingredients. Of what he lacks of the former there is a faint shadow.
class Bag : public StatusUiSubPage {
public:
    static constexpr int kTabs = 4, kIngredients = 3;

    int TabIndex = 2;  // whose grid is shown

    Bag(Object& root, StatusUiRemake& ui);

    void Show() override;
    void Hide() override { SetShowing(false); }
    void Confirm(MainEngine& engine) override;

    void Refresh();
    Cells& GetCellsPage(int tab);
    ImportantItem2* Selected();  // the key item whose details are shown, if it is one
    std::span<const Ref<Rect>> Buttons() const { return _navs; }
    Rect* ButtonFrame() const { return _navSelection.Get(); }
    void HideFrames() const;  // of the grids

    void AddNavs(std::vector<UiRemakeNav>& navs);
    StatusUiRemake& ParentUI;
    BagNavi Navi{*this};
    BagCellNav CellNav{*this};

private:
    void SetShowing(bool showing);
    void RefreshDetail();
    void RefreshPercent();

    std::array<Cells, kTabs + 1> _cells;  // the last one is for him who has more ingredients than fit
    std::vector<BagThing> _things;        // of the tab that is shown
    std::vector<Ref<Rect>> _navs;
    Ref<Rect> _navSelection;
    TextLocalizer _itemName, _itemDescription, _itemDescriptionStory, _percentCaption;
    Ref<Text> _percentNumber;
    Ref<Image> _itemPicture, _percentFill;
    Ref<Object> _fullPercentMark;
    std::vector<Ref<Object>> _toggles;
    DropBox _drops;  // of an ingredient
};

}  // namespace pellorin
