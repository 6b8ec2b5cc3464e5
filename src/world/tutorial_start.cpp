/*
 * Runs the opening as a routine that waits for the battle manager and the hero's figure, then
 * takes the player's control, hides the figure and shows the film in its place. After a fixed time
 * `End` brings the figure and the control back and saves the trigger that lets the next visit
 * return early. Two small components at the end switch the same control for clips.
 */
#include "world/tutorial_start.h"

#include "combat/battle_manager.h"
#include "hero/hero_manager.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"

namespace redev::quastel {
namespace {

constexpr float kFilmSeconds = 9;
constexpr std::string_view kSeenTrigger = "[Opening]";  // saved as a trigger when the opening was shown

}  // namespace

void TutorialStart::Fields(FieldList& fields) {
    fields.Add("TutorialMove", TutorialMove).Add("Film", Film);
}

void TutorialStart::Play() {
    StartRoutine([this] { return Opening(); });
}

Routine TutorialStart::Opening() {
    // Hidden before the first wait, so that the film isn't visible while the routine waits or when
    // the opening is skipped.
    Film->Owner().SetActive(false);
    co_await Until([] { return BattleManager::IsReady(); });
    const auto& game = QSManager::Instance->UserData;
    if (game.Tutored || game.HasTrigger(kSeenTrigger)) {
        co_return;
    }
    co_await NextFrame();
    QSManager::Instance->SetPause(true);
    if (TutorialMove) {
        TutorialMove->SetActive(false);
    }
    co_await Until([] { return HeroManager::Instance && HeroManager::Instance->Figure(); });
    HeroManager& hero = *HeroManager::Instance;
    BattleUiManager::Instance()->Pause();
    hero.FaceManager->SetFaceRight(true);
    hero.Figure()->SetActive(false);
    Film->Owner().SetActive(true);
    co_await Seconds(kFilmSeconds);
    End();
}

void TutorialStart::End() {
    // Saved at the end and not at the start, so an opening that is broken off before this point
    // plays again.
    QSManager::Instance->UserData.SetTrigger(kSeenTrigger);
    Film->Owner().SetActive(false);
    HeroManager& hero = *HeroManager::Instance;
    hero.HeroAnimationGraph->PlayMainLoop(hero.HeroAnimationGraph->HeroAnimations.Idle);
    hero.Figure()->SetActive(true);
    BattleUiManager::Instance()->UnPause();
    SetEnabled(false);
    if (TutorialMove) {
        TutorialMove->SetActive(true);
    }
}

void PlayerLoseControlOnEnabl::OnEnable() {
    BattleUiManager::Instance()->Pause();
}

void PlayerRegainControllOnEnable::OnEnable() {
    QSManager::Instance->SetTalking(false);
    BattleUiManager::Instance()->UnPause();
}

}  // namespace redev::quastel
