#pragma once

#include "monsters/on_enable_callback.h"

namespace pellorin {

// Throws a chain after the hero. It breaks when it gets too long. A victim that its end touches is tied to
// the boss for ten seconds.
class LaunchChain : public MonsterAnimationOnEnableCallback {
public:
    // Paths below the template: a link of the flying chain, and a link of the chain that holds the victim.
    std::string ChaineNode, ChainCageNode;
    std::string ChainBreakFx;  // particles

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Shoot"; }
    std::string_view Sound() const override { return "Throw"; }
    void Initialize() override;
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    class SimmerChain;
    std::shared_ptr<SimmerChain> _chain;
};

}  // namespace pellorin
