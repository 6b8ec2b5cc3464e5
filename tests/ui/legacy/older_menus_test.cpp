/*
 * Covers three rules of the older menus: how a recipe counts its items, on which page a list
 * opens, and how a two-handed weapon empties the other hand. The first two work on plain data and
 * a pager, while the last builds the real equipment page on a canvas and applies choices to the
 * weapon lists held by the game's user data.
 */
#include <gtest/gtest.h>

#include "content/older/menus/weapons.h"
#include "host/ui/canvas.h"
#include "host/ui/controls.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "ui/legacy/new_entries.h"

namespace redev::quastel::BuffBook {
namespace {

class OlderMenuParts : public HostTest {};

TEST_F(OlderMenuParts, ARecipeListsEachItemOnce) {
    auto leaf = std::make_shared<ItemData>(), egg = std::make_shared<ItemData>();
    leaf->SetKey("Leaf");
    egg->SetKey("Egg");
    Items needed;
    needed.SetArray({leaf, egg, nullptr, leaf, leaf});
    Recipe recipe;
    recipe.SetIngredients(needed);
    std::string told;
    for (const IngredientPair& pair : recipe.IngredientPairs) {
        told += pair.ItemName + std::to_string(pair.Count) + " ";
    }
    // Repeats are counted into one pair, a null item is not counted, and unused pairs remain with
    // an empty name and 0.
    EXPECT_EQ(told, "Leaf3 Egg1 0 0 0 ");
}

TEST_F(OlderMenuParts, AListOpensAtItsFirstNewEntryOrWhereItWasLeft) {
    auto& pager = CreateRect("Pager", nullptr).Owner().Add<Pager>();
    pager.TotalPages = 1;
    GotoNewPageer newPager;
    struct Case {
        int FirstNew, CellsPerPage, Page;
    };
    pager.CurrentPage = 3;
    newPager.Refresh({}, 0, pager);
    // SaveLastPage takes no pager, so the Refresh before it supplies the one whose page 3 is
    // remembered.
    newPager.SaveLastPage();
    // Entry 13 at six per page is on page 2. Without a new entry the remembered 3 returns, not the
    // 2 left by the case before. Zero cells per page must give page 0 rather than divide by zero.
    for (const Case& c : {Case{13, 6, 2}, {-1, 6, 3}, {0, 6, 0}, {7, 0, 0}}) {
        NewFlags flags(20);
        if (c.FirstNew >= 0) {
            flags[static_cast<size_t>(c.FirstNew)] = true;
        }
        newPager.Refresh(flags, c.CellsPerPage, pager);
        EXPECT_EQ(pager.CurrentPage, c.Page) << c.FirstNew;
    }
}

// The tables have no weapon for both hands at present.
TEST_F(OlderMenuParts, WhoHoldsSomethingWithBothHandsHasNoOtherWeapon) {
    redev::QSManager game;
    game.Initalize();
    redev::WeaponDataList weapons;
    for (const char* name : {"Halberd", "Knife"}) {
        auto weapon = std::make_shared<redev::WeaponData>();
        weapon->AssetName = name;
        weapon->ItemData = std::make_shared<ItemData>();
        // The list is still empty for the first weapon only, so the Halberd takes both hands and
        // the Knife neither flag.
        weapon->MainHand = weapon->TwoHand = weapons.Datas.empty();
        weapons.Datas.push_back(weapon);
    }
    weapons.Init();
    redev::MutableWeaponList &main = game.UserData.MainWeapons(), &sub = game.UserData.SubWeapons();
    main.Put(redev::RuntimeWeapon(*weapons.Datas[0]));
    sub.Put(redev::RuntimeWeapon(*weapons.Datas[1]));

    Object& canvas = CreateCanvas("Canvas", 0).Owner();
    content::BuildWeaponEquipment(canvas);
    auto& page = *canvas.GetBelow<WeaponEquipment::WeaponListController>(true);
    page.Tab(true);
    page.Apply();
    EXPECT_TRUE(main.Current());
    EXPECT_FALSE(sub.Current());
    // The rule works both ways: choosing the second weapon puts the two-handed one away.
    page.Tab(false);
    page.Apply();
    EXPECT_FALSE(main.Current());
    EXPECT_TRUE(sub.Current());
}

}  // namespace
}  // namespace redev::quastel::BuffBook
