#pragma once

#include "cuisine/dish_parts.h"
#include "cuisine/poisons.h"

namespace pellorin {

// The hero's blows infect an enemy, who is then hurt more by everything. When that enemy dies or stays
// behind, the infection jumps to the nearest one and takes all poisons and the like along. There is one
// infection at a time; a mark hovers over the infected enemy, or over the hero. This is the dish's effect,
// which also listens to the hero's hits.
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
    std::vector<std::shared_ptr<DeBuff>> _deBuffs;  // that it takes along, one of each class
    int _dotStack = 0;                              // likewise
    Ref<quastel::Defensive> _target;
    Ref<Object> _mark;
    Vec2 _velocity;      // of the mark
    float _counter = 0;  // seconds until it looks after its target again
};

}  // namespace pellorin
