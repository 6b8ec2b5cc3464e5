#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/ui/rect.h"

// The functions of the status book's pages that the code for eating, cooking and forging needs.
namespace pellorin {

class CuisineDataBase;
class WeaponData2Base;

class IDishPage {
public:
    virtual ~IDishPage() = default;
    virtual bool Showing() const = 0;
    virtual void RefreshDetail() = 0;                          // without choosing the dish under the cursor
    virtual Rect* CellOf(CuisineDataBase& dish) const = 0;     // null if the page doesn't show the dish
    virtual Rect* SlotAt(int index) const = 0;                 // of the stomach
    virtual void PlayStomach(std::string_view animation) = 0;  // the hero eats a dish, or spits it out
    virtual void Cooked() = 0;                                 // a dish was cooked for the first time here
};

class IWeaponPage {
public:
    virtual ~IWeaponPage() = default;
    virtual bool Showing() const = 0;
    virtual void RefreshDetail() = 0;                         // without choosing the weapon under the cursor
    virtual Rect* CellOf(WeaponData2Base& weapon) const = 0;  // null if the page doesn't show the weapon
    virtual Rect* HandOf(WeaponData2Base& weapon) const = 0;  // of the hand that can hold it
};

}  // namespace pellorin
