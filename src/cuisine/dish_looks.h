#pragma once

#include "combat/range.h"
#include "components/game/fx_pool.h"
#include "host/animation/animator.h"
#include "weapons/weapon_parts.h"

// Dishes and shields that show their state on the hero with a parameter of an animator. This animator is a
// child of the hero's own animator. The tables contain its path and the parameter. An instance is created as
// soon as this animator exists, and does nothing after the animator was destroyed.
namespace pellorin {

class FxToggleAnimatorBoolInstance : public FxToggle {
public:
    FxToggleAnimatorBoolInstance(Animator* animator, std::string parameter)
        : _animator(animator), _parameter(std::move(parameter)) {}
    void Toggle(bool enabled) override;
    bool IsValid() const override { return static_cast<bool>(_animator); }

private:
    Ref<Animator> _animator;
    std::string _parameter;
};

// Sets a bool parameter of an animator. If a weapon can be switched on and off, the parameter is true while
// the weapon is on.
class FxToggleAnimatorBool : public IWeaponUpdater, public IWeaponEquipping {
public:
    std::string Path, ParaName;

    FxToggleAnimatorBool(std::string path, std::string parameter)
        : Path(std::move(path)), ParaName(std::move(parameter)) {}
    std::shared_ptr<FxToggle> Create(Object& part) const;  // also resets the animator to its first state
    void Equipped(WeaponData2Base& weapon) override;
    void Update(float dt, WeaponData2Base& weapon) override;

private:
    std::shared_ptr<FxToggle> _fx;
};

class FxAnimatorFloatInstance {
public:
    FxAnimatorFloatInstance(Animator* animator, std::string parameter)
        : _animator(animator), _parameter(std::move(parameter)) {}
    void Lerp(float rate);
    bool IsValid() const { return static_cast<bool>(_animator); }

private:
    Ref<Animator> _animator;
    std::string _parameter;
};

struct FxAnimatorFloat {
    std::string Path, ParaName;
    std::shared_ptr<const pellorin::By> By;  // the value that is shown; null: the number of stacks
    std::shared_ptr<FxAnimatorFloatInstance> CreateController(Object& part) const;
};

}  // namespace pellorin
