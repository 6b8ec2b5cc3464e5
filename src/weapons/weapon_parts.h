#pragma once

#include <string>
#include <vector>

#include "combat/damage_modules.h"
#include "host/animation/clip.h"

// The parts of a weapon. The tables define them, and the weapon calls them while the hero holds it.
namespace pellorin {

class AttackData2;
class WeaponCharge;
class WeaponData2Base;

// The objects and clips of a weapon, which are loaded from its own scene. The weapon keeps them until the
// hero puts it away.
struct WeaponAsset {
    std::string Key;
    Ref<Object> Prefab;
    std::vector<const host::Clip*> Clips;

    const host::Clip* FindClip(std::string_view name) const;
};

// The source of an attack. It returns the data with which each collider of the weapon hits.
class IAttackSender {
public:
    virtual ~IAttackSender() = default;
    virtual const std::shared_ptr<AttackData2>& AnyAttack() const = 0;
    // Returns null if this collider has no data of its own.
    virtual std::shared_ptr<AttackData2> GetOrNull(const Collider& collider) = 0;
};

// --- Called while the weapon's key is held, and when it is pressed or released ---

class IWeaponKeyPress {
public:
    virtual ~IWeaponKeyPress() = default;
    virtual void Pressing(WeaponData2Base& weapon, float dt) = 0;
    virtual void KeyUp(WeaponData2Base& /*weapon*/) {}
    virtual void Hide(WeaponData2Base& /*weapon*/) {}
};

class IWeaponKeyUpBase {
public:
    virtual ~IWeaponKeyUpBase() = default;
    virtual void KeyUp(float dt, WeaponData2Base& weapon) = 0;
};

class WeaponOnKeyDown {
public:
    virtual ~WeaponOnKeyDown() = default;
    virtual void OnKeyDown(float dt, WeaponData2Base& weapon) = 0;
    virtual void Install(WeaponData2Base& /*weapon*/, Object& /*heroAnimator*/) {}
};

// Is called when a charged attack is released.
class WeaponChargeKeyUp {
public:
    virtual ~WeaponChargeKeyUp() = default;
    virtual void Initialize(WeaponData2Base& /*weapon*/, Object& /*heroAnimator*/) {}
    virtual void KeyUp(WeaponCharge& /*charge*/) {}
};

// --- Called at other times ---

class IWeaponUpdater {
public:
    virtual ~IWeaponUpdater() = default;
    virtual void Update(float dt, WeaponData2Base& weapon) = 0;
};

class IWeaponEquipping {
public:
    virtual ~IWeaponEquipping() = default;
    virtual void Equipped(WeaponData2Base& weapon) = 0;
};

class WeaponHitCallback {
public:
    virtual ~WeaponHitCallback() = default;
    virtual void Callback(WeaponData2Base& weapon, const quastel::AttackFormulaBelt& belt) = 0;
};

class WeaponUnequipped {
public:
    virtual ~WeaponUnequipped() = default;
    virtual void UnEquipping(WeaponData2Base& weapon) = 0;
};

}  // namespace pellorin
