// The dishes of the chapters as a page sees them.

#include <gtest/gtest.h>

#include "hero/abilities.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/chapter_rows.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/energy.h"

namespace pellorin {
namespace {

using Dishes = CuisineData2List_c1;

class DishTableTest : public testing::Test {
protected:
    DishTableTest() {
        // Copied before RegisterCuisines changes the shared list, so that the destructor can put
        // it back.
        _before = CuisineData::AllPairs;
        RegisterCuisines();
        Game.Initalize();
        Status.StartAnew();
    }
    // Undoes what the table left in the static lists of CuisineData. The old pairs return before
    // InitializeDataOnly, so that it starts from them and not from the chapters' dishes.
    ~DishTableTest() override {
        Status.StartAnew();
        CuisineData::AllPairs = _before;
        CuisineData::Chapters = {};
        CuisineData::InitializeDataOnly();
    }

    redev::QSManager Game;
    UserStatus& Status = UserStatus::Current();

private:
    std::vector<Pair<CuisineDataBase*>> _before;
};

// Neither the Test ingredient nor the nameless recipe has a row. The ingredient is cut from the
// list, which moves Rice from index 1 to 0; the recipe is set to null and logged.
TEST(ChapterRows, WhatHasNoRowOfItsOwnIsLeftOut) {
    CuisineData dish;
    ImportantItem2 nameless;
    dish.Ingredients3 = {{&IngredientDatasExample::Test, 2}, {&IngredientDatas::Rice, 1}};
    dish.RequirdRecipe = &nameless;
    RemoveUnlistedItems(dish, "Soup");
    ASSERT_EQ(dish.Ingredients3.Count(), 1);
    EXPECT_EQ(dish.Ingredients3[0].Ingredient, &IngredientDatas::Rice);
    EXPECT_FALSE(dish.RequirdRecipe);
    EXPECT_EQ(host::LastLogError(), "its recipe has no row in key_item_catalogues.cpp");
}

TEST_F(DishTableTest, EachHasItsKeyItsTextsAndWhatItIsMadeOf) {
    for (CuisineDataBase* dish : CuisineData::AllData()) {
        // Two dishes with the same key would fail here, since FindById can return but one of them.
        EXPECT_EQ(CuisineData::FindById(dish->Key()), dish);
        EXPECT_FALSE(dish->Name.empty() || dish->Description.empty()) << dish->Key();
        EXPECT_GT(dish->Ingredients3.Count(), 0) << dish->Key();
    }
    const auto& soup = Dishes::MushroomHeadRecipe;
    EXPECT_EQ(soup.Ingredients3[0].Count, 2);
    EXPECT_EQ(soup.Ingredients3[2].Ingredient, &IngredientDatas::MushroomSpore_Young);
}

TEST_F(DishTableTest, IsCookedOnceItsBookItsIngredientsAndTheExperienceAreThere) {
    auto& dish = Dishes::HappyWeedRecipe;
    EXPECT_EQ(dish.IconColor().a, 0.16015625f);
    Game.UserData.Exp = 40;
    // Experience and leaves are there, yet nothing can be cooked until the book joins them. Later
    // 39 experience is too little, one point below the 40 set here.
    Status.Ingredients.Set(IngredientDatas::PoisonedLeaf, 3);
    EXPECT_FALSE(dish.CanCraft());
    Status.ImportantItems.Add(&ImportantItems::Doublejump_ItemData);
    EXPECT_TRUE(dish.ShowCookButton() && dish.IsNewArrival());
    EXPECT_EQ(dish.IconColor().r, 0.5f);
    dish.Read();
    EXPECT_FALSE(dish.IsNewArrival());
    Game.UserData.Exp = 39;
    EXPECT_FALSE(dish.CanCraft());
}

TEST_F(DishTableTest, StepsAreSoldWithTheBookUntilTheLastOne) {
    auto& dish = Dishes::SwimFastRecipe;
    Game.UserData.Exp = 1000;
    EXPECT_FALSE(dish.CanUpgrade());
    // Before this, 1000 experience alone did not open the steps, though it is the price of the
    // first one. At level 3 nothing is left to buy, so the price turns into an empty text.
    Status.NewGamePlus = true;
    EXPECT_TRUE(dish.CanUpgrade() && dish.IsExpEnoughForUpgrade());
    EXPECT_EQ(dish.UpgradePriceInString(), "1000");
    Status.CuisineLevel.Set(&dish, 3);
    EXPECT_FALSE(dish.CanUpgrade() || dish.IsExpEnoughForUpgrade());
    EXPECT_EQ(dish.UpgradePriceInString(), "");
    EXPECT_EQ(dish.GetValueByLevel(0), 80);
}

TEST_F(DishTableTest, SomeGiveTheHeroJumpsAndMagic) {
    EXPECT_EQ(quastel::AirJumpOnece::JumpCountMax(), 1);
    Status.Stomach().Set(0, &Dishes::DoubleJump);
    // Eating it at level 0 changes nothing, while level 2 raises 1 jump to 3. The level is set
    // after the meal and counts without eating again.
    EXPECT_EQ(quastel::AirJumpOnece::JumpCountMax(), 1);
    Status.CuisineLevel.Set(&Dishes::DoubleJump, 2);
    EXPECT_EQ(quastel::AirJumpOnece::JumpCountMax(), 3);
    Status.Stomach().Set(1, &Dishes::MagicMasterRecipe);
    Status.Stomach().Set(2, &Dishes::StaffCastSpeedBuffRecipe);
    EXPECT_EQ(Mana::Instance().Max(), UserStatus::MaxMana + 5 + 5);
}

}  // namespace
}  // namespace pellorin
