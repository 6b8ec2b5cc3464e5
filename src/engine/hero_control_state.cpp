#include "engine/hero_control_state.h"

#include <utility>

#include "combat/battle_manager.h"
#include "dialogue/talking_ui_manager.h"
#include "engine/joystick.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/timers.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster_list.h"
#include "progress/game_manager.h"
#include "progress/title/main_title_manager.h"
#include "progress/user_status.h"
#include "scene/battle_runtime.h"
#include "stages/final_boss/final_stage.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/key_item_pop_up.h"
#include "ui/legacy/item_list.h"
#include "ui/legacy/system_options.h"
#include "ui/remake/pause_page.h"
#include "ui/remake/status_hub.h"
#include "ui/remake/teleport_page.h"
#include "world/teleport.h"

namespace pellorin {
namespace {

constexpr float kFirstSceneSeconds = 0.1f;
constexpr float kAfterDialogueSeconds = 0.1f;

// Notices when the controller in use is disconnected. The game then pauses as soon as possible, because the
// player can't control the hero.
struct PadWatch {
    bool HadPad = false, Misses = false;

    void Update() {
        const bool hasPad = Joystick::IsConnected();
        Misses = !hasPad && keys::IsUsingJoystick() && (Misses || HadPad);
        HadPad = hasPad;
    }
} pad;

// Remembers that the pause key was pressed during a cutscene, such as a boss's entrance. The pause page then
// opens as soon as the hero can move. The same key skips dialogue and closes the panel that shows a found
// item, and players often press it once more. Such an extra press is ignored.
class PauseKey {
public:
    bool IsDue = false;

    void Update(bool isDown) {
        constexpr double kIgnoreTime = 0.6;  // seconds for which the key is ignored after a dialogue
        const double now = Time().UnscaledNow;
        if (TalkingUIManager::Showing() || quastel::ImportantUIOpener::Showing()) {
            IsDue = false;
            _countsFrom = now + kIgnoreTime;
        } else if (isDown && now > _countsFrom && QSManager::Instance->Pause()) {
            IsDue = true;
        }
    }

private:
    double _countsFrom = 0;  // the key is ignored until this time (unscaled)
} pauseKey;

constexpr std::string_view kFirstScene = "NewEntrance";
constexpr std::string_view kLogoScene = "_logo";
constexpr std::string_view kBattleScene = "BattleManagerPelko2";

}  // namespace

void HeroControlState::Initialize(pellorin::MainEngine& engine) {
    engine.Ui->SetDebugDescription("");
    _delay = kFirstSceneSeconds;
}

void HeroControlState::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    engine.Ui->Hover(nullptr);
    engine.Ui->SetDebugDescription("");
    if (_eventCallbac) {
        _eventCallbac->SetEnabled(true);
    }
    ShowBattleUi();
    if (quastel::HeroManager::Instance) {
        pellorin::UserStatus::Current().Refresh();  // a menu may have changed the hero's weapons and dishes
    }
}

void HeroControlState::Exit() {
    if (_eventCallbac) {
        _eventCallbac->SetEnabled(false);
    }
    Engine->Input->Destroy();
    HideBattleUi();
    _wantsBag = false;
}

void HeroControlState::Update(float deltaTime, pellorin::MainEngine& engine) {
    pad.Update();
    pauseKey.Update(engine.Input->Quit.IsDown());
    if (!engine.StatusUi) {
        engine.UnloadStatusUi();
    }
    if (!_eventCallbac) {
        BattleUi = nullptr;  // the scene with these bars was unloaded together with the stage
    } else if (BattleUi) {
        BattleUi->Update();
    }
    if (_delay > 0) {
        _delay -= deltaTime;
        if (_delay > 0 || !LeaveFirstScene()) {
            return;
        }
    }
    if (_mainTitleManager) {
        _mainTitleManager->UpdateWith(engine);
    } else if (quastel::UI::SystemOptionUIOpener::TryOpen()) {
        return;
    } else if ((engine.Input->Quit.IsDown() || pauseKey.IsDue || pad.Misses) &&
               QSManager::Instance->HeroCanMove() && engine.CanOpenCookingUi() && !engine.NextInputState() &&
               BattleUiRemake::Loader.IsLoaded() && !SceneDataFinalStage::IsArena()) {
        pauseKey.IsDue = pad.Misses = false;
        engine.SetNextInputState(std::make_shared<PauseUi>());
    }
    if (_logo) {
        UpdateTitle(engine);
        return;
    }
    if (!_eventCallbac && !BindBattle(engine)) {
        return;
    }
    if ((engine.Input->OpenStatusUi.IsDown() || std::exchange(_wantsBag, false)) && OpenBag(engine)) {
        return;
    }
    _eventCallbac->UpdateWith(*this, deltaTime);
    if (_battleUiManager) {
        _battleUiManager->UpdateWith();
    }
}

// Loads the scene with the logo if the game is still in its first scene. Returns true only if the game was
// started directly in a stage, and the battle can begin.
bool HeroControlState::LeaveFirstScene() {
    const std::string& scene = ActiveScene().Name();
    if (scene == kFirstScene || scene == kLogoScene) {
        if (scene == kFirstScene) {
            LoadScene(kLogoScene);
        }
        _logo = true;
        return false;
    }
    // The game was started directly in another scene. If this is the title, or a scene with a
    // `WithoutBattle`, no battle begins.
    if (MainTitleManager::IsLoaded() || !QSManager::EnableLoadingBattleManager) {
        return false;
    }
    QSManager::Instance->Initalize();
    BattleManager::Initalize();
    return true;
}

void HeroControlState::UpdateTitle(pellorin::MainEngine& engine) {
    if (MainTitleManager::IsLoaded()) {
        return;
    }
    if (auto* title = FindFirst<MainTitleManager>()) {
        title->Initialize(engine);
        title->State = weak_from_this();
        _mainTitleManager = title;
    }
}

bool HeroControlState::BindBattle(pellorin::MainEngine& engine) {
    Scene* scene = FindScene(kBattleScene);
    if (!scene || !scene->Loaded() || scene->Roots().empty() || !BattleRuntime::Make) {
        return false;
    }
    pauseKey.IsDue = false;  // forget a press of the pause key in an earlier stage
    Object& object = CreateObject("SceneEventCallback");
    MoveToScene(object, *scene);
    std::shared_ptr<BattleRuntime> battle = BattleRuntime::Make(*engine.AssetManager, object);
    _eventCallbac = object.Add<SceneEventCallback>();
    _eventCallbac->BattleManager = battle;
    _eventCallbac->Starting =
        CoroutineProxy::Start([battle, state = shared_from_this()] { return battle->Start(state); });
    _battleUiManager = BattleUiManager::Instance();
    if (_battleUiManager) {
        _battleUiManager->Initialize();
    }
    return true;
}

bool HeroControlState::CanOpenStatusUi(const pellorin::MainEngine& engine) const {
    const UserInputState* next = engine.NextInputState().get();
    return !quastel::UI::SuperUIOpener::Instance() &&  // otherwise the same key opens an older page
           !dynamic_cast<const PauseUi*>(next) && !dynamic_cast<const TeleportingNavi*>(next) &&
           engine.CanOpenCookingUi() && QSManager::Instance->HasKeyItem(SpecialItems::GarbageBag.Key) &&
           QSManager::Instance->HeroCanMove() && FadedOut && !SceneDataFinalStage::IsArena() &&
           !quastel::DelayToTelport::IsPending();
}

// Opens the bag and returns true, if this is possible now. If the stage is still fading in, the bag opens
// right after that.
bool HeroControlState::OpenBag(pellorin::MainEngine& engine) {
    const bool opens = CanOpenStatusUi(engine);
    if (opens) {
        engine.StatusUi = std::make_shared<StatusUiRemake>();
    }
    _wantsBag = !opens && !FadedOut;
    return opens;
}

void HeroControlState::ShowBattleUi() {
    if (!BattleUi && !_logo && BattleUiManager::Instance()) {
        BattleUi = std::make_unique<BattleUiRemake>();
    }
}

void HeroControlState::HideBattleUi() {
    if (BattleUi) {
        BattleUiRemake::Destroy();
        BattleUi = nullptr;
    }
}

void HeroControlState::Hover(Rect& rect, pellorin::MainEngine&) {
    if (BattleUi && BattleUi->GarbageBagRec.Get() == &rect) {
        BattleUi->ButtonGarbageBagHover->SetActive(true);
    }
}

void HeroControlState::Click(Rect& rect, pellorin::MainEngine& engine) {
    if (BattleUi && BattleUi->GarbageBagRec.Get() == &rect) {
        OpenBag(engine);
    }
}

void HeroControlState::HoverExit(Rect&, pellorin::MainEngine&) {
    if (BattleUi && BattleUi->ButtonGarbageBagHover) {
        BattleUi->ButtonGarbageBagHover->SetActive(false);
    }
}

void HeroControlState::GotoMainTitle() {
    _logo = true;
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        Destroy(&display->Owner());
    }
    HideBattleUi();
}

void HeroControlState::SceneEventCallback::OnDestroy() {
    Starting.Stop();
    BattleManager->OnDestroy();
}

void HeroControlState::SceneEventCallback::UpdateWith(HeroControlState& state, float deltaTime) {
    UpdateKeySchemes();
    TalkingUIManager* talk = TalkingUIManager::Instance.Get();
    if (talk) {
        talk->CheckLoading();
    }
    if (QSManager::Instance->Talking()) {
        _delayCounter = kAfterDialogueSeconds;
        MonsterList::Instance().StandStill();
        // False during a boss's entrance, when the hero can't move but there is no dialogue.
        if (TalkingUIManager::Showing()) {
            talk->UpdateWith();
        }
        return;
    }
    _delayCounter -= deltaTime;
    if (_delayCounter <= 0) {
        BattleManager->Update(deltaTime, state);
    }
}

}  // namespace pellorin
