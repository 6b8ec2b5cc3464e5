#pragma once

#include "cuisine/damage_effects.h"
#include "cuisine/event_conditions.h"

namespace pellorin {

// A list of effects, each with its condition. `Effects` returns only the effects. Code that also needs the
// conditions must call `Update`, and add the callbacks, nodes and modules of this list to the hero's attacks
// and to his defender.
class Condition_Effects {
public:
    struct Pair {
        std::shared_ptr<pellorin::Condition> Condition;
        std::shared_ptr<pellorin::Effect> Effect;
    };

    void Add(std::shared_ptr<Condition> condition, std::shared_ptr<Effect> effect);
    const Pair& operator[](int i) const { return _pairs.at(i); }
    int Count() const { return CountOf(_pairs); }

    std::vector<std::shared_ptr<IEffect>> Effects() const;
    std::vector<std::shared_ptr<quastel::IHitCallback2>> Hitcallbacks() const;
    std::vector<std::shared_ptr<quastel::DefensiveModule>> DefensiveModules() const;
    std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> OffensivePipelines() const;
    void Equip(CuisineData& dish);
    void Update(float dt, CuisineData& dish);
    std::string GetFormattedDescription() const;

private:
    std::vector<Pair> _pairs;
};

}  // namespace pellorin
