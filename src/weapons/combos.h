#pragma once

#include <map>

#include "hero/animation_clips.h"
#include "host/physics/collider.h"
#include "weapons/attack_data2.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

class WeaponAnimationCallback;

// One step of a combo, which is a series of quick attacks. The weapon plays the steps one after the other.
class WeaponCombo : public IAttackSender {
public:
    std::string animation = "Combo_{0}";  // name of the clip; {0} is replaced by the index of the step
    const host::Clip* Clip = nullptr;     // set by the weapon
    std::shared_ptr<AttackData2> AttackData_Any;

    explicit WeaponCombo(int damage = 10) : AttackData_Any(std::make_shared<AttackData2>(damage)) {}
    explicit WeaponCombo(std::shared_ptr<AttackData2> attack) : AttackData_Any(std::move(attack)) {}
    WeaponCombo(std::string_view clip, int damage) : WeaponCombo(damage) { animation = clip; }

    int Damage() const { return AttackData_Any->Damage.AsInt(); }
    std::string GetAnimationName(int index) const;
    const std::shared_ptr<AttackData2>& AnyAttack() const override { return AttackData_Any; }
    std::shared_ptr<AttackData2> GetOrNull(const Collider&) override { return AttackData_Any; }
};

// One step of a charged attack. While the player holds the key, the steps are charged one after the other.
// When the key is released, the weapon plays the attack of the last complete step.
class WeaponCharge : public IAttackSender {
public:
    std::string animationCharging = "Charging_{0}", animationRelease = "ChargedReleasing_{0}";
    float Duration;  // seconds for which the player must hold the key to complete this step
    std::shared_ptr<AttackData2> AttackData_Any = std::make_shared<AttackData2>();
    std::map<std::string, std::shared_ptr<AttackData2>> AttackDatas;  // the key is the name of the collider
    std::vector<std::shared_ptr<WeaponChargeKeyUp>> OnKeyUp;
    quastel::AnimationLayer AnimationLayer = quastel::AnimationLayer::Undefined,
                            ChargingLayer = quastel::AnimationLayer::Undefined;
    bool MinionCeasingFire = false;
    bool Log = false;

    // The weapon sets these.
    const host::Clip *ChargingClip = nullptr, *ReleaseClip = nullptr;
    WeaponData2Base* WeaponData = nullptr;
    // True: the attack is stronger than a quick one. Then the weapon flashes when this step is complete.
    bool IsWorthIt = false;

    // Throws std::out_of_range if the duration isn't above 0.
    explicit WeaponCharge(float durationToNext);
    WeaponCharge(float duration, int damage) : WeaponCharge(duration) {
        AttackData_Any->Damage = static_cast<float>(damage);
    }

    void KeyUp();
    const std::shared_ptr<AttackData2>& AnyAttack() const override { return AttackData_Any; }
    std::shared_ptr<AttackData2> GetOrNull(const Collider& collider) override;
};

}  // namespace pellorin
