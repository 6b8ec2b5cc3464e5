#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/ui/rect.h"

// The status book's pages, as far as eating, cooking and forging know them.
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
    virtual void PlayStomach(std::string_view animation) = 0;  // the hero eats, or brings it up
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
