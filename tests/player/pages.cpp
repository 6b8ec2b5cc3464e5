/*
 * Names the sections of the player's state that describe menus, and opens menus by name. Each
 * section is a function that reads the live singletons when it is called and keeps nothing between
 * calls, so what it gives is the menus' state at that moment. The two opening functions look a
 * name up, hand the page to the engine or to the older pages, and return an empty string when the
 * request was accepted, or else a sentence with the reason.
 */
#include "pages.h"

#include "cuisine/cuisine_data.h"
#include "engine/ui.h"
#include "progress/game_manager.h"
#include "script.h"
#include "state.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/older/chapter_cooking_page.h"
#include "ui/chapter/older/chapter_cooking_states.h"
#include "ui/chapter/older/temple_list.h"
#include "ui/chapter/older/weapon_grid_page.h"
#include "ui/chapter/result_screen.h"
#include "ui/legacy/older_pages.h"
#include "ui/remake/settings_page.h"
#include "ui/remake/settings_tabs.h"
#include "ui/remake/status_hub.h"
#include "ui/status_book/buff_shop.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/older/status_book.h"
#include "ui/status_book/older/stop_list.h"
#include "ui/status_book/older/weapon_pages.h"
#include "ui/status_book/ui_pages.h"
#include "weapons/weapon_data2.h"

// The state of pages: which one is open, the shop, the bill, and the older pages.
namespace player {
namespace {

using host::Json;
using namespace pellorin;
using redev::quastel::OlderPages;

// Chapter 0 goes with the settings, which belong to no chapter. An empty selected means that
// nothing is chosen.
Json Page(std::string_view name, int chapter, std::string_view selected) {
    Json page = Json::Object();
    page.Add("name", name);
    page.Add("chapter", chapter);
    page.Add("selected", selected);
    return page;
}

// The first match wins: settings, then the cooking state, then the dish books, then the weapon
// books. If none of them is open the section is an empty Json.
const StateSection kPage("page", [] {
    const MainEngine* engine = MainEngine::Instance();
    // Without an engine, or when the held settings object isn't a SystemUi, the pointer is null
    // and the search goes on.
    if (const auto* settings = engine ? dynamic_cast<SystemUi*>(engine->SystemSettingUi.get()) : nullptr) {
        // The current tab is asked for only when there are tabs.
        return Page("settings", 0, settings->Tabs().empty() ? "" : settings->Tab().Name());
    }
    if (engine && dynamic_cast<CookingPageState*>(engine->CurrentState().get())) {
        // Both chapters share this state, so the chapter comes from the third one's panel: if it
        // isn't hiding the answer is 3, otherwise 1.
        const bool isThird = !engine->Ui->Chater3CookingUi->Hiding();
        return Page("dishes", isThird ? 3 : 1, CuisineData::Selected ? CuisineData::Selected->Key() : "");
    }
    const UiPages& pages = UiPages::Instance();
    // The chapter is counted along with the list, so the order of the books matters: the first is
    // chapter 1 and the second chapter 2.
    for (int chapter = 1; const SmartCuisineUi2* book : {pages.Cuisine_c1.get(), pages.Cuisine_c2.get()}) {
        if (book->Showing()) {
            return Page("dishes", chapter, CuisineData::Selected ? CuisineData::Selected->Key() : "");
        }
        ++chapter;
    }
    for (int chapter = 1; const UIPage2WeaponUI3* book : {pages.WeaponUI_c1.get(), pages.WeaponUI_c2.get()}) {
        if (book->Showing()) {
            return Page("weapons", chapter,
                        WeaponData2Base::Selected ? WeaponData2Base::Selected->Key() : "");
        }
        ++chapter;
    }
    return Json();
});

// The stall's wares and their prices.
const StateSection kShop("shop", [] {
    const UiBuffShop& shop = *UiPages::Instance().BuffShop;
    Json state = Json::Object(), offers = Json::List(), words = Json::List();
    for (const auto& offer : shop.Data) {
        Json one;
        one.Add("price", offer->Price);
        one.Add("value", offer->Value);
        one.Add("sold", offer->IsPuchased());
        offers.Append(one);
        // The words stay parallel to the offers: the description at position i belongs to the
        // offer at position i.
        words.Append(offer->Description());
    }
    state.Add("open", shop.CanOpen);
    state.Add("offers", offers);
    state.Add("words", words);
    return state;
});

// The numbers on the bill, as far as it has counted.
const StateSection kResult("result", [] {
    const redev::quastel::ResultUIOpener* opener = redev::quastel::ResultUIOpener::Instance();
    if (!opener) {
        return Json();
    }
    const redev::quastel::ResultUI& bill = *opener->ResultUI;
    Json state = Json::Object();
    state.Add("open", opener->Showing());
    // The first entry is spelled out as a pair so that the list's element type can be deduced from
    // it; the bare braces after it are then converted to that type.
    for (const auto& [name, counter] : {std::pair{"hours", bill.PlayTimeHour},
                                        {"minutes", bill.PlayTimeMinutes},
                                        {"seconds", bill.PlayTimeSeconds},
                                        {"dealt", bill.TotalDamageOutput},
                                        {"a_second", bill.DPSHighScore},
                                        {"taken", bill.TotalHurt},
                                        {"deaths", bill.DeathCount}}) {
        // The number is taken from the sliding effect beside the counter, so a bill that is still
        // counting gives a value on the way to the final one. The cast drops a fraction.
        state.Add(name, static_cast<int>(counter->Owner().Get<redev::RedevFxSlidingNumber>()->number));
    }
    return state;
});

const StateSection kOlderPage("older_page", [] { return Json(OlderPages::Current()); });

// The older stomach, slot by slot.
const StateSection kOlderStomach("older_stomach", [] {
    Json dishes = Json::List();
    // Without a game the list is empty rather than missing.
    if (redev::QSManager* game = redev::QSManager::Instance) {
        for (const redev::Buff& buff : game->UserData.Buffes()) {
            dishes.Append(buff.DataKey);
        }
    }
    return dishes;
});

// The weapons in the older hands: the main one, and the other.
const StateSection kOlderHands("older_hands", [] {
    Json hands = Json::List();
    if (redev::QSManager* game = redev::QSManager::Instance) {
        for (const bool isMain : {true, false}) {
            const redev::RuntimeWeapon* held = game->UserData.GetWeaponList(isMain).Current();
            // An empty hand gives an empty string, so with a game there are two entries, the main
            // hand first. With only the other hand filled, the first entry is empty and the second
            // has the key.
            hands.Append(held ? held->DataKey : "");
        }
    }
    return hands;
});

}  // namespace

std::string OpenBook(std::string_view name) {
    if (name == "TelportingUI") {
        redev::quastel::TelportingUI::Show(redev::TelportingTempleID::TrainingCamp);
        return {};
    }
    if (name == "WeaponUI") {
        WeaponUI::SetShowing(true);
        return {};
    }
    MainEngine& engine = *MainEngine::Instance();
    // The table holds functions, not states, so that only the chosen one runs. Otherwise opening
    // any of these pages would also renew the shop's wares.
    const std::pair<std::string_view, std::function<std::shared_ptr<UserInputState>()>> states[] = {
        {"TeleportingUi2", [] { return UiPages::Instance().TeleportingUi2; }},
        {"BuffShop",
         [&engine] {
             UiBuffShop& shop = *UiPages::Instance().BuffShop;
             // The wares are drawn anew on each opening, before the entrance is asked for.
             shop.ReGenerateData();
             return shop.Entrance(engine);
         }},
        {"WaiAFrame", [] { return std::make_shared<WaiAFrame>(); }},
        {"Status", [&engine] { return engine.Ui->Status->Entrance; }},
        {"DialogueHistory", [&engine] { return engine.Ui->Status->DialoguePage(); }},
    };
    for (const auto& [page, state] : states) {
        if (name == page) {
            engine.SetNextInputState(state());
            return {};
        }
    }
    for (IPage* page : UiPages::Instance().All()) {
        if (page->RootPath() == name) {
            // A page that was not initialised can't be opened, and the caller gets the reason
            // instead.
            if (!page->Inited()) {
                return "there are books only in stages";
            }
            // The cast to a reference throws std::bad_cast if the page is not an IPage2.
            BattleManager2Ui::Instance().OpenPage(dynamic_cast<IPage2&>(*page));
            return {};
        }
    }
    return "there is no such book";
}

std::string OpenOlderPage(std::string_view name) {
    if (!OlderPages::Open(name)) {
        return "there is no such page, or no stage";
    }
    constexpr int kFrames = 60;  // frames in which the page's scene is loaded
    // Frames are stepped until the page is the current one, 60 at most. The forest is not waited
    // for. An empty answer therefore means that the opening was accepted, not that the page has
    // already arrived.
    for (int i = 0; i < kFrames && OlderPages::Current() != name && name != OlderPages::Forest; ++i) {
        StepFrame();
    }
    return {};
}

}  // namespace player
