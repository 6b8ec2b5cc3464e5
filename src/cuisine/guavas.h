#pragma once

#include "cuisine/dish_parts.h"
#include "world/guava_tree.h"

namespace pellorin {

// When something hits the hero, he drops a guava, at most once in some seconds. The dish's number is how many
// guavas can lie in the stage. If there are more, the oldest one disappears.
class DropingGuava : public CuisineDefensiveHitCallback, public IEffect, public ICuisineUpdater {
public:
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Equip(CuisineData&) override {}
    void Update(float dt, CuisineData&) override { _counter -= dt; }

private:
    std::vector<Ref<Object>> _items;  // the oldest guava is the first
    float _counter = 0;               // seconds until the hero can drop the next one
};

}  // namespace pellorin
