/*
 * Builds four sections of the state as JSON: the player's possessions, the save file in use, the
 * achievements earned, and the page of the title that is open. Each section is a function that
 * reads the game afresh when it is called, so nothing here has to be updated while the game runs.
 * The exception is the achievements: a shop that stands in for a real one collects them in a
 * static set, from which their section reads. That shop has to be installed before the game
 * reports its first achievement.
 */
#include <set>

#include "engine/main_engine.h"
#include "host/storage/files.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/save_slots.h"
#include "progress/title/difficulty_page.h"
#include "progress/title/main_title_manager.h"
#include "progress/title/new_game_plus.h"
#include "progress/title/slot_page.h"
#include "progress/title/title_menu.h"
#include "progress/user_status.h"
#include "state.h"
#include "weapons/weapon_data2.h"

// The player's possessions and files, and where he is on the title.
namespace player {
namespace {

using host::Json;

// Without a `QSManager`, "exp" and "deaths" are left out instead of being 0. The other entries
// don't depend on it.
const StateSection kProgress("progress", [] {
    Json state;
    if (const auto* game = redev::QSManager::Instance) {
        state.Add("exp", game->UserData.Exp);
        state.Add("deaths", game->UserData.DeathCount);
    }
    pellorin::UserStatus& player = pellorin::UserStatus::Current();
    Json stomach = Json::List(), bag;
    int ingredients = 0;
    // Empty places in the stomach are skipped, so the list's length is the number of dishes in it.
    for (const std::string& dish : player.Stomach().Export()) {
        if (!dish.empty()) {
            stomach.Append(dish);
        }
    }
    // Two of one ingredient and three of another give two entries in the bag, and 5 as
    // "ingredients".
    for (const auto& [ingredient, count] : player.Ingredients) {
        bag.Add(ingredient->Key, count);
        ingredients += count;
    }
    state.Add("stomach", stomach);
    state.Add("bag", bag);
    state.Add("ingredients", ingredients);
    state.Add("key_items", player.ImportantItems.Count());
    state.Add("cooked", player.Cooked.Count());
    state.Add("main_weapon", player.MainWeapon() ? player.MainWeapon()->Key() : "");
    return state;
});

const StateSection kSave("save", [] {
    Json state;
    state.Add("slot", redev::SaveSlotsUi::SaveSlotIndex.Value());
    state.Add("writes", redev::SaveSlotsUi::Writes);
    // Slot 2 is read from "savedata_2.sav", on the disk and not from memory, so progress that
    // hasn't been saved yet doesn't show here.
    Json file;
    Json::Read(
        host::ReadFile("savedata_" + std::to_string(redev::SaveSlotsUi::SaveSlotIndex.Value()) + ".sav")
            .value_or(""),
        file);
    state.Add("file", file);  // as it was written last
    return state;
});

// A shop that remembers what the player has earned.
struct Trophies : pellorin::Store {
    // Static, because the game owns the shop and the section below has no pointer to it. A set
    // lists an achievement once, however often it is reported.
    static inline std::set<std::string, std::less<>> Earned;

    bool IsInitialized() override { return true; }
    bool SetAchievement(std::string_view identifier) override {
        Earned.emplace(identifier);
        return true;
    }
};
const BeforeGame kShop([] { pellorin::AchievementManager::Store = std::make_unique<Trophies>(); });

const StateSection kAchievements("achievements", [] {
    Json state = Json::List();
    for (const std::string& name : Trophies::Earned) {
        state.Append(name);
    }
    return state;
});

Json Page(std::string_view page, int index) {
    Json state;
    state.Add("page", page);
    state.Add("index", index);
    return state;
}

const StateSection kTitle("title", [] {
    auto* engine = pellorin::MainEngine::Instance();
    // Without an engine this is null, and each `dynamic_cast` of null gives null, so the four
    // tests below fall through to the menu.
    const pellorin::UserInputState* input = engine ? engine->CurrentState().get() : nullptr;
    if (auto* slots = dynamic_cast<const pellorin::UiSlotNavigator*>(input)) {
        return Page("slots", slots->Index());
    }
    if (auto* choices = dynamic_cast<const pellorin::DifficultyNavigator*>(input)) {
        return Page("difficulty", choices->Index());
    }
    if (auto* slots = dynamic_cast<const pellorin::SelectASlot*>(input)) {
        return Page("newgameplus", slots->Index());
    }
    if (dynamic_cast<const pellorin::CreditState*>(input)) {
        return Page("credits", 0);
    }
    const auto* menu = redev::quastel::UINavigatorInput::Instance().Current();
    if (!redev::MainTitleManager::IsLoaded() || !menu) {
        return Page("none", 0);
    }
    // Any menu other than the main one counts as "settings".
    return Page(dynamic_cast<const pellorin::MainUINavigation*>(menu) ? "menu" : "settings", menu->Index());
});

}  // namespace
}  // namespace player
