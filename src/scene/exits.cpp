/*
 * Takes the hero to another stage, or to another place in the same one. ExitTo::Execute only
 * starts a countdown and stores the exit in Pending; ExitTo::Update then counts down and loads the
 * stage. Script nodes and the plain confirmation dialogue end in the same Execute. A quick
 * teleport works differently: Enter moves the hero at once and records itself in `_instance`, and
 * ExitTeleportingMode later gives back the camera and the hero's control. Both static pointers are
 * cleared when the stage ends or their object is destroyed.
 */
#include "scene/exits.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "components/game/music.h"
#include "engine/asset_manager.h"
#include "engine/dialogue_boxes.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/game_side.h"
#include "framework/timers.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"
#include "localization/localization_manager.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "scene/battle_runtime.h"
#include "scene/camera_tunnels.h"
#include "scene/fight_difficulty.h"
#include "scene/start_actions.h"
#include "ui/chapter/battle_ui_manager.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

constexpr float kExitTime = 1;  // seconds in which the screen turns black and the music fades out
constexpr float kWhiteTime = 15, kClosingScreenTime = 9;
// seconds; the longest time for which the hero can't move after a quick teleport
constexpr float kMaxStunTime = 2;

constexpr std::string_view kVineRoom = "VineGolemBossRoom", kHardVineRoom = "VineGolemBossRoom_Hard";

void SetPause(bool pause) {
    if (QSManager::Instance) {
        QSManager::Instance->SetPause(pause);
    }
}

// Switches the camera's usual movement on or off, together with the limits that keep the hero in view. Both
// are off during a quick teleport.
void SwitchCamera(bool on) {
    // The controller is held through an interface, so a cast is needed to reach SetEnabled.
    if (auto* camera = dynamic_cast<Component*>(BattleManager::Instance().CameraController.Get())) {
        camera->SetEnabled(on);
    }
    if (ClampHeroInsideCamera* view = ClampHeroInsideCamera::Instance.Get()) {
        view->SetEnabled(on);
    }
}

// Cancels any exit or quick teleport that isn't complete when the stage ends.
const AtScenesEnd forgetWays([] {
    QuickTeleportTo::ExitTeleportingMode();
    ExitTo::Pending = nullptr;
});

}  // namespace

ExitTo::~ExitTo() {
    // Pending doesn't own the exit. A later exit may have replaced this one, and then the pointer
    // must stay.
    if (Pending == this) {
        Pending = nullptr;
    }
}

const std::shared_ptr<ExitTo>& ExitToNickleRoom() {
    // Built at the first call and then shared, so each stage that uses it gets the same object
    // with the same countdown.
    static const auto exit = std::make_shared<ExitTo>("_Chpt02_12_DroneLab_NickleRoom", "ExitHead");
    return exit;
}

void ExitTo::AddNeeds(StageNeeds& needs, std::string_view path) const {
    needs.Add(Use::Exit, path, SceneName);
    needs.AddWay(SceneName, EntranceName);
}

void ExitTo::Execute() {
    if (quastel::BattleUiManager* display = quastel::BattleUiManager::Instance()) {
        display->BlackCover();
    }
    // An exit that a script uses has no collider. Then there is no curtain that makes a sound.
    if (const Collider* doorway = GetCollider()) {
        PlayOnce("event:/Stage/Curtain", doorway->Owner().Position().XY());
    }
    // Update does nothing until this is above zero. Another call during the countdown starts it
    // again from the full time.
    _counter = kExitTime;
    if (quastel::BGMManager* music = quastel::BGMManager::Instance()) {
        music->Fade(nullptr, Curve::EaseInOut(0, 0, kExitTime, 1));
    }
    Pending = this;
    if (SceneEvent::Current) {
        SceneEvent::Current->StopBgm();
    }
    if (MainEngine* engine = MainEngine::Instance()) {
        engine->Input->Destroy();
    }
}

void ExitTo::Update(float dt) {
    // Zero or less means that the exit wasn't used or has already loaded its stage, so the stage
    // is loaded only once per use. With steps of 0.4 seconds the counter goes from 1 to 0.6, 0.2
    // and -0.2, and the third call loads.
    if (_counter <= 0) {
        return;
    }
    // The caller must go on calling this with real time steps during the pause, or the countdown
    // would never end.
    SetPause(true);
    _counter -= dt;
    if (_counter <= 0) {
        quastel::BattleManager::LoadScene(Target(), EntranceName);
        SetPause(false);
        Pending = nullptr;
    }
}

std::string ExitTo::Target() const {
    const ISavedGame* game = ISavedGame::Instance;
    const bool isHard = game && FightDifficulty() > 1 && !game->VineBossDefeated();
    // Decided only when the stage is loaded. The hard room replaces the usual one if the
    // difficulty is above 1 and the boss isn't defeated yet; after the victory the same exit leads
    // to the usual room. Without a saved game the name stays as it is.
    return SceneName == kVineRoom && isHard ? std::string(kHardVineRoom) : SceneName;
}

void ExitTo::SetCollider(Collider& collider) {
    _collider = &collider;
    _hint.emplace(collider.Owner(), AssetManager::Instance ? AssetManager::Instance->ExitHint : nullptr);
}

void ExitTo::Enter(MainEngine& engine) {
    if (_hint && !DetainCamera::IsHeroLockedIn()) {
        _hint->Enter(engine);
    }
}

void ExitTo::Interact(MainEngine&) {
    // The check is here and not in the Execute without parameters, so that scripts can still use
    // the exit in a closed arena.
    if (!DetainCamera::IsHeroLockedIn()) {
        Execute();
    }
}

void ExitTo::Execute(IF& from, MainEngine* engine) {
    // A call without an engine passes even while the hero is locked in. With an engine the same
    // rule applies as in Interact.
    if (!engine || !DetainCamera::IsHeroLockedIn()) {
        if (Collider* doorway = from.GetCollider()) {
            // Calls the function of the base class, which only tells the exit where to play its sound.
            // `ExitTo::SetCollider` would also add a hint, but the `IF` that contains the exit already shows
            // one.
            ITrigger::SetCollider(*doorway);
        }
        Execute();
    }
}

std::string_view ExitTo::Verb() const {
    return DetainCamera::IsHeroLockedIn() ? "" : "前往";
}

void ExitTo::Exit() {
    // Unlike Enter, this doesn't check the arena: a hint that was shown before the arena closed
    // must still disappear.
    if (_hint) {
        _hint->Exit();
    }
}

void ReloadScene::Enter(const TimelinePlace&) {
    // The node keeps the exit alive during the countdown, because Pending is a plain pointer and
    // the destructor would clear it.
    _exit = std::make_shared<ExitTo>(ActiveScene().Name(), "");
    _exit->Execute();
}

void PlayWhiteOut::Enter(const TimelinePlace&) {
    const Object* overlay = host::Find("CanvasOverlay");
    if (auto* animator = overlay ? overlay->Get<Animator>() : nullptr) {
        animator->Play("WhiteOut");
    } else {
        LogError("the screen can't turn white: CanvasOverlay has no animator");
    }
    // Starts even if there is no animator, so the script still reaches its exit.
    _counter = kWhiteTime;
}

bool PlayWhiteOut::CanNext(float dt) {
    _counter -= dt;
    if (_counter > 0) {
        return false;
    }
    // Set before Execute, because Execute calls BlackCover.
    quastel::BattleUiManager::CoverShade = 1;
    _exit->Execute();
    return true;
}

ShowConfirmingDialouge::ShowConfirmingDialouge() : Text(Terms::ConfirmToTowerDefenceStage) {}

void ShowConfirmingDialouge::AddNeeds(StageNeeds& needs, std::string_view path) const {
    ITrigger::AddNeeds(needs, path);
    // Can be null, for example if a script runs after the confirmation instead of an exit.
    if (TheExit) {
        TheExit->AddNeeds(needs, path);
    }
}

void ShowConfirmingDialougeThenTimeline::AddNeeds(StageNeeds& needs, std::string_view path) const {
    ShowConfirmingDialouge::AddNeeds(needs, path);
    needs.AddScript(Timeline, {});
}

void ShowConfirmingDialouge::Execute(IF&, MainEngine* engine) {
    // Without an engine there is no dialogue to show, so nothing happens; the exit isn't used
    // without a confirmation.
    if (engine) {
        Interact(*engine);
    }
}

void ShowConfirmingDialouge::Interact(MainEngine& engine) {
    const ITranslator* translator = ITranslator::Translator;
    // The callbacks run after this function has returned, so they hold copies of this lambda. The
    // engine and this trigger are held by reference and must exist until the player answers.
    auto giveBack = [&engine] { engine.SetNextInputState(engine.HeroControlState); };
    engine.Ui->Dialogue(translator ? translator->Translate(Text) : Text,
                        {.Confirm =
                             [this, &engine, giveBack](DiaBox&) {
                                 // Comes before Confirmed, so that whatever the exit or the script
                                 // does to the input happens afterwards.
                                 giveBack();
                                 Confirmed(engine);
                             },
                         .Deny = [giveBack](DiaBox&) { giveBack(); }});
}

void ShowConfirmingDialouge::Confirmed(MainEngine&) {
    // TheExit must be set by now. Only an override that doesn't use it can leave it null.
    TheExit->Execute();
}

void ShowConfirmingDialougeThenTimeline::Confirmed(MainEngine& engine) {
    BattleManager2Component::StartTimeline(Timeline, nullptr, &engine);
    AchievementManager::GainAchievement(Achievement::NEW_ACHIEVEMENT_GiveItUp);
}

void ShowToBeContinued::AddNeeds(StageNeeds& needs, std::string_view path) const {
    ExitTo->AddNeeds(needs, path);
}

void ShowToBeContinued::Interact(MainEngine&) {
    const auto* stage = dynamic_cast<const SceneData*>(SceneEvent::Current);
    // The closing screen is found through the stage's first start action. If that is of another
    // kind or has no object, the key press has no effect.
    const auto* closing = stage && !stage->Starts.empty()
                              ? dynamic_cast<const DeactiveAndKeep*>(stage->Starts.front().get())
                              : nullptr;
    if (!closing || !closing->ToDeactive) {
        return;
    }
    closing->ToDeactive->SetActive(true);
    // The pause lasts through the wait and the exit's own countdown; ExitTo::Update ends it after
    // loading.
    SetPause(true);
    RedevCoroutine::Coroutine([exit = ExitTo]() -> Routine {
        co_await Seconds(kClosingScreenTime);
        exit->Execute();
    });
}

// --- Quick teleports ---

QuickTeleportTo::~QuickTeleportTo() {
    if (_instance == this) {
        _instance = nullptr;
    }
}

void QuickTeleportTo::AddNeeds(StageNeeds& needs, std::string_view path) const {
    needs.Add(Use::Portal, path);
    needs.Add(Use::Arrival, _telport);
    needs.Add(Use::Object, "QuickTeleportFx");
}

void QuickTeleportTo::SetCollider(Collider& collider) {
    _collider = &collider;
    _target = host::Find(_telport);
    const Object* fx = host::Find("QuickTeleportFx");
    // If one of the two is missing, `_fx` is never set, and Enter then ignores the hero.
    if (!_target || !fx) {
        LogError("the stage lacks what a quick teleport needs: QuickTeleportFx and its destination",
                 _telport);
        return;
    }
    // Each portal has its own copy, so that it can move and restart the effect without disturbing
    // another portal's.
    _fx = Copy(*fx);
}

void QuickTeleportTo::Enter(MainEngine& engine) {
    _engine = &engine;
    IHero* hero = IHero::Instance.Get();
    // While a teleport runs, Enter does nothing in any portal. So the hero isn't sent straight
    // back when he appears in the destination's portal.
    if (_instance || !hero || !_target || !_fx) {
        return;
    }
    // Must come before the hero is moved, so that the effect appears where he left.
    _fx->SetPosition(hero->WorldPosition());
    // Switching it off and on restarts the effect even if it is still active from the last use.
    _fx->SetActive(false);
    _fx->SetActive(true);
    hero->SetWorldPosition(_target->Position().XY());
    hero->SetVelocity({});
    if (quastel::Defensive* defender = hero->Defender()) {
        // Only an upper limit: ExitTeleportingMode sets it to zero as soon as the teleport ends.
        defender->StunDuration = kMaxStunTime;
    }
    SwitchCamera(false);
    engine.QuickTeleportCamera = std::make_unique<QuickTeleportCamera>();
    PlayOnce(TeleportSfx);
    _instance = this;
}

void QuickTeleportTo::ExitTeleportingMode() {
    if (!_instance) {
        return;
    }
    SwitchCamera(true);
    // The engine is reached through `_instance`, so that pointer can be cleared only at the end.
    // Enter has set the engine before it set `_instance`.
    _instance->_engine->QuickTeleportCamera = nullptr;
    if (quastel::Defensive* defender = IHero::Instance ? IHero::Instance->Defender() : nullptr) {
        defender->StunDuration = 0;
    }
    _instance = nullptr;
}

}  // namespace pellorin
