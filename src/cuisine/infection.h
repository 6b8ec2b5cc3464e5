#pragma once

#include "cuisine/dish_parts.h"
#include "cuisine/poisons.h"

namespace pellorin {

// The hero's blows infect an enemy, which then takes more damage from everything. When that enemy dies or is
// far from the hero, the infection jumps to the nearest enemy, and takes all poisons and other debuffs along.
// There is only one infection at a time. A mark hovers over the infected enemy, or over the hero. This is the
// effect of a dish, which also receives the hero's hits.
class CoronaVirus : public IEffect,
                    public ICuisineUpdater,
                    public ICuisineUnequiper,
                    public quastel::IHitCallback2 {
public:
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    void JumpFrom(Vec2 place);
    void Remember();

    std::shared_ptr<DeBuff> _increasingHurt = std::make_shared<IncreasingHurtingCoronaVirus>();
    std::vector<std::shared_ptr<DeBuff>> _deBuffs;  // debuffs that the infection takes along, one per class
    int _dotStack = 0;  // value of the target's `DotStack`, which the infection takes along
    Ref<quastel::Defensive> _target;
    Ref<Object> _mark;
    Vec2 _velocity;      // velocity of the mark
    float _counter = 0;  // seconds until the target is checked again
};

}  // namespace pellorin
