#pragma once

#include "cuisine/dish_parts.h"
#include "cuisine/poisons.h"

namespace pellorin {

// An effect of a dish. The hero's blows infect an enemy, and then everything does more damage to this enemy.
// When the enemy dies or is far away from the hero, the infection jumps to the nearest other enemy, together
// with all poisons and other debuffs. There is only one infection at a time. A mark floats over the infected
// enemy, or over the hero if nobody is infected.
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
    void StoreDebuffs();

    std::shared_ptr<DeBuff> _increasingHurt = std::make_shared<IncreasingHurtingCoronaVirus>();
    // the debuffs that move with the infection, one of each class
    std::vector<std::shared_ptr<DeBuff>> _deBuffs;
    int _dotStack = 0;  // count of the virus from the dish DotStack; it moves with the infection
    Ref<quastel::Defensive> _target;
    Ref<Object> _mark;
    Vec2 _velocity;      // velocity of the mark
    float _counter = 0;  // seconds until the target is checked again
};

}  // namespace pellorin
