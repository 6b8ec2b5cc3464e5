#include "weapons/raising_shield.h"

#include <algorithm>

#include "bullets/bullet_emitter.h"
#include "bullets/bullet_hits.h"
#include "combat/defensive.h"
#include "components/game/sfx.h"
#include "cuisine/guards.h"
#include "hero/hero_manager.h"
#include "host/scene/world.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr int kMaxBlockFx = 5, kMaxBreakFx = 10;
constexpr float kShotStopDistance = 0.4f;  // units in front of the hero at which the shield stops shots

// Returns null if the weapon isn't a shield.
RaisingShield* ShieldOf(const WeaponData2Base* weapon) {
    return weapon ? weapon->RaisingShield() : nullptr;
}

}  // namespace

// --- ShieldBlockedCallback ---

void ShieldBlockedCallback::Equipped(WeaponData2Base& weapon) {
    BulletEmiiter->Install(weapon);
    weapon.AddBulletEmitter(BulletEmiiter);
}

void ShieldBlockedCallback::Blocked(const quastel::Defensive& hero) {
    if (_coolingDownCounter <= 0) {
        _coolingDownCounter = Cooldown;
        BulletEmiiter->Launch(BulletHellFaction::Hero, hero.WolrdPosition());
    }
}

// --- RaisingShield ---

RaisingShield* RaisingShield::Active() {
    RaisingShield* found = nullptr;
    for (const WeaponData2Base* weapon : UserStatus::Current().Weapons()) {
        pellorin::RaisingShield* shield = ShieldOf(weapon);
        if (shield && !shield->IsBroken() && (!found || shield->IsRaised())) {
            found = shield;
        }
    }
    return found;
}

bool RaisingShield::WasJustRaised() {
    return std::ranges::any_of(UserStatus::Current().Weapons(), [](const WeaponData2Base* weapon) {
        const pellorin::RaisingShield* shield = ShieldOf(weapon);
        return shield && !shield->IsBroken() && weapon->IsKeyDown();
    });
}

void RaisingShield::Equipped(WeaponData2Base& weapon) {
    Lower(weapon);  // the hero may have held up the shield when the last stage ended
    const WeaponAsset& asset = *weapon.Asset();
    Shield->ShieldActiveFx = Fx::TryCreate(asset.Prefab->Find(BlockFxPath), kMaxBlockFx);
    Shield->BreakFx = Fx::TryCreate(asset.Prefab->Find(BreakFxPath), kMaxBreakFx);
    _fxActive = Fx::TryCreate(asset.Prefab->Find(ActiveFxPath), 1);
    _fxDeactivate = Fx::TryCreate(asset.Prefab->Find(DeactivateFxPath), 1);
    _guard = asset.FindClip(AnimationClipName);
    if (!_guard) {
        _guard = IHero::Instance->AnimationGraph()->HeroAnimations.ShieldDefence;
    }
    for (const auto& callback : Shield->HitCallbacks) {
        callback->Equipped(weapon);
    }
    Shield->ShieldRevenge = true;
    Shield->Raise = this;
    IHero::Instance->Defender()->AddModuleDistinctly(Shield);
}

void RaisingShield::Update(float dt, WeaponData2Base&) {
    for (const auto& callback : Shield->HitCallbacks) {
        callback->Update(dt);
    }
    if (!_held) {
        const auto full = static_cast<float>(AbsorbDamageMax);
        ShieldValue = std::min(ShieldValue + full * dt / GetRegeneratedDuration, full);
    }
}

void RaisingShield::Pressing(WeaponData2Base& weapon, float dt) {
    const bool begins = !std::exchange(_held, true);
    if (!IsRaised()) {
        Shield->Value = std::exchange(ShieldValue, 0);
    }
    if (!IsRaised()) {
        HideGuard(weapon);  // the shield is broken, and recovers after the key is released
        return;
    }
    ShowGuard(weapon);
    StopShots(IHero::Instance->FacesRight() ? kShotStopDistance : -kShotStopDistance);
    ShieldEmpEffect::Instance->Held();
    if (begins) {
        Announce(weapon);
    }
    Shield->Value -= LosingWhenRaisingPerSeconds * dt;
    if (!IsRaised()) {  // true if the shield has become empty by itself, without a hit
        Sfx::PlayOneShot(SfxDeactive, {});
        if (_fxDeactivate) {
            _fxDeactivate->Launch(IHero::Instance->WorldPosition());
        }
    }
}

void RaisingShield::Announce(const WeaponData2Base& weapon) {
    ShieldEmpEffect::Instance->OnShieldRaised();
    CuisineData2List_c3::ShieldBuff.OnShieldRaised();
    if (_fxActive) {
        _fxActive->Launch(IHero::Instance->WorldPosition());
    }
    auto own = weapon.SFXs.find(AnimationClipName);
    _sfxHolding = Sfx::PlayOneShot(own != weapon.SFXs.end() ? own->second : sfxActive, {});
}

// Plays the clip in which the hero holds the shield up. If another clip has replaced it, for example because
// the hero has jumped, plays it again.
void RaisingShield::ShowGuard(const WeaponData2Base& weapon) {
    HeroAnimationGraph& graph = *IHero::Instance->AnimationGraph();
    const int layer = static_cast<int>(weapon.AnimationLayer);
    if (!graph.IsActive(_guard, layer) && host::Time().Now >= _guardClipAllowedAt) {
        // Removes a clip that waits for the end of an attack, because it would replace the clip of the
        // shield.
        graph.Queue.Clear(layer);
        graph.Replace(layer, _guard, AnimationPriority::Base);
    }
}

// Delays the clip of the shield until the attack has hit. Otherwise it would interrupt the attack if the
// player quickly presses the key again.
void RaisingShield::LetBlowBegin() {
    constexpr float kBlowTime = 0.2f;
    _guardClipAllowedAt = host::Time().Now + kBlowTime;
}

void RaisingShield::StopShots(float ahead) {
    quastel::Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    if (hero && hero->BulletHellTrigger) {
        hero->BulletHellTrigger->Ahead = ahead;
    }
}

void RaisingShield::HideGuard(const WeaponData2Base& weapon) {
    StopShots(0);
    HeroAnimationGraph* graph = IHero::Instance ? IHero::Instance->AnimationGraph() : nullptr;
    const int layer = static_cast<int>(weapon.AnimationLayer);
    if (graph && graph->IsActive(_guard, layer)) {
        graph->Replace(layer, nullptr);
    }
    _sfxHolding.FadeOut();
}

void RaisingShield::Lower(WeaponData2Base& weapon) {
    _held = false;
    ShieldValue += std::max(0.0f, std::exchange(Shield->Value, 0));
    HideGuard(weapon);
}

std::vector<DescribedValue> ShieldValueRecoverDuration(const WeaponData2Base& weapon) {
    const RaisingShield& shield = *weapon.RaisingShield();
    return {shield.AbsorbDamageMax, shield.GetRegeneratedDuration};
}

// --- PreventToFrozen ---

void PreventToFrozen::Pressing(WeaponData2Base&, float) {
    quastel::HeroManager::Instance->CounterPreventingFrozen = 1;
}

}  // namespace pellorin
