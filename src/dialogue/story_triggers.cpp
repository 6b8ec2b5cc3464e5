/*
 * Plays story events that start when the hero enters an area. Each `StoryTrigger` points to a
 * `StoryMoment` with the saved flag, the conversation keys and the special rules. `SetAvailable`
 * either talks at once or plays "StartAni", whose clip then calls `Talk`. At the end of the
 * conversation, `EndOfDialogue` either plays "NextTalkAni" before a second one, or closes the
 * event and stores its flag.
 */
#include "dialogue/story_triggers.h"

#include <algorithm>

#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "scene/scene_event.h"
#include "ui/chapter/battle_ui_manager.h"

namespace redev::quastel {
namespace {

using pellorin::Achievement;
using pellorin::AchievementManager;
using enum StoryMoment::Is;

void HonourChapter1() {
    AchievementManager::GainAchievement(Achievement::ACHIEVEMENT_Chapter_1);
    // Only a count of 0 passes, so a single counted death rules this achievement out.
    if (QSManager::Instance->UserData.DeathCount < 1) {
        AchievementManager::GainAchievement(Achievement::ACHIEVEMENT_EvilNeverDie);
    }
}

void HonourArrival() {
    AchievementManager::GainAchievement(Achievement::ACHIEVEMENT_Chapter_1);
}

// Rows may share a flag, and then one event can rule out another. Once "TutorialEndTrigger" has
// stored `TutorialComplete`, "TutorialTrigger" doesn't start any more. That one is `Spoken |
// Repeated`, 2 | 4 = 6, so it never sets the flag itself.
constexpr StoryMoment kMoments[] = {
    // --- The tutorial ---
    {"TutorialTrigger_SimmerIntro", &UserData::TutorialSimmerIntro, "Tur_Intro 2"},
    {"TutorialEndTrigger", &UserData::TutorialComplete, "Tur_End", Spoken},
    {"TutorialTrigger", &UserData::TutorialComplete, "Test", Spoken | Repeated},
    {"TutorialTrigger_2", &UserData::TutorialComplete, "TestEnd", Silent},
    // --- The vine that taunts the hero ---
    {"VineTauntingTrigger01", &UserData::BadVineTaunting, "VineBlock"},
    {"VineTauntingTrigger02", &UserData::BadVineTauntingAgain, "VineBlock 1"},
    {"VineTauntingTrigger03", &UserData::BadVineTauntingSlum, "Bau01StatueChat", OnAScreen},
    {"VineTauntingTrigger04", &UserData::RainCityVineTaunt, "RainCityVineTaunt"},
    {"VineTauntingTrigger05", &UserData::AreShanStart, "VineTauntAreShan"},
    // --- Simmer and the king of the forest ---
    {"SimmerDragonNutsTrigger", &UserData::DragonNutsGardenSimmer, "DragonNutsSimmer"},
    {"BauStarGateTrigger", &UserData::TunnelCityStarGate, "BauStarGate"},
    {"BauSimmerGrillTrigger", &UserData::TunnelCitySimmerGrill, "BauSimmerGrillArgue", OnAScreen | Silent},
    {"RainCitySimmerGrillTrigger01", &UserData::RainCitySimmerGrillArgue, "RainCitySimmerGrill",
     OnAScreen | Silent},
    {"AreShanGrillDefeatedTrigger", &UserData::AreShanGrillDefeated, "GrillBossDefeated"},
    // --- The laboratory below the ice, the surface, and later events ---
    {"SimmerLabShowingTrigger1", &UserData::FrozenSoilStart, "LabStartSimmerShowUP"},
    {"SimmerLabShowingTrigger", &UserData::SimmerLabShowingEnd, "LabEndSimmerShowUP"},
    {"SurfaceRobotTrigger", &UserData::SurfaceRobot1, "SurfaceRobot01"},
    {"SurfaceRobotTrigger2", &UserData::SurfaceRobot2, "SurfaceRobotChat"},
    {"SurfaceSimmerStarGate", &UserData::SurfaceStarGateSimmer, "SurfaceSimmerStarGate"},
    {"TalkingTrigger_TalkTwice", &UserData::SurfaceStarGateSimmer, "SurfaceSimmerStarGate", Usual,
     "SurfaceSimmerStarGate_2"},
    {"Act1EndTrigger", &UserData::Act1End, "Act1End", Usual, {}, HonourChapter1},
    {"CancerBossEndTrigger", &UserData::CancerBossEndTrigger, "_1C04Farm_GrillBossEnd"},
    {"Chpt2StartTrigger",
     &UserData::Chpt2Start,
     "_1C04Farm_GrillAndVineIntro",
     Acted | AtHand,
     {},
     HonourArrival},
};

}  // namespace

const StoryMoment* StoryMoment::Find(std::string_view name) {
    // Compares whole names, so "TutorialTrigger" doesn't find "TutorialTrigger_2". The result
    // points into the constant table, so it stays valid, and the same name gives the same pointer
    // each time.
    const StoryMoment* found = std::ranges::find(kMoments, name, &StoryMoment::Name);
    return found != std::end(kMoments) ? found : nullptr;
}

void TalkingTrigger_AnimationEvent::Fields(FieldList& fields) {
    fields.Add("_TutorialTrigger", _TutorialTrigger).Method("Talk", &TalkingTrigger_AnimationEvent::Talk);
}

void TalkingTrigger_AnimationEvent2::Fields(FieldList& fields) {
    // Registers the inherited `Talk` under another name. The base class's `Fields` isn't called,
    // so this component doesn't register "Talk" as well.
    fields.Add("_TutorialTrigger", _TutorialTrigger).Method("Talk2", &TalkingTrigger_AnimationEvent2::Talk);
}

void TriggerEvent_GrillVideoNerd::Attach(Animator& animator) const {
    for (const Ref<host::SoundEmitter>& emitter : {Debut, Leave, Preparing}) {
        // Each copy gets the name of its template, so that clips can find it by that name. All
        // three templates must be set, because they are dereferenced here.
        InstantiateAsChild(animator, *emitter).Owner().SetName(emitter->Owner().Name());
    }
    animator.Rebind();
}

void StoryTrigger::Fields(FieldList& fields) {
    fields.Add("Moment", Moment).Add("_Animator", _Animator);
    fields.Add("Debut", Video.Debut).Add("Leave", Video.Leave).Add("Preparing", Video.Preparing);
}

void StoryTrigger::Start() {
    Interactable::Register(*this);
    if (!Availible()) {
        MakeRoom();
    }
}

// Disables the trigger's area. So the hero can use other things there.
void StoryTrigger::MakeRoom() {
    Owner().Get<Collider>()->SetEnabled(false);
}

bool StoryTrigger::Availible() const {
    // `Talked` covers this visit to the stage, and the flag covers the saved game. So a `Repeated`
    // event can come again on a later visit, but not twice in one. `Moment` must not be null here.
    return !Talked && !(QSManager::Instance->UserData.*Moment->Seen);
}

bool StoryTrigger::IsPlayedByOther() const {
    std::vector<StoryTrigger*> places;
    CollectAll(places);
    // Two triggers play the same event if they hold the same pointer. This trigger is in the list
    // too, but can't match itself when `SetAvailable` asks: `_happens` only becomes true together
    // with `Talked`, and `Availible` has ruled that out.
    return std::ranges::any_of(
        places, [this](const StoryTrigger* place) { return place->Moment == Moment && place->_happens; });
}

void StoryTrigger::SetAvailable(bool) {
    if (!Availible() || IsPlayedByOther()) {
        MakeRoom();  // switches the trigger off, because the event is over or happens at another trigger
        return;
    }
    const bool isAlive = HeroManager::Instance && !HeroManager::Instance->IsDead();
    // Nothing has been marked yet, so the event can still start at a later call, for example when
    // the hero is alive again.
    if (!isAlive || (Moment->HasFlag(Acted) && !_Animator)) {
        return;
    }
    // Both are set before anything is played, so that another call, or another trigger of this
    // event, finds it already started.
    Talked = true;
    _happens = true;
    MakeRoom();
    if (Moment->HasFlag(Spoken)) {
        // No clip is played for such an event, so nothing else would call `Talk`.
        Talk();
        return;
    }
    // `EndOfDialogue` ends this pause, under the same condition: the event isn't `Spoken`.
    BattleUiManager::Instance()->Pause();
    if (Moment->HasFlag(OnAScreen) && _Animator) {
        Video.Attach(*_Animator);
    }
    Play("StartAni");
    if (Moment->HasFlag(Silent) && pellorin::SceneEvent::Current) {
        pellorin::SceneEvent::Current->StopBgm();
    }
}

void StoryTrigger::Play(std::string_view state) {
    if (_Animator) {
        _Animator->Play(state);
    }
}

void StoryTrigger::Talk() {
    _talk.Begin(pellorin::Dialogues2::FindByKey(NextTalk ? Moment->Dialogues2 : Moment->Dialogues), *this);
}

void StoryTrigger::EndOfDialogue() {
    // This must come first. Otherwise `Update` would ask for the finished conversation again while
    // "NextTalkAni" plays.
    _talk.End();
    // Only the first conversation of two gets here. `_happens` stays true and the pause goes on
    // until the clip calls `Talk` again and the second conversation has ended.
    if (!Moment->Dialogues2.empty() && !NextTalk) {
        NextTalk = true;
        Play("NextTalkAni");
        return;
    }
    _happens = false;
    if (!Moment->HasFlag(Spoken)) {
        Play("EndAni");
        BattleUiManager::Instance()->UnPause();
    }
    if (pellorin::SceneEvent* stage = pellorin::SceneEvent::Current; stage && Moment->HasFlag(Silent)) {
        stage->CrossFadeBgm(stage->BGM, 0);
    }
    // `->` binds more tightly than `.*`, so the line below sets the member of `UserData` to which
    // `Seen` points.
    if (!Moment->HasFlag(Repeated)) {
        QSManager::Instance->UserData.*Moment->Seen = true;
    }
    if (Moment->Honour) {
        Moment->Honour();
    }
}

}  // namespace redev::quastel
