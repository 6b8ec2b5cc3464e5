#pragma once

#include "cuisine/dish_parts.h"
#include "world/guava_tree.h"

namespace pellorin {

// A hit on the hero shakes a guava off him, then not again for a while. As many lie about as the dish's
// number says; then the oldest one goes.
class DropingGuava : public CuisineDefensiveHitCallback, public IEffect, public ICuisineUpdater {
public:
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Equip(CuisineData&) override {}
    void Update(float dt, CuisineData&) override { _counter -= dt; }

private:
    std::vector<Ref<Object>> _items;  // the oldest first
    float _counter = 0;               // seconds until the next
};

}  // namespace pellorin
