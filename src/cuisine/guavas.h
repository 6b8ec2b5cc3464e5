#pragma once

#include "cuisine/dish_parts.h"

namespace pellorin {

// Heals the hero who picks it up, once it has lain there for a moment.
class GuavaTreeHeadGuava : public Component {
public:
    float HealthToAdd = 15;
    float DelayToAvailable = 1;  // seconds

    void Fields(FieldList& fields) override;
    void OnEnable() override { _counter = DelayToAvailable; }
    void Update(float dt) override;

private:
    float _counter = 0;
    std::vector<Collider*> _touched;
};

// A hit on the hero shakes one off him, then not again for a while. As many lie about as the dish's number
// says; the oldest gives way.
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
