/*
 * Carries out the commands that developers give by key: Buttons ties keys to methods, and these
 * change the saved progress, the hero, the stage or the open pages. Progress is split between
 * UserData and UserStatus, so a command that resets or fills it often has to touch both. Commands
 * that open a page mostly go through OpenAlone, which runs ClosePages first and opens the page one
 * frame later. The on/off commands flip a member first and then act on its new value. The hero may
 * be absent, so commands that need him check for him.
 */
#include <fmt/format.h>

#include <limits>

#include "bullets/experience_bullets.h"
#include "combat/battle_manager.h"
#include "combat/corpses.h"
#include "components/fx_manager.h"
#include "debug/debug_manager.h"
#include "engine/hero_control_state.h"
#include "engine/input_manager.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/drawing/sprite.h"
#include "host/drawing/swarm.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/graphics.h"
#include "progress/boss_records.h"
#include "progress/experience.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "scene/scene_host.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/result_screen.h"
#include "ui/remake/cooking_page.h"
#include "ui/remake/settings_page.h"
#include "ui/remake/status_hub.h"
#include "ui/remake/teleport_page.h"
#include "ui/remake/weapon_page.h"
#include "ui/status_book/buff_shop.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/older/status_book.h"
#include "ui/status_book/older/stop_list.h"
#include "ui/status_book/older/weapon_pages.h"
#include "ui/status_book/ui_pages.h"

namespace redev::quastel {
namespace {

using pellorin::MainEngine;
using pellorin::SpecialItems;
using pellorin::UserStatus;

constexpr int kExpForEverything = 10000, kCountPerIngredient = 50;
constexpr float kReloadDelay = 1;
constexpr std::string_view kReloadText = "一秒後刷新房間";  // untranslated
constexpr std::string_view kCancelText = "取消刷新房間";    // untranslated

// The abilities to move. ToggleAllMovingAbility gives all of them to the hero, or takes them away.
pellorin::ImportantItem2* const MovingAbilities[] = {
    &SpecialItems::ImportantItem_DoubleJump,
    &SpecialItems::ImportantItem_Dash,
    &SpecialItems::ImportantItem_AirDash,
    &SpecialItems::ImportantItem_WallClimb,
    &SpecialItems::DoubleAirDash,
    &SpecialItems::TripleJump,
    &SpecialItems::WaterDash,
    &SpecialItems::WaterQuickFall,
};

void Pop(std::string_view name, std::string_view value) {
    MainEngine::Instance()->Ui->ShowTranslatedMessage(fmt::format("{}:{}", name, value));
}
// The value for the other overload must be a std::string or a string_view. A bare string literal
// would end up here, because the conversion from pointer to bool wins over the one to string_view,
// and the message would say "True".
void Pop(std::string_view name, bool value, std::string_view more = {}) {
    Pop(name, std::string(value ? "True" : "False").append(more));
}

// Stores in the saved game that the player has had this item.
void Note(ItemData* item) {
    // Null is ignored, so GetAllIngredients can pass on each entry of the item list without a
    // check.
    if (item) {
        UserData::Current().ImportantItems().Update(item->Key(), item->Exp, {});
    }
}

void GetAllIngredients(const AllItem& items) {
    UserStatus& player = UserStatus::Current();
    UserData& record = UserData::Current();
    record.Exp = kExpForEverything;
    for (const auto& item : items) {
        Note(item.get());
    }
    player.Ingredients.Clear();
    for (pellorin::Ingredient3* ingredient : pellorin::Ingredient3::AllDatas()) {
        player.AddIngredient(*ingredient, kCountPerIngredient);
    }
    // A generic lambda, because dishes and weapons have different types and share only the member
    // Ingredients3. It sets the count instead of adding to it, so an ingredient that several
    // recipes need still ends at 50.
    const auto giveWhatItTakes = [&player](const auto& recipes) {
        for (const auto* recipe : recipes) {
            for (const pellorin::IngredientPair3& pair : recipe->Ingredients3) {
                player.Ingredients.Set(*pair.Ingredient, kCountPerIngredient);
            }
        }
    };
    giveWhatItTakes(pellorin::CuisineData::AllData());
    giveWhatItTakes(pellorin::WeaponData2Base::AllData());
    // The items are emptied first and then all granted again, so the result doesn't depend on what
    // the player had before.
    player.ImportantItems.Clear();
    for (pellorin::ImportantItem2* item : pellorin::ImportantItem2::AllDatas()) {
        player.SetKeyItem(*item, true);
    }
}

// For the older menus: marks all temples as visited, all talks as heard, and each recipe of the first
// stations as used once. If `all` is false, removes these marks.
void FillOlderRecords(bool all) {
    // Unlike the temples and talks below, recipes are not removed from the record when `all` is
    // false. Their entries are overwritten with a count of 0 and cleared marks.
    for (const auto& recipe : quastel::AllRecipes()) {
        UserData::Current().Cookbook.Update({recipe.get(), all, all ? 1 : 0, all, false});
    }
    std::vector<std::string>& temples = UserData::Current().TelporingTempleUnlocked;
    // Emptied in both cases. With `all`, the loop then fills the list without doubling temples
    // that were already in it; without `all`, the list stays empty.
    temples.clear();
    for (const TelportingTempleData* temple : pellorin::TelportingStopData::IncludingOldDatas()) {
        if (all) {
            temples.push_back(temple->Key());
        }
    }
    UserData::Current().Dialogues().Clear();
    // The older lists may be absent. Then the talks are still cleared above, but none are marked
    // as heard.
    if (const auto& lists = QSManager::Instance->OlderLists; lists && all) {
        for (const auto& talk : lists->AllDialogues) {
            UserData::Current().Dialogues().Update(talk->Key);
        }
    }
}

// The counterpart of GetAllIngredients when Toggle100PercentUserData switches off. It goes further
// in one respect, as it also empties the made dishes and weapons, which GetAllIngredients doesn't
// fill. The experience stays as it is.
void ClearIngredients() {
    UserStatus& player = UserStatus::Current();
    UserData::Current().Ingredients().Clear();
    player.Ingredients.Clear();
    player.ImportantItems.Clear();
    player.Crafted.Clear();
    player.Cooked.Clear();
}

}  // namespace

std::span<const DebugButtonsData> DebugManager::Buttons() {
    using enum KeyCode;
    using Do = DebugManager;
    // Static, because the returned span only refers to the rows and must stay valid after the
    // call. The row for F12 has a key and a text but names no method.
    static constexpr DebugButtonsData kButtons[] = {
        {F1, "刪除遊戲進度，不包含裝備", &Do::ReFightBoss},             // untranslated
        {F2, "復活英雄/不會死亡", &Do::Revive},                         // untranslated
        {F3, "自殺", &Do::KillHero},                                    // untranslated
        {F4, "食物武器小廟全/無", &Do::Toggle100PercentUserData},       // untranslated
        {F5, "測試第二章：從橘兒開始", &Do::StartFromChapter2},         // untranslated
        {F6, "打開傳送介面", &Do::OpenTeleportingUi},                   // untranslated
        {F7, "打開料理界面", &Do::OpenCuisineUI},                       // untranslated
        {F8, "打開武器介面", &Do::OpenWeaponUi},                        // untranslated
        {F9, "測試第三章：從深層廢墟開始", &Do::StartFromChapter3},     // untranslated
        {F10, "重新讀取此房間", &Do::ReloadThisRoom},                   // untranslated
        {F11, "全移動能力獲得/失去", &Do::ToggleAllMovingAbility},      // untranslated
        {F12, "減少敵人生命20% 或跳到下個 spell card"},                 // untranslated
        {Equals, "時間加速", &Do::IncreaseTimeScale},                   // untranslated
        {Minus, "時間減速", &Do::DescreaseTimescale},                   // untranslated
        {C, "ActionCouncil資訊開/關", &Do::ToggleActionCouncilInfo},    // untranslated
        {G, "背景Camera 開/關", &Do::ToggleBackgroundCamera},           // untranslated
        {T, "產生靈魂", &Do::CreateCoppse},                             // untranslated
        {N, "全部都顯示 new", &Do::NewAll},                             // untranslated
        {U, "播放 teleported 動畫", &Do::Telported},                    // untranslated
        {X, "歸零 exp ", &Do::ClearExp},                                // untranslated
        {Alpha1, "開啟 Cooking UI Remake ", &Do::OpenCookingUIRemake},  // untranslated
        {Alpha2, "開啟 Weapon UI Remake ", &Do::WeaponUiRemake},        // untranslated
        {H, "開啟 Teleporting Remake ", &Do::TeleportingUiRemake},      // untranslated
        {B, "切換新版戰鬥 UI", &Do::BattleUi},                          // untranslated
        {V, "開關狀態（超級） UI ", &Do::StatusUi},                     // untranslated
        {L, "隱藏UI，拍片用 ", &Do::HideUi},                            // untranslated
        {Alpha3, "切換NG+", &Do::SwitchNG},                             // untranslated
        {Alpha4, "變更難易度", &Do::SwitchDifficulty},                  // untranslated
        {Alpha5, "丟出兔子肉", &Do::DropRabbitMeat},                    // untranslated
        {Alpha6, "刪除所有對話存檔", &Do::ClearDialogusRecords},        // untranslated
        {Alpha7, "刪除傳點的存檔", &Do::ClearTelporting},               // untranslated
        {Alpha8, "食物等級歸零", &Do::ClearCuisineLevel},               // untranslated
        {Alpha9, "產生 222 exp ", &Do::Create222Exp},                   // untranslated
        {Alpha0, "產生 22 exp ", &Do::Create22Exp},                     // untranslated
        {Y, "開啟結算UI", &Do::OpenResult},                             // untranslated
    };
    return kButtons;
}

// --- The progress ---

// Resets the saved game. Before that, the player gets the orbs of experience that are still in the air.
// Otherwise they would count for the new game.
void DebugManager::ForgetRecord() {
    if (ExpManager* orbs = ExpManager::Instance()) {
        orbs->CollectAll();
    }
    if (ExpBulletHellManager* orbs = ExpBulletHellManager::Instance.Get()) {
        orbs->CollectAll();
    }
    // Replaces only UserData. What UserStatus holds survives unless the caller clears it, too:
    // ResetSaveData clears the whole object, ReFightBoss only the talks.
    UserData::Current() = {};
}

void DebugManager::OpenTeleportingUi() {
    // The lambda looks up the engine and the page when it runs, one frame later. It can't capture
    // them here, because OpenAlone takes a plain function pointer.
    OpenAlone(
        [] { MainEngine::Instance()->SetNextInputState(pellorin::UiPages::Instance().TeleportingUi2); });
}

void DebugManager::OpenResult() {
    OpenAlone([] { quastel::ResultUIOpener::Instance()->Open(); });
}

void DebugManager::OpenBuffShop() {
    // Sets the input state directly instead of going through OpenAlone, so other pages aren't
    // closed first.
    MainEngine& engine = *MainEngine::Instance();
    engine.SetNextInputState(pellorin::UiPages::Instance().BuffShop->Entrance(engine));
}

void DebugManager::RegenerateBuffShop() {
    pellorin::UiPages::Instance().BuffShop->ReGenerateData();
    OpenBuffShop();
}

void DebugManager::ResetSaveData() {
    ForgetRecord();
    UserStatus::Current().Clear();
}

void DebugManager::ReFightBoss() {
    pellorin::DeleteBossRecords();
    ForgetRecord();
    UserStatus::Current().Talked.Clear();
    // The current room was built with the old records, so it has to be loaded again before the
    // reset shows in it.
    DelayToReloadThisRoom();
}

void DebugManager::Toggle100PercentUserData() {
    ClearingOrGetAll = !ClearingOrGetAll;
    auto& stops = UserStatus::Current().TelportingStopUnlocked;
    if (ClearingOrGetAll) {
        GetAllIngredients(*_allItem);
    } else {
        ClearIngredients();
    }
    FillOlderRecords(ClearingOrGetAll);
    // Cleared in both cases: switching on then gives exactly the listed stops, and switching off
    // leaves none.
    stops.Clear();
    if (ClearingOrGetAll) {
        for (pellorin::TelportingStopData* stop : pellorin::TelportingStopData::DataIncludingOldData()) {
            stops.Add(stop);
        }
    }
    Pop("ClearingOrGetAll", ClearingOrGetAll);
}

void DebugManager::ToggleAllMovingAbility() {
    allOn = !allOn;
    std::string_view then;
    for (pellorin::ImportantItem2* ability : MovingAbilities) {
        UserStatus::Current().SetKeyItem(*ability, allOn);
    }
    // Taking the abilities away starts a delayed reload of the room. Pressing the key again within
    // that second gives the abilities back and cancels the reload. `_reload` is shared, so this
    // also cancels a reload that ReFightBoss has started.
    if (!allOn) {
        DelayToReloadThisRoom();
        then = kReloadText;
    } else if (_reload.Running()) {
        _reload.Stop();
        then = kCancelText;
    }
    // The text follows the value directly: after switching off, the message is "allOn:False" and
    // then kReloadText. With no reload to cancel, `then` is empty and only the value is shown.
    Pop("allOn", allOn, then);
}

void DebugManager::NewAll() {
    for (pellorin::WeaponData2Base* weapon : pellorin::WeaponData2Base::AllData()) {
        // Weapons have a separate mark for new arrivals, so they need two changes. For dishes,
        // resetting IsRead is all that happens here.
        weapon->IsRead = false;
        weapon->SetIsNewArrival(true);
    }
    for (pellorin::CuisineDataBase* dish : pellorin::CuisineData::AllData()) {
        dish->IsRead = false;
    }
}

void DebugManager::SwitchNG() {
    bool& newGamePlus = UserStatus::Current().NewGamePlus;
    newGamePlus = !newGamePlus;
    Pop("UserStatus.Current.NewGamePlus", newGamePlus);
}

void DebugManager::SwitchDifficulty() {
    constexpr int kDifficulties = 3;
    int& difficulty = UserData::Current().difficulty2;
    // Goes through 0, 1 and 2 and then starts again: from 2, (2 + 1) % 3 is 0.
    difficulty = (difficulty + 1) % kDifficulties;
    Pop("difficulty2", std::to_string(difficulty));
}

void DebugManager::ClearDialogusRecords() {
    UserStatus::Current().Talked.Clear();
    UserData::Current().Dialogues().Clear();
}
void DebugManager::ClearTelporting() {
    UserStatus::Current().TelportingStopUnlocked.Clear();
}
void DebugManager::ClearCuisineLevel() {
    UserStatus::Current().CuisineLevel.Clear();
}

void DebugManager::ClearExp() {
    UserData::Current().Exp = 0;
}
void DebugManager::Create222Exp() {
    UserData::Current().Exp = 44544646;
}
void DebugManager::Create22Exp() {
    constexpr int kExp = 22;
    // Generates orbs at the hero's position instead of writing to Exp as ClearExp does, so both
    // the orb manager and the hero must exist.
    if (ExpManager* orbs = ExpManager::Instance(); orbs && HeroManager::Instance) {
        orbs->Generate(kExp, HeroManager::Instance->WorldPosition());
    }
}

// --- The hero ---

void DebugManager::Revive() {
    _willNotDie = !_willNotDie;
    UserData::Current().DPSRecord = std::numeric_limits<float>::max();
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->_DieInDamage->Play(BattleUiManager::Clear);
    }
    // Runs on each press, not only when `_willNotDie` becomes true. The press that switches the
    // protection off also revives the hero with his maximum health.
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        hero->Revive(hero->Health().max);
        SpellBreakFx->PlayAt(hero->WorldPosition());
    }
    Pop("_willNotDie", _willNotDie);
}

void DebugManager::KillHero() {
    if (HeroManager::Instance) {
        HeroManager::Instance->Health().SetRate(0);
    }
}

void DebugManager::CreateCoppse() {
    constexpr float kMinHealth = 100, kMaxExtraHealth = 4000;
    if (HeroManager::Instance) {
        // The health is 100 plus a random part of 4000: a random value of 0.5 gives 2100.
        Corpses::Instance().Summon(HeroManager::Instance->WorldPosition(),
                                   kMinHealth + kMaxExtraHealth * RandomValue());
    }
}

void DebugManager::DropRabbitMeat() {
    if (HeroManager::Instance) {
        BattleManager::Instance().Drop(pellorin::IngredientDatas::RabbitMeat,
                                       HeroManager::Instance->WorldPosition());
    }
}

void DebugManager::GainItem(const Image& image) {
    for (const std::shared_ptr<ItemData>& item : *_allItem) {
        // Items are recognised by their picture. The loop doesn't stop at the first match, so if
        // several items share the picture, each of them is dropped and noted.
        if (item && item->Sprite == image.Look && HeroManager::Instance) {
            BattleManager::Instance().Drop(item, HeroManager::Instance->WorldPosition());
            Note(item.get());
        }
    }
    LogMessage(image.Look ? image.Look->Name() : "");
}

void DebugManager::TelportToStartPoint() {
    const Object* start = Find(BattleManager::StartPointName);
    if (start && HeroManager::Instance) {
        HeroManager::Instance->SetWorldPosition(start->Position().XY());
    }
}

void DebugManager::Telported() {
    if (ComponentBattleManager* stage = ComponentBattleManager::Instance(); stage && HeroManager::Instance) {
        stage->PlayTeleported();
    }
}

// --- The stage ---

// Closes all pages. Open pages would still refer to things that are destroyed with the stage, and would cover
// the next stage.
void DebugManager::ClosePages() {
    MainEngine& engine = *MainEngine::Instance();
    pellorin::BattleManager2Ui::Instance().HideAll();
    if (auto* bill = quastel::ResultUIOpener::Instance(); bill && bill->Showing()) {
        bill->Close();
    }
    // The braces make copies of the shared pointers, so a page stays alive while its Close runs,
    // even if the engine lets go of it meanwhile. If no page is open, the pointer is null, and
    // dynamic_cast turns null into null, so nothing is closed.
    for (const std::shared_ptr<pellorin::RemadePage>& open : {engine.CookingUi, engine.WeaponUi}) {
        if (auto* page = dynamic_cast<pellorin::CraftPage*>(open.get())) {
            page->Close(engine, nullptr);
        }
    }
    if (auto* page = dynamic_cast<pellorin::StatusUiRemake*>(engine.StatusUi.get())) {
        page->Close(engine);
    }
    if (auto* page = dynamic_cast<pellorin::SystemUi*>(engine.SystemSettingUi.get())) {
        page->Close(engine);
    }
    if (engine.Ui->Status->Showing()) {
        engine.Ui->Status->Entrance->CloseUiStatus();
    }
    // Some pages are input states themselves, such as those that OpenTeleportingUi and
    // OpenBuffShop set. They have no Close call above, and leave when the hero's control state
    // takes over. If that state is already current, it isn't entered again.
    if (engine.CurrentState() != engine.HeroControlState) {
        engine.SetNextInputState(engine.HeroControlState);
    }
}

// Closes all pages, and opens another one in the next frame. In the same frame this wouldn't work, because
// the closing pages give the player's input back to the game.
void DebugManager::OpenAlone(void (*open)()) {
    ClosePages();
    StartRoutine([open]() -> Routine {
        co_await NextFrame();
        open();
    });
}

void DebugManager::ReloadThisRoom() {
    ClosePages();
    // Loading the active scene by its own name starts the room from the beginning. The pages are
    // closed before that, while the things they refer to still exist.
    host::LoadScene(ActiveScene().Name());
    BattleManager::Initalize();
}

void DebugManager::DelayToReloadThisRoom() {
    // The routine is kept in `_reload` so that ToggleAllMovingAbility can see that it is still
    // waiting and stop it.
    _reload = StartRoutine([this]() -> Routine {
        co_await Seconds(kReloadDelay);
        ReloadThisRoom();
    });
    MainEngine::Instance()->Ui->ShowTranslatedMessage(kReloadText);
}

void DebugManager::IncreaseTimeScale() {
    ScaleTime(2);
}
void DebugManager::DescreaseTimescale() {
    ScaleTime(0.5f);
}
void DebugManager::ScaleTime(float factor) {
    // While time stands still, the keys do nothing, so they can't set a paused game going, and
    // `_speed` keeps its value.
    if (TimeScale() != 0) {
        // The factor builds up in `_speed`: starting from 1, two presses of the faster key give 4,
        // and one of the slower key then gives 2.
        SetTimeScale(_speed *= factor, "the debug keys");
    }
    // Shows the scale that is in force, not `_speed`, so during a pause the text says 0.
    _timeScale->Words = fmt::format("time scale : {}", TimeScale());
}

// Switches between the background layers of the stage and a background of a single colour.
void DebugManager::ToggleBackgroundCamera() {
    _background = !_background;
    std::vector<host::Backdrop*> sheets;
    CollectAll(sheets, true);
    for (host::Backdrop* sheet : sheets) {
        // Backdrops on other layers stay untouched. Each sheet gets the value of the shared flag
        // instead of being flipped, so sheets of a stage that was loaded since the last press end
        // up in the same state as the others.
        if (sheet->Sorting == host::SortingLayer::Background) {
            sheet->SetEnabled(_background);
        }
    }
}

void DebugManager::ToggleActionCouncilInfo() {
    showActionCouncielStatus = !showActionCouncielStatus;
    Pop("showActionCouncielStatus", showActionCouncielStatus);
}

// --- Pages ---

// Opens the older books. Each time, it alternates between those of the second and those of the first chapter.
void DebugManager::OpenCuisineUI() {
    _secondDishes = !_secondDishes;
    const pellorin::UiPages& pages = pellorin::UiPages::Instance();
    pellorin::BattleManager2Ui::Instance().OpenPage(_secondDishes ? *pages.Cuisine_c2 : *pages.Cuisine_c1);
}

void DebugManager::OpenWeaponUi() {
    _secondWeapons = !_secondWeapons;
    const pellorin::UiPages& pages = pellorin::UiPages::Instance();
    pellorin::BattleManager2Ui::Instance().OpenPage(_secondWeapons ? *pages.WeaponUI_c2 : *pages.WeaponUI_c1);
}

void DebugManager::OpenCookingUIRemake() {
    MainEngine& engine = *MainEngine::Instance();
    // The key works as a switch. If the page may open, it opens alone; otherwise an open cooking
    // page is closed. If neither applies, for instance because something else blocks the page,
    // nothing happens. WeaponUiRemake follows the same pattern.
    if (engine.CanOpenCookingUi()) {
        OpenAlone([] { pellorin::CookingUiRemake::OpenInField(*MainEngine::Instance(), 0); });
    } else if (auto* page = dynamic_cast<pellorin::CookingUiRemake*>(engine.CookingUi.get())) {
        page->Close(engine, nullptr);
    }
}

void DebugManager::WeaponUiRemake() {
    MainEngine& engine = *MainEngine::Instance();
    if (engine.CanOpenWeaponUi()) {
        OpenAlone([] { pellorin::WeaponUIRemake::OpenInField(*MainEngine::Instance(), 0); });
    } else if (auto* page = dynamic_cast<pellorin::WeaponUIRemake*>(engine.WeaponUi.get())) {
        page->Close(engine, nullptr);
    }
}

void DebugManager::TeleportingUiRemake() {
    OpenAlone([] { pellorin::TeleportingUiRemake::Open(*MainEngine::Instance(), nullptr); });
}

void DebugManager::StatusUi() {
    MainEngine& engine = *MainEngine::Instance();
    // Looks for the open page first, the other way round from OpenCookingUIRemake. It has no check
    // of its own for opening, and uses the one for the cooking page.
    if (auto* page = dynamic_cast<pellorin::StatusUiRemake*>(engine.StatusUi.get())) {
        page->Close(engine);
    } else if (engine.CanOpenCookingUi()) {
        OpenAlone([] { MainEngine::Instance()->StatusUi = std::make_shared<pellorin::StatusUiRemake>(); });
    }
}

// Switches between the newer display and the panels of the older one.
void DebugManager::BattleUi() {
    BattleUiManager* older = BattleUiManager::Instance();
    pellorin::HeroControlState& play = *MainEngine::Instance()->HeroControlState;
    if (!older) {
        return;
    }
    // Must come before the switch below, because it passes on whether the newer display is visible
    // now. If it is, the older panels get true and the newer display is hidden; if not, they get
    // false and the newer one appears.
    older->ToggleControlPanels(play.BattleUi != nullptr);
    if (play.BattleUi) {
        play.HideBattleUi();
    } else {
        play.ShowBattleUi();
    }
}

// Hides the display and all controls, so that developers can record a video.
void DebugManager::HideUi() {
    _toogle = !_toogle;
    pellorin::BattleUiRemake::Show(_toogle);
    if (const auto* ray = FindFirst<HeroLookingRayHint>(true)) {
        std::vector<Sprite*> sprites;
        ray->Owner().CollectBelow(sprites, true);
        // Disables only the sprites. The object of the ray keeps its active state, and the next
        // press enables the same sprites again.
        for (Sprite* sprite : sprites) {
            sprite->SetEnabled(_toogle);
        }
    }
    // Searches by name only while no canvas is held, so later presses reuse the one that was
    // found.
    if (!_canvasOld) {
        _canvasOld = Find("CanvasThatDontIntreactWith");
    }
    if (_canvasOld) {
        // stays hidden, because the newer display doesn't need the older prompt
        _canvasOld->SetActive(false);
    }
}

}  // namespace redev::quastel
