#pragma once

#include <array>
#include <span>
#include <string_view>
#include <vector>

#include "ui/remake/status_hub.h"

namespace pellorin {

class ImportantItem2;

// A grid in which the bag shows one kind of key items. `Layers` contains the names of the first cell's
// layers, and of the layers that mark the last column and the last row.
class Cells {
public:
    struct Layers {
        std::string_view Icon, Bg, Hover;
        std::string_view LastColumn, LastRow;
        int Columns, Rows;
    };

    int Index = 0;  // index of the item whose details are visible
    int Width = 0;
    Ref<Rect> Hover;
    std::vector<Ref<Rect>> Rects;

    Cells() = default;
    Cells(Object& root, const Layers& layers);
    void Refresh(std::span<ImportantItem2* const> items);
    void SetShowing(bool showing);

private:
    struct Cell_ {
        Ref<Image> Icon, Bg;
    };
    std::vector<Cell_> _cells;
};

// The input state for the bag's three buttons.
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

// The input state for the visible grid.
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

// Shows the key items that the player has found: cookbooks, recipe pages and special items, and their
// percentage of all key items. Missing items are black shapes.
class Bag : public StatusUiSubPage {
public:
    static constexpr int kTabs = 3;

    int TabIndex = 2;  // the button whose grid is visible

    Bag(Object& root, StatusUiRemake& ui);

    void Show() override;
    void Hide() override { SetShowing(false); }
    void Confirm(MainEngine& engine) override;

    void Refresh();
    Cells& GetCellsPage(int tab) { return _cells.at(tab); }
    ImportantItem2* Selected() const;  // the item whose details are visible, or null
    std::span<const Ref<Rect>> Buttons() const { return _navs; }
    Rect* ButtonFrame() const { return _navSelection.Get(); }

    void AddNavs(std::vector<UiRemakeNav>& navs);
    StatusUiRemake& ParentUI;
    BagNavi Navi{*this};
    BagCellNav CellNav{*this};

private:
    void SetShowing(bool showing);
    void RefreshDetail();
    void ShareRoom();
    void RefreshPercent();

    std::array<Cells, kTabs> _cells;
    std::vector<Ref<Rect>> _navs;
    Ref<Rect> _navSelection;
    TextLocalizer _itemName, _itemDescription, _itemDescriptionStory, _percentCaption;
    Ref<Text> _told, _story;       // labels of the description and the story
    float _descriptionHeight = 0;  // height of the description's label if there is also a story
    float _wordsHeight = 0;        // total height of both labels
    Ref<Text> _percentNumber;
    Ref<Image> _itemPicture, _percentFill;
    Ref<Object> _fullPercentMark;
    std::vector<Ref<Object>> _toggles;
};

}  // namespace pellorin
