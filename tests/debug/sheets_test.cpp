/*
 * Feeds hand-made tables to the readers of the game's sheets and checks the lists that come out.
 * Page() and Dish() write the cells, Parse() fills one list from a page, and Then() follows once
 * the pages are in. Further tests put the result in place of older items and recipes, read bosses
 * row by row, fetch sheets or fall back on copies, and pass a text through a file for an editor.
 */
#include <cstdlib>

#include "debug/scratch_text.h"
#include "debug/sheet_import.h"
#include "host/storage/files.h"
#include "host_fixture.h"
#include "progress/older_lists.h"

namespace pellorin::sheets {
namespace {

class Sheets : public host::HostTest {
protected:
    // The heading's cells have no end tags, as HTML allows, and each row starts with a freezebar
    // cell that isn't data. The reader must skip both the heading and that cell.
    static std::string Page(const std::vector<std::vector<std::string>>& rows) {
        std::string page = "<table><tr><td>ID<td>Name</tr>";
        for (const auto& row : rows) {
            page += "<tr><td class='freezebar-cell'>-</td>";
            for (const std::string& cell : row) {
                page += "<td>" + cell + "</td>";
            }
            page += "</tr>";
        }
        return page + "</table>";
    }
    // The seventh cell names the ingredient that unlocks the information, and the ingredients
    // follow it. The row is filled up to kCells, since a short one like {"Short", "row"} isn't
    // taken for a dish.
    static std::vector<std::string> Dish(std::string id, std::string beta,
                                         std::vector<std::string> ingredients) {
        std::vector<std::string> row{std::move(id), "", "", "5", "", std::move(beta), "Salt"};
        row.insert(row.end(), ingredients.begin(), ingredients.end());
        row.resize(CusineData::kCells);
        return row;
    }
};

TEST_F(Sheets, AreLinkedByNames) {
    JsonDatabaseManager manager;
    sheets::HtmlTableDatabaseManager& reader = manager.HtmlTableDatabaseManager;
    // Ids count from 1 in the order of the rows, so Salt is 2. The second Rice is dropped and the
    // first keeps its 8; the unreadable number x doesn't cost Salt its place.
    reader.Parse(Page({{"Rice", "", "", "8", ""}, {"Salt", "", "", "x", ""}, {"Rice", "", "", "9", ""}}),
                 reader.Ingredient);
    // Salt appears three times and becomes one pair with Count 3, Rice makes another, and Sand is
    // no ingredient and is left out.
    reader.Parse(Page({Dish("Soup", "False", {"Salt", "Rice", "Sand", "Salt", "Salt"}),
                       Dish("Pie", "TRUE", {}),
                       {"Short", "row"}}),
                 reader.Cusine);
    // Unlike a repeated ingredient, a repeated monster takes the later row's health, 60 rather
    // than 50. Bat gives none and gets 100.
    reader.Parse(Page({{"Rat", "50", "1.5", "0", "2"}, {"Bat", "", "", "", ""}, {"Rat", "60", "1", "3"}}),
                 reader.MonsterData);
    reader.Parse("", reader.MonsterData);
    manager.Then();

    ASSERT_EQ(manager.Ingredients().size(), 2u);
    EXPECT_EQ(manager.Ingredients()[0].Exp, 8);
    ASSERT_EQ(manager.Cusines().size(), 2u);
    const CusineData& soup = manager.Cusines()[0];
    EXPECT_EQ(soup.InfoUnlockerID, IngredientID{2});
    ASSERT_EQ(soup.IngredientPais.size(), 2u);
    EXPECT_EQ(soup.IngredientPais[0].ID, IngredientID{2});
    EXPECT_EQ(soup.IngredientPais[0].Count, 3);
    EXPECT_EQ(manager.FindCusineIdFromString["Pie"], CuisineID{2});
    EXPECT_EQ(manager.CusineReadies.size(), 1u);

    ASSERT_EQ(manager.MonsterDatas.size(), 2u);
    const MonsterData* rat = manager.FindMonsterData("Rat");
    ASSERT_TRUE(rat);
    EXPECT_EQ(rat->Health, 60);
    EXPECT_EQ(rat->MovingSpeed, 1.5f);
    EXPECT_EQ(rat->Melees[0].Damage, MeleeData::Default);
    EXPECT_EQ(manager.FindMonsterData("Bat")->Health, 100);
}

TEST_F(Sheets, ReplaceTheOlderContent) {
    redev::AllItem items;
    redev::AllBuffRecipes recipes;
    // BackCapacity() isn't handed these lists, so they must be set up before it runs. The single
    // old item makes sure that there is something to replace.
    items.Datas = {std::make_shared<redev::ItemData>()};
    items.Init();
    recipes.Init();
    JsonDatabaseManager manager;
    manager.Init();
    manager.BackCapacity();
    ASSERT_EQ(items.Count(), static_cast<int>(manager.Ingredients().size()));
    EXPECT_EQ(items[0]->AssetName, "Guava");
    ASSERT_EQ(recipes.Count(), static_cast<int>(manager.Cusines().size()));
    const redev::BuffRecipe& soup = *recipes[1];
    EXPECT_EQ(soup.Name()->Original, manager.Cusines()[1].Name);
    EXPECT_EQ(soup.Needs.InfoUnlocker, items[1]);
    EXPECT_EQ(soup.Buff->Recipe, &soup);
}

TEST_F(Sheets, ABossHasStepsWithActions) {
    SourceBosss bosses;
    // The first action comes before any step and is dropped. Row two opens a step; row three
    // repeats the name Cook, so it adds Fry to that step, and its empty damage keeps the 7. Row
    // four opens the second step. Waiter is a new boss, whose unreadable health becomes 0.
    const std::vector<std::vector<std::string>> rows = {{"Cook", "7", "", "", "too early"},
                                                        {"", "", "100", "", "Chop", "1.5"},
                                                        {"Cook", "", "", "", "Fry"},
                                                        {"", "", "50"},
                                                        {"Waiter", "", "x"}};
    for (const auto& row : rows) {
        bosses.Next(row);
    }
    bosses.Finish();
    ASSERT_EQ(bosses.Datas.size(), 2u);
    const BossData& cook = bosses.Datas[0];
    EXPECT_EQ(cook.BasicDamage, 7);
    ASSERT_EQ(cook.SpellSteps.size(), 2u);
    ASSERT_EQ(cook.SpellSteps[0].Actions.size(), 2u);
    EXPECT_EQ(cook.SpellSteps[0].Actions[0].DamageScale, 1.5f);
    EXPECT_EQ(bosses.Datas[1].SpellSteps[0].Health, 0);
}

// A sheet that could be downloaded is kept for the next time. Others are read from the last copy, or from the
// game's own.
TEST_F(Sheets, AreDownloadedOrReadFromCopies) {
    WriteFile("new.htm", Page({{"Rice", "", "", "8", ""}}));
    // Each line holds a sheet's name and its address. Ingredient can be fetched, MonsterData can't
    // but has a copy, and Cusine has no address, so it comes from the game's own.
    WriteFile(HtmlTableDatabaseManager::AddressFile,
              "Ingredient file://" + DataFolder() + "/new.htm\nMonsterData file:///nowhere\n");
    WriteFile("DefaultDatabase/MonsterData.htm", Page({{"Rat", "50"}}));
    JsonDatabaseManager manager;
    manager.Donwload();
    // The download goes on while frames run; the limit keeps one that never ends from hanging the
    // test.
    for (int frames = 0; manager.IsDownloading() && frames < 1000; ++frames) {
        Run(1);
    }
    EXPECT_EQ(manager.Ingredients().size(), 1u);
    EXPECT_TRUE(manager.FindMonsterData("Rat"));
    EXPECT_GT(manager.Cusines().size(), 2u);
    EXPECT_EQ(ReadFile("DefaultDatabase/Ingredient.htm"), ReadFile("new.htm"));
    EXPECT_FALSE(FileExists("DefaultDatabase/Cusine.htm"));
}

TEST_F(Sheets, ATextIsHandedToAnEditorOutside) {
    using redev::quastel::ui::TmpFileEditor;
    setenv("PATH", "", 1);  // where no editor opens
    EXPECT_ANY_THROW(TmpFileEditor::Read());
    TmpFileEditor::WriteAndOpen("a long first text");
    // Shorter than the first text, so a file that wasn't emptied before writing would still show
    // the end of that one.
    TmpFileEditor::WriteAndOpen("second");
    EXPECT_EQ(TmpFileEditor::Read(), "second");
    WriteFile(TmpFileEditor::path(), "edited");
    EXPECT_EQ(TmpFileEditor::Read(), "edited");
}

}  // namespace
}  // namespace pellorin::sheets
