/*
 * Lets a title and a demo video take turns until a key starts a new game, and returns to the title
 * when a player is idle. The title counts down, disables itself and plays the video; a key then
 * stops the video and resets the title. A key on the title starts a chain: an effect, a delay,
 * fresh user data, a black cover, and the tutorial once the cover calls back.
 */
#include "ui/chapter/older/arcade.h"

#include <utility>

#include "framework/collections.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "progress/title/main_title_manager.h"

namespace redev::quastel {
namespace {

constexpr float kDemoDelay = 10;  // seconds after a game until the demo starts again

}  // namespace

// --- The demo ---

void ArcadeViedoPlayer::Fields(FieldList& fields) {
    fields.Add("ArcadeManager", ArcadeManager).Add("_player", Player);
    fields.Add("_StartFx", StartFx).Add("_leavingFx", LeavingFx);
}

void ArcadeViedoPlayer::Play() {
    Player->Play();
    SetEnabled(true);
    StartFx->Play();
}

void ArcadeViedoPlayer::Update(float) {
    if (!AnyKeyDown()) {
        return;
    }
    Player->Stop();
    LeavingFx->Play();
    SetEnabled(false);
    ArcadeManager->Reset();
}

// --- The title ---

void ArcadeManager::Fields(FieldList& fields) {
    fields.Add("delay", Delay).Add("PlayVideoCounter", PlayVideoCounter);
    fields.Add("ViedoPlayer", ViedoPlayer).Add("_PressFx", PressFx);
}

void ArcadeManager::Start() {
    const Object& title = *Owner().Parent();
    // The parent object must have the children "BlackCover" and "Version".
    _blackCover = title.Find("BlackCover")->Get<AnimationEvent>();
    _blackCover->Owner().SetActive(false);
    title.Find("Version")->Get<Text>()->Words = QSManager::Version;
}

void ArcadeManager::Update(float dt) {
    PlayVideoCounter -= dt;
    if (AnyKeyDown()) {
        PressAnyKeyToStart();
    }
    if (PlayVideoCounter < 0) {
        SetEnabled(false);
        ViedoPlayer->Play();
    }
}

void ArcadeManager::Reset() {
    PlayVideoCounter = kDemoDelay;
    SetEnabled(true);
}

void ArcadeManager::PressAnyKeyToStart() {
    // Further keys during the delay do nothing; otherwise each would schedule another reset of the
    // data.
    if (!std::exchange(_begun, true)) {
        PressFx->Play();
        CallLater([this] { DeleteSaveFile(); }, Delay);
    }
}

void ArcadeManager::DeleteSaveFile() {
    QSManager::Instance->UserData = {};
    // The delegate is set before the cover becomes active, so that the cover's animation can reach
    // Callback, which loads the next scene.
    _blackCover->Delegate = *this;
    _blackCover->Owner().SetActive(true);
}

void ArcadeManager::Callback() {
    host::LoadScene(MainTitleManager::_4_Tutorial);
}

// --- Afterwards ---

void IdleReturn::Fields(FieldList& fields) {
    fields.Add("Cooldown", Cooldown).Add("HintCountDown", HintCountDown).Add("_idleHint", IdleHint);
}

void IdleReturn::Start() {
    _idleCounter = static_cast<float>(Cooldown);
    // Update doesn't run, and the time doesn't count, until the component is enabled again.
    SetEnabled(false);
    IdleHint->Stop();
}

void IdleReturn::Update(float dt) {
    if (AnyKeyDown()) {
        _idleCounter = static_cast<float>(Cooldown);
    }
    _idleCounter -= dt;
    // With a Cooldown of 60 and a HintCountDown of 10, the hint appears after about 50 seconds
    // without a key. A key refills the counter above, so the hint goes away in the same frame.
    IdleHint->Toggle(_idleCounter < HintCountDown);
    if (_idleCounter < 0) {
        host::LoadScene(ArcadeSetting.ArcadeMaintitleName);
    }
}

void DifficultyDisplayer::OnEnable() {
    Label->Words = GetOrDefault(UserData::DifficultyNames, QSManager::Instance->UserData.Difficulty);
    Label->SetEnabled(false);
}

}  // namespace redev::quastel
