/*
 * Switches between two copied objects, one that moves with the hero at full mana and one that
 * waits where his mana was last full. Equip must create both before Update does anything, and
 * Unequip only hides them so that they can be used again.
 */
#include "cuisine/mana_field.h"

#include "cuisine/cuisine_data.h"
#include "framework/game_side.h"
#include "weapons/energy.h"

namespace pellorin {

void ManaField::Equip(CuisineData& dish) {
    if (!_following || !_left) {
        _following = Copy(*dish.GetAsset()->Find("Field"));
        _left = Copy(*dish.GetAsset()->Find("FieldStatic"));
        // Hides both new copies until Update decides which one to show.
        Unequip(dish);
        _place = {};
    }
}

void ManaField::Unequip(CuisineData&) {
    for (const Ref<Object>& field : {_following, _left}) {
        if (field) {
            field->SetActive(false);
        }
    }
}

void ManaField::Update(float dt, CuisineData& dish) {
    constexpr float kRadius = 0.45f;  // units
    if (!_following || !_left) {
        return;
    }
    Mana& mana = Mana::Instance();
    const Vec2 hero = IHero::Instance->WorldPosition();
    const bool isFull = mana.Value() >= static_cast<float>(mana.Max());
    if (isFull) {
        _place = hero;
        _following->SetPosition(hero);
    }
    _following->SetActive(isFull);
    // Before the mana has been full once, there is no place, and neither field is shown.
    _left->SetActive(!isFull && _place);
    if (!isFull && _place) {
        _left->SetPosition(*_place);
        if ((hero - *_place).Length() < kRadius) {
            // The value is mana per second: 4 with a step of 0.5 seconds adds 2.
            mana.SetValue(mana.Value() + dish.GetValueByLevel(0) * dt);
        }
    }
}

}  // namespace pellorin
