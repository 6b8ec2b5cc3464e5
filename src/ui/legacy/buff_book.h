#pragma once

#include "ui/chapter/flow_steps.h"
#include "ui/chapter/older/panel_flights.h"
#include "ui/framework/small_widgets.h"
#include "ui/legacy/buff_bar.h"

// The cookbook of the older generation. When the player cooks a dish there, the hero eats it at once.
namespace redev::quastel::BuffBook {

// Shows the item that unlocks the details of a dish, until the player has this item.
class UnlockerInfo : public Component {
public:
    Ref<Image> Sprite;
    Ref<Text> Name;

    void Fields(FieldList& fields) override { fields.Add("Sprite", Sprite).Add("Name", Name); }
    void Refresh(const BuffRecipe* selection);
};

// Shows the details of the chosen dish in the book.
class BuffDetail : public Component {
public:
    static constexpr std::string_view kNone = "---", kNoExp = "--";
    static inline bool AtStove = false;  // whether the hero is at a stove; set by the stove

    Ref<Text> _name, _description, ExpRequiring, CurrentExp;
    Ref<Image> _icon;
    const Picture* _defaultIcon = nullptr;
    Ref<Object> CookButton;
    Ref<Object> More;  // a hint that the player will learn more about the dish by cooking it again
    Ref<IngredientsUI> BuffDetailIngredientsUI;
    Ref<BuffBook::UnlockerInfo> UnlockerInfo;
    std::vector<Ref<Object>> PracticedToHide;
    Color ColorNotEnough, ColorExp{1, 235 / 255.0f, 4 / 255.0f, 1};
    std::shared_ptr<BuffRecipe> Data;

    void Fields(FieldList& fields) override;
    static int DescrittionSize();
    void Refresh(std::shared_ptr<BuffRecipe> recipe);

private:
    void Clear();
};

// The book, with twelve dishes on each page. It reads the direction keys itself. On a page that also shows
// the hero's stomach it is disabled, and two grids read the keys (buff_book_grids.h).
class BuffbookController : public Component, public IBuffbook {
public:
    static constexpr int kColumns = 3;

    Ref<BuffDetail> _detailer;
    Ref<FlowStep> _step;
    Ref<UINavigationKeyboudMouse> _UINavigationKeyboudMouse;
    Ref<BuffBook::BuffListDisplayer> BuffListDisplayer;
    Ref<BuffBook::RecipeCellsBuffList> RecipeCellsBuffList;
    std::vector<Ref<BuffbookCellNewDisplayer>> BuffbookCellNewDisplayers;
    Ref<Object> _cook, _notEnough;
    Ref<Object> Cursor;  // marks the chosen cell; null if a grid has its own cursor
    Ref<FxManager> _deny, fxFullHint;
    Ref<FlyingItemManager2> _FlyingItemManager2;
    Ref<UI::BuffUIManager> _buffesUI;
    Ref<quastel::UITimeSlow> UITimeSlow;
    int Selection = 0;  // index of the chosen cell on the current page

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Update(float dt) override;

    bool Showing() const { return _step->Showing(); }
    void SetShowing(bool showing);
    void Refresh();
    void NextPage() { BuffListDisplayer->Pager->NextPage(); }
    void PrePage() { BuffListDisplayer->Pager->PrePage(); }
    std::shared_ptr<BuffRecipe> Selected() const;
    void Use();  // cooks the chosen dish, or shows why this isn't possible
    void SelectCell(int index) override;

private:
    void Cook(const std::shared_ptr<BuffRecipe>& recipe, int slot);
    void UpdateRecipeRecord(const std::shared_ptr<BuffRecipe>& recipe);
    void ToStamachPerformance(const BuffRecipe& recipe);
};

}  // namespace redev::quastel::BuffBook
