#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/ui/rect.h"

// The code for eating, cooking and making weapons uses these interfaces to update the pages of the status
// book.
namespace pellorin {

class CuisineDataBase;
class WeaponData2Base;

class IDishPage {
public:
    virtual ~IDishPage() = default;
    virtual bool Showing() const = 0;
    virtual void RefreshDetail() = 0;                       // updates the details of the chosen dish
    virtual Rect* CellOf(CuisineDataBase& dish) const = 0;  // returns null if the page doesn't show the dish
    virtual Rect* SlotAt(int index) const = 0;              // returns a slot of the stomach
    // played when the hero eats a dish or spits it out
    virtual void PlayStomach(std::string_view animation) = 0;
    virtual void Cooked() = 0;  // called when a dish was cooked for the first time on this page
};

class IWeaponPage {
public:
    virtual ~IWeaponPage() = default;
    virtual bool Showing() const = 0;
    virtual void RefreshDetail() = 0;  // updates the details of the selected weapon
    // returns null if the page doesn't show the weapon
    virtual Rect* CellOf(WeaponData2Base& weapon) const = 0;
    virtual Rect* HandOf(WeaponData2Base& weapon) const = 0;  // returns the cell of the hand for this weapon
};

}  // namespace pellorin
