#pragma once

#include "combat/damage_modules.h"
#include "components/game/fx_pool.h"
#include "monsters/monster.h"
#include "monsters/on_enable_callback.h"

namespace pellorin {

// What a boss does at once when somebody strikes him in his stance.
struct CounterReact {
    std::string AnimationClipName;
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnableToCallback;  // of that clip
    std::shared_ptr<pellorin::Fx> Fx;                                                   // if any
};

// As long as the child is on, no hit hurts the boss, and each is answered.
class Counter : public MonsterAnimationOnEnableCallback {
public:
    CounterReact WhenMelee, WhenRanged;

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void Initialize() override;
    void OnEnable() override;
    void OnDisable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    class CounterModule;
    std::shared_ptr<CounterModule> _counterModule;
};

}  // namespace pellorin
