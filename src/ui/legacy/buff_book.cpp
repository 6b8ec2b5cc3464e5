/*
 * Shows the details of a selected dish and runs the book in which the player picks and cooks one.
 * Keys change Selection in Update, and Refresh then redraws the list, the details, the cursor and
 * the marks on the cells from the game's state. Use decides whether cooking is possible and in
 * which stomach slot, then Cook pays for the dish, heals the hero, fills the slot and has the
 * dish's record updated. A dish whose item isn't recorded yet goes through FirstMaking before the
 * hero eats; other dishes go straight to the eating clip. Cook must read PracticeCount before
 * UpdateRecipeRecord raises it.
 */
#include "ui/legacy/buff_book.h"

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "framework/text.h"
#include "host/base/colors.h"
#include "host/base/random.h"
#include "host/scene/scene.h"
#include "localization/translated_words.h"
#include "progress/achievements.h"
#include "ui/chapter/flow_steps.h"
#include "ui/chapter/key_item_pop_up.h"
#include "ui/legacy/page_grid.h"
#include "ui/status_book/older/performances.h"

namespace redev::quastel::BuffBook {
namespace {

// Returns false if no recipes are registered, but true if Readies() is empty, as all_of accepts an
// empty range. UpdateRecipeRecord calls this after it has stored the new count, so the dish just
// cooked is included.
bool AllMade() {
    AllBuffRecipes* recipes = AllBuffRecipes::Registered();
    return recipes && std::ranges::all_of(recipes->Readies(), [](const auto& recipe) {
               return Game().CookbookRecipesRecords().Find(*recipe).PracticeCount > 0;
           });
}

// AtStove is static and outlives the stove that set it. Without this reset, the book would still
// offer cooking in the next scene.
const AtScenesEnd leaveStove([] { BuffDetail::AtStove = false; });

}  // namespace

// --- What the book says of a dish ---

void UnlockerInfo::Refresh(const BuffRecipe* selection) {
    const std::shared_ptr<ItemData> item = selection ? selection->Needs.InfoUnlocker : nullptr;
    // `item` is tested first because it also guards `selection`: it can only be non-null if there
    // is a selection. A dish without an unlocking item therefore hides this widget.
    const bool isLocked = item && !selection->Needs.InfoUnlocked();
    Owner().SetActive(isLocked);
    if (isLocked) {
        Sprite->Look = item->Sprite;
        ShowTranslated(*Name, item->Name().Text());
    }
}

void BuffDetail::Fields(FieldList& fields) {
    fields.Add("_name", _name).Add("_description", _description).Add("ExpRequiring", ExpRequiring);
    fields.Add("CurrentExp", CurrentExp).Add("_icon", _icon).Add("_defaultIcon", _defaultIcon);
    fields.Add("CookButton", CookButton).Add("More", More).Add("PracticedToHide", PracticedToHide);
    fields.Add("BuffDetailIngredientsUI", BuffDetailIngredientsUI).Add("UnlockerInfo", UnlockerInfo);
    fields.Add("ColorNotEnough", ColorNotEnough).Add("ColorExp", ColorExp);
}

int BuffDetail::DescrittionSize() {
    return LocalizationManager::FontSize();
}

// Puts the column into the state for a missing or locked dish. Refresh must set Data before it
// calls this, because UnlockerInfo reads Data here.
void BuffDetail::Clear() {
    ShowTranslated(*_name, kNone);
    _icon->Look = _defaultIcon;
    _icon->Tint = kBlack;
    // Asked for again on each Clear, so a changed font size takes effect at the next refresh.
    _description->Style.Size = static_cast<float>(DescrittionSize());
    ShowTranslated(*_description, kNone);
    CookButton->SetActive(false);
    More->SetActive(false);
    BuffDetailIngredientsUI->Hide = false;
    BuffDetailIngredientsUI->Owner().SetActive(false);
    UnlockerInfo->Refresh(Data.get());
    ExpRequiring->Words = kNoExp;
    CurrentExp->Words = ToStringCache(Game().Exp);
    for (const Ref<Object>& object : PracticedToHide) {
        object->SetActive(true);
    }
}

void BuffDetail::Refresh(std::shared_ptr<BuffRecipe> recipe) {
    Data = std::move(recipe);
    Clear();
    // A missing or locked dish keeps the placeholders from Clear, so nothing about it is given
    // away except the item that unlocks it.
    if (!Data || !Data->Needs.InfoUnlocked()) {
        return;
    }
    ExpRequiring->Words = ToStringCache(Data->ExpRequired());
    // Exactly enough counts as enough: with 30 exp and a price of 30, the colour is ColorExp; with
    // 29 it is ColorNotEnough.
    ExpRequiring->Tint = Game().Exp < Data->ExpRequired() ? ColorNotEnough : ColorExp;
    BuffDetailIngredientsUI->Recipe.Name = Data->AssetName;
    BuffDetailIngredientsUI->Recipe.SetIngredients(Data->Ingredients());
    BuffDetailIngredientsUI->Refresh();

    // This is a local copy, so the raised ViewCount below only reaches the records through Update.
    RecipeRecord record = Game().CookbookRecipesRecords().Find(*Data);
    const bool isPracticed = record.PracticeCount >= 1;
    for (const Ref<Object>& object : PracticedToHide) {
        object->SetActive(!isPracticed);
    }
    BuffDetailIngredientsUI->Owner().SetActive(!isPracticed);
    CookButton->SetActive(AtStove);
    ShowTranslated(*_name, Data->Name()->Text());
    _icon->Look = Data->Icon();
    _icon->Tint = Color();
    const std::string description = Data->ItemData->DescriptionText();
    ShowTranslated(*_description, description);
    // The hint needs a description and practice still to do. If three cookings complete a dish, it
    // shows after the second and is gone after the third.
    More->SetActive(!description.empty() && record.PracticeCount < Data->RequiringPracticingCountForComplete);
    // Views of a dish that isn't available yet don't count here, so they can't use up its mark as
    // a new dish. Each refresh counts as one view, even if the selection stays the same.
    if (record.Available) {
        ++record.ViewCount;
    }
    Game().CookbookRecipesRecords().Update(record);
}

// --- The book ---

void BuffbookController::Fields(FieldList& fields) {
    fields.Add("_detailer", _detailer).Add("_step", _step).Add("_buffesUI", _buffesUI);
    fields.Add("_UINavigationKeyboudMouse", _UINavigationKeyboudMouse);
    fields.Add("BuffListDisplayer", BuffListDisplayer).Add("RecipeCellsBuffList", RecipeCellsBuffList);
    fields.Add("BuffbookCellNewDisplayers", BuffbookCellNewDisplayers).Add("_cook", _cook);
    fields.Add("_notEnough", _notEnough)
        .Add("Cursor", Cursor)
        .Add("_deny", _deny)
        .Add("fxFullHint", fxFullHint);
    fields.Add("_FlyingItemManager2", _FlyingItemManager2).Add("UITimeSlow", UITimeSlow);
}

void BuffbookController::SetShowing(bool showing) {
    // The object is activated even when the book closes. Visibility belongs to _step, and Update
    // can still run to switch the key reader off.
    Owner().SetActive(true);
    _step->SetShowing(showing);
    UITimeSlow->SetEnabled(showing);
    if (showing) {
        FlowManager::Get()->HideOther(*_step);
        Refresh();
    } else {
        RefreshEffects();
    }
}

void BuffbookController::Update(float) {
    _UINavigationKeyboudMouse->SetEnabled(Showing());
    const UIInput input = _UINavigationKeyboudMouse->InputData;
    // The index of the row's first cell, not the row's number: a Selection of 7 gives row 6 and
    // column 1.
    const int row = Selection / kColumns * kColumns;
    int column = Selection % kColumns;
    if (input.Up) {
        // The result may leave the page, and Refresh clamps it. With twelve cells, Up from 1 gives
        // -2 and ends at 0, and Down from 10 gives 13 and ends at 11.
        Selection -= kColumns;
        Refresh();
    }
    if (input.Down) {
        Selection += kColumns;
        Refresh();
    }
    if (input.Right) {
        // Past the last column the page turns and the cursor stays in its row: from cell 8, the
        // next page opens with cell 6 chosen. The page must turn first, because SelectCell redraws
        // the list.
        if (column == kColumns - 1) {
            NextPage();
        }
        column = (column + 1) % kColumns;
        SelectCell(row + column);
    }
    if (input.Left) {
        if (column == 0) {
            PrePage();
        }
        // Adding kColumns - 1 instead of subtracting 1 keeps the operand of % from going negative:
        // column 0 becomes 2, and column 2 becomes 1.
        column = (column + kColumns - 1) % kColumns;
        SelectCell(row + column);
    }
    if (input.Confirm) {
        Use();
        Refresh();
    }
    if (input.Cancel) {
        SetShowing(false);
    }
}

void BuffbookController::SelectCell(int index) {
    Selection = index;
    Refresh();
}

// Callers test the result for null, as the last page can have fewer dishes than cells.
std::shared_ptr<BuffRecipe> BuffbookController::Selected() const {
    return GetOrDefault(BuffListDisplayer->BuffesThisPage(), Selection);
}

void BuffbookController::Refresh() {
    // Comes first, because Selected() and the cursor below use Selection as an index.
    Selection = std::clamp(Selection, 0, CountOf(BuffListDisplayer->Cells) - 1);
    RecipeCellsBuffList->Refresh();  // this also refreshes BuffListDisplayer
    const auto recipe = Selected();
    _detailer->Refresh(recipe);
    const bool isEaten = recipe && Game().Buffes().Contains(recipe->Buff.get());
    _notEnough->SetActive(!recipe || !recipe->Needs.Availible() || Game().Exp < recipe->ExpRequired());
    // The hint disappears for a dish already in the stomach, although Use still accepts such a
    // dish.
    _cook->SetActive(recipe && recipe->Recipe().CanEquip() && !isEaten);
    if (Cursor) {
        Cursor->SetPosition(BuffListDisplayer->Cells[Selection]->Owner().Position());
    }
    for (int i = 0; const Ref<BuffbookCellNewDisplayer>& mark : BuffbookCellNewDisplayers) {
        // A mark's place in the vector is the number of its cell. It must be set before the mark
        // refreshes, since the mark looks up its dish by Index.
        mark->Index = i++;
        mark->Refresh();
    }
}

// Cooks the chosen dish. If the stomach already has it, the dish keeps its slot. But even then another slot
// must be free.
void BuffbookController::Use() {
    const auto recipe = Selected();
    // Stops another Confirm from paying for a second dish while the first-making scene is still
    // running.
    if (!recipe || FirstMaking::IsUnderWay()) {
        return;
    }
    const BuffesList& stomach = Game().Buffes();
    // A slot is free if its Buff has no data.
    const auto free = std::ranges::find_if(stomach, [](const Buff& buff) { return !buff.Data(); });
    // Tested before the free slot, so the hint about a full stomach only appears if the dish could
    // otherwise be cooked here.
    if (!recipe->Recipe().CanEquip() || !BuffDetail::AtStove) {
        _deny->Play();
    } else if (free == stomach.end()) {
        fxFullHint->Play();
        _deny->Play();
    } else {
        const int own = stomach.IndexOf(recipe->Buff.get());
        // A negative index means that the dish isn't in the stomach. With own = 2 and slot 0 free,
        // the dish goes into slot 2; with own = -1 and slot 3 the first free one, it goes into
        // slot 3.
        Cook(recipe, own >= 0 ? own : static_cast<int>(free - stomach.begin()));
    }
}

void BuffbookController::Cook(const std::shared_ptr<BuffRecipe>& recipe, int slot) {
    constexpr float kHealing = 20;
    Game().Substract(recipe->Ingredients());
    // Exp is paid for the first cooking only, and never drops below 0: 10 exp with a price of 15
    // leaves 0. Ingredients are paid every time.
    if (Game().CookbookRecipesRecords().Find(*recipe).PracticeCount < 1) {
        Game().Exp = std::max(0, Game().Exp - recipe->ExpRequired());
    }
    const IHero* hero = BattleManager::Instance().Hero();
    // Without a hero or a defender the healing is skipped, but the cooking goes on. Healing stops
    // at the maximum: 90 of 100 becomes 100, not 110.
    if (Defensive* body = hero ? hero->Defender() : nullptr) {
        body->CurrentHealth.value = std::min(body->CurrentHealth.value + kHealing, body->CurrentHealth.max);
    }
    // The slot must be filled before Refresh, which looks into the stomach to tell whether the
    // dish is eaten.
    Game().Buffes()[slot] = Buff(*recipe->Buff);
    UpdateRecipeRecord(recipe);
    Refresh();
    RefreshEffects();
    pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_FirstCooking);
}

void BuffbookController::UpdateRecipeRecord(const std::shared_ptr<BuffRecipe>& recipe) {
    RecipeRecord record = Game().CookbookRecipesRecords().Find(*recipe);
    // The stamp's place and angle are drawn at the first cooking only, so later cookings leave it
    // where it is.
    if (record.PracticeCount == 0) {
        constexpr float kMaxStampOffset = 5;
        record.StampOffset = {RandomInDisc().x * kMaxStampOffset, RandomInDisc().y * kMaxStampOffset,
                              RandomRange(0.0f, 360.0f)};
    }
    ++record.PracticeCount;
    Game().CookbookRecipesRecords().Update(record);
    if (AllMade()) {
        pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_Chp1Food);
    }

    const std::string key = recipe->ItemData->Key();
    if (Game().ImportantItems().Contains(key)) {
        return ToStamachPerformance(*recipe);
    }
    // Both callbacks hold their own shared_ptr to the recipe, because they can run after this
    // method has returned.
    const auto present = [recipe] { ImportantUIOpener::ShowIfNotInRecord(*recipe->ItemData); };
    const auto count = [recipe, key, book = Ref<BuffbookController>(*this)] {
        Game().ImportantItems().Update(key);  // done before Refresh below; the pop-up only does it later
        // The book may be gone by the time this runs. The item is recorded either way, and only
        // the eating clip and the redraw are skipped.
        if (book) {
            book->ToStamachPerformance(*recipe);
            book->Refresh();
        }
    };
    FirstMaking{CookPerformance::PerformanceBase(), &UserData::CookPerformanced, present, count}.Begin();
}

void BuffbookController::ToStamachPerformance(const BuffRecipe& recipe) {
    // Fly() can return null. Then no icon flies, but the stomach bar still updates and the hero
    // still eats.
    if (FlyingItem2* item = _FlyingItemManager2->Fly()) {
        item->Icon().Look = recipe.Icon();
    }
    constexpr float kRefreshDelay = 2;  // seconds; an earlier update could end the hero's eating clip
    _buffesUI->Counter = kRefreshDelay;
    _buffesUI->Refresh();
    _buffesUI->_Animator->Play(UI::BuffUIManager::Eat);
}

}  // namespace redev::quastel::BuffBook
