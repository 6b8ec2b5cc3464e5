/*
 * Cooks, eats and spits out dishes for the older pages. Use checks a dish, takes its price, puts
 * it into a free slot of the stomach and hands it to UpdateRecipeRecord. That plays the cut-scene
 * for a new dish, or lets a known one fly to the stomach at once. A new dish is recorded as cooked
 * only after the cut-scene, so its price is paid before that. IndexEat carries the slot from Use
 * to the flight at the end.
 */
#include "ui/status_book/older/dish_rules.h"

#include "cuisine/cuisine_data.h"
#include "cuisine/older/hero_modules.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/key_item_pop_up.h"
#include "ui/status_book/older/performances.h"
#include "ui/status_book/older/upgrade_focus.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

constexpr std::string_view kSameDish = "你的胃拒絕相同的料理", kFull = "吃不下了";

int& Exp() {
    return QSManager::Instance->UserData.Exp;
}

// Doesn't check that the player can afford the dish, so Use must do that first. If a dish needs 2
// of an ingredient, AddIngredient gets -2.
void Pay(const CuisineDataBase& dish) {
    for (const IngredientPair3& pair : dish.Ingredients3) {
        UserStatus::Current().AddIngredient(*pair.Ingredient, -pair.Count);
    }
    Exp() -= dish.ExpRequired;
}

}  // namespace

ConfirmEat& ConfirmEat::Instance() {
    // Created at the first call and never destroyed, so the `this` that the cut-scene's callback
    // keeps stays valid for this instance.
    static ConfirmEat& instance = *new ConfirmEat;
    return instance;
}

void ConfirmEat::PopNotEnoughExp() {
    BattleManager2Ui::ShowDenyMsg("所需領悟點不足");
}
void ConfirmEat::PopNotEnoughIngredient() {
    BattleManager2Ui::ShowDenyMsg("素材不足");
}

void ConfirmEat::Execute(const PageItem&, MainEngine& engine) {
    Use(CuisineData::Selected, engine, true, [] { UserStatus::Current().SaveToFile(); });
    // While a cut-scene runs, the callback given to Use saves the game later. If the dish was only
    // eaten again or was refused, nothing is under way and the game is saved here.
    if (!FirstMaking::IsUnderWay()) {
        UserStatus::Current().SaveToFile();
    }
}

void ConfirmEat::Use(CuisineDataBase* dish, MainEngine& engine, bool tryUpgrade,
                     std::function<void()> completed) {
    // During the cut-scene the new dish isn't in the list of cooked dishes yet, so a second click
    // would take its price again.
    if (FirstMaking::IsUnderWay()) {
        return;
    }
    if (!dish) {
        return BattleManager2Ui::ShowDenyMsg("recipe==null");
    }
    const bool isCooked = dish->IsCrafted();
    if (dish->IsLocked()) {
        return PopNotEnoughIngredient();
    }
    if (!isCooked && Exp() < dish->ExpRequired) {
        return PopNotEnoughExp();
    }
    if (!isCooked && !dish->CanCraft()) {
        return PopNotEnoughIngredient();
    }
    UserStatus& player = UserStatus::Current();
    const int slot = player.Stomach().IndexOfNull();
    // A full stomach stops only a dish that was cooked before. A new one goes on with slot -1: it
    // is paid for and recorded, but not eaten.
    if (const bool isEaten = dish->IsEquipt(); isEaten || (slot < 0 && isCooked)) {
        if (!tryUpgrade || !TryUpgrade(*dish, engine)) {
            BattleManager2Ui::ShowDenyMsg(isEaten ? kSameDish : kFull);
        }
        return;
    }

    if (!isCooked) {
        Pay(*dish);
    }
    if (slot >= 0) {
        player.Stomach().Set(slot, dish);
    }
    player.SetKeyItem(ImportantItems::FirstCuisine(), true);
    // Must be set before UpdateRecipeRecord, which starts the flight of a known dish within the
    // call.
    IndexEat = slot;
    UpdateRecipeRecord(*dish, std::move(completed));
    if (auto* older = redev::FindOnce<quastel::dishes::BuffRefresher>(true).Get()) {
        older->Refresh();
    }
    AchievementManager::GainAchievement(Achievement::ACHIEVEMENT_FirstCooking);
    player.Refresh();
}

bool ConfirmEat::TryUpgrade(CuisineDataBase& dish, MainEngine& engine) {
    if (!dish.CanUpgrade()) {
        return false;
    }
    if (!_upgradeState) {
        _upgradeState = std::make_shared<pellorin::UpgradeState>();
    }
    engine.SetNextInputState(_upgradeState);
    return true;
}

void ConfirmEat::UpdateRecipeRecord(CuisineDataBase& dish, std::function<void()> completed) {
    if (dish.IsCrafted()) {
        return ToStamachPerformance(dish);
    }
    const auto present = [&dish] {
        quastel::ImportantUIOpener::Show(dish.Icon(), Translate(dish.Name), dish.FormatedDescription());
    };
    // Runs after the cut-scene and refers to `dish`, which must still exist then. Use refuses
    // other dishes until that time, so IndexEat is still the slot of this one.
    const auto count = [this, &dish, completed = std::move(completed)] {
        UserStatus::Current().Cooked.Add(&dish);
        const auto [first, second] = UiPages::Instance().DishPages();
        first->RefreshDetail();
        if (second->Showing()) {
            second->RefreshDetail();
            second->Cooked();
        }
        if (IndexEat >= 0) {
            ToStamachPerformance(dish);
        }
        if (completed) {
            completed();
        }
        if (Callback) {
            Callback->PerformFinished();
        }
    };
    quastel::FirstMaking{quastel::CookPerformance::PerformanceBase(), &UserData::CookPerformanced, present,
                         count}
        .Begin();
}

void ConfirmEat::ToStamachPerformance(CuisineDataBase& dish) const {
    IDishPage& page = ShownOrFirst(UiPages::Instance().DishPages());
    const Rect* from = FlyingFxFrom ? FlyingFxFrom.Get() : page.CellOf(dish);
    const Rect* to = FlyingFxTo ? FlyingFxTo.Get() : page.SlotAt(IndexEat);
    // Without a cell at either end only the flight is left out. The stomach's animation and the
    // refresh follow in both cases.
    if (from && to) {
        BattleManager2Ui::Instance().Fly(from->Owner(), to->Owner(), dish.Icon());
    }
    page.PlayStomach("Stomach_Eat");
    page.RefreshDetail();
}

void ConfirmStomach::Execute(const PageItem& data, MainEngine&) {
    Execute(data.As<CuisineDataBase>());
}

void ConfirmStomach::Execute(const CuisineDataBase* dish) {
    // The caller may pass Selected itself. `dish` is a copy of that pointer, so it still names the
    // dish after this line.
    CuisineData::Selected = nullptr;
    UserStatus::Current().Stomach().Remove(dish);
    UserStatus::Current().Refresh();
    UserStatus::Current().SaveToFile();
    for (IDishPage* page : UiPages::Instance().DishPages()) {
        page->PlayStomach("Stomach_Vomit");
        page->RefreshDetail();
    }
}

}  // namespace pellorin
