#pragma once

#include <map>

#include "hero/animation_clips.h"
#include "host/physics/collider.h"
#include "weapons/attack_data2.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

class WeaponAnimationCallback;

// One step of a weapon's chain of quick attacks. The weapon plays them in turn.
class WeaponCombo : public IAttackSender {
public:
    std::string animation = "Combo_{0}";  // the clip's name; {0} is the step's index
    const host::Clip* Clip = nullptr;     // set by the weapon
    std::shared_ptr<AttackData2> AttackData_Any;

    explicit WeaponCombo(int damage = 10) : AttackData_Any(std::make_shared<AttackData2>(damage)) {}
    explicit WeaponCombo(std::shared_ptr<AttackData2> attack) : AttackData_Any(std::move(attack)) {}
    WeaponCombo(std::string_view clip, int damage) : WeaponCombo(damage) { animation = clip; }

    int Damage() const { return AttackData_Any->Damage.Whole(); }
    std::string GetAnimationName(int index) const;
    const std::shared_ptr<AttackData2>& AnyAttack() const override { return AttackData_Any; }
    std::shared_ptr<AttackData2> GetOrNull(const Collider&) override { return AttackData_Any; }
};

// One stage of a charged attack. Holding the key fills the stages in turn; releasing it plays the attack of
// the stage that was reached.
class WeaponCharge : public IAttackSender {
public:
    std::string animationCharging = "Charging_{0}", animationRelease = "ChargedReleasing_{0}";
    float Duration;  // seconds until the stage is full
    std::shared_ptr<AttackData2> AttackData_Any = std::make_shared<AttackData2>();
    std::map<std::string, std::shared_ptr<AttackData2>> AttackDatas;  // key: the collider's name
    std::vector<std::shared_ptr<WeaponChargeKeyUp>> OnKeyUp;
    quastel::AnimationLayer AnimationLayer = quastel::AnimationLayer::Undefined,
                            ChargingLayer = quastel::AnimationLayer::Undefined;
    bool MinionCeasingFire = false;
    bool Log = false;

    // Set by the weapon.
    const host::Clip *ChargingClip = nullptr, *ReleaseClip = nullptr;
    WeaponData2Base* WeaponData = nullptr;
    bool IsWorthIt = false;  // stronger than a quick blow; the weapon shows when it is ready

    // Throws std::out_of_range for a duration that isn't above 0.
    explicit WeaponCharge(float durationToNext);
    WeaponCharge(float duration, int damage) : WeaponCharge(duration) {
        AttackData_Any->Damage = static_cast<float>(damage);
    }

    void KeyUp();
    const std::shared_ptr<AttackData2>& AnyAttack() const override { return AttackData_Any; }
    std::shared_ptr<AttackData2> GetOrNull(const Collider& collider) override;
};

}  // namespace pellorin
