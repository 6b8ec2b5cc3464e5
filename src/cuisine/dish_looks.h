#pragma once

#include "components/game/fx_pool.h"
#include "host/animation/animator.h"
#include "weapons/range.h"

// How dishes and shields show their state on the hero: through parameters of animators below his own. The
// tables name the path and the parameter; the instance is made when the part is on him, and does nothing once
// it is gone.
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

struct FxToggleAnimatorBool {
    std::string Path, ParaName;
    std::shared_ptr<FxToggle> Create(Object& part) const;  // it begins anew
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
    std::shared_ptr<const pellorin::By> By;  // what it follows, where that isn't the dish's charges
    std::shared_ptr<FxAnimatorFloatInstance> CreateController(Object& part) const;
};

}  // namespace pellorin
