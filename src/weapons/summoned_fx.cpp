/*
 * Starts effects away from the hero's hands, and restores mana by chanting. SummonFxAt and
 * SummonFxAtHeroTarget choose a position and pass it to LaunchAt, which loads the effect when
 * needed, takes the energy, launches an item and then plays the clip and the sound. GainMana works
 * apart from them and adds energy to the weapon while the key is held.
 */
#include "weapons/summoned_fx.h"

#include "components/game/sfx.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/launching.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr int kMaxEffects = 10;

Vec2 Aim() {
    return IHero::Instance->LookingTarget()->Position().XY();
}

}  // namespace

// --- HeroSummonFx ---

void HeroSummonFx::Initialize(WeaponData2Base& weapon) {
    const WeaponAsset& asset = *weapon.Asset();
    if (AttackData) {
        AttackData->Initialize(weapon);
    }
    _fx = Fx::TryCreate(Path->GetChild(*asset.Prefab), kMaxEffects, true);
    if (_fx && AttackData) {
        _fx->AttackData = AttackData;
    }
    _clip = asset.FindClip(AnimationClipName);
    UserStatus::Current().Refresh();
}

bool HeroSummonFx::LaunchAt(Vec2 target, WeaponData2Base& weapon,
                            const std::shared_ptr<quastel::CallbackAfterAttackTriggerEnable>& callback) {
    // The effect is loaded at the first launch, and again if it has become invalid.
    if (!_fx || !_fx->IsValid()) {
        Initialize(weapon);
    }
    const int cost = WeaponBulletLaunch::GetConsumes(weapon.Energy.get(), Consume);
    if (weapon.Energy) {
        // This check comes before the energy is taken, so a refused launch costs nothing. It also
        // clears the weapon's animation layer.
        if (!weapon.Energy->IsEnough(static_cast<float>(cost))) {
            weapon.Energy->PlayNotEnough();
            HeroManager::Graph().Replace(static_cast<int>(weapon.AnimationLayer), nullptr);
            return false;
        }
        weapon.Energy->SetValue(weapon.Energy->Value() - static_cast<float>(cost));
    }
    // Launch can return no item. The energy stays spent then, and the clip, the sound and the
    // result are the same as with an item.
    if (const std::shared_ptr<FxItem> item = _fx ? _fx->Launch(target) : nullptr) {
        if (Rotating != Rotating::None) {
            item->Transform->SetLocalAngles({0, 0, redev::Degree(Aim() - target)});
        }
        // An attack that already belongs to this weapon isn't added again.
        if (item->Offensive && item->Offensive->Weapon != &weapon) {
            weapon.Add(*item->Offensive);
        }
        if (callback && item->Offensive) {
            quastel::TriggerAttack_2& trigger = *item->Offensive->TriggerAttack();
            trigger.Position = target;
            // SummonFxAtHeroTarget passes the same callback with each launch, so a trigger that
            // already has it must not get it twice.
            AddDistinclty(trigger.CallbackOnEnables, callback);
        }
    }
    if (_clip) {
        ClipPlayer player;
        HeroManager::Graph().TryPlayOnce(_clip, nullptr,
                                         static_cast<int>(quastel::AnimationLayer::MainStrong),
                                         AnimationPriority::WeaponAttack, player);
    }
    if (!Sfx.empty()) {
        pellorin::Sfx::PlayOneShot(Sfx, target);
    }
    return true;
}

void SummonFxAt::OnEnable() {
    HeroSummonFx.LaunchAt(Transform->Position().XY(), *WeaponData);
}

void SummonFxAt::KeyUp(float, WeaponData2Base& weapon) {
    // OnEnable reads both fields, so they must be set before the call.
    WeaponData = &weapon;
    Transform = IHero::Instance->Figure()->Find(PathRelativeToAnimator);
    OnEnable();
}

void SummonFxAtHeroTarget::KeyUp(float, WeaponData2Base& weapon) {
    if (!HeroSummonFx.LaunchAt(Aim(), weapon, _callback)) {
        return;
    }
    auto sound = weapon.SFXs.find(HeroSummonFx.AnimationClipName);
    if (sound != weapon.SFXs.end()) {
        Sfx::PlayOneShot(sound->second, {});
    }
}

// --- GainMana ---

float GainMana::PerSeconds() const {
    auto& dish = CuisineData2List_c1::StaffCastSpeedBuffRecipe;
    // A dish value of 25 raises the basic 8 per second to 10.
    return PerSecondBasic * (dish.IsEquipt() ? 1 + dish.GetValueByLevel(0) * 0.01f : 1);
}

void GainMana::Pressing(WeaponData2Base& weapon, float dt) {
    const host::Clip* clip = weapon.Asset() ? weapon.Asset()->FindClip(AnimationClipName) : nullptr;
    // This runs again and again while the key is held, so the clip is started only when it isn't
    // playing.
    if (!_playable.IsPlaying() && clip) {
        _playable =
            HeroManager::Graph().Replace(static_cast<int>(quastel::AnimationLayer::MainCharging), clip);
    }
    if (weapon.Energy) {
        weapon.Energy->SetValue(weapon.Energy->Value() + PerSeconds() * dt);
        weapon.Energy->Clamp();
    }
    auto sound = weapon.SFXs.find(AnimationClipName);
    if (sound != weapon.SFXs.end() && !_sound.IsPlaying()) {
        _sound = Sfx::PlayOneShot(sound->second, {});
    }
}

void GainMana::KeyUp(WeaponData2Base& weapon) {
    HeroManager::Graph().Replace(static_cast<int>(quastel::AnimationLayer::MainCharging), nullptr);
    // The clip is ended above, and Hide fades the sound. Hide alone leaves the animation layer as
    // it is.
    Hide(weapon);
}

void GainMana::Hide(WeaponData2Base&) {
    _sound.FadeOut();
}

}  // namespace pellorin
