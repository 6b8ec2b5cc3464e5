/*
 * Compares the older lists of weapons, buffs, recipes and items with the tables that they are
 * filled from. The fixture's `Game` owns the lists. The tests check counts, that lookups by key or
 * by item lead to the same object, and what importing a translated line changes.
 */
#include "content/older/older_lists.h"

#include <gtest/gtest.h>

#include <set>

#include "older_lists_fixture.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/older/all_weapons.h"

namespace redev {
namespace {

class OlderListsTest : public OlderGameTest {};

TEST_F(OlderListsTest, HoldTheFirstChapter) {
    const OlderLists& lists = *Game.OlderLists;
    EXPECT_EQ(lists.Weapons.Readies.size(), pellorin::WeaponDataChapter1::Rows().size());
    EXPECT_EQ(lists.AllBuffRecipes.Count(), pellorin::CuisineData2List_c1::Rows().size());
    for (const auto& recipe : lists.AllBuffRecipes) {
        EXPECT_EQ(lists.AllBuffs.Find(recipe->Key()), recipe->Buff);
        EXPECT_GT(recipe->Ingredients().Count(), 0) << recipe->Key();
        EXPECT_TRUE(recipe->Icon()) << recipe->Key();
    }
    for (const auto& weapon : lists.Weapons) {
        EXPECT_TRUE(weapon->Icon()) << weapon->Key();
    }
    // The thrown weapon is also an item in stages: picking it up gives the weapon, which has its own name.
    const auto star = lists.Weapons.Find("MorningTestical");
    EXPECT_EQ(lists.Weapons.Find(*lists.AllItem.Find("MorningTestical")), star);
    EXPECT_TRUE(star->ItemData->Ingredient3);
    // The item shares its key with the weapon, but its name has to come from the weapon's record.
    EXPECT_EQ(star->ItemData->Name().Original, star->WeaponData2->Name);
}

TEST_F(OlderListsTest, EveryWeaponIsThereOnce) {
    std::set<std::string> keys;
    const auto weapons = pellorin::Weapons::AllWeaponDatas();
    for (const auto& weapon : weapons) {
        keys.insert(weapon->AssetName);
        EXPECT_EQ(weapon->WeaponData2->Key(), weapon->AssetName);
        EXPECT_TRUE(weapon->Icon()) << weapon->AssetName;
    }
    // The set drops repeated keys, so equal sizes mean that no weapon is listed twice. The next
    // check then finds one that is missing.
    EXPECT_EQ(keys.size(), weapons.size());
    EXPECT_EQ(keys.size(), pellorin::WeaponData2Base::AllData().size());
}

TEST_F(OlderListsTest, ATranslatorsLineComesBackWithoutItsSources) {
    BuffRecipe& recipe = *Game.OlderLists->AllBuffRecipes[0];
    // A copy, so that the old texts are still there to compare with after the imports.
    const TranslationRow name = recipe.ItemData->Name();
    EXPECT_FALSE(recipe.Import("1\t2\t3\t4\t5\t6\t7\t8\t9\t10\t11"));
    EXPECT_EQ(recipe.ItemData->Name().SimpifedChinese, name.SimpifedChinese);
    // This line has 12 fields, with 5 and 9 repeated in the seventh and eleventh; the refused one
    // has 11, all different. Importing replaces the translations and leaves the original name
    // alone.
    EXPECT_TRUE(recipe.Import("1\t2\t3\t4\t5\t6\t5\t8\t9\t10\t9\t12"));
    EXPECT_EQ(recipe.ItemData->Name().Original, name.Original);
    EXPECT_EQ(recipe.ItemData->Name().SimpifedChinese, "5");
    EXPECT_EQ(recipe.BuffDescription.English, "10");
}

}  // namespace
}  // namespace redev
