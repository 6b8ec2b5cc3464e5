/*
 * Builds the page for the player's progress and the list of scenes. For the progress, FinishedGame
 * fills a saved game with everything there is to collect, and AddLine adds one line for each kind:
 * a percentage on the left page and a sum on the right one, with calculators that both refer to
 * this finished game. The page owns the game, so it must have it before the first line is added.
 * For the scenes, NamedScenes collects the names, and a displayer with a pager spreads them over
 * the cells.
 */
#include "content/older/menus/overviews.h"

#include "content/older/menus/notebook.h"
#include "engine/asset_manager.h"
#include "progress/game_manager.h"
#include "progress/teleport_stops.h"
#include "scene/scene_event.h"
#include "ui/legacy/overview_pages.h"

namespace content {

using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

namespace {

// Returns a saved game in which the player has found and made everything.
std::shared_ptr<HundredPercentUserdata> FinishedGame() {
    // The manager and its lists must be loaded before this runs.
    const redev::OlderLists& lists = *redev::QSManager::Instance->OlderLists;
    auto game = std::make_shared<HundredPercentUserdata>();
    // The game keeps only pointers to these lists, so the lists must outlive it.
    game->AllBuffRecipes = &lists.AllBuffRecipes;
    game->WeaponDataList = &lists.Weapons;
    game->AllItem = &lists.AllItem;
    game->AllDialogues = &lists.AllDialogues;
    game->NonBetaRecipe();
    // Each weapon gets the full count of practice, so that it counts as complete and not merely as
    // begun.
    for (const auto& weapon : lists.Weapons) {
        game->UserData.WeaponCrafting().Update(
            {.RecipeName = weapon->AssetName,
             .PracticeCount = redev::WeaponData::RequiringPracticingCountForComplete});
    }
    for (const auto& talk : lists.AllDialogues) {
        game->UserData.Dialogues().Update(talk->Key);
    }
    for (const auto& item : lists.AllItem) {
        game->UserData.ImportantItems().Update(item->Key());
    }
    for (const auto* temple : pellorin::TelportingStopData::IncludingOldDatas()) {
        game->UserData.TelporingTempleUnlocked.push_back(temple->Key());
    }
    return game;
}

// Percent and Exp are the calculators for one kind of thing. The line's place follows from the
// number of lines that the page already has, so the order of the calls is the order on the page.
// The third call finds two lines and starts at 90 + 2 * 84 = 258.
template <class Percent, class Exp>
void AddLine(const Notebook& book, UI::ProgressPage& page, std::string_view words) {
    constexpr float kRowHeight = 84;
    constexpr Vec2 kFirstPlace{0, 90};
    const Vec2 place = kFirstPlace + Vec2{0, kRowHeight * static_cast<float>(page.Percents.size())};
    AddLabel(book.Left, "Kind", place, {300, 60}, words, 30);
    Object& line = Add(book.Left, "Percent", place + Vec2{310, 0}, {110, 60});
    auto& percent = line.Add<AchiementNavCell>();
    percent.Percent = AddLabel(line, "Number", {}, {110, 60}, {}, 34, TextAlign::Right);
    Write(Add(book.Left, "Sign", place + Vec2{426, 0}, {40, 60}), "%", 30).TakesPointer = false;
    percent.Gradient.Colors = {ColorPreset::Shortage, kInk, ColorPreset::Enough};
    auto& known = line.Add<Percent>();
    // This is a plain pointer. It stays valid because page.Finished holds the game, and it would
    // be null if the line were added before that was set.
    known.HundredPercentUserdata = page.Finished.get();
    percent.AchiementNavData = known;

    // It has the same place on the right page as the label on the left one, so both halves read as
    // one line.
    Object& worth = Add(book.Right, "Worth", place, {490, 60});
    auto& sum = worth.Add<ExpSumCell>();
    sum.Text = AddNumber(worth, "Exp", "fx/exp", {0, 10}, 220);
    auto& all = worth.Add<Exp>();
    all.HundredPercentUserdata = page.Finished.get();
    sum.ExpSumCalculator = all;
    // This also moves the next line down by one row.
    page.Percents.emplace_back(percent);
    page.Sums.emplace_back(sum);
}

std::shared_ptr<redev::SceneDatas> NamedScenes() {
    const pellorin::AssetManager& assets = *pellorin::AssetManager::Instance;
    auto scenes = std::make_shared<redev::SceneDatas>();
    for (const std::string& name : assets.AllScenses) {
        // A name without an event is left out, so the list can be shorter than AllScenses.
        if (pellorin::SceneEvent* stage = pellorin::SceneEvent::FindBy(name)) {
            auto scene = std::make_shared<redev::QSSceneData>();
            scene->Name = stage->GetName(assets);
            scenes->sceneDatas.push_back(std::move(scene));
        }
    }
    return scenes;
}

}  // namespace

FlowStep& BuildProgress(Object& canvas) {
    const Notebook book = AddNotebook(canvas, "Progress", "收集進度");
    auto& page = book.Root.Add<UI::ProgressPage>();
    page.UINavigationKeyboudMouse = book.Keys;
    // Must come before the calls of AddLine, which take their pointer from it.
    page.Finished = FinishedGame();
    AddLine<AchiementPercentCalculatorDialogues, ExpSumCalculatorDataAchiementDialogues>(book, page, "對話");
    AddLine<ImportantItems, ExpSumCalculatorDataAchiementImportantItems>(book, page, "道具");
    AddLine<CookbookAchiemetnCalcuator, ExpSumCalculatorCookbook>(book, page, "料理");
    AddLine<WeaponCraftingAchiementNavData, ExpSumCalculatorWeaponCrafting>(book, page, "武器");
    AddLine<TelportingTemples, ExpSumCalculatorDataTemples>(book, page, "香火");
    return AddStep(book);
}

FlowStep& BuildScenes(Object& canvas) {
    constexpr int kColumns = 2;
    constexpr Vec2 kRow{520, 56};
    const PathPart parts[] = {{"Back", {}, kRow, "ui/slip", kSlipBorder},
                              {"Name", {20, 4}, {480, 48}, "", 0, 24, kInk, TextAlign::Left}};
    const Notebook book = AddNotebook(canvas, "Scenes", "場景");
    Object& list = Add(book.Paper, "List", {40, 96}, {1080, 490});
    // One page shows 16 scenes. Two columns need 2 * 520 + 26 = 1066 of 1080 points, and eight
    // rows need 8 * 56 + 7 * 4 = 476 of 490.
    const Cells cells = AddCells(list, {.Size = kRow, .Columns = kColumns, .Rows = 8, .Gap = {26, 4}}, parts);
    auto& displayer = list.Add<redev::MasterCellsDisplayer>();
    displayer.Pager = AddPager(book.Right);
    for (Object* object : cells) {
        auto& cell = object->Add<redev::MasterCell>();
        cell.Texts = {object->Find("Name")->Get<host::Text>()};
        displayer.Cells.emplace_back(cell);
    }
    auto& grid = AddStretched(book.Paper, "Keys").Add<UI::ScenesPage>();
    grid.List = list.Add<redev::ScenesListData>();
    grid.List->MasterCellsDisplayer = displayer;
    // The names are collected once, while the menu is being built.
    grid.List->sceneDatas = NamedScenes();
    RefreshOnTurn(*displayer.Pager, grid);
    AddCursor(book, grid, cells, kColumns);
    return AddStep(book);
}

}  // namespace content
