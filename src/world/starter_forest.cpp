/*
 * Plays the opening of the stage as a chain of routines. Start runs Intro, which waits for Film,
 * LookAround and GetUp in turn and then gives the camera back to the hero. The cutscene, the
 * camera's clip and the speech bubble report their end through small callbacks that only set
 * flags, and the routines check these flags while they wait. If a callback doesn't come, the chain
 * stops at that point.
 */
#include "world/starter_forest.h"

#include <stdexcept>

#include "combat/battle_manager.h"
#include "hero/hero_manager.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"

namespace redev::quastel {
namespace {

constexpr float kViewHeightAboveCamera = 0.4f;  // from `_camera` up to the middle of the view, in units
constexpr float kRiseSpeed = 3;  // how fast the hero moves up when he jumps, in units per second

void LookRight(bool right) {
    HeroManager::Instance->FaceManager->SetFaceRight(right);
}

// Only shows or hides the figure of the hero, so that HeroManager continues to run.
void ShowHero(bool on) {
    HeroManager::Instance->Figure()->SetActive(on);
}

}  // namespace

void StarterForest::Fields(FieldList& fields) {
    fields.Add("Curve", Curve).Add("_bgm", _bgm).Add("_animationEvent", _animationEvent);
    fields.Add("_talk1", _talk1).Add("_talk2", _talk2).Add("_deadHero", _deadHero);
    fields.Add("_tutorialMove", _tutorialMove).Add("_firstSimmer", _firstSimmer).Add("_camera", _camera);
    fields.Method("CameraTourEnd", &StarterForest::CameraTourEnd);
}

void StarterForest::Start() {
    StartRoutine([this] { return Intro(); });
}

void StarterForest::CallbackWithNumber(int) {
    throw std::logic_error("the first forest's film has no numbers");
}

Routine StarterForest::Intro() {
    _deadHero->SetActive(false);
    _tutorialMove->SetActive(true);
    _firstSimmer->SetActive(false);
    _camera->SetActive(false);
    // This is a reference, so the assignment at the end changes the user data itself. It is kept
    // across all the waits below, so the user data must stay in place until then.
    bool& isSeen = QSManager::Instance->UserData.Simmer.FirstIntro;
    if (isSeen) {
        _animationEvent->Owner().SetActive(false);
        co_return;
    }
    co_await Film();
    co_await LookAround();
    co_await GetUp();
    _tutorialMove->SetActive(true);
    HeroManager& hero = *HeroManager::Instance;
    BattleManager::Instance().CameraController->SetTarget(&hero.Owner());
    hero.Revive(hero.Health().value);
    // Set last, so an opening that was broken off before this line plays again from its beginning.
    isSeen = true;
}

Routine StarterForest::Film() {
    _bgm->Stop();
    _firstSimmer->SetActive(true);
    _deadHero->SetActive(true);
    _animationEvent->Delegate = *this;
    co_await NextFrame();
    // The hero may not exist yet when the stage starts. ShowHero and LookRight use the instance
    // without a check, so they must come after this wait.
    co_await Until([] { return HeroManager::Instance && HeroManager::Instance->Figure(); });
    ShowHero(false);
    BattleUiManager::Instance()->BlackCoverTransit(Curve);
    LookRight(true);
    _tutorialMove->SetActive(false);
    co_await Until([this] { return _animationEnded; });
    _bgm->Play();
}

Routine StarterForest::LookAround() {
    _camera->SetActive(true);
    Owner().Get<Animator>()->Play(StarterIntroCameraRoute);
    ICameraController& view = *BattleManager::Instance().CameraController;
    // Without a target, the view doesn't follow the hero while the loop moves it. With `_camera`
    // at a height of 2, the view is placed at 2.4.
    view.SetTarget(nullptr);
    while (!_cameraTourEnded) {
        const Vec3 place = _camera->Position();
        view.Teleport(place.x, place.y + kViewHeightAboveCamera, place.z);
        co_await NextFrame();
    }
    _animationEvent->Owner().SetActive(false);
    _camera->SetActive(false);
    co_await Seconds(2);
}

Routine StarterForest::GetUp() {
    HeroManager& hero = *HeroManager::Instance;
    // There is no wait between here and the change of figures, so the hero appears in the same
    // frame in which the lying figure disappears.
    hero.SetWorldPosition(_deadHero->Position().XY());
    ShowHero(true);
    _deadHero->SetActive(false);
    hero.PlayJump();
    hero.SetVelocity({0, kRiseSpeed});
    LookRight(true);
    co_await Seconds(1);
    co_await Talk(_talk1);
    co_await Seconds(0.5f);
    for (auto [right, seconds] : {std::pair{false, 0.5f}, {true, 0.5f}, {false, 2.0f}}) {
        LookRight(right);
        co_await Seconds(seconds);
    }
    LookRight(true);
    co_await Talk(_talk2);
}

// While somebody else speaks, the speech bubble can't start a conversation. So this tries again in each
// frame.
Routine StarterForest::Talk(DialoguesAsset dialogue) {
    _dialogue = std::move(dialogue);
    // Still true from the conversation before. Without the reset, the second talk would end before
    // it began.
    TalkEnd = false;
    while (!TalkEnd) {
        if (TalkingBubbleManager::Instance()->IsEnd()) {
            TalkingBubbleManager::Instance()->Talk(*this);
        }
        co_await NextFrame();
    }
}

}  // namespace redev::quastel
