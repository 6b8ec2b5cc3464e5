/*
 * Runs the title screen from its opening notice to the loading of a stage. Initialize loads the
 * saved data, creates the pages and restarts the notice; the activation of "Menu" later builds the
 * working menu. Menu and pages pass the input between them by setting the engine's next state and
 * the navigator's current entry. Starting a game means preparing the shared UserData and then
 * calling PlayBlackCover, because Callback reads that record once the screen is black and picks
 * the stage from it. OnDestroy finally releases the input and removes the pages.
 */
#include "progress/title/main_title_manager.h"

#include <functional>

#include "combat/battle_manager.h"
#include "components/fx_manager.h"
#include "components/game/music.h"
#include "engine/asset_manager.h"
#include "engine/hero_control_state.h"
#include "engine/joystick.h"
#include "engine/joystick_detection.h"
#include "engine/main_engine.h"
#include "engine/nav_queue.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/storage/files.h"
#include "progress/game_manager.h"
#include "progress/title/difficulty_page.h"
#include "progress/title/slot_page.h"
#include "progress/title/title_menu.h"
#include "progress/user_status.h"
#include "scene/scene_event.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/framework/page_parts.h"

namespace redev {
namespace {

constexpr std::string_view kNotice = "Early AccessWanring";
constexpr float kMusicFadeTime = 0.4f;  // seconds in which the music fades out and the screen becomes black

// Calls `Call` once, when its object is activated.
class OnEnableCallback : public Component {
public:
    std::function<void()> Call;

    void OnEnable() override {
        // Empties `Call` before running it, so a further activation does nothing. The local copy
        // also keeps the function alive while MakeMenu destroys the object that this component
        // belongs to.
        if (auto call = std::exchange(Call, nullptr)) {
            call();
        }
    }
};

bool IsBlank(std::string_view text) {
    // An empty text counts as blank too, since nothing is found in it. Line breaks aren't in the
    // set, so a text with one isn't blank.
    return text.find_first_not_of(" \t") == std::string_view::npos;
}

}  // namespace

// Both are defined here because the header only declares the classes held by its unique pointers,
// and deleting those needs the full types.
MainTitleManager::MainTitleManager() = default;
MainTitleManager::~MainTitleManager() = default;

void MainTitleManager::Fields(FieldList& fields) {
    fields.Add("BlackCover", BlackCover).Add("Version", Version);
}

void MainTitleManager::Awake() {
    Owner().Find(kNotice)->SetActive(true);
    States = host::Find("Staes");
    // The texts stay hidden until Initialize has filled in the version and shows them again.
    States->SetActive(false);
}

Rect* MainTitleManager::Cursor() const {
    return Owner().Find("Cursor(Clone)")->Get<Rect>();
}

void MainTitleManager::Initialize(pellorin::MainEngine& engine) {
    instance = *this;
    // Also marks that the start has happened: OnDestroy does nothing while this is null.
    _engine = &engine;
    QSManager& game = *QSManager::Instance;
    game.Initalize();
    SaveUniversal::Load();
    MakePages();
    if (CountDamagedFiles() > 0) {
        engine.Ui->PopMessage("有設定檔無法讀取，已另外保留。");
    }
    // Copies the flag in one direction only. A new game whose own flag is false therefore doesn't
    // take away what an earlier game has earned, and NewGame still offers the slots.
    if (game.UserData.Tutored) {
        SaveUniversal::Current.Tutored = true;
    }
    pellorin::BattleManager2Ui::Instance().Init(Owner());
    engine.AssetManager->Init();

    Object& menu = *Owner().Find("Menu");
    // Is switched off before the callback is attached, so that the next activation is the one that
    // builds the menu.
    menu.SetActive(false);
    menu.Add<OnEnableCallback>().Call = [this] { MakeMenu(); };
    Owner().Find("Warning")->SetActive(true);

    BlackCover->Owner().SetActive(false);
    // The clip reports its end to this delegate. Without it the screen would turn black and
    // Callback wouldn't start the game.
    BlackCover->Delegate = *this;
    Version->Words = "v" + std::string(QSManager::Version) + (game.Beta ? "beta" : "");
    quastel::UINavigatorInput::Instance().Init();

    // Restarts the notice. The menu appears after the notice.
    EarlyAccess = Owner().Find(kNotice);
    EarlyAccess->SetActive(false);
    EarlyAccess->SetActive(true);
    States->SetActive(true);
    EarlyAccess->Get<FxManager>()->Toggle(true);
}

void MainTitleManager::MakePages() {
    using quastel::MouseNavigator;
    const auto& templates = _engine->AssetManager->autoAsset.uiAsset;
    Object* canvas = _engine->Ui->CanvasRoot();
    Object& slotPage = Copy(*templates.saveSlots, canvas);
    Object& difficultyPage = Copy(*templates.difficulty, canvas);
    // Each call moves its page to the front of the list of children, so the later call wins: the
    // slot page ends at 0, the difficulty page at 1, and the canvas's other children follow from
    // 2.
    difficultyPage.SetSiblingIndex(0);
    slotPage.SetSiblingIndex(0);

    auto difficulty = std::make_shared<pellorin::DifficultyNavigator>(difficultyPage, *this);
    _uiSaveSlots = std::make_shared<pellorin::UiSlotNavigator>(slotPage, *this);
    // The slot page keeps the difficulty page alive after this method ends. The link in the other
    // direction is weak, which avoids a cycle of owners.
    _uiSaveSlots->DiffcultyNavigator = difficulty;
    difficulty->UiSlotNavigator = _uiSaveSlots;

    const pellorin::UiSaveSlot& display = _uiSaveSlots->Display;
    for (int slot = 0; slot < static_cast<int>(display.Rects.size()); ++slot) {
        // Connects each rectangle with the page that handles the mouse there. A slot needs two
        // entries, one for itself and one for its delete button, both leading to the same page.
        MouseNavigator::Dictionary[display.Rects[slot]] = _uiSaveSlots;
        MouseNavigator::Dictionary[display.DeletingRect(slot)] = _uiSaveSlots;
    }
    MouseNavigator::Dictionary[display.CancelClicker()] = _uiSaveSlots;
    MouseNavigator::DontShowBorder.insert(display.CancelClicker());
    for (const auto& choice : difficulty->Rects()) {
        MouseNavigator::Dictionary[choice] = difficulty;
    }
    MouseNavigator::Dictionary[difficulty->CancelClicker()] = difficulty;
    MouseNavigator::DontShowBorder.insert(difficulty->CancelClicker());
    // Comes after all entries have been made; SelectASlot::Initialize keeps the same order.
    MouseNavigator::Initialize(*_engine);
}

void MainTitleManager::MakeMenu() {
    _mainUINavigation = std::make_unique<pellorin::MainUINavigation>(*Owner().Find("Menu2"), *this, *_engine);
    Destroy(Owner().Find("Menu"));
    // This runs while "Menu" is still being activated, so the new menu takes the input one frame
    // later, when that activation is over.
    StartRoutine([this]() -> Routine {
        co_await NextFrame();
        pellorin::NavQueue::Push(*_mainUINavigation);
    });
}

void MainTitleManager::UpdateWith(pellorin::MainEngine&) {
    quastel::UINavigatorInput::Instance().Update();
    quastel::UINavigatorCursor::Instance().Update();
    if (JoystickDisplayer) {
        JoystickDisplayer->Update();
    }
}

void MainTitleManager::OpenSaveSlotsUi() {
    Cursor()->Owner().SetActive(false);
    _engine->SetNextInputState(_uiSaveSlots);
    // Takes the input away from the menu, which would otherwise react to the same keys as the
    // page. Active gives it back.
    quastel::UINavigatorInput::Instance().SetCurrent(nullptr);
}

void MainTitleManager::NewGame() {
    // Is called on both paths because it also hides the cursor and releases the menu. For a player
    // without the tutorial, the state set below then replaces the slot page.
    OpenSaveSlotsUi();
    if (!SaveUniversal::Current.Tutored) {
        _engine->SetNextInputState(_uiSaveSlots->DiffcultyNavigator);
    }
}

void MainTitleManager::Deactive() {
    Cursor()->Owner().SetActive(false);
}

void MainTitleManager::DeleteSaveFile() {
    QSManager::Instance->UserData = UserData();
    // Both records are reset before the cover starts, because Callback will read UserData. A blank
    // scene name there leads to the tutorial.
    pellorin::UserStatus::Current().StartAnew();
    pellorin::UserStatus::Current().SaveToFile();
    PlayBlackCover();
}

void MainTitleManager::Confirm() {
    DeleteSaveFile();
    quastel::UINavigatorInput::Instance().SetCurrent(nullptr);
}

bool MainTitleManager::DetectJoystick(pellorin::MainEngine& engine) {
    // Is static, so it outlasts this title screen. It stays false while no controller is
    // connected, so one that is plugged in later still brings up the question.
    static bool settled = false;
    if (settled || !Joystick::IsConnected()) {
        return false;
    }
    settled = true;
    engine.SetNextInputState(engine.Ui->JoystickDetective);
    EarlyAccess->SetActive(false);
    return true;
}

void MainTitleManager::Quit() {
    host::Quit();
}

void MainTitleManager::Active() {
    Cursor()->Owner().SetActive(true);
    quastel::UINavigatorInput::Isolate(_mainUINavigation.get());
}

void MainTitleManager::PlayBlackCover() {
    if (quastel::BGMManager* music = quastel::BGMManager::Instance()) {
        music->Fade(nullptr, Curve::EaseInOut(0, 0, kMusicFadeTime, 1));
    }
    // Stands outside the music check, because the cover's clip is what leads to Callback: a game
    // without music must start as well.
    BlackCover->Owner().SetActive(true);
}

void MainTitleManager::Callback() {
    const UserData& record = QSManager::Instance->UserData;
    // Resets the value, which is still true if the hero was travelling when the player left the last game.
    quastel::BattleManager::Telporting = false;
    // A blank scene name means that the record has no stage to return to, so the game begins with
    // the tutorial and needs no save point.
    if (IsBlank(record.SceneName)) {
        LoadScene(_4_Tutorial);
        quastel::BattleManager::Initalize();
    } else {
        // Some scenes aren't stages: they have no hero and no exit. For such a scene an empty name is passed,
        // which takes the hero to his home.
        const bool isStage = pellorin::SceneEvent::FindBy(record.SceneName);
        quastel::BattleManager::LoadScene(isStage ? record.SceneName : "", record.SavePointName);
    }
}

void MainTitleManager::OnDestroy() {
    if (!_engine) {
        return;  // Start was never called
    }
    // The navigator may still point to the menu, which this object owns and which is deleted with
    // it.
    quastel::UINavigatorInput::Instance().SetCurrent(nullptr);
    if (auto state = State.lock()) {
        state->ExitMainTitle();
    }
    // Destroys the pages at once. The black cover in front of them is already gone, so otherwise they would
    // still react to a click in this frame, and take the player's input from the stage.
    DestroyNow(_uiSaveSlots->Display.Root());
    DestroyNow(_uiSaveSlots->DiffcultyNavigator->Root());
}

}  // namespace redev
