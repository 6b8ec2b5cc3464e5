/*
 * Builds the cookbook menus from one template, Build. It creates the controller first, and then
 * helpers add the parts of the book and store references to them in the controller. Control flows
 * back the same way: the arrows, the cross and the dark background call methods of the controller
 * when they are clicked, and the recipe cells, bookmarks and key grid hold a reference to it. The
 * animators that move the book are added after everything else.
 */
#include "ui/chapter/cookbook.h"

#include "components/fx_items.h"
#include "content/older/menus/others.h"
#include "content/pages/book_parts.h"
#include "host/animation/clip.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"

// The recipes of the first cooking stations. Twelve are on the left page, with a bookmark for each way of
// cooking. The chosen recipe is on the right page.
namespace content {

using host::Clip;
using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;
using UI::CookbookController;

namespace {

// kColumns is also the width that the cursor gets, so the cells and the key navigation change
// together.
constexpr int kColumns = 4, kRows = 3, kIngredients = 7;
constexpr float kCellScale = 1.4f;  // size of the cells, as a factor of their size in other menus

// Called twice for the same menu, which then has two animators, each with a plan of its own.
host::Animator& Animate(Object& menu, host::AnimatorPlan plan) {
    auto& animator = menu.Add<host::Animator>();
    animator.Plan = KeepPlan(std::move(plan));
    animator.Unscaled = true;
    return animator;
}

// Adds the clips in which the book appears and opens.
void Animate(CookbookController& book, Object& menu) {
    constexpr float kMoveTime = 0.15f, kTurnedAngle = -12;
    // The path starts at the menu. "Cookbook" is the name that Build gives the notebook, and
    // "Paper" is the name that AddNotebook gives the sheet, so renaming either one needs a change
    // here too.
    constexpr const char* kPaper = "Cookbook/Paper";
    host::AnimatorPlan moves("Older cookbook");
    // This state has no clip. The notebook stays hidden in it, because AddNotebook leaves its root
    // inactive, until the clip of Up switches it on.
    moves.State("Away");
    moves.State(CookbookController::Up, KeepClip(Clip("Older cookbook comes")
                                                     .Switch("Cookbook", 0)
                                                     .Turn(kPaper, {{0, kTurnedAngle}, {kMoveTime, 0}})));
    // Switch gets an end time here, the same moment at which the turn ends. If the notebook went
    // away sooner, the rest of the movement would not be seen.
    moves.State(CookbookController::Down, KeepClip(Clip("Older cookbook goes")
                                                       .Switch("Cookbook", 0, kMoveTime)
                                                       .Turn(kPaper, {{0, 0}, {kMoveTime, kTurnedAngle}})));
    book.Root = Animate(menu, std::move(moves));

    // These clips change the scale of the paper, and the ones above its angle, so the two
    // animators can work on the same object without overwriting each other. Opening widens the
    // paper from half its width to the full width, and its height stays the same.
    host::AnimatorPlan covers("Older cookbook's covers");
    covers.State("Rest");
    covers.State(CookbookController::Open,
                 KeepClip(Clip("Older cookbook opens").Scale(kPaper, {{0, {0.5f, 1}}, {kMoveTime, {1, 1}}})));
    covers.State(
        CookbookController::Close,
        KeepClip(Clip("Older cookbook closes").Scale(kPaper, {{0, {1, 1}}, {kMoveTime, {0.5f, 1}}})));
    book.Book = Animate(menu, std::move(covers));
}

// Fills book.Cells in the order of the cells that the cursor gets, row by row, so an index means
// the same recipe in both.
void AddRecipes(const Notebook& notebook, CookbookController& book) {
    const CellRows rows{.Place = {22, 76},
                        .Size = kNotebookCell * kCellScale,
                        .Columns = kColumns,
                        .Rows = kRows,
                        .Gap = {12, 20}};
    // The parts need the same factor as the cell size in rows, or the frame and the icon would not
    // fit the larger cell.
    const Cells cells = AddCells(notebook.Left, rows, IconCell(kCellScale));
    for (Object* cell : cells) {
        const Vec2 size = rows.Size;
        auto& recipe = cell->Add<UI::RecipeCell>();
        recipe._icon = cell->Find("Icon")->Get<host::Image>();
        // The place of -6 and the 12 added to the size let the glow stand out by 6 on each side of
        // the cell.
        recipe._fx = AddGlow(*cell, "Chosen", "ui/dish_chosen", {-6, -6}, size + Vec2{12, 12});
        recipe._Availible = AddGlow(*cell, "Enough", "ui/enough", {-4, size.y - 26}, {28, 28});
        recipe._newUnlocked = AddGlow(*cell, "New", "ui/new", {size.x - 24, -6}, {28, 28});
        recipe._newPractice = AddGlow(*cell, "Made", "ui/star_on", {-4, -6}, {28, 28});
        recipe._inBeta = Write(Add(*cell, "Beta", {0, size.y - 22}, {size.x, 20}), "", 14);
        recipe._Cookbook = book;
        book.Cells.emplace_back(recipe);
    }
    auto& keys = AddStretched(notebook.Paper, "Keys").Add<UI::CookbookGrid>();
    keys.Book = book;
    AddCursor(notebook, keys, cells, kColumns);

    auto turns = [&](std::string_view name, float x, std::string_view sign,
                     void (CookbookController::*turn)()) -> Object& {
        Object& arrow = Add(notebook.Left, name, {x, kPagerTop}, {50, 42});
        Draw(arrow, "ui/slip", kSlipBorder);
        Write(AddStretched(arrow, "Sign"), sign, 24).TakesPointer = false;
        // The member pointer is captured by value, because the parameter is gone when the player
        // clicks. The controller is captured by reference and has to live as long as the arrow.
        arrow.Add<host::Button>().Clicked = {[&book, turn] { (book.*turn)(); }};
        return arrow;
    };
    book.PrePageHint = turns("Previous", 150, "<", &CookbookController::PrePage);
    book.NextPageHint = turns("Next", 300, ">", &CookbookController::NextPage);
    book.CurrentPageText =
        AddLabel(notebook.Left, "Page", {204, kPagerTop}, {38, 42}, {}, 26, TextAlign::Right);
    Write(Add(notebook.Left, "Of", {242, kPagerTop}, {16, 42}), "/", 26).TakesPointer = false;
    book.TotalPagesText = AddLabel(notebook.Left, "Pages", {258, kPagerTop}, {38, 42}, {}, 26);
}

// Adds a bookmark for each way of cooking. The bookmarks stick out of the book.
void AddLabels(const Notebook& notebook, CookbookController& book) {
    struct Way {
        Method::Flags Method;
        std::string_view Picture, Icon;
    };
    constexpr Way kWays[] = {{Method::Simmer, "ui/bookmark_1", "ui/wok"},
                             {Method::Grill, "ui/bookmark_2", "ui/flames"}};
    for (float top = 90; const Way& way : kWays) {
        // At x -46 and with a width of 74, a bookmark shows 46 outside the paper and overlaps it
        // by 28. The tops are 90 and 166, which leaves 14 between two bookmarks that are 62 high.
        Object& bookmark = Add(notebook.Paper, "Method", {-46, top}, {74, 62});
        Draw(bookmark, way.Picture);
        Draw(Add(bookmark, "Icon", {12, 10}, {42, 42}), way.Icon).TakesPointer = false;
        auto& label = bookmark.Add<UI::Label>();
        label.Book = book;
        label.Method = way.Method;
        label.New = AddGlow(bookmark, "New", "ui/new", {-8, -8}, {28, 28});
        book.Labels.emplace_back(label);
        top += 76;
    }
}

UI::IngredientSource AddSource(Object& page, float top) {
    Object& row = Add(page, "Source", {0, top}, {490, 50});
    Draw(row, "ui/dark_slip", kSlipBorder);
    host::Text& name = AddLabel(row, "Name", {62, 4}, {236, 42}, {}, 22);
    host::Text& words = AddLabel(row, "DroppedBy", {308, 4}, {118, 42}, {}, 16, TextAlign::Right);
    name.Tint = kPaper;
    words.Tint = kSun;
    pellorin::DropBox drops;
    drops.Title = redev::TextLocalizer(words);
    // This object and the monster's picture below share one place and size, and both start with
    // the same picture.
    drops.MonsterDefaultIcon = Add(row, "Unknown", {434, 3}, {44, 44});
    Draw(*drops.MonsterDefaultIcon, "ui/monster_unknown");
    drops.MonsterIcon = Draw(Add(row, "Monster", {434, 3}, {44, 44}), "ui/monster_unknown");
    drops.IngredientIcon = Draw(Add(row, "Icon", {14, 5}, {40, 40}), "ui/new");
    // Without this, pictures that aren't square would be stretched to fill the square boxes.
    drops.MonsterIcon->KeepAspect = drops.IngredientIcon->KeepAspect = true;
    return {row, name, drops};
}

void AddDetails(Object& page, CookbookController& book) {
    book.Icon = Draw(Add(page, "Icon", {0, 0}, {130, 130}), "ui/dish_unknown");
    // The title is narrower than the page, because the upper right corner of the page is missing.
    book.Title = AddLabel(page, "Name", {146, 0}, {280, 84}, {}, 30);
    book.Title->Style.Serif = true;
    book.MethodName = AddLabel(page, "Method", {146, 90}, {220, 36}, {}, 22);
    book.RecipeDescription = AddLabel(page, "Time", {370, 90}, {120, 36}, {}, 22, TextAlign::Right);
    book.Description = AddParagraph(page, "Description", {0, 142}, {490, 124});
    for (int i = 0; i < kIngredients; ++i) {
        // Slots are 70 apart and 62 wide, so the seventh ends at 6 * 70 + 62 = 482, within the 490
        // that the rows below it take.
        Object& slot = Add(page, "Ingredient", {70.0f * static_cast<float>(i), 274}, {62, 62});
        book.Ingredients.emplace_back(Draw(slot, "ui/dish_unknown"));
    }
    // Rows are 50 high and 54 apart. The last one ends at 504, above the help button, which starts
    // at 530.
    for (float top : {346, 400, 454}) {
        book.Sources.push_back(AddSource(page, top));
    }
}

void AddCollected(Object& page, CookbookController& book) {
    AddLabel(page, "Collected", {22, 446}, {250, 34}, "收集進度", 22);
    book.UnlockedCount = AddLabel(page, "Unlocked", {272, 446}, {90, 34}, {}, 24, TextAlign::Right);
    Write(Add(page, "Of", {364, 446}, {16, 34}), "/", 24).TakesPointer = false;
    book.MaxCount = AddLabel(page, "All", {382, 446}, {90, 34}, {}, 24);
    // The bar runs from 22 to 472, as wide as the line above it, where the box for the total ends
    // at 382 + 90 = 472.
    book.Progress = AddBar(page, "Progress", {22, 484}, {450, 16});
}

// Closes the cookbook when the player clicks its cross, or clicks beside its pages.
void AddClosing(const Notebook& notebook, CookbookController& book) {
    Object& cross = Add(notebook.Paper, "Close", {1106, 612}, {46, 46});
    Draw(cross, "ui/close");
    WidenForFingers(cross);
    // "Dark" has to match the name that AddNotebook gives the background.
    for (Object* place : {&cross, notebook.Root.Find("Dark")}) {
        auto& button = place->Add<host::Button>();
        // The background covers the whole menu, so a change of its look under the pointer would be
        // seen as a flicker of the screen.
        button.Hovered = button.Pressed = button.Normal;
        button.Clicked = {[&book] { book.SetShowing(false); }};
    }
}

// Adds a button with which the player calls Simmer for help. Released versions don't have it.
void AddHelp(const Notebook& notebook) {
    constexpr Vec2 kButtonPlace{340, 530};
    Object& button = Add(notebook.Right, "Simmer", kButtonPlace, {150, 60});
    Draw(button, "ui/slip", kSlipBorder);
    AddLabel(button, "Name", {8, 4}, {134, 52}, "西米", 20, TextAlign::Center);
    // The box ends at 330, which leaves 10 before the button at 340.
    Object& words = Add(notebook.Right, "Hint", {0, kButtonPlace.y}, {kButtonPlace.x - 10, 60});
    host::Text& text =
        AddLabel(words, "Text", {0, 0}, {kButtonPlace.x - 10, 60}, "道路救援", 22, TextAlign::Right);
    auto& call = button.Add<UI::CallSimmerButton>();
    call.Words = words.Add<TypeWriterFx>();
    call.Words->_Text = text;
    // The effect sits beside the words and not on them, so it stays active while the words are
    // switched off.
    Object& hint = host::CreateObject("ShowsHint", &notebook.Right);
    hint.Add<redev::FxGameObject>().TheGameObject = words;
    call.Hint = hint.Add<redev::FxManager>();
    // The component that is captured by reference sits on the same object as the button, so the
    // two share one lifetime.
    button.Add<host::Button>().Clicked = {[&call] { call.Execute(); }};
}

// The helpers take a CookbookController&, so Book must be that class or one derived from it. The
// help button is there by default, and BuildPlayersCookbook leaves it out.
template <class Book>
FlowStep& Build(Object& canvas, std::string_view name, bool hasHelp = true) {
    Object& menu = AddStretched(canvas, name);
    // The controller sits on the menu and not on the notebook below it, whose root starts
    // inactive. The clips also need the menu as the parent of "Cookbook".
    auto& book = menu.Add<Book>();
    const Notebook notebook = AddNotebook(menu, "Cookbook", "食譜");
    // Reads the shared game manager, so its instance and the older lists must exist before a
    // cookbook is built.
    book.NoneRecipe = redev::QSManager::Instance->OlderLists->NoRecipe;
    book._CookbookButton = AddCookbookButton(notebook.Left, {440, 0});
    AddRecipes(notebook, book);
    AddLabels(notebook, book);
    AddDetails(notebook.Right, book);
    AddCollected(notebook.Left, book);
    AddClosing(notebook, book);
    if (hasHelp) {
        AddHelp(notebook);
    }
    Animate(book, menu);
    // The controller is itself the step of the flow, so AddStep isn't called here.
    return book;
}

}  // namespace

FlowStep& BuildCookbook(Object& canvas) {
    return Build<CookbookController>(canvas, "CookbookMenu");
}

// Gives its menu the same object name as BuildCookbook does, so the name doesn't tell the two
// apart.
FlowStep& BuildPlayersCookbook(Object& canvas) {
    return Build<CookbookController>(canvas, "CookbookMenu", false);
}

FlowStep& BuildFirstCookbook(Object& canvas) {
    return Build<UI::CookbookController_old>(canvas, "FirstCookbookMenu");
}

}  // namespace content
