/*
 * Turns a held key into an attack, for charged weapons and for bows. A component adds up time in
 * each update while the key is held, and uses the sum when the key goes up. For a charged weapon,
 * the sum is a step that selects an effect and a clip of the hero. For a bow, `BowControl` stores
 * the force and starts the release clip, and `BowAnimationEvent` shoots the arrow and scales its
 * damage. `BowChargeBuff` raises that scale if the bow was fully drawn shortly before.
 */
#include "weapons/older/held_keys.h"

#include <algorithm>

#include "combat/trigger_attack.h"
#include "cuisine/older/charges.h"
#include "cuisine/older/damage_gains.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "older_bosses/clip_listeners.h"
#include "progress/game_manager.h"
#include "weapons/older/handheld.h"
#include "weapons/older/shooting_events.h"

namespace redev::quastel::arms {
namespace {

constexpr std::string_view kBow = "拉滿弓費時 {0}秒 。擊中傷害隨拉弓程度變化，最大{3}",
                           kFullBow = "拉弓拉滿時，射出箭矢額外提升 {0}% 傷害，拉弓期間提升跑速 {1}%。";

bool IsHeroReady() {
    return HeroManager::Instance && HeroManager::Instance->IsInitialized() && HeroManager::CanControlled();
}

// Returns the animator trigger of this effect group. Returns an empty text if the group doesn't play a clip.
std::string TriggerOf(const Ref<FxManager>& group) {
    const auto* trigger = group ? group->Owner().Get<FxAnimatorTrigger>() : nullptr;
    return trigger ? trigger->TriggerName : "";
}

TriggerAttack_2* AttackOf(const Ref<behaviour::LinnerShoot>& shooter) {
    const auto& arrows = shooter->Bullets->Instances.Instances;
    return arrows.empty() ? nullptr : arrows.front()->TriggerAttack_2.Get();
}

}  // namespace

// --- ChargeToTrigger ---

void ChargeToTrigger::Fields(FieldList& fields) {
    fields.Add("InputKey", InputKey)
        .Add("ChargingSpeed", ChargingSpeed)
        .Add("FxCharging", FxCharging)
        .Add("FxRelease", FxRelease)
        .Add("Handheld", Handheld);
}

void ChargeToTrigger::Start() {
    if (!Handheld) {
        Handheld = Owner().GetAbove<HandheldComponent>();
    }
    _key = ParseOrDefault(InputKey, InputName::None);
    for (const Ref<FxManager>& group : FxRelease) {
        // Steps without a trigger get an entry, too, so that an effect in `FxRelease` and its
        // trigger have the same index. `ShowRelease` relies on this.
        _triggers.push_back(TriggerOf(group));
        if (!_triggers.back().empty()) {
            _releases.push_back(
                QSManager::Instance->HeroAnimations->FindKeyByOldAnimatorParameter(_triggers.back()));
        }
    }
}

void ChargeToTrigger::Update(float dt) {
    if (!IsHeroReady() || !keys::Scheme()) {
        return;
    }
    const bool held = keys::Press(_key);
    ShowCharging(held);
    // Both calls choose by the charge, so it is reset only after them.
    if (keys::Up(_key)) {
        ShowRelease();
        Release();
        Charge = 0;
    }
    if (!held) {
        OnDisable();
        return;
    }
    HeroManager::Instance->HeroAnimationDelegate->Handhelds[HandheldComponentManager::Main] = Handheld;
    Charge += dt * ChargingSpeed;
}

// If the hero no longer holds the weapon, it loses its charge.
void ChargeToTrigger::OnDisable() {
    const auto* weapons = HandheldComponentManager::Instance();
    if (!weapons || !Handheld || !weapons->IsCurrent(*Handheld)) {
        Charge = 0;
    }
}

// Rounds the charge down and stops at the last effect. With three effects, a charge of 1.7 gives
// step 1, and 5.2 gives min(5, 2) = 2. `groups` must not be empty, or `size() - 1` wraps around to
// a huge number.
size_t ChargeToTrigger::Step(const std::vector<Ref<FxManager>>& groups) const {
    return std::min(static_cast<size_t>(Charge), groups.size() - 1);
}

void ChargeToTrigger::ShowCharging(bool on) {
    for (size_t i = 0; i < FxCharging.size(); ++i) {
        const bool shown = on && i == Step(FxCharging);
        if (FxCharging[i] && FxCharging[i]->OnOff != shown) {
            FxCharging[i]->Toggle(shown);
        }
    }
}

void ChargeToTrigger::ShowRelease() {
    if (FxRelease.empty()) {
        return;
    }
    const size_t step = Step(FxRelease);
    for (size_t i = 0; i < FxRelease.size(); ++i) {
        if (FxRelease[i]) {
            FxRelease[i]->Toggle(i == step);
        }
    }
    if (!_triggers[step].empty() && !(_play.Valid() && _play.HasEnded())) {
        Play(HeroManager::Graph().HeroAnimations.FindKeyByOldAnimatorParameter(_triggers[step]));
    }
}

void ChargeToTrigger::Release() {
    if (const auto step = static_cast<size_t>(Charge); step < _releases.size()) {
        Play({_releases[step].Clip, _releases.back().Layer});
    }
}

// Plays a clip of the hero. On the layers Main and SubMelee, it only starts while the hero is attacking.
void ChargeToTrigger::Play(const Played& clip) {
    using enum AnimationLayer;
    const bool isUsual = clip.Layer == Main || clip.Layer == SubMelee;
    // A clip that this component started before runs to its end. A request in the meantime is
    // dropped, not queued.
    if (_play.IsPlaying() || (isUsual && !pellorin::HeroAnimationGraph::Attack.IsPlaying())) {
        return;
    }
    const Clip* then = clip.Layer == Main ? HeroManager::Graph().HeroAnimations.Idle : nullptr;
    _play = HeroManager::Graph().PlayOnce(static_cast<int>(clip.Layer), clip.Clip, then);
}

// --- BowControl ---

void BowControl::Fields(FieldList& fields) {
    fields.Add("LinnerShoot", LinnerShoot)
        .Add("FxDrawing", FxDrawing)
        .Add("MaxForce", MaxForce)
        .Add("MinSpeed", MinSpeed)
        .Add("MaxSpeed", MaxSpeed);
}

// Hides the arrows while they don't fly.
void BowControl::Start() {
    // Covers the arrows that the shooter has at this moment. Those without an active effect or a
    // sprite stay as they are.
    for (const Ref<Bullet>& arrow : LinnerShoot->Bullets->Instances.Instances) {
        auto* look = arrow->FxActive ? arrow->FxActive->Owner().GetBelow<Sprite>(true) : nullptr;
        if (!look) {
            continue;
        }
        look->SetEnabled(false);
        arrow->BulletLanched = [look = Ref(*look)](Bullet&) { look->SetEnabled(true); };
        arrow->BulletEnded = [look = Ref(*look)](Bullet&) { look->SetEnabled(false); };
    }
}

void BowControl::Update(float dt) {
    if (!IsHeroReady()) {
        return;
    }
    // Drawing comes first, because it computes the speed and the rate from the force, which
    // `Release` sets to 0. A new press comes last, so that the rate starts at 0 and the effect is
    // on even if the key also went up in this frame.
    Draw(dt);
    if (keys::Up(InputName::MainAttack)) {
        Release();
    }
    if (keys::Down(InputName::MainAttack)) {
        FxDrawing->Toggle(true);
        HeroManager::Graph().BowForceRate = 0;
    }
}

void BowControl::Draw(float dt) {
    if (keys::Press(InputName::MainAttack)) {
        LinnerShoot->TargetTransform = HeroManager::Instance->AimPoint;
        // The release clip calls a component of the hero, not of the weapon. So the bow that is
        // being drawn registers itself there.
        if (auto* event = HeroEvent<BowAnimationEvent>()) {
            event->ShootProjectile = LinnerShoot;
            event->BowControl = *this;
        }
        DrawTheBowForce = std::min(DrawTheBowForce + dt, MaxForce);
        // In the frame in which the key is released, the force stays the same, because `Release` needs it for
        // the shot.
    } else if (DrawTheBowForce > 0 && !keys::Up(InputName::MainAttack)) {
        // The key is up, but `Release` didn't run, for example because the hero wasn't ready in
        // that frame. The force then fades, and can end slightly below 0.
        DrawTheBowForce -= dt;
    }
    // `MaxForce` must be greater than 0. With the default values, a draw of 0.5 seconds gives a
    // rate of 0.5 and a speed of 1.5 + 0.5 * (8.5 - 1.5) = 5. The clamp keeps the speed at
    // `MinSpeed` if the force fell below 0.
    const float rate = DrawTheBowForce / MaxForce;
    LinnerShoot->Speed = std::lerp(MinSpeed, MaxSpeed, Clamp01(rate));
    HeroManager::Graph().BowForceRate = rate;
}

void BowControl::Release() {
    FxDrawing->Toggle(false);
    HeroManager::Graph().PlayOnce(static_cast<int>(AnimationLayer::MainStrong),
                                  HeroManager::Graph().HeroAnimations.ReleaseTheBow, nullptr);
    HeroManager::Graph().BowForceRate = 0;
    // The clip's event shoots the arrow, so the force is kept for it here, while the next draw
    // starts from 0.
    LastDrawTheBowForce = std::exchange(DrawTheBowForce, 0.0f);
}

// If the bow is put away while it is drawn, ends the pose of the hero.
void BowControl::OnDisable() {
    // The force is reset even if there is no hero any more, because `exchange` runs first.
    if (std::exchange(DrawTheBowForce, 0.0f) > 0 && HeroManager::Instance) {
        FxDrawing->Toggle(false);
        HeroManager::Graph().BowForceRate = 0;
    }
}

void BowControl::Describe(std::string& text) const {
    using dishes::Plain;
    TriggerAttack_2* arrow = AttackOf(LinnerShoot);
    text += dishes::TranslateWith(
        kBow, {Plain(MaxForce), Plain(MinSpeed), Plain(MaxSpeed), arrow ? arrow->Describe() : ""});
}

// --- BowAnimationEvent ---

void BowAnimationEvent::Fields(FieldList& fields) {
    fields.Add("ShootProjectile", ShootProjectile)
        .Add("BowControl", BowControl)
        .Add("AnimationCurve", AnimationCurve);
    fields.Method("ReleaseTheBow", &BowAnimationEvent::ReleaseTheBow);
}

void BowAnimationEvent::ReleaseTheBow() {
    const Bullet* arrow = ShootProjectile && BowControl ? ShootProjectile->Shoot() : nullptr;
    if (!arrow) {
        return;
    }
    // Created with the first arrow and then used for all of them, so each shot overwrites the
    // `Scale` of the one before.
    if (!_damageScaler) {
        _damageScaler = Owner().GetOrAdd<dishes::DamageScaler>();
    }
    if (TriggerAttack_2* attack = arrow->TriggerAttack_2.Get()) {
        attack->offensive()->DamageModules().AppendDistincly(*_damageScaler);
        attack->OnEnableToReset = true;
    }
    // `Release` sets the current force to 0, so this reads the stored one. With the default curve,
    // half a draw gives 0.5, and an active buff with a `Scaler` of 1.5 makes it 0.75.
    float scale = AnimationCurve.At(BowControl->LastDrawTheBowForce / BowControl->MaxForce);
    if (BowChargeBuff::Active()) {
        scale *= BowChargeBuff::Instance()->Scaler;
    }
    _damageScaler->Scale = DamageTypes(scale);
    dishes::ShootingFeeling::ComsumeStacks();
}

// --- BowChargeBuff ---

void BowChargeBuff::Fields(FieldList& fields) {
    fields.Add("Scaler", Scaler).Add("FxActive", FxActive).Add("Cooldown", Cooldown);
}

bool BowChargeBuff::Active() {
    return _instance && _instance->FxActive->OnOff;
}

void BowChargeBuff::Update(float dt) {
    const auto* weapons = HandheldComponentManager::Instance();
    const HandheldComponent* held =
        weapons ? weapons->Currents[HandheldComponentManager::Main].Get() : nullptr;
    const arms::BowControl* bow = held ? held->BowControl() : nullptr;
    if (!bow) {
        return;
    }
    _counter -= dt;
    if (_counter <= 0 && FxActive->OnOff) {
        FxActive->Toggle(false);
    }
    // `Draw` caps the force at exactly `MaxForce`, so a full draw restarts the countdown in each
    // frame. A release sets the force to 0 before the clip shoots, and `Cooldown` bridges that
    // gap. If it is shorter than the gap, the shot loses the bonus.
    if (bow->DrawTheBowForce >= bow->MaxForce) {
        _counter = Cooldown;
        if (!FxActive->OnOff) {
            FxActive->Toggle(true);
        }
    }
}

void BowChargeBuff::Describe(std::string& text) const {
    const auto* speed = GetComponentInRoots<SpeedModuleMultiply>(Owner());
    text += dishes::TranslateWith(
        kFullBow, {dishes::PercentMore(Scaler), dishes::PercentMore(speed ? speed->Value : 1)});
}

}  // namespace redev::quastel::arms
