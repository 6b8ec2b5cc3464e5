/*
 * Shows the key items in three grids behind three buttons, with the details of the chosen item and
 * the share obtained so far. Row i of a fixed table supplies button i, grid i and the items of tab
 * i, and TabIndex picks the one in view. Two input states work on the same bag: one moves along
 * the buttons, the other through the visible grid. They store a new TabIndex or grid Index first
 * and then call Refresh, which redraws from these two.
 */
#include "ui/remake/bag.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "cuisine/presentation.h"
#include "engine/extension.h"
#include "engine/key_labels.h"
#include "engine/user_input.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/framework/grid_navigate.h"

namespace pellorin {
namespace {

constexpr std::string_view kWords = "CanvasPrefab/TextSans_12", kNumbers = "CanvasPrefab/TextOrangeKid_14",
                           kInfo = "CanvasPrefab/TextSans_8";

// Positions in the table are tab numbers, because `_navs` and `_cells` are filled in this order.
// `List` is called at each redraw, so the table itself holds no items.
struct TabRow {
    std::string_view Button;
    std::span<ImportantItem2* const> (*List)();
    Cells::Layers Grid;
};
constexpr std::array<TabRow, Bag::kTabs> kTabRows = {{
    {"062_RecipeBookButton",
     CookBooks::List,
     {"040_CookBookSlotIcon", "041_CookBookSlotIconBG", "030_CookBookSlotSelect", "035_CookBookSlot06",
      "031_CookBookSlot10", 6, 5}},
    {"060_RecipeButton",
     Recipes::List,
     {"013_RecipeSlotIcon", "014_RecipeSlotBG", "012_RecipeSlotSelect", "021_RecipeSlot10",
      "015_RecipeSlot16", 10, 7}},
    {"061_SpecialItemButton",
     SpecialItems::List,
     {"049_SpecialItemSlotBGIcon", "050_SpecialItemSlotBG", "042_SpecialItemSlotSelect",
      "045_SpecialItemSlot5", "043_SpecialItemSlot7", 5, 3}},
}};

}  // namespace

// --- The grids ---

Cells::Cells(Object& root, const Layers& layers) : Width(layers.Columns) {
    auto layer = [&root](std::string_view name) -> Object& { return IgnoingNumberFind(&root, name); };
    auto centerOf = [&layer](std::string_view name) { return GetCenter(*layer(name).Get<Rect>()); };
    Object& frame = layer(layers.Hover);
    Hover = frame.Get<Rect>();
    FxExtenstion::IgnoreMouse(frame);
    frame.SetActive(false);
    const Vec2 start = centerOf(layers.Bg);
    // The distance between the outer centres is split into one gap fewer than there are cells:
    // with 6 columns and centres at 100 and 350, the step is 250 / 5 = 50. A grid needs at least
    // two columns and two rows, or this divides by zero.
    const Vec2 step{(centerOf(layers.LastColumn).x - start.x) / static_cast<float>(layers.Columns - 1),
                    (centerOf(layers.LastRow).y - start.y) / static_cast<float>(layers.Rows - 1)};
    for (int i = 0; i < layers.Columns * layers.Rows; ++i) {
        // Cells run row by row: with 6 columns, cell 13 has x = 1 and y = 2.
        const int x = i % layers.Columns, y = i / layers.Columns;
        Object& bg = Copy(layer(layers.Bg), &root);
        Object& icon = Copy(layer(layers.Icon), &root);
        for (Object* part : {&bg, &icon}) {
            part->Get<Rect>()->SetPivot({0.5f, 0.5f});
            part->SetPosition(start + step * Vec2(static_cast<float>(x), static_cast<float>(y)));
        }
        // Takes the frame's place among the children, which keeps the frame after the cells.
        bg.SetSiblingIndex(frame.SiblingIndex());
        // SetShowing switches just the background, so the icon has to be its child to vanish with
        // it.
        icon.SetParent(&bg);
        // `Rects` contains the backgrounds, so the icon mustn't catch the pointer.
        icon.Get<Image>()->TakesPointer = false;
        icon.Get<Image>()->KeepAspect = true;
        _cells.push_back({icon.Get<Image>(), bg.Get<Image>()});
        Rects.emplace_back(bg.Get<Rect>());
    }
    for (std::string_view original : {layers.Icon, layers.Bg, layers.LastColumn, layers.LastRow}) {
        layer(original).SetActive(false);
        host::Destroy(&layer(original));
    }
}

void Cells::Refresh(std::span<ImportantItem2* const> items) {
    for (int i = 0; i < CountOf(_cells); ++i) {
        // Null past the end of the list, which leaves the cell without a picture. Items beyond the
        // last cell aren't shown.
        ImportantItem2* item = GetOrDefault(items, i);
        SetSpriteAndEnable(*_cells[i].Icon, item ? item->IconSprite() : nullptr);
        _cells[i].Icon->Tint = !item || item->IsObtained() ? kWhite : kBlack;
    }
}

void Cells::SetShowing(bool showing) {
    for (const Cell_& cell : _cells) {
        cell.Bg->Owner().SetActive(showing);
    }
}

// --- The bag ---

Bag::Bag(Object& root, StatusUiRemake& ui) : ParentUI(ui) {
    auto layer = [&root](std::string_view name) -> Object& { return IgnoingNumberFind(&root, name); };
    const ColorMap colors = GetColorMap(StatusUiRemake::SceneLoaders[0]);
    // Adds each label to `_toggles`, so that SetShowing hides it with the rest.
    auto label = [&](std::string_view name, std::string_view original) -> Text& {
        Text& words = CreateTextLabel(colors, root, name, original);
        _toggles.emplace_back(words.Owner());
        return words;
    };
    _percentFill = layer("010_CollectPercentBar").Get<Image>();
    _percentFill->Method = Image::Fill::Horizontal;
    _fullPercentMark = layer("009_CollectPercent100Icon");
    _percentCaption = TextLocalizer(label("008_CollectPercentText", kWords));
    _itemPicture = layer("054_Item_").Get<Image>();
    _itemPicture->KeepAspect = true;
    _percentNumber = label("007_CollectPercentTextNumber", kNumbers);
    _itemName = TextLocalizer(label("055_ItemName", kWords));
    _told = label("057_ItemtTextInfo", kInfo);
    _story = label("056_ItemtTextInfo_Story", kInfo);
    _told->Style.Row = _story->Style.Row = TextRow::Top;
    const Rect &told = *_told->Owner().Get<Rect>(), &story = *_story->Owner().Get<Rect>();
    // Must be measured before ShareRoom changes the heights. With centred pivots, the total
    // reaches from the top of the description to the bottom of the story: for y = 100 and 20 and
    // heights 60 and 80 it is 80 + 70 = 150.
    _descriptionHeight = told.Size().y;
    _wordsHeight =
        told.AnchoredPosition().y - story.AnchoredPosition().y + (_descriptionHeight + story.Size().y) / 2;
    _itemDescription = TextLocalizer(*_told);
    _itemDescriptionStory = TextLocalizer(*_story);
    for (const TabRow& row : kTabRows) {
        _navs.emplace_back(layer(row.Button).Get<Rect>());
        _toggles.emplace_back(layer(row.Button));
    }
    _navSelection = layer("059_ItemPageButtonSelect").Get<Rect>();
    FxExtenstion::IgnoreMouse(_navSelection->Owner());
    _navSelection->Owner().SetActive(false);
    for (std::string_view part : {"011_CollectPercentBarFrame", "009_CollectPercent100Icon",
                                  "010_CollectPercentBar", "054_Item_", "058_ItemUIBG"}) {
        _toggles.emplace_back(layer(part));
    }
    for (int i = 0; i < kTabs; ++i) {
        _cells[i] = Cells(root, kTabRows[i].Grid);
    }
}

void Bag::AddNavs(std::vector<UiRemakeNav>& navs) {
    navs.push_back({_navs, ParentUI.Share(Navi)});
    for (const Cells& cells : _cells) {
        // One input state serves all three grids and finds the visible one through TabIndex.
        navs.push_back({cells.Rects, ParentUI.Share(CellNav)});
    }
}

void Bag::SetShowing(bool showing) {
    Toggle(_toggles, showing);
    for (int i = 0; i < kTabs; ++i) {
        _cells[i].SetShowing(showing && i == TabIndex);
    }
}

void Bag::Show() {
    // SetShowing also turns on the 100% mark, so Refresh has to follow and switch it off again if
    // items are missing.
    SetShowing(true);
    Refresh();
}

void Bag::Confirm(MainEngine& engine) {
    engine.SetNextInputState(ParentUI.Share(Navi));
}

void Bag::Refresh() {
    for (int i = 0; i < kTabs; ++i) {
        // This shows the current grid even if the rest of the bag is hidden, so call Refresh only
        // while the bag is visible.
        _cells[i].SetShowing(i == TabIndex);
        _navs[i]->Owner().Get<Image>()->Tint = i == TabIndex ? kWhite : kUnchosenTint;
    }
    _cells[TabIndex].Refresh(kTabRows[TabIndex].List());
    RefreshDetail();
    RefreshPercent();
}

ImportantItem2* Bag::Selected() const {
    return GetOrDefault(kTabRows[TabIndex].List(), _cells[TabIndex].Index);
}

void Bag::RefreshDetail() {
    ImportantItem2* item = Selected();
    const bool isObtained = item && item->IsObtained();
    SetSpriteAndEnable(*_itemPicture, item ? item->IconSprite() : nullptr);
    _itemPicture->Tint = isObtained ? kWhite : kBlack;
    if (isObtained) {
        _itemName.SetOriginText(item->Name);
        Describe(_itemDescription, item->Description, WithKeys(Translate(item->Description)));
        Describe(_itemDescriptionStory, item->Description,
                 item->Stroy.empty() ? DescribeUnlocked(*item) : Translate(item->Stroy));
    } else {
        _itemName.SetRawText("--");
        _itemDescription.SetRawText("--");
        _itemDescriptionStory.SetRawText("");
    }
    for (TextLocalizer* words : {&_itemName, &_itemDescription, &_itemDescriptionStory}) {
        words->SetAutoSize(true);
    }
    // The texts must be set by now, because ShareRoom measures the description and checks whether
    // the story is empty.
    ShareRoom();
}

// Arranges the story below the description. Each text gets the height that the other one doesn't need.
void Bag::ShareRoom() {
    constexpr float kTextGap = 14;
    for (const Ref<Text>& words : {_told, _story}) {
        words->Style.Size = std::min(words->Style.Size, kMaxFontSize);
    }
    SetHeight(*_told->Owner().Get<Rect>(), _story->Words.empty() ? _wordsHeight : _descriptionHeight);
    // Measured after the description got its font size and height. With a total of 150 and 40 used
    // by the description, the story gets 150 - 40 - 14 = 96.
    SetHeight(*_story->Owner().Get<Rect>(), _wordsHeight - _told->Layout().Size().y - kTextGap, false);
}

void Bag::RefreshPercent() {
    _percentCaption.SetOriginText("探索百分比");
    int obtained = 0, total = 0;
    for (const TabRow& row : kTabRows) {
        obtained += static_cast<int>(std::ranges::count_if(row.List(), &ImportantItem2::IsObtained));
        total += CountOf(row.List());
    }
    const float share = static_cast<float>(obtained) / static_cast<float>(std::max(total, 1));
    _percentFill->Filled = share;
    _percentNumber->Words = ToStringCache(static_cast<int>(std::round(share * 100))) + "%";
    // Compares the counts, not the rounded number: 299 of 300 reads 100%, but the mark stays off.
    _fullPercentMark->SetActive(obtained >= total);
}

// --- Its buttons ---

void BagNavi::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    // Starts from the visible tab and so drops a button that was only hovered.
    _index = _ui.TabIndex;
    _ui.ButtonFrame()->Owner().SetActive(true);
    MoveOnto(*_ui.ButtonFrame(), *_ui.Buttons()[_index]);
}

void BagNavi::Exit() {
    Toggle(_ui.ButtonFrame(), false);
}

void BagNavi::Select(pellorin::MainEngine& engine) {
    // The cell state reads TabIndex when it is entered, so this must be set first.
    _ui.TabIndex = _index;
    _ui.Refresh();
    engine.SetNextInputState(_ui.ParentUI.Share(_ui.CellNav));
}

void BagNavi::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    // Up and Down leave the row of buttons, so they are tested before the navigation. A move along
    // the row shows that tab's grid at once, without entering it.
    if (input.Deny.IsDown() || input.Up.IsDown()) {
        engine.SetNextInputState(_ui.ParentUI.Share(_ui.ParentUI.Entrance));
    } else if (input.Confirm.IsDown() || input.Down.IsDown()) {
        Select(engine);
    } else if (GridNavigateWithOutHover(Bag::kTabs, _ui.Buttons(), _index, engine)) {
        MoveOnto(*_ui.ButtonFrame(), *_ui.Buttons()[_index]);
        _ui.TabIndex = _index;
        _ui.Refresh();
    }
}

void BagNavi::Hover(Rect& rect, pellorin::MainEngine& engine) {
    const int index = IndexOf(_ui.Buttons(), rect);
    if (!engine.IsOtherState(rect, *this) && index >= 0) {
        // Hovering moves the frame alone. The grid changes on a click or a confirm, when Select
        // copies `_index` to TabIndex.
        _index = index;
        MoveOnto(*_ui.ButtonFrame(), rect);
    }
}

void BagNavi::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (const int index = IndexOf(_ui.Buttons(), rect); index >= 0) {
        _index = index;
        Select(engine);
    }
}

// --- Its cells ---

void BagCellNav::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _ui.GetCellsPage(_ui.TabIndex).Hover->Owner().SetActive(true);
    Choose(_ui.GetCellsPage(_ui.TabIndex).Index);
}

void BagCellNav::Exit() {
    // BagNavi::Select changes TabIndex before it asks for the next state, so the frame to hide may
    // belong to another grid than the current one.
    for (int tab = 0; tab < Bag::kTabs; ++tab) {
        Toggle(_ui.GetCellsPage(tab).Hover.Get(), false);
    }
}

void BagCellNav::Choose(int index) {
    Cells& cells = _ui.GetCellsPage(_ui.TabIndex);
    cells.Index = index;
    // `at` throws if the index is outside the grid. Index is set before Refresh, which reads it
    // for the details.
    MoveOnto(*cells.Hover, *cells.Rects.at(index));
    _ui.Refresh();
}

void BagCellNav::Update(float, pellorin::MainEngine& engine) {
    Cells& cells = _ui.GetCellsPage(_ui.TabIndex);
    int index = cells.Index;
    // In a grid of 6 columns, Up leaves for the buttons from cells 0 to 5. From cell 6 on, the
    // navigation handles it.
    if (engine.Input->Deny.IsDown() || (engine.Input->Up.IsDown() && index < cells.Width)) {
        engine.SetNextInputState(_ui.ParentUI.Share(_ui.Navi));
    } else if (GridNavigateWithOutHover(cells.Width, cells.Rects, index, engine)) {
        Choose(index);
    }
}

void BagCellNav::Hover(Rect& rect, pellorin::MainEngine& engine) {
    const int index = IndexOf(_ui.GetCellsPage(_ui.TabIndex).Rects, rect);
    if (!engine.IsOtherState(rect, *this) && index >= 0) {
        // Unlike a hovered button, a hovered cell is chosen at once and its details appear.
        Choose(index);
    }
}

}  // namespace pellorin
