/*
 * Builds the trees of objects for several cookbooks and weapon books, but no logic that fills
 * them. Tables of `PathPart` describe the parts by path, place and picture, and `BuildParts` turns
 * them into objects. `MakeOlderBooks` stores four books as templates in the assets, while
 * `RegisterChapterBooks` offers a scene with the books of single chapters under one inactive root.
 * Both ways share the builders for dishes, upgrades, weapons and pagers. The paths differ from
 * book to book and work as keys for `Find`, so even an odd spelling must be kept unless everything
 * that looks it up changes too.
 */
#include "content/older/older_books.h"

#include <string>
#include <vector>

#include "content/pages/book_parts.h"
#include "content/pages/page_layers.h"
#include "content/pages/page_templates.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "host/ui/layout.h"

// The older cookbook and the older weapon book, which newer pages have replaced.
namespace content {
namespace {

using host::Clip;
using host::Image;
using host::Object;
using host::TextAlign;
using host::Vec2;

// The buttons of the cookbooks and of the weapon books use the same size and top edge, so a change
// here moves them all.
constexpr Vec2 kButton{250, 56};
constexpr float kButtonTop = 500;

// Names of the parts of a pager. A pager looks like "2 / 5", with an arrow on each side.
struct PagerNames {
    // The books use different names for the same four parts, so each caller passes its own. They
    // may be paths, such as "Arrow/Arrow Pre".
    std::string_view Prev, Next, Current, Total;
};
void AddPager(Object& parent, const PagerNames& names) {
    constexpr Vec2 kArrow{54, 46};
    // The parts stand in one line: an arrow up to 270, the current page from 276 to 326, the
    // stroke up to 350, the total up to 400, and the second arrow from 406. The numbers are
    // aligned towards the stroke, so "2 / 5" stays together whatever the number of digits.
    const PathPart parts[] = {
        {names.Prev, {216, 480}, kArrow, "ui/slip", kSlipBorder},
        {names.Next, {406, 480}, kArrow, "ui/slip", kSlipBorder},
        {names.Current, {276, 480}, {50, 46}, "", 0, 26, kInk, TextAlign::Right},
        {"Of", {326, 480}, {24, 46}, "", 0, 26},
        {names.Total, {350, 480}, {50, 46}, "", 0, 26, kInk, TextAlign::Left},
    };
    BuildParts(parent, parts);
    parent.Find("Of")->Get<host::Text>()->Words = "/";
    for (const auto& [name, sign] : {std::pair{names.Prev, "<"}, {names.Next, ">"}}) {
        // The sign covers the whole arrow. If it took the pointer, clicks would end at the sign
        // and not reach the arrow below it.
        Write(AddStretched(*parent.Find(name), "Sign"), sign, 24).TakesPointer = false;
    }
}

// --- Dishes ---

const PathPart kDish[] = {
    {"Icon", {kRight, 42}, {150, 150}, "ui/dish_unknown"},
    {"Name", {820, 44}, {270, 76}, "", 0, 30, kInk, TextAlign::Left},
    {"Exp", {820, 126}, {240, 44}, "ui/dark_slip", kSlipBorder},
    {"Exp/Words", {12, 4}, {92, 36}, "", 0, 22, kSun, TextAlign::Left, "要價"},
    {"Exp/Icon", {106, 6}, {32, 32}, "fx/exp"},
    {"UnlockerInfor", {kRight, kBelowTop}, kBelow},
    {"UnlockerInfor/Head/UnlockerInfor (1)", {10, 24}, {92, 92}, "ui/dish_unknown"},
    {"UnlockerInfor/Text", {118, 20}, {396, 100}, "", 0, 26, kAccentShade, TextAlign::Left},
    {"CookButton/NotEnouthIngredients", {922, kButtonTop}, kButton, "ui/grey_slip", kSlipBorder},
    {"CookButton/NotEnouthIngredients/Text",
     {10, 4},
     {230, 46},
     "",
     0,
     24,
     kPaper,
     TextAlign::Center,
     "還做不了"},
    {"CookButton/Cook", {922, kButtonTop}, kButton, "ui/red_slip", kSlipBorder},
    {"CookButton/Cook/Text", {108, 4}, {132, 46}, "", 0, 26, kPaper},
    {"Ingredients", {kRight, kBelowTop}, kBelow},
};

// Names of the two parts that have different names in `MakeCookBook` and in `AddChapterCookBook`.
struct DishNames {
    std::string_view Required, Description;
};

// The total ends at 426 and is aligned to the right, and the number starts at 440 and is aligned
// to the left. The two values therefore stand side by side in each row.
const PathPart kIngredient[] = {
    {"Back", {}, kBookRow, "ui/slip", kSlipBorder},
    {"Icon (6)", {12, 4}, {32, 32}, "ui/new"},
    {"Name", {54, 2}, {300, 32}, "", 0, 22, kInk, TextAlign::Left},
    {"Total", {360, 2}, {66, 32}, "", 0, 24, kInk, TextAlign::Right},
    {"Number", {440, 2}, {66, 32}, "", 0, 24, kInk, TextAlign::Left},
};

// Only the book of the second chapter has these parts.
const PathPart kUpgrade[] = {
    {"Levels", {kRight, kBelowTop}, {522, 42}},
    {"HoverHint", {kRight, 382}, {520, 104}, "ui/slip", kSlipBorder},
    {"HoverHint/Text", {14, 8}, {492, 86}, "", 0, 23},
    {"Price", {kRight, kButtonTop}, kButton, "ui/dark_slip", kSlipBorder},
    {"Price/Upgrade", {12, 4}, {106, 46}, "", 0, 22, kSun, TextAlign::Left},
    {"Price/Icon", {122, 12}, {32, 32}, "fx/exp"},
    {"Price/Value", {156, 4}, {82, 46}, "", 0, 26, {1, 0.92156863f, 0.015686275f}, TextAlign::Right},
    {"LevelPerformance", {}, {1280, 720}, "ui/level_up"},
};

// Adds the clip in which the book is put on the table.
void AnimateCookBook(Object& page, Object& book) {
    AnimateOnOff(page);
    host::AnimatorPlan lies("Older book's pages");
    // The single key sets the tilt back to 0, so a book that is closed while it is still opening
    // doesn't stay askew.
    lies.State("Close", KeepClip(Clip("Older book closes").Turn("", {{0, 0}})));
    // The book starts tilted by 3 degrees and at 94% of its size, grows slightly too large by 0.14
    // seconds and settles at 0.2.
    lies.State("Open",
               KeepClip(Clip("Older book opens")
                            .Turn("", {{0, -3}, {0.2f, 0}})
                            .Scale("", {{0, {0.94f, 0.94f}}, {0.14f, {1.01f, 1.01f}}, {0.2f, {1, 1}}})));
    AnimatePage(book, lies);
}

Object& AddDish(Object& book, const DishNames& names) {
    // The parts of `kDish` come first, because the lines below use the results of `Find` without
    // checks.
    Object& detail = PartAt(book, "PageDetail");
    BuildParts(detail, kDish);
    // The place is relative to "Exp". The number begins at 140, just after the icon, which ends at
    // 106 + 32 = 138, and it ends at 228, inside the slip of 240.
    const PathPart named[] = {
        {names.Required, {140, 4}, {88, 36}, "", 0, 26, kPaper, TextAlign::Right},
    };
    BuildParts(*detail.Find("Exp"), named);
    const PathPart description[] = {{names.Description, {kRight, 202}, {520, 124}, "", 0, 25}};
    BuildParts(PartAt(detail, "Description"), description);
    detail.Find("Name")->Get<host::Text>()->Style.Serif = true;
    AddKeyCap(detail, "CookButton/Cook", redev::quastel::InputName::Confirm);
    Object& ingredients = *detail.Find("Ingredients");
    // `MakeCells` gets only the numbers of columns and rows, so it has to start from this cell.
    // The cell must have all its parts before that call.
    BuildParts(Add(ingredients, "Cell", {}, kBookRow), kIngredient);
    MakeCells(ingredients, 1, 4);
    return detail;
}

void AddUpgrade(Object& detail) {
    constexpr int kStars = 10;
    Object& upgrade = PartAt(detail, "UpgradeRoot");
    BuildParts(upgrade, kUpgrade);
    // The hint is a part of the tree from the start but stays hidden until something switches it
    // on.
    upgrade.Find("HoverHint")->SetActive(false);
    upgrade.Find("Price/Upgrade")->Get<host::Text>()->Words = "升級";
    Object& levels = *upgrade.Find("Levels");
    levels.Add<host::LineLayout>().Spacing = 10;
    // Ten stars of 42 and nine gaps of 10 take 510 of the 522 that "Levels" is wide. An eleventh
    // star would need 562.
    for (int i = 0; i < kStars; ++i) {
        Object& star = host::CreateRect("Star", &levels, {42, 42}).Owner();
        Draw(star, "ui/star_off");
        // The lit star lies over the dark one, so hiding "On" is enough to show a level that
        // hasn't been reached.
        Draw(AddStretched(star, "On"), "ui/star_on");
    }
    Object& flash = *upgrade.Find("LevelPerformance");
    // The flash is as large as the whole screen of 1280 by 720. It must not take the pointer, or
    // it would block the book even while it can't be seen.
    flash.Get<Image>()->TakesPointer = false;
    // The flash starts transparent, since the state "Nothing" has no clip that would set its tint.
    // "LevelUp" begins fully visible and ends at the same transparency after half a second.
    flash.Get<Image>()->Tint.a = 0;
    host::AnimatorPlan plan("Older upgrade");
    plan.State("Nothing");
    plan.State(
        "LevelUp",
        KeepClip(
            Clip("Older dish grows").Drive("", &Image::Tint, {{0, {1, 1, 1, 1}}, {0.5f, {1, 1, 1, 0}}})));
    AnimatePage(flash, plan);
}

// Makes a complete cookbook as a template and returns it. A page shows 6 * 5 = 30 dishes. Only a
// book with `hasUpgrades` gets the part "UpgradeRoot", so code that serves both kinds can't rely
// on finding it.
host::Ref<Object> MakeCookBook(std::string_view name, std::string_view title, bool hasUpgrades) {
    Object& page = host::CreateTemplate(name);
    page.GetOrAdd<host::Rect>().Stretch();
    AddStretched(page, "Dark").Add<Image>().Tint = kDim;
    Object& book = PartAt(page, "Buffbook/Root/Book");
    AddLabels(book);
    AddSpread(book, "Number");
    AddTitle(book, title);

    Object& list = Add(PartAt(book, "PageList"), "Content", kListPlace, kListSize);
    BuildParts(Add(list, "Cell", {}, kBookCell), kDishCell);
    MakeCells(list, 6, 5, {7, 7});
    AddPager(PartAt(book, "PageList/Page"),
             {"Arrow/Arrow Pre", "Arrow/Arrow Next", "CurrentPage", "ToatalPages"});

    // In these books the required number is called "GameObject" and the description "Components".
    // The chapter books use other names for the same two parts.
    Object& detail = AddDish(book, {"GameObject", "Components"});
    if (hasUpgrades) {
        AddUpgrade(detail);
    }
    AddStomach(page);
    AnimateCookBook(page, book);
    return page;
}

// --- Weapons ---

const PathPart kWeapon[] = {
    {"Padding/Title", {820, 44}, {270, 66}, "", 0, 30, kInk, TextAlign::Left},
    {"Padding/IconBG/Icon", {kRight, 42}, {150, 150}, "ui/dish_unknown"},
    {"Padding/IconBG/SubHand", {820, 108}, {250, 30}, "", 0, 22, kAccentShade, TextAlign::Left},
    {"Padding/IconBG/Exp", {820, 142}, {240, 44}, "ui/dark_slip", kSlipBorder},
    {"Padding/IconBG/Exp/Words", {12, 4}, {92, 36}, "", 0, 22, kSun, TextAlign::Left, "要價"},
    {"Padding/IconBG/Exp/Icon", {106, 6}, {32, 32}, "fx/exp"},
    {"Padding/IconBG/IconBG (1)/Description", {kRight, 202}, {520, 124}, "", 0, 24},
    {"InforLocked", kBelowMaterials, {500, 84}},
    {"InforLocked/Upper/Icon", {10, 2}, {78, 78}, "ui/dish_unknown"},
    {"InforLocked/Text", {104, 2}, {390, 78}, "", 0, 26, kAccentShade, TextAlign::Left},
    {"Ingredients (1)", {kRight, kBelowTop}, kBelow},
};

// "Number/Total" is placed relative to "Number": 440 - 80 = 360, the same column as "Total" in
// `kIngredient`. Moving the number moves the total along with it.
const PathPart kMaterial[] = {
    {"Back", {}, kBookRow, "ui/slip", kSlipBorder},
    {"Icon", {12, 4}, {32, 32}, "ui/new"},
    {"Name", {54, 2}, {300, 32}, "", 0, 22, kInk, TextAlign::Left},
    {"Number", {440, 2}, {66, 32}, "", 0, 24, kInk, TextAlign::Left},
    {"Number/Total", {-80, 0}, {66, 32}, "", 0, 24, kInk, TextAlign::Right},
};

// The icon is centred across the cell: 25 + 110 + 25 = 160.
const PathPart kHand[] = {
    {"Cell", {}, {160, 114}, "ui/slip", kSlipBorder},
    {"Cell/EquipCell/Icon", {25, 10}, {110, 88}, "ui/dish_unknown"},
};

struct ButtonRow {
    std::string_view Name, Picture, Words;
    float Left = 108;  // left edge of the words; the image of a key is to the left of them
};
// Only the first two buttons show a key, so their words start at 108 to leave room for it. The
// grey one has no key, and its words can start at 10.
constexpr ButtonRow kButtons[] = {{"Craft", "ui/red_slip", "打造！"},
                                  {"Equip", "ui/red_slip", "裝備"},
                                  {"NotEnoughIngredents", "ui/grey_slip", "素材不足", 10}};

// Adds all parts of the weapon book except its list, its labels and the hero's hands.
void FurnishWeaponBook(Object& page, std::string_view title, std::string_view exp,
                       std::string_view required) {
    page.GetOrAdd<host::Rect>().Stretch();
    AddStretched(page, "Dark").Add<Image>().Tint = kDim;
    Object& left = PartAt(page, "Center/Left");
    AddSpread(left, exp);
    AddTitle(left, title);

    Object& right = PartAt(page, "Right (1)");
    BuildParts(right, kWeapon);
    // The name of the required number differs between the books, so this part can't be in
    // `kWeapon` and is added to the finished slip.
    const PathPart price[] = {{required, {140, 4}, {88, 36}, "", 0, 26, kPaper, TextAlign::Right}};
    BuildParts(*right.Find("Padding/IconBG/Exp"), price);
    right.Find("Padding/Title")->Get<host::Text>()->Style.Serif = true;
    Object& materials = *right.Find("Ingredients (1)");
    BuildParts(Add(materials, "Cell", {}, kBookRow), kMaterial);
    MakeCells(materials, 1, 4);

    Object& buttons = PartAt(page, "Center/Buttons");
    for (const ButtonRow& row : kButtons) {
        // All three buttons share one place, and none of them is hidden here. Whoever uses the
        // book has to choose which one is visible.
        Object& button = Add(buttons, row.Name, {922, kButtonTop}, kButton);
        Draw(button, row.Picture, kSlipBorder);
        // The words always end at 240, whatever their left edge: 240 - 108 = 132 wide beside a
        // key, and 240 - 10 = 230 without one.
        host::Text& words = Write(Add(button, "Text", {row.Left, 4}, {240 - row.Left, 46}), row.Words, 26);
        words.Tint = kPaper;
        words.TakesPointer = false;
    }
    // The caps are looked up by the names of the buttons, so the loop above must have made them.
    AddKeyCap(buttons, "Craft", redev::quastel::InputName::Confirm);
    AddKeyCap(buttons, "Equip", redev::quastel::InputName::Confirm);
}

host::Ref<Object> MakeWeaponBook(std::string_view name, std::string_view title, std::string_view labelsIn) {
    Object& page = host::CreateTemplate(name);
    FurnishWeaponBook(page, title, "Number", "ExpValue");
    // An empty path puts the labels on the page itself. Otherwise they go into the part with that
    // path, which is how the first weapon book keeps them in "Center/Left".
    AddLabels(labelsIn.empty() ? page : PartAt(page, labelsIn));
    Object& left = *page.Find("Center/Left");
    Object& list = Add(left, "Grids", kListPlace, kListSize);
    BuildParts(Add(list, "Cell", {}, kBookCell), kWeaponCell);
    MakeCells(list, 6, 5, {7, 7});
    AddPager(PartAt(left, "pager"), {"Prev", "Next", "Current", "Total"});

    Object& dock = PartAt(page, "Dock");
    // Only the first two entries are used here. The books of the chapters build the whole table.
    BuildParts(dock, kTwoHands.first(2));
    // Two cells of 160 and a gap of 20 need 340, so they fit into the width of 342.
    Object& hands = Add(dock, "Cells", {470, 592}, {342, 114});
    BuildParts(hands, kHand);
    MakeCells(hands, 2, 1, {20, 0});
    return page;
}

void AddChapterCookBook(Object& grid, std::string_view name, std::string_view title,
                        std::string_view background) {
    Object& page = AddStretched(grid, name);
    Object& all = PartAt(page, "Buffbook");
    AddStretched(all, "Dark").Add<Image>().Tint = kDim;
    Object& book = PartAt(all, "Root/Book");
    AddLabels(book);
    AddSpread(book, "ExpNumber");
    const PathPart paper[] = {{background, {kRight - 8, 198}, {536, 132}, "ui/slip", kSlipBorder}};
    // The path of the background starts at the page, not at the book. The slip is added after the
    // spread and before the texts of `AddDish`, so that it lies between the paper and the words.
    BuildParts(page, paper);
    page.Find(background)->Get<Image>()->Tint = host::Color::Hex(0xffecc8);
    AddTitle(book, title);
    AddWholeList(PartAt(book, "PageList"), "Content", kDishCell);
    AddUpgrade(AddDish(book, {"ExpRequired", "Description"}));
    AddStomach(page);

    using Group = host::CanvasGroup;
    // The group is on "Buffbook" and not on the page, so the page can stay active while its
    // content is hidden. The clips below drive this group and need it on the same object.
    all.Add<Group>();
    host::AnimatorPlan plan("Chapter's book");
    // An alpha of 0 alone isn't enough, as an invisible book would still catch the pointer. "Up"
    // allows the pointer at once, while the book takes 0.12 seconds to appear.
    plan.State("Down", KeepClip(Clip("Chapter's book away")
                                    .Drive("", &Group::Alpha, {{0, 0}})
                                    .Drive("", &Group::BlocksPointer, {{0, false}})));
    plan.State("Up", KeepClip(Clip("Chapter's book there")
                                  .Drive("", &Group::Alpha, {{0, 0}, {0.12f, 1}})
                                  .Drive("", &Group::BlocksPointer, {{0, true}})));
    AnimatePage(all, plan);
}

// Adds a list of all weapons of the game. Its arrows are smaller than usual.
void AddGridPage(Object& grid) {
    constexpr int kRows = 7;
    constexpr float kArrowScale = 0.8f;
    Object& page = AddStretched(grid, "WeaponUI");
    FurnishWeaponBook(page, "所有兵器", "CurrentExp", "ExpRequired");
    Object& left = *page.Find("Center/Left");
    AddWholeList(left, "Grids", kWeaponCell, kRows);
    Object& pager = Add(left, "pager", {5, 92}, {640, 540});
    AddPager(pager, {"Prev", "Next", "Current", "Total"});
    // The scale applies to the whole pager and not just to its arrows: an arrow of 54 by 46
    // becomes 43.2 by 36.8, and the numbers and distances shrink with it.
    pager.SetLocalScale({kArrowScale, kArrowScale, 1});
    BuildParts(PartAt(page, "Dock"), kTwoHands);
    // The cursor is added last, after all the parts that it has to lie over. It doesn't take the
    // pointer, so the cell below it can still be clicked.
    Object& cursor = host::CreateRect("Cursor", &page).Owner();
    Draw(cursor, "ui/cursor", kCursorBorder).TakesPointer = false;
}

void BuildChapterBooks(std::string_view) {
    Object& root = host::CreateRect("canvasRoot", nullptr, {1280, 720}).Owner();
    // The root is switched off before it gets any children, so none of the books shows up while
    // the scene is being built or right after it.
    root.SetActive(false);
    Object& grid = AddStretched(root, "Grid");
    // The two cookbooks differ in their names, their titles and the path of the slip behind the
    // description. In the first it is under "BG", in the second inside "Description" itself.
    AddChapterCookBook(grid, "Buffbook_1", "開胃小吃", "Buffbook/Root/Book/BG/BGForDescription");
    AddChapterCookBook(grid, "Buffbook_3", "壓軸大餐", "Buffbook/Root/Book/PageDetail/Description/BG");
    AddGridPage(grid);
    Object& weapons = AddStretched(grid, "WeaponUI_c3");
    FurnishWeaponBook(weapons, "壓軸兵器", "CurrentExp", "ExpRequired");
    AddLabels(weapons);
    // No number of rows is passed, so this list keeps the default of `AddWholeList`, unlike the
    // list of all weapons with its 7 rows.
    AddWholeList(*weapons.Find("Center/Left"), "Grids", kWeaponCell);
    Object& dock = PartAt(weapons, "Dock");
    BuildParts(dock, kTwoHands);
}

}  // namespace

void MakeOlderBooks(pellorin::AssetManager& assets) {
    // The assignment replaces the whole list, so anything that was added to `UIAssets` earlier is
    // lost. Call this before adding other templates.
    assets.UIAssets = {
        MakeWeaponBook("WeaponCraftingBook 2", "入門兵器", "Center/Left"),
        MakeWeaponBook("WeaponUI_c2", "趁手兵器", ""),
        MakeCookBook("Buffbook_1", "開胃小吃", false),
        MakeCookBook("Buffbook_2", "辦桌大菜", true),
    };
}

void RegisterChapterBooks() {
    host::RegisterScene("uiScene", BuildChapterBooks);
}

}  // namespace content
