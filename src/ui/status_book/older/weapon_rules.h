#pragma once

#include <functional>

#include "host/ui/rect.h"
#include "ui/framework/confirming_stack.h"

// What a player can do with a weapon on the older pages: make it, take it into the hand, lay it down.
namespace pellorin {

class WeaponData2Base;

// Takes a weapon into its hand; one that he hasn't made yet is made first, for ingredients and experience.
class WeaponSelect : public INaviEndConfirm {
public:
    static WeaponSelect& Instance();  // of whoever has none of his own

    WeaponData2Base* CurrentSelected = nullptr;  // the one that was asked for last
    // A second flight of its icon, for a page that isn't one of the book's.
    Ref<Rect> FlyFrom, FlyTo;
    std::function<void()> Made;  // a weapon is there now that wasn't

    void Execute(const PageItem& data, MainEngine& engine) override;
    void Execute(WeaponData2Base* weapon);  // says why not where it doesn't work
    void WeaponEquip();                     // and saves the game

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
