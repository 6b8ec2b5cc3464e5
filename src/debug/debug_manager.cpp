#include "debug/debug_manager.h"

#include <fmt/format.h>

#include "combat/battle_manager.h"
#include "components/fx_manager.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "framework/hierarchy.h"
#include "framework/switches.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/controls.h"
#include "monsters/monster.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "ui/remake/bag.h"
#include "ui/remake/cooking_page.h"
#include "ui/remake/weapon_page.h"

namespace redev::quastel {
namespace {

// After this many typed letters of the cheat code, letters no longer work as debug keys.
constexpr size_t kMinCheatLetters = 2;
constexpr size_t kFingerCount = 5;
constexpr float kTouchTime = 2;

KeyCode KeyOf(char letter) {
    return static_cast<KeyCode>(static_cast<int>(KeyCode::A) + letter - 'A');
}

size_t FingersDown() {
    return static_cast<size_t>(std::ranges::count_if(
        Touches(), [](const Touch& touch) { return touch.Phase != TouchPhase::Ended; }));
}

// For the chosen thing on a page: Backspace takes it away from the player, and I gives it to the player.
template <class T, class Page, class Set>
void TakeOrGive(T* chosen, Page& page, Set set) {
    for (const auto& [key, isOwned] : {std::pair{KeyCode::Backspace, false}, {KeyCode::I, true}}) {
        if (chosen && KeyDown(key)) {
            set(*chosen, isOwned);
            page.Refresh();
        }
    }
}

template <class T>
auto PutInto(HashSet2<T*>& records) {
    return [&records](T& record, bool isIn) { isIn ? records.Add(&record) : records.Remove(&record); };
}

}  // namespace

DebugManager* DebugManager::Instance() {
    return FindOnce<DebugManager>().Get();
}

void DebugManager::Init() {
    LoadSceneBeside(BattleManager::DebugScene);
}

void DebugManager::Log(std::string_view text) {
    DebugManager* manager = Instance();
    if (!manager) {
        return;
    }
    if (!manager->_logText) {
        Rect& place = CreateRect("_logText", manager->_canvas.Get(), {600, 300});
        place.SetAnchor({1, 0}).SetPivot({1, 0}).SetAnchoredPosition({0, 0});
        manager->_logText = place.Owner().Add<Text>();
        manager->_logText->Style.Row = TextRow::Bottom;
    }
    manager->_logText->Words = text;
}

void DebugManager::Fields(FieldList& fields) {
    fields.Add("_canvas", _canvas).Add("insctruction", insctruction).Add("_timeScale", _timeScale);
    fields.Add("SpellBreakFx", SpellBreakFx).Add("EnableLogicCulling", EnableLogicCulling);
    fields.Add("_itemUiGroup", _itemUiGroup).Add("_parent", _parent).Add("_image", _image);
}

void DebugManager::Start() {
    // at the start of each stage these are off, like everything that debug keys switch on
    showActionCouncielStatus = _willNotDie = false;
    SetUp();
}

void DebugManager::SetUp() {
    ShowInstruction();
    if (Instance() != this) {
        Destroy(this);
    }
    ShowCanvas();
    ShowItems();
}

// Hides the list of keys while a page is open, because the list would cover the page.
void DebugManager::ShowCanvas() {
    _canvas->SetActive(DebugMode() && _toogle && !QSManager::Instance->AnyUIOpened());
}

void DebugManager::ShowInstruction(std::string_view more) {
    std::string text = fmt::format("--Debug Mode--\n依序輸入鍵盤的「{}」可以開/關除錯模式",  // untranslated
                                   CheatCode);
    for (const DebugButtonsData& button : Buttons()) {
        text += fmt::format("\n{}：{}", KeyName(button.Key), button.Description);  // untranslated
    }
    insctruction->Words = text.append(more);
}

void DebugManager::ShowItems() {
    cleanChildren(_parent.Get());
    for (int i = 0; DebugMode() && i < _allItem->Count(); ++i) {
        const std::shared_ptr<ItemData>& item = (*_allItem)[i];
        Object& object = Copy(_image->Owner(), _parent.Get());
        Image& image = *object.Get<Image>();
        image.Look = item ? item->Sprite : nullptr;
        object.Get<Button>()->Clicked.push_back([this, &image] { GainItem(image); });
        object.SetActive(true);
    }
    _itemUiGroup->SetActive(false);
}

void DebugManager::ToggleDevMode() {
    SetDebugMode(!DebugMode());
    cheatCodeIndex = 0;
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        // if a developer has moved the hero with the pointer, this may be false
        hero->CanStickOnTheGround = true;
    }
    SetUp();
}

// --- A frame ---

void DebugManager::Update(float) {
    ShowCanvas();
    NoticeSkip(pellorin::Monster::FightingBoss());
    FollowCheatCode();
    FollowTouches();
    if (DebugMode() && cheatCodeIndex < kMinCheatLetters) {
        PressKeys();
    }
    if (DebugMode() && BattleManager::Instance().Hero()) {
        DisablingRigidbodyWhenInvisible::IsEnabled = EnableLogicCulling;
        DragHero();
    }
    if (_willNotDie && HeroManager::Instance) {
        HeroManager::Instance->Health().SetRate(1);
    }
    if (DebugMode()) {
        EditPage();
    }
}

void DebugManager::FollowCheatCode() {
    if (cheatCodeIndex == CheatCode.size()) {
        ToggleDevMode();
    } else if (AnyKeyDown()) {
        cheatCodeIndex = KeyDown(KeyOf(CheatCode[cheatCodeIndex])) ? cheatCodeIndex + 1 : 0;
    }
}

// Turns the debug mode on or off when enough fingers have touched the screen for a while. A finger must be
// lifted before this can happen again.
void DebugManager::FollowTouches() {
    if (FingersDown() < kFingerCount) {
        _counterTouches = kTouchTime;
    } else if (_counterTouches > 0) {
        _counterTouches -= Time().UnscaledDelta;
        if (_counterTouches <= 0) {
            ToggleDevMode();
        }
    }
}

// Does nothing until the hero has a figure. Also does nothing while the settings are open: they keep the game
// paused, so they must be closed first.
void DebugManager::PressKeys() {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || !hero->HeroAnimationGraph || pellorin::MainEngine::Instance()->SystemSettingUi) {
        return;
    }
    for (const DebugButtonsData& button : Buttons()) {
        if (button.Callback && KeyDown(button.Key)) {
            (this->*button.Callback)();
        }
    }
}

// Moves the hero to the pointer while the developer holds F down.
void DebugManager::DragHero() const {
    HeroManager* hero = HeroManager::Instance.Get();
    const Camera* camera = Camera::Main();
    if (!hero || !camera) {
        return;
    }
    hero->CanStickOnTheGround = !KeyHeld(KeyCode::F);
    if (KeyHeld(KeyCode::F)) {
        hero->SetWorldPosition(camera->ScreenToWorld(MousePlace()).XY());
    }
}

// Checks the keys that give things to the player or take them away, on the pages of key items, dishes and
// weapons.
void DebugManager::EditPage() {
    constexpr std::string_view kHelp = "\nBackSpace:刪除當前道具\nI：獲得當前道具";  // untranslated
    pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    pellorin::UserInputState* state = engine ? engine->CurrentState().get() : nullptr;
    pellorin::UserStatus& player = pellorin::UserStatus::Current();
    const bool helped = std::exchange(_showsPageKeys, false);
    const auto help = [&] {
        _showsPageKeys = true;
        ShowInstruction(kHelp);
        // shown on the page itself, because the page covers the list of keys
        engine->Ui->SetDebugDescription(kHelp);
    };
    if (auto* items = dynamic_cast<pellorin::BagCellNav*>(state)) {
        help();
        pellorin::Bag& bag = items->Page();
        TakeOrGive(bag.Selected(), bag, [&player](pellorin::ImportantItem2& item, bool isOwned) {
            player.SetKeyItem(item, isOwned);
        });
    } else if (auto* grid = dynamic_cast<pellorin::Entrance*>(state)) {
        help();
        pellorin::CraftPage& page = grid->Page();
        if (const auto* dishes = dynamic_cast<pellorin::CookingUiRemake*>(&page)) {
            TakeOrGive(GetOrDefault(dishes->GetData(), grid->Index()), page, PutInto(player.Cooked));
        } else if (const auto* weapons = dynamic_cast<pellorin::WeaponUIRemake*>(&page)) {
            TakeOrGive(GetOrDefault(weapons->GetData(), grid->Index()), page, PutInto(player.Crafted));
        }
    }
    if (helped && !_showsPageKeys) {
        ShowInstruction();
        engine->Ui->SetDebugDescription("");
    }
}

}  // namespace redev::quastel
