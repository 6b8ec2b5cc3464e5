#pragma once

#include "monsters/cage.h"
#include "weapons/attack_data2.h"

namespace pellorin {

// Chains the victim of an attack to the place where it was hit, until the attack ends.
class LaunchChainCage : public AttackDataHitCallback {
public:
    float Radius = 0;  // how far the victim can still move, in units
    // Names of parts in the monster's template: a link of the chain, and the effect that shows when a link
    // breaks.
    std::string Prefab, ParticleNodeBreakFx;

    void Initialize(Object& prefab, bool isHero) override;
    void Hit(AttackData2& data, const quastel::AttackFormulaBelt& belt) override;
    void Disable(AttackData2& data, quastel::TriggerAttack_2& trigger) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::shared_ptr<Cage> _cage = std::make_shared<Cage>();
    Ref<quastel::Defensive> _defensive;  // the victim
};

}  // namespace pellorin
