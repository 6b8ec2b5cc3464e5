#pragma once

#include "monsters/on_enable_callback.h"

namespace pellorin {

// Throws a chain at the hero. The chain breaks when it gets too long. If its end touches somebody, this
// victim is tied to the boss for ten seconds.
class LaunchChain : public MonsterAnimationOnEnableCallback {
public:
    // Paths in the monster's template: a link of the chain while it flies, and a link of the chain that holds
    // the victim.
    std::string ChaineNode, ChainCageNode;
    std::string ChainBreakFx;  // particles that appear when the chain breaks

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
