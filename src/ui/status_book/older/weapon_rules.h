#pragma once

#include <functional>

#include "host/ui/rect.h"
#include "ui/framework/confirming_stack.h"

// All that a player can do with a weapon on the older pages: make it, take it into the hand, put it away.
namespace pellorin {

class WeaponData2Base;

// Puts a weapon into the hero's hand. A weapon that the hero hasn't made yet is made first, for ingredients
// and experience.
class WeaponSelect : public INaviEndConfirm {
public:
    static WeaponSelect& Instance();  // for pages that have none of their own

    WeaponData2Base* CurrentSelected = nullptr;  // the weapon of the last Execute
    // Start and end of a second flight of the weapon's icon, for a page outside the status book.
    Ref<Rect> FlyFrom, FlyTo;
    std::function<void()> Made;  // called when a weapon was made for the first time

    void Execute(const PageItem& data, MainEngine& engine) override;
    void Execute(WeaponData2Base* weapon);  // if it can't be used, tells the player why
    void WeaponEquip();                     // also saves the game

    static void PopNotEnoughExp();
    static void PopNoIngre();

private:
    void Craft(WeaponData2Base& weapon);
    void RealCraft();
    static void GainAchievement();
};

class WeaponUnequip : public INaviEndConfirm {
public:
    void Execute(const PageItem& data, MainEngine& engine) override;
    static void Execute(const WeaponData2Base* weapon);
};

}  // namespace pellorin
