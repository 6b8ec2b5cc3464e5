#pragma once

#include "weapons/attack_data2.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

// Plays a clip of the weapon when the player presses or releases the key, for example to hit with a shield or
// to throw something. During the clip, the weapon uses the attack data of this object. Several weapons may
// share one object.
class PlayAnimationClip : public WeaponOnKeyDown,
                          public IWeaponKeyUpBase,
                          public IWeaponEquipping,
                          public IWeaponUpdater,
                          public IAttackSender {
public:
    std::string AnimationClipName;
    std::shared_ptr<AttackData2> AttackData_Any = std::make_shared<AttackData2>();

    void Equipped(WeaponData2Base& weapon) override;
    void OnKeyDown(float dt, WeaponData2Base& weapon) override { KeyUp(dt, weapon); }
    void KeyUp(float dt, WeaponData2Base& weapon) override;
    void Update(float dt, WeaponData2Base& weapon) override;

    const std::shared_ptr<AttackData2>& AnyAttack() const override { return AttackData_Any; }
    std::shared_ptr<AttackData2> GetOrNull(const Collider&) override { return AttackData_Any; }

private:
    void Play(WeaponData2Base& weapon);

    const host::Clip* _clip = nullptr;  // the clip that belongs to the weapon in the hero's hand
    double _next = 0;                   // the clip can't play again before this time (game time)
    bool _wanted = false;               // whether the clip will play at the time `_next`
};

}  // namespace pellorin
