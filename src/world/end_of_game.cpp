#include "world/end_of_game.h"

#include "dialogue/dialogues2.h"
#include "engine/extension.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "ui/chapter/result_screen.h"

namespace redev::quastel {

void EndOfGame::Start() {
    pellorin::Toggle(_outline.Get(), false);
    Interactable::Register(*this);
}

// Called when the hero gets near this object or leaves it. If he leaves, the talk ends and doesn't start
// again by itself.
void EndOfGame::SetAvailable(bool available) {
    pellorin::Toggle(_outline.Get(), available);
    if (available) {
        return;
    }
    _talk.End();
    if (TalkingUIManager::Showing()) {
        TalkingUIManager::Instance->Owner().SetActive(false);
    }
}

void EndOfGame::Interact() {
    _talk.Begin(&pellorin::Dialogues2::Named("GameEnd2"), *this);
}

void EndOfGame::EndOfDialogue() {
    _talk.End();
    ResultUIOpener::Instance()->Open();
    if (QSManager::Instance->UserData.HardMode()) {
        pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_GoodChef);
    }
}

}  // namespace redev::quastel
