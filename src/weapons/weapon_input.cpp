// How a weapon reacts to its key.

#include <algorithm>

#include "bullets/bullet_emitter.h"
#include "cuisine/event_conditions.h"
#include "cuisine/hero_conditions.h"
#include "cuisine/shot_effects.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/log.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/animation_callbacks.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

// Turns the state of the weapon's key into attacks, once per frame. UpdateWith first advances
// callbacks, parts, energy and the combo timer, then reads the key, runs the key actions, and
// tries a charged attack before a quick one. Clips for attacks and reloading start through Play,
// which records the player in _playable; other steps look there to see whether the weapon is busy.
// _pressed carries a key press over to the frame in which a blow can start, and _miss, cleared by
// a hit, helps decide whether a held key strikes again.
constexpr float kComboSeconds = 2;  // seconds after which a combo starts again with its first attack
// seconds before the end of a clip in which a key press already counts
constexpr float kInputBufferTime = 0.3f;
constexpr float kMinShownCharge = 0.2f;    // fraction of the first stage from which the charge is visible
constexpr float kMinReleaseCharge = 0.5f;  // number of stages that must be charged for a charged attack
// seconds in which the hero returns to the charging pose after a quick blow
constexpr float kPoseSeconds = 0.12f;
constexpr float kReloadPart = 0.9f;  // fraction of the reload animation after which the weapon is loaded

int Number(quastel::AnimationLayer layer) {
    return static_cast<int>(layer);
}

bool IsNearlyOver(const ClipPlayer& blow) {
    // The remaining time is measured in the clip's own seconds, so the limit grows with the speed.
    // At speed 2, a clip with 0.5 seconds left passes, because 0.5 is less than 0.6; the player
    // sees it end in 0.25 seconds.
    return blow.Duration() - blow.Time() < kInputBufferTime * blow.Speed();
}

}  // namespace

void WeaponData2::UpdateWith(float dt, MainEngine& /*engine*/) {
    UpdateOnEnableToCallbacks();
    UpdateParts(dt);
    UpdateEnergy();
    UpdateCombo(dt);
    // GetInput compares the key with _keys from the last frame, so it must run once per frame and
    // before _keys is overwritten.
    const Keys keys = _keys = GetInput();
    if (keys.Pressing) {
        for (const auto& action : OnKeyPress) {
            action->Pressing(*this, dt);
        }
    }
    if (keys.Up) {
        RunKeyUps(dt);
        for (const auto& action : OnKeyPress) {
            action->KeyUp(*this);
        }
    }
    // While a clip plays, only a new press near its end counts. Otherwise holding the key is
    // enough, which repeats the attack. The flag stays set until Play has started a clip, so a
    // blow that can't start yet is tried again in the next frames.
    _pressed = _pressed || (_playable.IsPlaying() ? keys.Down && IsNearlyOver(_playable) : keys.Pressing);
    if (keys.Down) {
        for (const auto& action : OnKeyDowns) {
            action->OnKeyDown(dt, *this);
        }
    }
    // A thrown hook or bomb stops the charging until it is back. When the charge is let go, the
    // frame ends here, so no quick attack can replace the clip that was just started.
    if (!Charges.empty() && !IsLanched && UpdateCharging(dt, keys)) {
        return;
    }
    // With the key held and a charge of 0.6, a missed blow isn't repeated, so the charge can grow.
    // If the blow has hit, quick attacks go on. Weapons with OnKeyPress actions leave their
    // attacks to those.
    if (OnKeyPress.empty() && !(charge > kMinReleaseCharge && _miss && !WillChopDuratingCharging)) {
        UpdateBasicAttack();
    }
}

void WeaponData2Base::RunKeyUps(float dt) {
    for (const auto& action : OnKeyUp) {
        action->KeyUp(dt, *this);
    }
}

WeaponData2Base::Keys WeaponData2Base::GetInput() const {
    using quastel::InputName;
    auto read = [](InputName key) {
        return Keys{quastel::keys::Press(key), quastel::keys::Down(key), quastel::keys::Up(key)};
    };
    Keys keys = read(MainHand() ? InputName::MainAttack : InputName::SubAttack);
    // With this dish both keys work for the weapon, whichever hand holds it. Up can then be true
    // while Pressing still is, if the player lets go of only one key.
    if (CuisineData2List_c2::DoubleWeapon.IsEquipt()) {
        const Keys main = read(InputName::MainAttack), sub = read(InputName::SubAttack);
        keys = {main.Pressing || sub.Pressing, main.Down || sub.Down, main.Up || sub.Up};
    }
    // The key was held in the last frame and isn't now, so it counts as released even if the
    // release itself was never reported.
    keys.Up = keys.Up || (_keys.Pressing && !keys.Pressing);
    return keys;
}

// --- Each frame ---

void WeaponData2Base::UpdateOnEnableToCallbacks() {
    // The callbacks live as long as the clip they were started with. When it ends or is stopped,
    // they are stopped too.
    if (!_callbacks.empty() && !_callbacksPlayable.IsPlaying()) {
        EndCallbacks();
    }
}

void WeaponData2Base::EndCallbacks() {
    for (const auto& callback : _callbacks) {
        callback->Stop();
    }
    _callbacks.clear();
}

void WeaponData2Base::UpdateParts(float dt) {
    // A callback must not call the weapon's Play from its Update, because Play empties the list
    // that this loop goes through.
    for (const auto& callback : _callbacks) {
        callback->Update();
    }
    for (const auto& emitter : _bulletEmitters) {
        emitter->Update(dt);
    }
    for (IWeaponUpdater* updater : _updaters) {
        updater->Update(dt, *this);
    }
}

// Reloads the weapon automatically when it is empty. It is full at the end of the reload clip.
void WeaponData2Base::UpdateEnergy() {
    if (!Energy) {
        return;
    }
    if (_reloadClip) {
        // An empty weapon asks for its reload in each frame until the clip plays. PlayReload does
        // nothing while the layer is taken.
        if (Energy->Value() <= 0 && !_reloading.IsPlaying()) {
            PlayReload();
        }
        // _lastReloading still has the value of the last frame here. Energy is filled in the one
        // frame in which the clip changes from active to ended, so the update of the flag must
        // stay below this test.
        if (_lastReloading && _reloading.HasEnded()) {
            Energy->Fill();
        }
        _lastReloading = HeroManager::Graph().IsActive(_reloadClip, Number(quastel::AnimationLayer::Reload));
        // The player may also reload before the weapon is empty.
        if (quastel::keys::Down(quastel::InputName::Reload)) {
            PlayReload();
        }
    }
    Energy->Update();
}

void WeaponData2Base::UpdateCombo(float dt) {
    _comboResettingCounter -= dt;
    // PlayClip sets the counter to two seconds when a step starts, so the time runs from the start
    // of the blow, not from its end.
    if (_comboResettingCounter < 0) {
        _comboIndex = 0;
    }
}

// --- Charged attacks ---

bool WeaponData2Base::UpdateCharging(float dt, Keys keys) {
    // Charges must not be empty. With two stages, a charge of 1.7 gives level 1, and so does 5.2,
    // because the last stage is the limit; the charge itself keeps growing.
    const int level = std::min(static_cast<int>(charge), CountOf(Charges) - 1);
    WeaponCharge& stage = Charges[level];
    quastel::AnimationLayer layer = stage.ChargingLayer;
    if (layer == quastel::AnimationLayer::Undefined) {
        layer = MainHand() ? quastel::AnimationLayer::MainCharging : quastel::AnimationLayer::SubCharging;
    }
    auto& dish = CuisineData2List_c2::AutoCharge;
    const bool chargesItself = dish.IsEquipt();
    // The value is a percentage on top of the normal rate: 100 makes the charge grow twice as
    // fast.
    const float rate = chargesItself ? 1 + dish.GetValueByLevel(0) / 100 : 1;
    // With the dish the charge grows without the key, so there may be no release to wait for, and
    // a press lets it go instead.
    if (chargesItself ? keys.Down : keys.Up) {
        if (charge >= kMinReleaseCharge) {
            // Comes before the charge is reset, so that the actions can still read how far it got.
            stage.KeyUp();
            if (stage.ReleaseClip) {
                // The hit boxes get the data of this stage before its clip starts to move them.
                ReplaceOffensiveSetting(stage);
                Play(stage.AnimationLayer, stage.ReleaseClip, OnEnableToCallbacks);
                charge = 0;
            }
        }
        // Takes the charging pose off its layer, even if the key was held too briefly for an
        // attack.
        if (_chargingAnimation.IsPlaying()) {
            HeroManager::Graph().Replace(Number(layer), nullptr);
        }
        return true;
    }
    if (keys.Pressing || chargesItself) {
        // Each stage has its own duration. With 0.8 seconds for the first one and a rate of 1, a
        // charge of 0.5 takes 0.4 seconds.
        charge += rate * dt / stage.Duration;
        // A short tap stays below the limit and shows no pose. Afterwards the clip starts again
        // when it has run out or when the next level is reached.
        if ((!_chargingAnimation.IsPlaying() || level != _lastChargingLevel) && charge > kMinShownCharge) {
            _chargingAnimation = HeroManager::Graph().Replace(Number(layer), stage.ChargingClip);
            if (stage.ChargingClip) {
                StopSfx(stage.ChargingClip);
                PlaySfx(stage.ChargingClip, layer);
            }
        }
    } else {
        charge = 0;
    }
    _lastChargingLevel = level;
    // The charging pose is invisible during a quick blow.
    _poseWeight = _playable.IsPlaying() ? 0 : std::min(1.0f, _poseWeight + dt / kPoseSeconds);
    if (_chargingAnimation.IsPlaying()) {
        HeroManager::Graph().Playable().SetWeight(Number(layer), _poseWeight);
    }
    for (const Ref<Monster>& minion : Monsters) {
        // A summoned monster may have been destroyed in the meantime.
        if (minion) {
            minion->CeasingFire = stage.MinionCeasingFire;
        }
    }
    return false;
}

bool WeaponData2Base::IsCharging() const {
    return charge > kMinShownCharge;
}

int WeaponData2Base::ReadyStages() const {
    int ready = 0;
    for (int i = 0; i < CountOf(Charges); ++i) {
        // The first stage counts from half of its charge, and a later one when all stages before
        // it are full. If three stages are worth it, a charge of 0.6 gives 1, 1.2 gives 2, and 2.5
        // gives 3.
        ready += Charges[i].IsWorthIt && charge >= (i == 0 ? kMinReleaseCharge : static_cast<float>(i));
    }
    return ready;
}

// --- Quick attacks: holding the key repeats them; a press just before a clip's end starts the next one ---

void WeaponData2Base::UpdateBasicAttack() {
    quastel::HeroManager& hero = *quastel::HeroManager::Instance;
    const bool breaksOff = CanBeAbort && HeroAnimationGraph::AbortAttack.IsPlaying();
    // _pressed isn't cleared here, so the blow follows as soon as nothing stands in its way.
    if (!_pressed || _playable.IsPlaying() || breaksOff || !quastel::HeroManager::CanControlled()) {
        return;
    }
    PlayClip();
    const float look = quastel::HeroLookingTarget::CurrentLookingDirection().x;
    // The hero turns to where the player is looking. If that is straight up or down, he keeps his
    // direction.
    const bool looksAway = hero.FacesRight() ? look < 0 : look > 0;
    if (looksAway && !hero.HeroAnimationDelegate->isRolling()) {
        hero.FaceManager->SetFaceRight(!hero.FacesRight());
    }
}

void WeaponData2Base::PlayClip() {
    if (_playable.IsPlaying()) {
        return;
    }
    // An empty weapon reloads instead of striking. Without a reload clip this test doesn't hold it
    // back.
    if (Energy && Energy->IsEmpty() && _reloadClip) {
        PlayReload();
        return;
    }
    // Tested before anything changes. Otherwise a refused blow would give new attack data to the
    // hit boxes of the clip that is still playing, and the combo would skip a step.
    if (!HeroManager::Graph().CanReplace(Number(AnimationLayer), AnimationPriority::WeaponAttack)) {
        return;
    }
    if (Combos.empty()) {
        ReplaceOffensiveSetting(*this);
        Play(AnimationLayer, UsualClip(), OnEnableToCallbacks);
        return;
    }
    // The index points to the next step and may be one past the end. After the third of three
    // steps it is 3, which becomes 0.
    _comboIndex %= CountOf(Combos);
    _comboResettingCounter = kComboSeconds;
    WeaponCombo& combo = Combos[_comboIndex++];
    ReplaceOffensiveSetting(combo);
    Play(AnimationLayer, combo.Clip, OnEnableToCallbacks);
}

// --- Clips ---

ClipPlayer WeaponData2Base::Play(quastel::AnimationLayer layer, const host::Clip* clip,
                                 const std::vector<std::shared_ptr<WeaponAnimationCallback>>& callbacks) {
    _miss = true;
    _callbacks.clear();
    HeroAnimationGraph& graph = HeroManager::Graph();
    // After an attack on the main layer the hero returns to his idle clip. Other layers have no
    // clip to follow.
    const host::Clip* then = layer == quastel::AnimationLayer::Main ? graph.HeroAnimations.Idle : nullptr;
    ClipPlayer player;
    // If the graph refuses the clip, _playable stays as it was and _pressed isn't cleared, so the
    // key press isn't lost.
    if (clip && graph.TryPlayOnce(clip, then, Number(layer), AnimationPriority::WeaponAttack, player)) {
        _playable = player;
        if (layer == quastel::AnimationLayer::Main) {
            HeroAnimationGraph::Attack = player;  // so that a landing doesn't replace this clip
        }
        // Reloading runs at speed 1, because the percentages for attack speed don't apply to it.
        _playable.SetSpeed(layer == quastel::AnimationLayer::Reload ? 1 : GetAttackSpeed());
        _pressed = false;
        if (Log) {
            LogMessage(clip->Name());
        }
        PlaySfx(clip, layer);
    }
    _callbacksPlayable = _playable;
    for (const auto& callback : callbacks) {
        // InstallAnimationHierarchy installs the callbacks only if the prefab has an Animator.
        // Callbacks that it has left out are installed here at their first use.
        if (!callback->IsInstalled()) {
            callback->WeaponData = this;
            callback->Install();
        }
        callback->Play();
        _callbacks.push_back(callback);
    }
    return _playable;
}

bool WeaponData2Base::IsActive(const WeaponAnimationCallback& callback) const {
    return std::ranges::any_of(_callbacks, [&callback](const auto& each) { return each.get() == &callback; });
}

// Plays the reload clip. If the weapon in the other hand is being reloaded, this one waits.
void WeaponData2Base::PlayReload() {
    if (!_reloadClip || !HeroManager::Graph().CanReplace(Number(quastel::AnimationLayer::Reload),
                                                         AnimationPriority::WeaponAttack)) {
        return;
    }
    // Play also stores the reload as the current clip in _playable, so quick attacks wait until it
    // is over.
    _reloading = Play(quastel::AnimationLayer::Reload, _reloadClip, {});
    if (_reloading.Valid()) {
        // A clip of 2 seconds gets a duration of 1.8 seconds.
        _reloading.SetDuration(_reloadClip->Length() * kReloadPart);
    }
}

float WeaponData2Base::GetAttackSpeed() const {
    const GrowingStatus& status = UserStatus::Current().GrowingStatus;
    // Percentages are added, not multiplied. A staff with 20 percent attack speed and 15 percent
    // casting speed gets 1.35.
    int percent = status.IncreaseAttackSpeedPercent + (IsStaff ? status.IncreaseCastingSpeed : 0);
    if (auto& dish = CuisineData2List_c2::ChainMelee;
        IsMelee() && pellorin::IsChainMeleeActive::IsIt() && dish.IsEquipt()) {
        percent += static_cast<int>(dish.GetValueByLevel(1));
    }
    if (dynamic_cast<const WeaponEnergy::Clip*>(Energy.get())) {
        // QuickDraw::Use is called each time the speed of such a weapon is asked for, so an extra
        // call of GetAttackSpeed calls it again.
        percent += QuickDraw::Use() + FrenzyEffect::IncreaseShootingSpeedPercent();
    }
    return 1 + static_cast<float>(percent) * 0.01f;
}

int WeaponData2Base::GetExtraBulletCount(float count) const {
    if (!DontSplitBullets) {
        auto &split = CuisineData2List_c2::SplitBullet, &barrels = CuisineData2List_c2::DoubleBarrel;
        count += split.IsEquipt() ? split.GetValueByLevel(0) : 0;
        if (dynamic_cast<const WeaponEnergy::Clip*>(Energy.get())) {
            count += barrels.IsEquipt() ? barrels.GetValueByLevel(0) : 0;
            // Shotgun replaces the sum by the energy that is left. One bullet with 2 from
            // SplitBullet and 1 from DoubleBarrel makes 4, but with Shotgun and an energy of 6 the
            // result is 6.
            count = CuisineData2List_WorkingInProgress::Shotgun.IsEquipt() ? Energy->Value() : count;
        }
    }
    // Fractions are cut off: 2.5 gives two bullets.
    return static_cast<int>(count);
}

}  // namespace pellorin
