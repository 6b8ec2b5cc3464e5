/*
 * Runs the scenes around the fight. The first is a routine: it points the camera at the boss,
 * holds the hero, waits, lets him go and starts the battle. The second fades the music and begins
 * a dialogue; `Update` keeps `_talk` going, and `EndOfDialogue` toggles the effects and, after the
 * boss's last dialogue, closes the fight.
 */
#include "older_bosses/wancai_room.h"

#include "combat/battle_manager.h"
#include "components/game/music.h"
#include "dialogue/last_words.h"
#include "hero/hero_manager.h"
#include "older_bosses/fight_room.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"

namespace redev::quastel {

// --- WanCaiDebut ---

void WanCaiDebut::Fields(FieldList& fields) {
    fields.Add("ToLook", ToLook).Add("WanCai", WanCai).Add("DelayToFightDuration", DelayToFightDuration);
}

void WanCaiDebut::Start() {
    StartRoutine([this] { return Debut(); });
}

// If the hero leaves the stage during `Debut`, this allows him to move again.
void WanCaiDebut::OnDisable() {
    // Without this check, disabling the object after the scene would also lift a pause that
    // something else has set.
    if (_isHeroHeld) {
        HoldHero(false);
    }
}

void WanCaiDebut::HoldHero(bool holds) {
    _isHeroHeld = holds;
    if (QSManager* game = QSManager::Instance) {
        game->SetTalking(holds);
        game->SetPause(holds);
    }
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->PauseingUI->SetActive(holds);
    }
}

Routine WanCaiDebut::Debut() {
    ICameraController& camera = *BattleManager::Instance().CameraController;
    camera.SetTarget(ToLook.Get());
    WanCai->Owner().SetActive(true);
    WanCai->Owner().SetPosition(ToLook->Position());
    WanCai->Debut();
    HoldHero(true);
    co_await Seconds(DelayToFightDuration);
    HoldHero(false);
    // Without a hero the camera stays on `ToLook`.
    if (HeroManager::Instance) {
        camera.SetTarget(HeroManager::Instance->Root.Get());
    }
    // Set last, so the state stays `Talking` as long as the hero is held.
    WanCai->WanCaiState = WanCaiState::Battle;
}

// --- OnEnableToTalk ---

void OnEnableToTalk::Fields(FieldList& fields) {
    fields.Add("Dialogues", Dialogues).Add("EndOfDialogues", EndOfDialogues).Add("cureve", cureve);
}

void OnEnableToTalk::OnEnable() {
    if (BGMManager* music = BGMManager::Instance()) {
        music->Fade(nullptr, cureve);
    }
    const pellorin::Dialogues2& dialogue = pellorin::Dialogues2::Named(Dialogues->Key);
    if (IsWancaisEnd()) {
        pellorin::LastWords::Begin(dialogue);
    }
    _talk.Begin(&dialogue, *this);
}

bool OnEnableToTalk::IsWancaisEnd() const {
    return Dialogues->Key == "WancaiDefeated";
}

void OnEnableToTalk::EndOfDialogue() {
    _talk.End();
    for (const Ref<FxManager>& effect : EndOfDialogues) {
        effect->Toggle(true);
    }
    if (IsWancaisEnd()) {
        pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_WangCai);
        // The cast gives null if no room is active or if it isn't a `FightRoom`; then nothing is
        // switched off.
        if (auto* fight = dynamic_cast<FightRoom*>(CameraPrisoner::TheActive.Get())) {
            fight->Owner().SetActive(false);
        }
    }
}

}  // namespace redev::quastel
