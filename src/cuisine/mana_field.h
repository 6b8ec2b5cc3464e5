#pragma once

#include <optional>

#include "cuisine/dish_parts.h"

namespace pellorin {

// Follows the hero while his mana is full, and then stays at the last place. Standing in it gives him mana
// back.
class ManaField : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    Ref<Object> _following, _left;
    std::optional<Vec2> _place;  // none until the mana was full once in this stage
};

}  // namespace pellorin
