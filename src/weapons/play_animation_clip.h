#pragma once

#include "weapons/attack_data2.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

// Plays one of the weapon's clips when its key is pressed or released: a shield's bash, a throw. During the
// clip the weapon strikes with this object's attack data. Several weapons may share one object.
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

    const host::Clip* _clip = nullptr;  // clip of the weapon in the hero's hand
    double _next = 0;                   // game time from which the clip may play again
    bool _wanted = false;               // true: the clip plays at `_next`
};

}  // namespace pellorin
