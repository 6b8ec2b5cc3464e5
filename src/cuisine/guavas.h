#pragma once

#include "cuisine/dish_parts.h"
#include "world/guava_tree.h"

namespace pellorin {

// A hit on the hero makes him drop a guava, at most once in a few seconds. The dish's number limits how many
// guavas can lie in the stage: a further one replaces the oldest.
class DropingGuava : public CuisineDefensiveHitCallback, public IEffect, public ICuisineUpdater {
public:
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Equip(CuisineData&) override {}
    void Update(float dt, CuisineData&) override { _counter -= dt; }

private:
    std::vector<Ref<Object>> _items;  // the oldest first
    float _counter = 0;               // seconds until the hero can drop the next one
};

}  // namespace pellorin
