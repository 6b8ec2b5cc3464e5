#pragma once

#include "bullets/bullet_pool.h"
#include "components/game/path.h"
#include "host/animation/clip_graph.h"
#include "weapons/animation_callbacks.h"
#include "weapons/chain_dishes.h"

// Attacks that appear away from the hero's hands: an explosion where he aims, the splash of a bottle.
namespace pellorin {

// Launches an attack of this kind at a place, and consumes the weapon's energy for it. The part of the weapon
// that uses this object also owns it.
class HeroSummonFx {
public:
    float Consume = 0;              // energy for each launch
    std::string AnimationClipName;  // the weapon's clip that plays at a launch
    std::shared_ptr<pellorin::AttackData2> AttackData;
    std::shared_ptr<PathBase> Path;  // path of the effect's template, below the weapon's template
    pellorin::Rotating Rotating = pellorin::Rotating::None;  // any other value: towards the hero's aim
    std::string Sfx;

    // Returns false if the weapon lacks the energy. The callback runs when the attack begins to strike.
    bool LaunchAt(Vec2 target, WeaponData2Base& weapon,
                  const std::shared_ptr<quastel::CallbackAfterAttackTriggerEnable>& callback = nullptr);

private:
    void Initialize(WeaponData2Base& weapon);

    std::shared_ptr<Fx> _fx;
    const host::Clip* _clip = nullptr;
};

// Launches the effect at a child object of the hero, when the attack's clip enables this object or when the
// key is released.
class SummonFxAt : public WeaponAnimationCallback, public IWeaponKeyUpBase {
public:
    pellorin::HeroSummonFx HeroSummonFx;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;
    void KeyUp(float dt, WeaponData2Base& weapon) override;
};

// Launches the effect where the hero aims, when the key is released.
class SummonFxAtHeroTarget : public IWeaponKeyUpBase {
public:
    pellorin::HeroSummonFx HeroSummonFx;

    void KeyUp(float dt, WeaponData2Base& weapon) override;

private:
    std::shared_ptr<ToAddNode> _callback = std::make_shared<ToAddNode>();
};

// The chant that restores mana while a staff's key is held.
class GainMana : public IWeaponKeyPress {
public:
    float PerSecondBasic = 8;
    std::string AnimationClipName = "Chanting";

    float PerSeconds() const;
    void Pressing(WeaponData2Base& weapon, float dt) override;
    void KeyUp(WeaponData2Base& weapon) override;
    void Hide(WeaponData2Base& weapon) override;

private:
    ClipPlayer _playable;
    SoundInstance _sound;
};

}  // namespace pellorin
