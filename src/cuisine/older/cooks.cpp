/*
 * Runs the meeting between the hero and a cook. At the first one, Interact pauses the battle and
 * plays "StartAni", whose clip calls Talk. The dialogue ends in EndOfDialogue, which resumes the
 * battle, opens the cook's page and remembers the meeting. From then on Interact opens the page
 * directly. The derived cooks decide where the memory is kept and which page opens.
 */
#include "cuisine/older/cooks.h"

#include "components/game/music.h"
#include "engine/main_engine.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/legacy/older_pages.h"

namespace redev::quastel::dishes {

void Cook::Fields(FieldList& fields) {
    fields.Add("Dialogues", Dialogues)
        .Add("_outline", _outline)
        .Add("_QuestIcon", _QuestIcon)
        .Add("_Animator", _Animator);
    fields.Method("Talk", &Cook::Talk);
}

void Cook::Start() {
    Interactable::Register(*this);
    _QuestIcon->SetActive(!IsKnown());
}

void Cook::SetAvailable(bool available) {
    _outline->SetActive(available);
    // When the hero walks away, the page must not stay open behind him.
    if (!available) {
        OlderPages::Close("BuffBook");
    }
}

void Cook::Interact() {
    if (IsKnown()) {
        Open();
        return;
    }
    _outline->SetActive(false);
    _QuestIcon->SetActive(false);
    // Only EndOfDialogue lifts this pause, so the clip of "StartAni" has to reach Talk, or the
    // battle stays paused.
    BattleUiManager::Instance()->Pause();
    Debut();
    _Animator->Play("StartAni");
}

void Cook::Talk() {
    // Passes this cook as the one to be called back when the dialogue is over.
    _talk.Begin(pellorin::Dialogues2::FindByKey(Dialogues), *this);
}

void Cook::EndOfDialogue() {
    _talk.End();
    _Animator->Play("EndAni");
    BattleUiManager::Instance()->UnPause();
    Open();
    Remember();
}

// --- BuffGiver ---

void BuffGiver::Fields(FieldList& fields) {
    Cook::Fields(fields);
    fields.Add("SimmerFirstShow", SimmerFirstShow)
        .Add("AudioSource", AudioSource)
        .Add("AnimationCurvePack", AnimationCurvePack);
}

bool BuffGiver::IsKnown() const {
    return QSManager::Instance->UserData.TutorialEatBuff;
}

void BuffGiver::Remember() {
    QSManager::Instance->UserData.TutorialEatBuff = true;
}

void BuffGiver::Debut() {
    if (SimmerFirstShow) {
        SimmerFirstShow->Owner().SetActive(true);
    }
    if (!AudioSource) {
        AudioSource = Owner().GetOrAdd<SoundSource>();
    }
    if (BGMManager* music = BGMManager::Instance()) {
        music->Fade(AudioSource.Get(), AnimationCurvePack.Output);
    }
}

void BuffGiver::Open() {
    pellorin::MainEngine::Instance()->OpenChapter1CuisineUi();
}

// --- BuffGiver_Achiement ---

bool BuffGiver_Achiement::IsKnown() const {
    // The dialogue key doubles as the record of the meeting, so cooks that share a key become
    // known together.
    return QSManager::Instance->UserData.Dialogues().Contains(Dialogues);
}

void BuffGiver_Achiement::Remember() {
    QSManager::Instance->UserData.Dialogues().Update(Dialogues);
}

void BuffGiver_Achiement::Open() {
    OlderPages::Open("BuffBook");
}

}  // namespace redev::quastel::dishes
