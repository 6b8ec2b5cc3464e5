#pragma once

#include "bullets/bullet_pool.h"
#include "components/game/path.h"
#include "host/animation/clip_graph.h"
#include "weapons/animation_callbacks.h"
#include "weapons/chain_dishes.h"

// Attacks that don't begin in the hero's hands, such as an explosion at the point at which he aims, or the
// splash of a bottle.
namespace pellorin {

// Starts an attack at any position, and takes the energy for it from the weapon. The part of the weapon that
// uses this object owns it.
class HeroSummonFx {
public:
    float Consume = 0;              // how much energy each attack needs
    std::string AnimationClipName;  // clip of the weapon that plays when the attack starts
    std::shared_ptr<pellorin::AttackData2> AttackData;
    std::shared_ptr<PathBase> Path;  // path of the effect's template, relative to the weapon's template
    // None: the effect isn't rotated. With any other value it points to where the hero aims.
    pellorin::Rotating Rotating = pellorin::Rotating::None;
    std::string Sfx;

    // Returns false if the weapon doesn't have enough energy. `callback` is called when the attack begins to
    // hit.
    bool LaunchAt(Vec2 target, WeaponData2Base& weapon,
                  const std::shared_ptr<quastel::CallbackAfterAttackTriggerEnable>& callback = nullptr);

private:
    void Initialize(WeaponData2Base& weapon);

    std::shared_ptr<Fx> _fx;
    const host::Clip* _clip = nullptr;
};

// Starts the effect at a child object of the hero. This happens when the clip of an attack activates that
// object, or when the player releases the key.
class SummonFxAt : public WeaponAnimationCallback, public IWeaponKeyUpBase {
public:
    pellorin::HeroSummonFx HeroSummonFx;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override;
    void KeyUp(float dt, WeaponData2Base& weapon) override;
};

// When the player releases the key, starts the effect at the point at which the hero aims.
class SummonFxAtHeroTarget : public IWeaponKeyUpBase {
public:
    pellorin::HeroSummonFx HeroSummonFx;

    void KeyUp(float dt, WeaponData2Base& weapon) override;

private:
    std::shared_ptr<ToAddNode> _callback = std::make_shared<ToAddNode>();
};

// While the player holds the key of a staff, the hero chants, and this restores his mana.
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
