#include "engine/main_engine.h"

#include <algorithm>
#include <typeinfo>
#include <utility>

#include "combat/battle_manager.h"
#include "cuisine/presentation.h"
#include "engine/asset_manager.h"
#include "engine/hero_control_state.h"
#include "engine/input_manager.h"
#include "engine/joystick.h"
#include "engine/key_config.h"
#include "engine/page_sounds.h"
#include "engine/presses.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/base/log.h"
#include "host/drawing/screen.h"
#include "host/input/input.h"
#include "host/input/pads.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "localization/localization_manager.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/key_items.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/remake/cooking_page.h"
#include "ui/remake/status_hub.h"
#include "ui/remake/teleport_page.h"
#include "ui/status_book/buff_shop.h"
#include "ui/status_book/older/smart_cuisine_page.h"

namespace pellorin {
namespace {

const AtScenesEnd forgetRectangles([] { MainEngine::RectToInputState.clear(); });

template <class T>
const std::string& NameOfClass(const T& one) {
    return NameOfType(typeid(one));
}

// Changes the key scheme when the player uses another device. This also happens in menus, so that the next
// fight starts with the right scheme. Hides the pointer when the player uses a controller, and shows it again
// when the mouse moves.
void FollowDevice() {
    static Vec2 mouse = MousePlace();
    const bool points = std::exchange(mouse, MousePlace()) != MousePlace(), usesPad = quastel::IsPadUsed();
    const bool isPointerShown = (IsPointerShown() || points) && !usesPad;
    const auto& schemes = QSManager::Instance->InputScenarioDecider;
    if (schemes && !schemes->Resting && (host::AnyKeyDown() || usesPad)) {
        schemes->CheckKeyInputs();
    }
    if (isPointerShown != IsPointerShown()) {
        ShowPointer(isPointerShown);
    }
}

}  // namespace

MainEngine* MainEngine::Instance() {
    return QSManager::Instance ? QSManager::Instance->MainEngine : nullptr;
}

MainEngine::MainEngine()
    : Input(std::make_unique<UserInput>()), HeroControlState(std::make_shared<pellorin::HeroControlState>()) {
    AllowMouseInput = false;
    Joystick::Forget();
}

MainEngine::~MainEngine() {
    if (Instance() == this) {
        QSManager::Instance->MainEngine = nullptr;
    }
}

void MainEngine::Initialize() {
    QSManager& manager = *AssetManager->QSManager;
    manager.MainEngine = this;
    manager.assetManager = AssetManager.get();
    manager.Initalize();
    Ui = std::make_unique<pellorin::Ui>(*this, *AssetManager);
    manager.LocalizationManager->Init();
    Ui->Initialize();
    _currentState = HeroControlState;
    TurnPage(*Input, true);
    _currentState->Enter(*this);
    Joystick::Check();
}

// Each step catches exceptions. So if a page fails, the engine still switches states and records the inputs.
void MainEngine::Update(float deltaTime) {
    // The on-screen controls were already updated in this frame, before all other components, so that all
    // code sees the same presses.
    UserInput::JoystickCheck();
    FollowDevice();
    bool hasClosed = false;  // if a page has closed, its input state must not be updated
    for (std::shared_ptr<RemadePage>* page : {&CookingUi, &WeaponUi, &StatusUi, &SystemSettingUi}) {
        std::shared_ptr<RemadePage> open = *page;  // keeps the page alive while it closes itself
        if (open && !RunGuarded(NameOfClass(*open), [&] { open->Update(*this); }) &&
            _currentState == HeroControlState && *page == open) {
            *page = nullptr;  // the page failed before it got the input; if it stayed, no page could open
        }
        hasClosed |= open && *page != open;
    }
    if (!hasClosed || _currentState == HeroControlState) {
        RunGuarded(NameOfClass(*_currentState), [&] { _currentState->Update(deltaTime, *this); });
    }
    PageSounds::Play(*_currentState, *Input);
    SwitchState();
    if (_currentState != HeroControlState) {
        // All letters must be ready in the next frame; otherwise a page would have no text for a moment.
        host::WaitForTexts();
    }
    const UserInputState* state = _currentState.get();
    const bool reads = CookingUi || WeaponUi || StatusUi || dynamic_cast<const TeleportingNavi*>(state) ||
                       dynamic_cast<const UiBuffShopEntrance*>(state);
    SetTimeScale(reads ? 0 : 1, "an open page");  // the monsters wait while the player reads a page
    RunGuarded("the interface", [&] { Ui->Update(Time().UnscaledDelta); });
    Input->UpdateLast();
    DecideMouseInput();
    if (QuickTeleportCamera) {
        QuickTeleportCamera->Update(deltaTime);
    }
}

// Switches to the requested state; at most one switch in a frame.
void MainEngine::SwitchState() {
    if (!_nextInputState) {
        return;
    }
    std::shared_ptr<UserInputState> left = _currentState;
    RunGuarded(NameOfClass(*left), [&] { left->Exit(); });
    // Exit may have requested another state, or cancelled the request.
    _currentState = _nextInputState ? _nextInputState : HeroControlState;
    RunGuarded(NameOfClass(*_currentState), [&] { _currentState->Enter(*this); });
#ifndef NDEBUG
    if (_nextInputState && _nextInputState != _currentState) {
        LogWarning("a state that is being entered can't ask for another: " + NameOfClass(*_nextInputState),
                   NameOfClass(*_currentState));
    }
#endif
    _nextInputState = nullptr;
    if (left != _currentState) {
        TurnPage(*Input, _currentState == HeroControlState);
    }
}

void MainEngine::DecideMouseInput() {
    if (!host::AnyKeyDown()) {
        return;
    }
    AllowMouseInput = true;
    if (Joystick::IsConnected()) {
        for (const KeyConfigPair& pair : GetKeyConfigPairs()) {
            if (Joystick::InRange(pair.KeyCodes) && pair.IsDown()) {
                AllowMouseInput = false;
                return;
            }
        }
    }
}

void MainEngine::Destroy() {
    std::ranges::for_each(ImportantItem2::AllDatas(), &ImportantItem2::ClearCache);
}

bool MainEngine::IsOtherState(Rect& rect, const UserInputState& state) {
    auto found = RectToInputState.find(rect);
    if (found == RectToInputState.end() || !found->second) {
        return false;
    }
    std::shared_ptr<UserInputState> other = found->second;
    const UserInputState& owner = *other;
    if (typeid(owner) == typeid(state)) {
        return false;
    }
    SetNextInputState(other);
    other->Hover(rect, *this);
    return true;
}

void MainEngine::FillMouseInput() {
    for (const auto& [rect, state] : RectToInputState) {
        if (rect) {
            rect->Owner().GetOrAdd<MouseInput>();
        }
    }
}

void MainEngine::DistinctNavi() {
    std::erase_if(RectToInputState, [](const auto& entry) { return !entry.first; });
}

void MainEngine::OpenChapter1CuisineUi() {
    CookingUiRemake::OpenInField(*this, 0);
}

bool MainEngine::CanChapter1CuisineUpgrade() {
    return CookBooks::Chpt01UpdateMenu.IsObtained() || UserStatus::Current().NewGamePlus;
}

bool MainEngine::CanUpgrade(const CookingUiRemake& page, CuisineDataBase* dish) {
    return page.CanCraft && (page.Chapter != 0 || CanChapter1CuisineUpgrade()) && ShowUpgradeButton(dish);
}

bool MainEngine::Upgrade(CuisineDataBase* dish) {
    const int level = dish ? dish->GetLevel() : -1;
    if (level < 0 || level >= CountOf(dish->Upgrades)) {
        return false;
    }
    if (!dish->IsExpEnoughForUpgrade()) {
        Ui->PopMessage(CuisineDataBase::NotEnoughInsights);
        PageSounds::Refuse();
        return false;
    }
    SmartCuisineUi2::Upgrade(*dish);
    if (dish->GetLevel() == CountOf(dish->Upgrades)) {
        AchievementManager::GainAchievement(Achievement::NEW_ACHIEVEMENT_CookChpt01LevelUp);
    }
    return true;
}

bool MainEngine::IsClosingKeyDown() const {
    return Input->Deny.IsDown() || (Input->Interact.IsDown() && !Input->Confirm.IsPressing());
}

void MainEngine::UnloadStatusUi() {
    StatusUiRemake::SceneLoaders[0].Unload();
    StatusUi = nullptr;
    if (dynamic_cast<StatusEntrance*>(_nextInputState.get())) {
        _nextInputState = nullptr;
    }
}

void QuickTeleportCamera::Update(float deltaTime) {
    _counter -= deltaTime;
    if (_counter <= 0) {
        if (auto& camera = redev::quastel::BattleManager::Instance().CameraController) {
            camera->ForceUpdate();
        }
    }
}

}  // namespace pellorin
