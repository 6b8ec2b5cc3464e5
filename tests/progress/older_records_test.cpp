/*
 * Checks the older records of items, recipes, dishes and ingredients, then the completion figures
 * and the scene list that are worked out from such data. Most tests build small data by hand, run
 * one conversion or lookup and compare the result with literal values. Some lookups go through
 * tables shared by the whole program; those tests swap in their own table, rebuild the index made
 * from it, and afterwards restore and rebuild again. Tests that create scene objects finish with
 * EndWorld.
 */
#include <gtest/gtest.h>

#include "combat/dot_data.h"
#include "cuisine/cuisine_data.h"
#include "host/app.h"
#include "host/base/log.h"
#include "host/scene/world.h"
#include "progress/completion.h"
#include "progress/game_manager.h"
#include "progress/inventory.h"
#include "progress/name_records.h"
#include "progress/older_dishes.h"
#include "progress/older_recipes.h"
#include "progress/scene_list.h"
#include "stand_ins.h"

namespace redev::quastel {
namespace {

std::shared_ptr<ItemData> MakeData(std::string_view name) {
    auto data = std::make_shared<ItemData>();
    data->AssetName = name;
    data->Name().Original = name;
    return data;
}

// The count is narrowed to eight bits, so it has to lie between 0 and 255; 256 would become 0.
std::shared_ptr<Item> Stack(const std::shared_ptr<ItemData>& data, int count, float life = 300) {
    auto item = std::make_shared<Item>(data);
    item->Count = static_cast<uint8_t>(count);
    item->Life = life;
    return item;
}

const std::shared_ptr<ItemData> kApple = MakeData("Apple"), kPear = MakeData("Pear");

TEST(Inventory, StacksMergeAndAreUsedUp) {
    struct : IInventoryEventListener {
        std::string Told;
        void NewAdded(Item& item) override { Told += "+" + item.Data->AssetName; }
        void Removed(Item& item) override { Told += "-" + item.Data->AssetName; }
    } listener;
    BasicInventory chest(3);
    // The chest keeps a plain pointer, so the listener is declared before the chest and outlives
    // it.
    chest.Listener = &listener;
    EXPECT_EQ(IInventoryExtension::Add(chest, Stack(kApple, 3, 100)), 0);
    EXPECT_EQ(IInventoryExtension::Add(chest, Stack(kApple, 2, 200)), 0);
    EXPECT_EQ(chest[0]->Count, 5);
    // Merging takes the plain mean of both lives, (100 + 200) / 2 = 150. Weighted by the counts 3
    // and 2 it would be 140.
    EXPECT_EQ(chest[0]->Life, 150);
    // 5 + 251 = 256 doesn't fit into the first stack, so the whole addition goes to the next slot
    // instead of being split.
    EXPECT_EQ(IInventoryExtension::Add(chest, Stack(kApple, 251)), 1) << "no stack holds more than 255";
    EXPECT_EQ(IInventoryExtension::Add(chest, Stack(kPear, 1)), 2);
    // The pears would make 1 + 255 = 256 and no slot is free, so nothing is added, and
    // LastChangedIndex stays at the slot of the last success.
    EXPECT_EQ(IInventoryExtension::Add(chest, Stack(kPear, 255)), -1);
    EXPECT_EQ(chest.LastChangedIndex, 2);

    // There are 256 apples but only one pear. Removal is all or nothing, so the apples have to
    // stay as well.
    const Ingredient tooMany[] = {{kApple, 250}, {kPear, 2}};
    EXPECT_FALSE(IInventoryExtension::Remove(chest, tooMany));
    EXPECT_EQ(chest[0]->Count, 5);
    // The first stack gives its 5 apples and its slot becomes null; the other 2 come from the next
    // stack, 251 - 2 = 249.
    const Ingredient some[] = {{kApple, 7}};
    EXPECT_TRUE(IInventoryExtension::Remove(chest, some));
    EXPECT_EQ(chest[0], nullptr);
    EXPECT_EQ(chest[1]->Count, 249);

    listener.Told.clear();
    chest.Set(0, Stack(kPear, 1));
    // Replacing the pear tells the listener only of the new apple. A removal is told when a slot
    // becomes empty, as in the two calls below.
    chest.Set(0, Stack(kApple, 1));
    chest.Set(0, nullptr);
    chest.RemoveAt(2);
    EXPECT_EQ(listener.Told, "+Pear+Apple-Apple-Pear");

    const std::shared_ptr<ItemData> pieces[] = {kApple, kPear, kApple};
    EXPECT_FALSE(IInventoryExtension::Contains(&chest, pieces));
    EXPECT_EQ(BasicInventory::RemoveAndGetLifeSum(chest, pieces), 300) << "goes on behind what is missing";
    // Slots 0 and 2 are empty, so the pear is refused because of the list and not for lack of
    // space.
    chest.BlackList = {kPear};
    EXPECT_FALSE(IInventoryExtension::HasRoomFor(&chest, *Stack(kPear, 1)));
    EXPECT_TRUE(IInventoryExtension::HasRoomFor(&chest, *Stack(kApple, 1)));

    const auto pear = Stack(kPear, 1);
    // Insert puts the pear into the slot in spite of the black list, which HasRoomFor does
    // respect.
    chest.Insert(2, pear);
    EXPECT_EQ(chest.IndexOf(*pear), 2);
    chest.Shuffle();
    // After shuffling the slot is unknown, so the item is removed by itself and not by index.
    chest.Remove(*pear);
    EXPECT_EQ(chest.IndexOf(*pear), -1);
}

TEST(OlderRecipe, RowsComeBack) {
    Recipe recipe;
    recipe.Result = *Stack(kApple, 2);
    recipe.ByProducts = {*Stack(kPear, 1)};
    recipe.QevQA.Vote = Vote::ReadyForSale;
    // Products has one entry for each piece, the result before the by-products: two apples, then
    // one pear.
    EXPECT_EQ(recipe.Products(), (std::vector{kApple, kApple, kPear}));
    EXPECT_FALSE(recipe.IsValid());
    EXPECT_EQ(recipe.Export(), "\t2\t5\tFalse\t\tTrue\tReadyForSale\t\t\tend");

    EXPECT_FALSE(recipe.QAPassed());
    // One vote isn't enough; QAPassed becomes true once all three checks have voted for sale.
    recipe.PelkoQA.Vote = recipe.VrunaQA.Vote = Vote::ReadyForSale;
    EXPECT_TRUE(recipe.QAPassed());
    recipe.PelkoQA.Vote = recipe.VrunaQA.Vote = {};

    // Tabs separate the cells of a row, so a tab or line break within a text is written as a
    // space. Otherwise one text would fill several cells.
    recipe.PelkoQA.Text = "too\tsalty\nfor me";
    EXPECT_EQ(recipe.PelkoQA.Export(), "too salty for me");
    // Not every cell is taken over: the name Pie doesn't appear in the exported row, and the False
    // in the sixth cell comes out as True.
    recipe.Import("Pie\t4\t2.5\tTrue\tWarm\tFalse\tReadyForSale\tless salt\t");
    EXPECT_EQ(recipe.Export(), "\t4\t2.5\tTrue\tWarm\tTrue\tReadyForSale\tless salt\t\tend");
    // One row has too few cells, one has 400 in its second cell and one has a word that is neither
    // True nor False. The last two carry Cold, yet the description from the row before has to
    // survive the exception.
    for (const char* broken :
         {"Pie\t4\t2.5\tTrue", "Pie\t400\t2.5\tTrue\tCold\t\t\t\t", "Pie\t4\t2.5\tMaybe\tCold\t\t\t\t"}) {
        EXPECT_ANY_THROW(recipe.Import(broken)) << broken;
        EXPECT_EQ(recipe.Description, "Warm");
    }
}

TEST(OlderRecipe, APotionTurnsHimOnlyIntoHeroes) {
    TransformPotionPair potion;
    potion.Pairs = {CreateObject("Frog").Add<StandInHero>(), nullptr, CreateObject("Pot").Add<Component>()};
    const int errors = host::LogErrors();
    // The pot is no hero, so its entry is emptied and one error is logged. The entry that was null
    // from the start causes none, and the entries keep their indices.
    potion.RemoveOthers();
    EXPECT_TRUE(potion.Pairs[0]);
    EXPECT_FALSE(potion.Pairs[2]);
    EXPECT_EQ(host::LogErrors(), errors + 1);
    EndWorld();
}

TEST(OlderDish, RowsAreRead) {
    std::vector<std::string> cells(17);
    cells[0] = "Soup";
    // A cell that should hold a number but doesn't is read as 0 and doesn't spoil the row.
    cells[3] = "abc";
    cells[5] = "true";
    cells[16] = "Salt";
    CusineData dish = CusineData::Create(cells);
    EXPECT_EQ(dish.ID, "Soup");
    EXPECT_EQ(dish.ExpRequired, 0);
    EXPECT_TRUE(dish.Beta);
    EXPECT_EQ(dish.IngredientKeys.back(), "Salt");
    // With 16 cells instead of 17 the row is too short, and an empty dish comes back instead of an
    // exception.
    cells.pop_back();
    EXPECT_EQ(CusineData::Create(cells).ID, "");
}

TEST(OlderDish, EatenOnesAreFoundByNumber) {
    using pellorin::CuisineID;
    pellorin::CuisineData four, nine;
    four.cusineID = CuisineID::ShieldPower;
    nine.cusineID = CuisineID::Capitalism;
    auto dishes = std::exchange(pellorin::CuisineData::AllPairs, {{"Four", &four}, {"Nine", &nine}});
    // Lookups by number use an index built from AllPairs, so it is rebuilt after each exchange of
    // the table.
    pellorin::CuisineData::InitializeDataOnly();
    BuffesList eaten;
    eaten[0].DataKey = "Four";
    eaten[2].DataKey = "Nine";
    EXPECT_EQ(eaten.IndexOfReplacement(CuisineID::Capitalism), 2);
    // A dish that was eaten is replaced in its own slot, here 2. Another one gets the first empty
    // slot, here 1, and once all slots hold other dishes the answer is -1.
    EXPECT_EQ(eaten.IndexOfReplacement(CuisineID::FaintHit), 1);
    EXPECT_EQ(CusineDataExtetio::IndexOf(CuisineID::Capitalism), 1);
    EXPECT_EQ(CusineDataExtetio::IndexOf(CuisineID::FaintHit), -1);
    for (Buff& buff : eaten) {
        buff.DataKey = "Four";
    }
    EXPECT_EQ(eaten.IndexOfReplacement(CuisineID::Capitalism), -1);
    // The table points to the two local dishes, so it has to be restored before they go out of
    // scope.
    pellorin::CuisineData::AllPairs = dishes;
    pellorin::CuisineData::InitializeDataOnly();
}

TEST(OlderIngredients, AreNumberedFromOne) {
    AllDataList<ItemData> items;
    items.Datas = {kApple, kPear};
    auto* before = std::exchange(AllDataList<ItemData>::Instance, &items);
    redev::Ingredient::BackwardCapacity();
    EXPECT_EQ(kPear->GetIngredientID(), redev::Ingredient::IngredientFromItemdata()[1]->IngredientID);
    EXPECT_EQ(redev::Ingredient::IngredientFromItemdata()[1]->GetLocalized().Name, "Pear");
    AllDataList<ItemData>::Instance = before;
    // The numbered list is made from the current instance, so it is made again once the former
    // instance is back.
    redev::Ingredient::BackwardCapacity();

    std::vector<redev::Ingredient> list(2);
    list[0].Name = "Salt";
    EXPECT_EQ(IngredientIDExtenstion::Find(list, IngredientID{1}).Name, "Salt");
    // Numbers start at 1, so with two entries both 0 and 3 lie outside, and each gives an
    // ingredient without a name.
    for (int missing : {0, 3}) {
        EXPECT_EQ(IngredientIDExtenstion::Find(list, IngredientID{missing}).Name, "");
    }
}

TEST(Completion, IsMeasuredByAFinishedGame) {
    StartHost();
    QSManager game;
    game.Initalize();
    AllBuffRecipes recipes;
    recipes.Datas = {std::make_shared<BuffRecipe>()};
    recipes.Datas[0]->AssetName = "Soup";
    recipes.Datas[0]->RequiringPracticingCountForComplete = 3;
    recipes.Datas[0]->BetaOnly = false;
    recipes.Init();
    HundredPercentUserdata finished;
    finished.AllBuffRecipes = &recipes;
    Object& page = CreateObject("Page");
    auto& dishes = page.Add<CookbookAchiemetnCalcuator>();
    auto& temples = page.Add<ExpSumCalculatorDataTemples>();
    dishes.HundredPercentUserdata = temples.HundredPercentUserdata = &finished;
    dishes.Calculate();
    EXPECT_EQ(dishes.Percent, 0) << "nothing to compare with";

    // Collects the recipes that the finished game is measured by. Before this call the percentage
    // stays 0.
    finished.NonBetaRecipe();
    game.UserData.CookbookRecipesRecords().Update({.RecipeName = "Soup", .PracticeCount = 1});
    dishes.Calculate();
    EXPECT_NEAR(dishes.Percent, 33.3f, 0.1f);
    // One of three practices gave 33.3 percent; five of three would be 167, but the result stops
    // at 100.
    game.UserData.CookbookRecipesRecords().Update({.RecipeName = "Soup", .PracticeCount = 5});
    dishes.Calculate();
    EXPECT_EQ(dishes.Percent, 100);

    finished.UserData.TelporingTempleUnlocked = {"TelportingStop_0", "Nowhere", "TelportingStop_3"};
    temples.Calculate();
    EXPECT_EQ(temples.Exp, 70);

    game.UserData.Dialogues().Update("Chat");
    finished.DistinctDialogues();
    finished.AddToDialogues();
    EXPECT_TRUE(finished.UserData.Dialogues().Contains("Chat"));
    EndWorld();
}

TEST(ScenesListData, EachSceneHasACellWithItsName) {
    StartHost();
    auto scenes = std::make_shared<SceneDatas>();
    Object& page = CreateObject("Page");
    // The page stays inactive until its cells, texts and scene data are linked, so that nothing on
    // it runs with half of its references.
    page.SetActive(false);
    auto& cells = page.Add<MasterCellsDisplayer>();
    cells.Pager = page.Add<Pager>();
    for (const char* name : {"Camp", "Lake", "Station"}) {
        scenes->sceneDatas.push_back(std::make_shared<QSSceneData>());
        scenes->sceneDatas.back()->Name = name;
        cells.Cells.emplace_back(CreateRect("Cell", &page).Owner().Add<MasterCell>());
        cells.Cells.back()->Texts.emplace_back(cells.Cells.back()->Owner().Add<Text>());
    }
    auto& list = page.Add<ScenesListData>();
    list.MasterCellsDisplayer = cells;
    list.sceneDatas = scenes;
    page.SetActive(true);
    // Renamed after the page was activated, so the cell can only show Pond if Refresh reads the
    // names again.
    scenes->sceneDatas[1]->Name = "Pond";
    list.Refresh();
    EXPECT_EQ(cells.Cells[0]->Texts[0]->Words, "Camp");
    EXPECT_EQ(cells.Cells[1]->Texts[0]->Words, "Pond");
    EXPECT_EQ(cells.Cells[2]->Texts[0]->Words, "Station");
    EndWorld();
}

}  // namespace
}  // namespace redev::quastel
