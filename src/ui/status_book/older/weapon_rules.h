#pragma once

#include <functional>

#include "host/ui/rect.h"
#include "ui/framework/confirming_stack.h"

// Everything that the player can do with a weapon on the older pages: make it, put it into the hero's hand,
// and put it away.
namespace pellorin {

class WeaponData2Base;

// Puts a weapon into the hero's hand. If the player hasn't made the weapon yet, first makes it for
// ingredients and experience points.
class WeaponSelect : public INaviEndConfirm {
public:
    static WeaponSelect& Instance();  // shared by all pages that have no WeaponSelect of their own

    WeaponData2Base* CurrentSelected = nullptr;  // the weapon with which Execute was last called
    // When the hero takes a weapon into his hand, the weapon's icon flies from FlyFrom to FlyTo. Only pages
    // outside of the status book set these.
    Ref<Rect> FlyFrom, FlyTo;
    std::function<void()> Made;  // called when a weapon has been made for the first time

    void Execute(const PageItem& data, MainEngine& engine) override;
    void Execute(WeaponData2Base* weapon);  // if the weapon can't be made, shows the reason to the player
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
