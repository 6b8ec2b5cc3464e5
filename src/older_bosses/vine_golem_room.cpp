/*
 * Leads the encounter from the first talk to the golem's retreat. `Interact` opens a dialogue, and
 * `EndOfDialogue` starts the `Opening` routine if `WakesGolem` agrees. `Opening` pauses the game
 * and presents the golem, then `BeginFight` lets the game continue and registers the trigger as
 * the golem's `StatusEvent`. `Retreated` undoes the fight's setup and begins the last words, whose
 * end comes back through `EndOfDialogue`. `VineTrigger_Vruna` replaces single steps of this path
 * and keeps the progress in `UserData`.
 */
#include "older_bosses/vine_golem_room.h"

#include "dialogue/last_words.h"
#include "framework/collections.h"
#include "framework/timers.h"
#include "hero/hero_manager.h"
#include "host/input/input.h"
#include "progress/game_manager.h"

namespace redev::quastel::vinegolem {

// --- CameraZoomBetween ---

void CameraZoomBetween::Fields(FieldList& fields) {
    fields.Add("Target1", Target1).Add("Target2", Target2).Add("Camera", Camera);
}

void CameraZoomBetween::Update(float dt) {
    constexpr float kMinViewScale = 0.95f;  // with a smaller view, a wall would cover the fighters
    // The fraction by which the view gets wider for each unit between the fighters, and the fraction by which
    // it gets narrower in a second.
    constexpr float kWideningPerUnit = 0.2f, kNarrowingPerSecond = 0.2f;
    // `Target2` arrives in `BeginFight` and `Camera` in `VineTrigger::Update`, so the view is left
    // alone until all three are set.
    if (!Camera || !Target1 || !Target2) {
        return;
    }
    // 0 means not yet measured. The size has to be taken before the first change below, or the
    // zoomed size would pass for the usual one.
    if (_usual == 0) {
        _usual = Camera->OrthographicSize;
    }
    const float apart = std::abs(Target2->Position().x - Target1->Position().x);
    // Only the horizontal distance counts. Side by side the view is 0.95 of the usual size, 2.5
    // units apart 0.975, and 5 units apart the full size.
    const float wanted = Lerp(kMinViewScale, 1, kWideningPerUnit * apart) * _usual;
    float& size = Camera->OrthographicSize;
    // Widening jumps straight to the wanted size. Narrowing closes a fifth of the remaining gap
    // per second, so it slows down near the end: from 10 towards 9.5, a step of 0.1 seconds gives
    // 9.99.
    size = size < wanted ? wanted : size + kNarrowingPerSecond * (wanted - size) * dt;
}

void CameraZoomBetween::OnDisable() {
    // If no size was measured, `_usual` is still 0 and must not be written to the camera.
    if (Camera && _usual > 0) {
        Camera->OrthographicSize = _usual;
    }
}

// --- VineTrigger ---

void VineTrigger::Fields(FieldList& fields) {
    fields.Add("_Dialogues", _Dialogues).Add("_retreated", _retreated).Add("BossVineGolem", BossVineGolem);
    fields.Add("_BossVineGolemAnimator", _BossVineGolemAnimator).Add("_silence", _silence);
    fields.Add("_startFight", _startFight).Add("_preFx", _preFx).Add("_rotate", _rotate);
    fields.Add("_battleBgm", _battleBgm).Add("CameraZoomBetween", CameraZoomBetween).Add("_temple", _temple);
}

void VineTrigger::Start() {
    Interactable::Register(*this);
}

void VineTrigger::Interact() {
    // `Dialogue` is virtual, so a derived room chooses the text. Passing `this` brings the end of
    // the talk to `EndOfDialogue`.
    TalkingUIManager::Instance->Talk(*Dialogue(), this);
}

// Two different talks end here: the last words after the fight, and the talk that may wake the
// golem.
void VineTrigger::EndOfDialogue() {
    if (!_talk.IsOver()) {  // `_talk` is only used for the last words of the beaten golem
        FollowHero();
        _talk.End();
    } else if (WakesGolem()) {
        // Reached only if the golem wakes. After a talk that doesn't wake him, the collider stays
        // on.
        Owner().Get<Collider>()->SetEnabled(false);
        StartRoutine([this] { return Opening(); });
    }
}

// `BeginFight` takes back the pause and `_preFx`, but `_silence` stays on until `Retreated`.
void VineTrigger::PauseForOpening() {
    QSManager::Instance->SetPause(true);
    _silence->Toggle(true);
    _preFx->Toggle(true);
}

// Each version of this routine must end in `BeginFight`, which lifts the pause set at its start.
// If the routine stopped halfway, the game would stay paused.
Routine VineTrigger::Opening() {
    PauseForOpening();
    _rotate->SetAngles({0, -90, 0});
    BattleManager::Instance().CameraController->SetTarget(&BossVineGolem->Owner());
    _BossVineGolemAnimator->Play("VineStart");
    _startFight->Toggle(true);
    co_await Seconds(1);
    BeginFight();
}

void VineTrigger::BeginFight() {
    _preFx->Toggle(false);
    FollowHero();
    QSManager::Instance->SetPause(false);
    BossVineGolem->SetEnabled(true);
    // Without this the golem's retreat wouldn't reach `Retreated`, and the room would stay in its
    // fighting state.
    BossVineGolem->StatusEvent = *this;
    // With no hero the target is null, and `CameraZoomBetween::Update` then does nothing.
    CameraZoomBetween->Target2 = HeroManager::Instance ? HeroManager::Instance->Root : nullptr;
    CameraZoomBetween->SetEnabled(true);
    BattleManager::Instance().ToggleUI(true);
}

void VineTrigger::FollowHero() {
    const HeroManager* hero = HeroManager::Instance.Get();
    // If there is no hero, the camera keeps its present target.
    if (hero && hero->Root) {
        BattleManager::Instance().CameraController->SetTarget(hero->Root.Get());
    }
}

float VineTrigger::MusicPitch() const {
    constexpr float kMaxSpeed = 1.2f, kMaxSlowdown = 0.2f, kStepCount = 3;
    const int index = BossVineGolem->Spells().Index;
    // The music gets faster with each spell step: about 1.07 at index 0, 1.13 at 1 and 1.2 at 2.
    // The clamp keeps it at 1.2 beyond that.
    return kMaxSpeed - kMaxSlowdown * Clamp01((kStepCount - 1 - static_cast<float>(index)) / kStepCount);
}

void VineTrigger::Update(float) {
    _talk.Update();
    // A debugging shortcut that starts the golem without a talk. It skips `BeginFight`, so neither
    // `StatusEvent` nor the camera's second target is set.
    if (QSManager::Instance && QSManager::Instance->DebugMode && KeyDown(KeyCode::F7)) {
        BossVineGolem->Owner().SetActive(true);
        BossVineGolem->SetEnabled(true);
        _BossVineGolemAnimator->Play("VineStart");
    }
    _battleBgm->Pitch = MusicPitch();
    // Looked up here as long as it is missing, since the zoom waits for a camera.
    if (CameraZoomBetween && !CameraZoomBetween->Camera) {
        CameraZoomBetween->Camera = Camera::Main();
    }
}

void VineTrigger::Retreated() {
    if (_temple) {
        _temple->SetActive(true);
    }
    // Disabling it also restores the usual view through `OnDisable`, before the camera moves to
    // the golem.
    CameraZoomBetween->SetEnabled(false);
    // shows the golem while he speaks
    BattleManager::Instance().CameraController->SetTarget(&BossVineGolem->Owner());
    // While this talk runs, `_talk.IsOver()` is false, which is how `EndOfDialogue` knows to
    // return the camera to the hero.
    _talk.Begin(pellorin::Dialogues2::FindByKey(_retreated->Key), *this);
    _startFight->Toggle(false);  // before `_silence`, because each restores the music that it replaced
    _silence->Toggle(false);
}

// --- VineTrigger_Vruna ---

void VineTrigger_Vruna::Fields(FieldList& fields) {
    VineTrigger::Fields(fields);
    fields.Add("_VineBossSeen", _VineBossSeen).Add("_VineBossSeen2", _VineBossSeen2);
    fields.Add("_VineBossChat", _VineBossChat).Add("_outline", _outline).Add("_Bosswarning", _Bosswarning);
    fields.Add("_RoomBlock1", _RoomBlock1).Add("_RoomBlock2", _RoomBlock2).Add("_FakeVine", _FakeVine);
    fields.Add("_VineDefeatedTalker", _VineDefeatedTalker).Add("_CameraPrisoner", _CameraPrisoner);
}

void VineTrigger_Vruna::Start() {
    VineTrigger::Start();
    // The real golem stays hidden behind `_FakeVine` until `WakesGolem` swaps them.
    BossVineGolem->Owner().SetActive(false);
    // In a room whose golem is already beaten, this restores the state after the fight: no
    // warning, open blocks and a visible temple.
    if (UserData::Current().VineBossDefeated) {
        _Bosswarning->SetActive(false);
        PlayBlocks("VineRoomBlockNone");
        _temple->SetActive(true);
    }
}

void VineTrigger_Vruna::PlayBlocks(std::string_view state) {
    _RoomBlock1->Play(state);
    _RoomBlock2->Play(state);
}

void VineTrigger_Vruna::SetAvailable(bool available) {
    if (_outline) {
        _outline->SetActive(available);
    }
}

// Tests the furthest progress first. The first talk uses `_Dialogues`, the second `_VineBossSeen`,
// and later ones `_VineBossSeen2` until the golem is beaten.
const DialoguesAsset& VineTrigger_Vruna::Dialogue() const {
    const redev::UserData& record = UserData::Current();
    return record.VineBossDefeated                       ? _VineBossChat
           : record.VineBossSeen && record.VineBossSeen2 ? _VineBossSeen2
           : record.VineBossSeen                         ? _VineBossSeen
                                                         : _Dialogues;
}

bool VineTrigger_Vruna::WakesGolem() {
    // The seconds that `Opening` takes, plus those in which the golem wakes up.
    constexpr float kInvulnerableTime = 3.5f + BossVineGolem::kWakingTime;
    redev::UserData& record = UserData::Current();
    // Must come before `VineBossSeen` is set; otherwise the first talk would set both flags and
    // `_VineBossSeen` would never be used.
    record.VineBossSeen2 = record.VineBossSeen2 || record.VineBossSeen;
    record.VineBossSeen = true;
    if (record.VineBossDefeated) {
        return false;
    }
    BossVineGolem->Owner().SetActive(true);
    const Ref<Defensive> defender = BossVineGolem->_Defensive;
    defender->Deactivate();
    // The lambda holds its own copy of the reference, because the local one is gone when the delay
    // ends.
    RedevCoroutine::Invoke(*this, "Wakes", [defender] { defender->Activate(); }, kInvulnerableTime);
    _FakeVine->SetActive(false);
    return true;
}

// The waits add up to 0.5 + 1 + 1 + 1 = 3.5 seconds, the figure in `kInvulnerableTime`. Change
// both together, or the golem becomes vulnerable too early or too late.
Routine VineTrigger_Vruna::Opening() {
    PauseForOpening();
    co_await Seconds(0.5f);
    _rotate->SetAngles({0, -90, 0});
    BattleManager::Instance().CameraController->SetTarget(&BossVineGolem->Owner());
    co_await Seconds(1);
    _BossVineGolemAnimator->Play("VineStart");
    co_await Seconds(1);
    _startFight->Toggle(true);
    PlayBlocks("VineRoomBlockStart");
    co_await Seconds(1);
    // The limits are in place before `BeginFight` sends the camera back to the hero.
    _CameraPrisoner->SetActive(true);
    BeginFight();
}

float VineTrigger_Vruna::MusicPitch() const {
    const vinegolem::Spells& spells = BossVineGolem->Spells();
    // With four steps, index 2 gives 1 + 0.2 * 0.5 = 1.1. The casts matter, because a division of
    // integers would give 0 for each index below the size.
    return 1 +
           0.2f * Clamp01(static_cast<float>(spells.Index) / static_cast<float>(spells.SpellSteps.size()));
}

void VineTrigger_Vruna::Beaten() {
    // From now on `Dialogue` picks `_VineBossChat` and `WakesGolem` returns false, so the fight
    // can't start again.
    UserData::Current().VineBossDefeated = true;
    pellorin::LastWords::Begin(pellorin::Dialogues2::Named(_retreated->Key));
}

void VineTrigger_Vruna::Retreated() {
    PlayBlocks("VineRoomBlockEnd");
    _VineDefeatedTalker->SetActive(true);
    // Lifts the camera's limits before the base method points the camera at the golem.
    _CameraPrisoner->SetActive(false);
    VineTrigger::Retreated();
}

}  // namespace redev::quastel::vinegolem
