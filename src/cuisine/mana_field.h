#pragma once

#include <optional>

#include "cuisine/dish_parts.h"

namespace pellorin {

// A field that restores the hero's mana while he stands in it. While his mana is full, the field follows him.
// When he has used mana, the field stays at its last place.
class ManaField : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    Ref<Object> _following, _left;
    std::optional<Vec2> _place;  // the hero's position when his mana was last full; empty before that
};

}  // namespace pellorin
