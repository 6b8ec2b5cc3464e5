#pragma once

#include <optional>

#include "cuisine/dish_parts.h"

namespace pellorin {

// A field that follows the hero while his mana is full, and then stays where he was. Standing in it restores
// his mana.
class ManaField : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    Ref<Object> _following, _left;
    std::optional<Vec2> _place;  // empty until the mana was full in this stage
};

}  // namespace pellorin
