/*
 * Runs a boss fight as a sequence of child objects, of which one index selects the present step.
 * In each frame SpellSteps asks that step whether it is over and then moves the index on; the
 * steps do their own work when they are switched on, updated and switched off. They share the
 * boss's Defensive, whose health they set and whose PostModules receive and lose a damage scaler.
 * The scaler from SpellCardCast stays in place after that step and is removed when SpellCard is
 * switched off, so both must refer to the same one.
 */
#include "older_bosses/spell_steps.h"

#include "bullets/boss_effects.h"
#include "bullets/older/bullet_emitter.h"
#include "combat/battle_manager.h"
#include "combat/nearest_monsters.h"
#include "components/game/music.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "framework/hierarchy.h"
#include "host/input/input.h"

namespace redev::quastel {

using pellorin::SpellCardFx;

// --- The background of a spell card ---

void ShowSpellCard(TachieIndex portrait) {
    if (SpellCardFx* effects = SpellCardFx::Instance.Get()) {
        effects->Launch(SpellCardFx::SceneOf(portrait));
    }
}

void HideSpellCard() {
    if (SpellCardFx* effects = SpellCardFx::Instance.Get()) {
        effects->Clear();
    }
    BattleManager::Instance().CameraShake("CameraShakeSpellBreak");
}

void FxSpellBreak::Toggle(bool onOff) {
    if (SpellCardFx* effects = onOff ? SpellCardFx::Instance.Get() : nullptr) {
        effects->SpellBreakWithSfx(Owner().Position().XY());
    }
}

// --- The sequence of steps ---

void SpellSteps::Fields(FieldList& fields) {
    fields.Add("Steps", Steps).Add("End", End);
    fields.Add("GameObjectChildrenStateMachine", GameObjectChildrenStateMachine);
}

void SpellSteps::OnEnable() {
    // Start collects the steps, so the list may still be empty at the first activation. Start then
    // selects the first step itself.
    if (!Steps.empty()) {
        SetIndex(0);
    }
}

void SpellSteps::Start() {
    FindOrAddIfNull(*this, GameObjectChildrenStateMachine);
    std::vector<SpellCardStep*> steps;
    GetInterfacesInChildren(Owner(), steps);
    Steps.assign(steps.begin(), steps.end());
    // Children must keep the same order and length as Steps, because one index is used for both.
    GameObjectChildrenStateMachine->Children.clear();
    for (const SpellCardStep* step : steps) {
        GameObjectChildrenStateMachine->Children.emplace_back(step->Owner());
    }
    SetIndex(0);
}

void SpellSteps::SetIndex(int index) {
    GameObjectChildrenStateMachine->Index = index;
    GameObjectChildrenStateMachine->Isolate();
}

void SpellSteps::Update(float) {
    const int index = Index();
    // An index equal to the count means that the sequence is over. An empty list also returns
    // here, without playing End.
    if (index >= CountOf(Steps) ||
        (!Steps[static_cast<size_t>(index)]->CanNext() && !(DebugMode && KeyDown(KeyCode::F5)))) {
        return;
    }
    // With three steps the index runs 0, 1, 2, 3. At 3 no step is left, so End is played and this
    // component switches itself off.
    SetIndex(index + 1);
    if (Index() == CountOf(Steps)) {
        if (End) {
            End->Toggle(true);
        }
        SetEnabled(false);
    }
}

// --- Steps ---

void Recover::Fields(FieldList& fields) {
    fields.Add("HealhMax", HealhMax).Add("DamageScaler", DamageScaler).Add("FxManager", FxManager);
    fields.Add("Defensive", Defensive).Add("HealthMaxPipeline", HealthMaxPipeline);
}

float Recover::HealthMax() const {
    return MonsterHealthCalculate(Calculate<float>(HealthMaxPipeline, HealhMax));
}

void Recover::OnEnable() {
    Defensive->CurrentHealth.value = 0;
    if (FxManager) {
        FxManager->Toggle(true);
    }
    Defensive->SetEnabled(false);
    Defensive->PostModules->AppendDistincly(*DamageScaler);
}

void Recover::Update(float) {
    DamageScaler->Scale = 0.01f;
    // The maximum comes first, because the rate is a fraction of it.
    Defensive->CurrentHealth.SetMax(HealthMax());
    Defensive->CurrentHealth.SetRate(1);
    Defensive->RefreshFx();
}

void Recover::OnDisable() {
    if (Defensive) {
        Defensive->PostModules->Remove(*DamageScaler);
        Defensive->SetEnabled(true);
    }
}

// Merges the steps found below this object into a list that may already have entries. They all
// share one belt, and the check before adding it keeps a step from applying it twice.
void RecoverAddingDiffcultyBelt::Start() {
    std::vector<Recover*> below;
    GetInterfacesInChildren(Owner(), below);
    for (Recover* each : below) {
        if (!Contains(_Recovers, *each)) {
            _Recovers.emplace_back(*each);
        }
    }
    auto& belt = Owner().GetOrAdd<AddingHealthByDifficulty>();
    for (const Ref<Recover>& each : _Recovers) {
        if (!Contains(each->HealthMaxPipeline, belt)) {
            each->HealthMaxPipeline.emplace_back(belt);
        }
    }
}

void SpellCardStepHealthThreshold::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("HealthThreshold", HealthThreshold);
}

void SpellCardCast::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("SpellCardThreshold", SpellCardThreshold);
    fields.Add("DamageScaler", DamageScaler).Add("TachieIndex", TachieIndex);
    fields.Add("WaitInSeconds", WaitInSeconds);
}

void SpellCardCast::OnEnable() {
    _counter = WaitInSeconds;
    ShowSpellCard(TachieIndex);
    // Sets an exact fraction, whatever the last hit has left. With a maximum of 500 and a
    // threshold of 0.2 the card begins at 100, even if the hit left only 60.
    Defensive->CurrentHealth.SetRate(SpellCardThreshold);
    Defensive->PostModules->AppendDistincly(*DamageScaler);
}

namespace {

// Ends the spell card, because the boss is beaten or the hero has left the fight.
void BreakCard(const Ref<Defensive>& boss, const Ref<pellorin::DamageScaler>& scaler) {
    HideSpellCard();
    if (boss) {
        if (scaler) {
            boss->PostModules->Remove(*scaler);
        }
        // SpellCard::Update holds this flag at false during the card, so it has to be set back
        // here.
        boss->UsingKindnessHealthComsumer = true;
    }
}

}  // namespace

void SpellCard2::Fields(FieldList& fields) {
    fields.Add("_DamageScaler", _DamageScaler).Add("Defensive", Defensive);
}

void SpellCard2::OnEnable() {
    if (!_DamageScaler) {
        _DamageScaler = Owner().Get<pellorin::DamageScaler>();
    }
    Defensive->PostModules->AppendDistincly(*_DamageScaler);
}

void SpellCard2::OnDisable() {
    BreakCard(Defensive, _DamageScaler);
}

void SpellCard::Fields(FieldList& fields) {
    fields.Add("AnimatorSpeedFrom", AnimatorSpeedFrom).Add("AnimatorSpeedTo", AnimatorSpeedTo);
    fields.Add("ControlEmitterEnabled", ControlEmitterEnabled).Add("BulletHellEmitters", BulletHellEmitters);
    fields.Add("Animator", Animator).Add("Duration", Duration).Add("DamageScaler", DamageScaler);
    fields.Add("Defensive", Defensive).Add("NormalAttack", NormalAttack);
}

void SpellCard::Update(float dt) {
    RedevRadioData& health = Defensive->CurrentHealth;
    // With a maximum of 500, a share of 0.2 and a Duration of 30, the boss loses 100 / 30, about
    // 3.3 points per second. Neither share nor Duration may be 0.
    const float share = NormalAttack->HealthThreshold, drain = health.max * share * dt / Duration;
    // The drain never takes the last points, so something else has to bring the health to zero.
    if (health.value > drain) {
        health.value -= drain;
    }
    Defensive->UsingKindnessHealthComsumer = false;
    // Progress is 0 at the threshold of the normal fight and 1 at no health. With a share of 0.2
    // and a rate of 0.05 it is 0.75, which gives a speed of 1.375 between 1 and 1.5.
    const float progress = Clamp01((share - health.rate()) / share);
    Animator->Speed = Lerp(AnimatorSpeedFrom, AnimatorSpeedTo, progress);
    for (const Ref<bullethell2d::BulletEmitter>& emitter : BulletHellEmitters) {
        emitter->DisableWhenProgressOver1 = false;
        if (ControlEmitterEnabled) {
            emitter->SetEnabled(true);
        }
        emitter->DurationProgress = progress;
    }
}

void SpellCard::OnDisable() {
    BreakCard(Defensive, DamageScaler);
    if (Animator) {
        Animator->Speed = 1;
    }
}

void GameobjectBridge::Fields(FieldList& fields) {
    fields.Add("BigBrother", BigBrother).Add("LittleBro", LittleBro);
    fields.Add("fxManager", fxManager).Add("WaitFor", WaitFor);
}

// The bodies are exchanged when the step is switched off, not at the moment when the counter runs
// out.
void GameobjectBridge::OnDisable() {
    if (fxManager && BigBrother && LittleBro) {  // null while the stage ends
        fxManager->Toggle(true);
        BigBrother->SetActive(false);
        LittleBro->SetActive(true);
    }
}

// --- Other components of steps ---

void OnDisableToRemoveDamageModule::OnDisable() {
    auto* scaler = Owner().Get<pellorin::DamageScaler>();
    if (Defensive && scaler) {
        Defensive->PostModules->Remove(*scaler);
    }
}

void BulletHellEmitterProgressHealthSync::Fields(FieldList& fields) {
    fields.Add("emitter", emitter).Add("Defensive", Defensive).Add("From", From).Add("To", To);
}

void BulletHellEmitterProgressHealthSync::Update(float) {
    // Maps From to 0 and To to 1. With From 0.8 and To 0.2, a rate of 0.5 gives 1 - 0.3 / 0.6 =
    // 0.5. The result is not clamped, and From must differ from To.
    emitter->DurationProgress = 1 - (Defensive->CurrentHealth.rate() - To) / (From - To);
}

void BGMPitchOverHealth::Fields(FieldList& fields) {
    fields.Add("defensive", defensive).Add("BGMPitchFrom", BGMPitchFrom).Add("BGMPitchTo", BGMPitchTo);
}

namespace {

void SetMusicPitch(float pitch) {
    const BGMManager* music = BGMManager::Instance();
    if (SoundSource* source = music ? music->Current.Get() : nullptr) {
        source->Pitch = pitch;
    }
}

}  // namespace

void BGMPitchOverHealth::OnEnable() {
    SetMusicPitch(BGMPitchFrom);
}

void BGMPitchOverHealth::Update(float) {
    // At half health a range from 1 to 1.3 gives a pitch of 1.15.
    SetMusicPitch(Lerp(BGMPitchFrom, BGMPitchTo, Clamp01(1 - defensive->CurrentHealth.rate())));
}

void BGMPitchOverHealth::OnDisable() {
    SetMusicPitch(BGMPitchTo);
}

void StateDie2::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("Defensive", Defensive).Add("Monos", Monos).Add("Rigidbody2D", Rigidbody2D);
}

void StateDie2::OnEnable() {
    _counter = 1;
    Toggle(false);
}

void StateDie2::Update(float dt) {
    if (IsTimesUp(_counter, dt)) {
        Rigidbody2D->Simulated = false;
    }
}

// Turns the simulation on in both directions: at death, so that the body can still move until
// Update stops it one second later, and on leaving the state, so that it can move again.
void StateDie2::Toggle(bool on) {
    Rigidbody2D->Simulated = true;
    for (const Ref<Component>& mono : Monos) {
        if (mono) {
            mono->SetEnabled(on);
        }
    }
}

}  // namespace redev::quastel
