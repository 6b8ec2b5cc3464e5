/*
 * Builds the template of a status screen from tables of parts, without reading any of the player's
 * data. MakeStatusBook makes a root, a masked body, a wide content object and five pages, and then
 * has one or more functions fill each page. The functions for pages and chapters start with
 * AddScreen, so their places are in units of the whole screen, while pop-ups and tabs are outside
 * of those scaled layers. BuildParts turns a table into objects, and Find then fetches some of
 * them by path. So a part has to be built before its words or cells are added.
 */
#include "content/pages/status_book_looks.h"

#include "content/pages/book_parts.h"
#include "content/people/talking_window.h"
#include "dialogue/talking_ui_manager.h"
#include "host/ui/canvas.h"
#include "host/ui/layout.h"
#include "ui/status_book/older/status_book.h"

// The older status book has five pages next to each other, and tabs below them. Each page is laid out for the
// whole screen, and then scaled down.
namespace content {
namespace {

using host::Object;
using host::TextAlign;
using host::Vec2;

constexpr Vec2 kScreen{1280, 720}, kPage{pellorin::UIStatus::SubPageSpace, 600};
// One factor, taken from the widths, serves both axes, so that nothing is distorted. The 720 units
// of height fit in the page's 600 as long as SubPageSpace is at most 1066, because 1066 / 1280 *
// 720 is just under 600.
constexpr float kScale = kPage.x / kScreen.x;
constexpr int kPages = 5, kChapterRows = 7;
constexpr Vec2 kIngredient{258, 44};

// The scale is on this object, and everything below it inherits it. A part that is 640 wide in
// here therefore takes up half of the page's width.
Object& AddScreen(Object& page, std::string_view name) {
    Object& screen = host::CreateRect(name, &page, kScreen).Owner();
    screen.SetLocalScale({kScale, kScale, 1});
    return screen;
}

// --- Figures ---

const PathPart kHome[] = {
    {"Paper", {60, 14}, {1160, 566}, "ui/old_book"},
    {"Hero", {760, 60}, {270, 226}, "hero/head"},
    {"Status", {690, 310}, {440, 180}},
    {"Status/LI/Back", {0, 0}, {440, 70}, "ui/dark_slip", kSlipBorder},
    {"Status/LI/Key", {24, 10}, {230, 50}, "", 0, 26, kPaper, TextAlign::Left},
    {"Status/LI/Value", {270, 10}, {146, 50}, "", 0, 34, kSun, TextAlign::Right},
    {"Status/LI (1)/Back", {0, 90}, {440, 70}, "ui/dark_slip", kSlipBorder},
    {"Status/LI (1)/Key", {24, 100}, {230, 50}, "", 0, 26, kPaper, TextAlign::Left},
    {"Status/LI (1)/Value", {270, 100}, {146, 50}, "", 0, 34, kSun, TextAlign::Right},
    {"ParameterList", {92, 44}, {471, 480}},
};
const PathPart kFigure[] = {
    {"Back", {}, {470, 43}, "ui/slip", kSlipBorder},
    {"Key", {16, 3}, {280, 34}, "", 0, 21, kInk, TextAlign::Left},
    {"Value", {296, 3}, {158, 34}, "", 0, 23, kAccentShade, TextAlign::Right},
};

// LI and LI (1) have no entry of their own in kHome, so the offset of the second row is in each of
// its parts. Its key is at 100, for example, where the key of the first row is at 10. Move all
// three parts together.
void AddHomePage(Object& page) {
    constexpr int kFigures = 10;
    Object& center = AddScreen(page, "Center");
    BuildParts(center, kHome);
    center.Find("Status/LI/Key")->Get<host::Text>()->Words = "最大生命";
    center.Find("Status/LI (1)/Key")->Get<host::Text>()->Words = "最大魔力";
    Object& figures = *center.Find("ParameterList");
    BuildParts(Add(figures, "LI", {}, {470, 43}), kFigure);
    // Ten rows of 43 and nine gaps of 4 take 466 units, which fits in the 480 of ParameterList.
    MakeCells(figures, 1, kFigures, {0, 4});
    for (Object* figure : figures.Children()) {
        // The first cell got its parts before MakeCells ran. This check keeps it from getting them
        // twice, and fills the cells that are still bare.
        if (!figure->Find("Key")) {
            BuildParts(*figure, kFigure);
        }
    }
}

// --- Key items ---

const PathPart kItems[] = {
    {"Paper", {60, 14}, {1160, 566}, "ui/old_book"},
    {"Grid", {88, 46}, {487, 480}},
    {"Detail", {kRight, 60}, {520, 440}},
    {"Detail/Back", {150, 0}, {220, 200}, "ui/slip", kSlipBorder},
    {"Detail/Icon", {180, 20}, {160, 160}, "ui/no_picture"},
    {"Detail/Name", {0, 214}, {520, 80}, "", 0, 30},
    {"Detail/Description", {10, 304}, {500, 140}, "", 0, 24},
};
const PathPart kItem[] = {
    {"Frame", {}, {50, 40}, "ui/item_cell"},
    {"Icon", {7, 2}, {36, 35}, "ui/no_picture"},
    {"New", {32, -6}, {22, 22}, "ui/new"},
};

void AddKeyItems(Object& page) {
    constexpr int kColumns = 9, kRows = 11;
    Object& center = AddScreen(page, "Center");
    BuildParts(center, kItems);
    Object& grid = *center.Find("Grid");
    BuildParts(Add(grid, "Item", {}, {50, 40}), kItem);
    // Nine columns of 50 with gaps of 4 are 482 wide, and eleven rows of 40 with gaps of 3 are 470
    // high. The grid has 487 by 480, so one more row or column wouldn't fit.
    MakeCells(grid, kColumns, kRows, {4, 3});
    for (Object* cell : grid.Children()) {
        if (!cell->Find("Icon")) {
            BuildParts(*cell, kItem);
        }
    }
}

// --- Dishes and weapons ---

const PathPart kRequirement[] = {
    {"Back", {}, kIngredient, "ui/slip", kSlipBorder},
    {"Icon", {8, 5}, {32, 32}, "ui/new"},
    {"Name", {44, 3}, {148, 36}, "", 0, 20, kInk, TextAlign::Left},
    {"New", {-8, -8}, {22, 22}, "ui/new"},
};
const PathPart kDishCounts[] = {
    {"Total", {190, 3}, {32, 36}, "", 0, 21, kInk, TextAlign::Right},
    {"Number", {226, 3}, {28, 36}, "", 0, 21, kInk, TextAlign::Left},
};
// Here the total is a child of the number, and its place counts from there: 226 - 36 = 190, the
// same spot as in kDishCounts. Moving Number moves both in this table, but not in the other one.
const PathPart kWeaponCounts[] = {
    {"Number", {226, 3}, {28, 36}, "", 0, 21, kInk, TextAlign::Left},
    {"Number/Total", {-36, 0}, {32, 36}, "", 0, 21, kInk, TextAlign::Right},
};

// Adds the cells for the ingredients that a dish or a weapon needs, two in each row.
void AddRequirements(Object& list, std::span<const PathPart> counts) {
    Object& cell = Add(list, "Cell", {}, kIngredient);
    BuildParts(cell, kRequirement);
    BuildParts(cell, counts);
    cell.Find("New")->SetActive(false);
    // Two cells of 258 and the gap of 4 make 520, the same width as the descriptions above them.
    // Three rows give room for six ingredients.
    MakeCells(list, 2, 3, {4, 6});
}

// The pop-up is a child of the page and not of a scaled screen, so its numbers are in page units.
// One pop-up serves all chapters of its page. Neither its back nor its words take the pointer, so
// it doesn't block what lies below it.
void AddPopUp(Object& page, std::string_view name) {
    Object& popUp = Add(page, name, {540, 160}, {446, 108});
    Draw(popUp, "ui/dark_slip", kSlipBorder).TakesPointer = false;
    host::Text& words = Write(Add(popUp, "Text", {14, 8}, {418, 88}), "", 20, TextAlign::Left);
    words.Tint = kPaper;
    words.TakesPointer = false;
}

// UnlockerInfor and Ingredients fill the same area, so they can be read only one at a time. Places
// count from the parent: Exp/Icon is at 820 + 106 = 926 on the screen. A parent without an entry,
// such as Description, adds no offset.
const PathPart kDish[] = {
    {"IconKey", {kRight, 42}, {150, 150}, "ui/dish_unknown"},
    {"NameKey", {820, 44}, {270, 76}, "", 0, 30, kInk, TextAlign::Left},
    {"Exp", {820, 126}, {240, 44}, "ui/dark_slip", kSlipBorder},
    {"Exp/Words", {12, 4}, {92, 36}, "", 0, 22, kSun, TextAlign::Left, "要價"},
    {"Exp/Icon", {106, 6}, {32, 32}, "fx/exp"},
    {"Exp/ExpRequiredKey", {140, 4}, {88, 36}, "", 0, 26, kPaper, TextAlign::Right},
    {"ButtonKey", {922, 500}, {250, 56}},
    {"Description/DescriptionKey", {kRight, 202}, {520, 124}, "", 0, 25},
    {"UnlockerInfor", {kRight, kBelowTop}, kBelow},
    {"UnlockerInfor/Head/UnlockerIconKey", {10, 24}, {92, 92}, "ui/dish_unknown"},
    {"UnlockerInfor/UnlockerDescriptionKey", {118, 20}, {396, 100}, "", 0, 26, kAccentShade, TextAlign::Left},
    {"Ingredients", {kRight, kBelowTop}, kBelow},
};

// Each chapter is a full screen of its own, and the chapters of a page lie on top of each other.
// AnimateOnOff comes last and gets Buffbook, which holds the book with its list and details. The
// stomach is added to the screen instead.
void AddDishChapter(Object& page, std::string_view name, std::string_view title) {
    Object& screen = AddScreen(page, name);
    Object& book = PartAt(screen, "Buffbook/Root/Book");
    AddLabels(book, 2);
    AddSpread(book, "ExpCurrentKey");
    AddTitle(book, title);
    AddWholeList(PartAt(book, "PageList"), "Content", kDishCell, kChapterRows);
    Object& detail = PartAt(book, "PageDetail");
    BuildParts(detail, kDish);
    AddRequirements(*detail.Find("Ingredients"), kDishCounts);
    AddStomach(screen);
    AnimateOnOff(*screen.Find("Buffbook"));
}

// The slot needs a line that dishes don't have. So the name is 66 high instead of 76, and the
// price starts at 142 instead of 126. InforLocked has a place apart from the ingredients, so
// unlike in kDish both can be seen together.
const PathPart kWeapon[] = {
    {"Padding/IconBG/IconKey", {kRight, 42}, {150, 150}, "ui/dish_unknown"},
    {"Padding/NameKey", {820, 44}, {270, 66}, "", 0, 30, kInk, TextAlign::Left},
    {"Padding/IconBG/SlotKey", {820, 108}, {250, 30}, "", 0, 22, kAccentShade, TextAlign::Left},
    {"Padding/IconBG/Exp", {820, 142}, {240, 44}, "ui/dark_slip", kSlipBorder},
    {"Padding/IconBG/Exp/Words", {12, 4}, {92, 36}, "", 0, 22, kSun, TextAlign::Left, "要價"},
    {"Padding/IconBG/Exp/Icon", {106, 6}, {32, 32}, "fx/exp"},
    {"Padding/IconBG/Exp/ExpRequiredKey", {140, 4}, {88, 36}, "", 0, 26, kPaper, TextAlign::Right},
    {"Padding/IconBG/IconBG (1)/DescriptionKey", {kRight, 202}, {520, 124}, "", 0, 24},
    {"InforLocked", kBelowMaterials, {500, 84}},
    {"InforLocked/Upper/IconLockerKey", {10, 2}, {78, 78}, "ui/dish_unknown"},
    {"InforLocked/LockerDescriptionKey", {104, 2}, {390, 78}, "", 0, 26, kAccentShade, TextAlign::Left},
    {"Ingredients (1)", {kRight, kBelowTop}, kBelow},
};

// The chapters keep their labels at different paths. labelsIn is the path below the chapter's
// screen, and an empty one puts the labels on the screen itself.
void AddWeaponChapter(Object& page, std::string_view name, std::string_view title,
                      std::string_view labelsIn) {
    Object& screen = AddScreen(page, name);
    Object& left = PartAt(screen, "Center/Left");
    AddSpread(left, "ExpCurrentKey");
    AddTitle(left, title);
    AddLabels(labelsIn.empty() ? screen : PartAt(screen, labelsIn));
    AddWholeList(left, "Grids", kWeaponCell, kChapterRows);
    Object& right = PartAt(screen, "Right (1)");
    BuildParts(right, kWeapon);
    AddRequirements(*right.Find("Ingredients (1)"), kWeaponCounts);
    BuildParts(PartAt(screen, "Dock"), kTwoHands);
}

// --- What the player has heard ---

const PathPart kTalks[] = {
    {"Paper", {60, 14}, {1160, 566}, "ui/old_book"},
    {"Body", {96, 104}, {1089, 400}},
    {"Foot/Prev", {820, 496}, {40, 40}, "", 0, 28},
    {"Foot/Current", {862, 496}, {46, 40}, "", 0, 26, kInk, TextAlign::Right},
    {"Foot/Of", {908, 496}, {24, 40}, "", 0, 26},
    {"Foot/Max", {932, 496}, {46, 40}, "", 0, 26, kInk, TextAlign::Left},
    {"Foot/Next", {980, 496}, {40, 40}, "", 0, 28},
};
const PathPart kTalk[] = {
    {"Back", {}, {1088, 58}, "ui/slip", kSlipBorder},
    {"Porrait", {14, 4}, {52, 48}, "ui/no_picture"},
    {"Name", {86, 5}, {170, 44}, "", 0, 24, kAccentShade, TextAlign::Left},
    {"Text", {266, 5}, {800, 44}, "", 0, 23, kInk, TextAlign::Left},
};

void AddTalks(Object& page) {
    constexpr int kTalksOnPage = 6;
    Object& center = AddScreen(page, "Center");
    BuildParts(center, kTalks);
    // The current page is aligned right and ends at 862 + 46 = 908, where the slash begins. The
    // last page is aligned left and starts at 932, where the slash ends. So both numbers stay next
    // to the slash when they get longer.
    for (const auto& [name, words] : {std::pair{"Prev", "<"}, {"Of", "/"}, {"Next", ">"}}) {
        center.Find("Foot")->Find(name)->Get<host::Text>()->Words = words;
    }
    AddTitle(center, "聽過的話");
    Object& talks = *center.Find("Body");
    // Rows of 58 at steps of 64 leave gaps of 6. The sixth row ends at 5 * 64 + 58 = 378 in the
    // body, or 482 on the screen, just above the foot at 496.
    for (int i = 0; i < kTalksOnPage; ++i) {
        BuildParts(Add(talks, "Talk", {0, 64 * static_cast<float>(i)}, {1088, 58}), kTalk);
    }
    // The dim layer is added after the list and before the talking window, so that it comes
    // between the two.
    AddStretched(page, "BG").Add<host::Image>().Tint = kDim;
    Object& window = AddTalkingWindow(page).Owner();
    // The window isn't inside the scaled screen, so it needs the same size and scale itself. With
    // both anchors in the middle, SetSize gives its real size and not a difference from the
    // page's.
    window.Get<host::Rect>()->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f}).SetSize(kScreen);
    window.SetLocalScale({kScale, kScale, 1});
}

// --- The foot ---

struct Tab {
    std::string_view Name, Words, New;
};
constexpr Tab kTabs[] = {{"Paramaters", "狀態", ""},
                         {"ImportantItems", "重要物品", "New (1)"},
                         {"Cuisine", "料理", "New"},
                         {"Weapon", "武器", "New"}};

// Four tabs of 230 and three gaps of 14 need 962 units, and the row has 980. The page with the
// talks has no tab here.
void AddTabs(Object& root) {
    constexpr Vec2 kTab{230, 62};
    Object& row = Add(PartAt(root, "Foot"), "Vertical", {160, 640}, {kTab.x * 4 + 60, kTab.y});
    row.Add<host::LineLayout>().Spacing = 14;
    for (const Tab& tab : kTabs) {
        Object& frame = AddStretched(Add(row, tab.Name, {}, kTab), "Frame");
        Draw(frame, "ui/slip", kSlipBorder);
        Write(AddStretched(frame, "Text"), tab.Words, 26).TakesPointer = false;
        // The first tab has no name for a mark and gets none. The others have it in their upper
        // right corner, 8 units past the edge: 204 + 34 = 238 on a tab of 230.
        if (!tab.New.empty()) {
            Draw(Add(frame, tab.New, {204, -10}, {34, 34}), "ui/new").TakesPointer = false;
        }
    }
}

}  // namespace

// The body shows one page at a time through its mask. The pages are side by side in the content,
// so shifting the content by kPage.x brings the next one into view. Page two, for example, starts
// at exactly one kPage.x.
Object& MakeStatusBook() {
    Object& root = host::CreateTemplate("Status");
    root.Add<host::Rect>().Stretch();
    root.Add<host::Image>().Tint = kDim;
    Object& body = Add(root, "Body", {(kScreen.x - kPage.x) / 2, 24}, kPage);
    body.Add<host::Mask>();
    // The content is one unit wider than its five pages, so a rounding error can't leave it too
    // narrow for them. Its anchor and pivot are both in the same corner, so its position counts
    // from the body's corner to its own.
    Object& content = host::CreateRect("Content", &body, {kPage.x * kPages + 1, kPage.y})
                          .SetAnchor({0, 1})
                          .SetPivot({0, 1})
                          .Owner();
    // The grid places the pages in the order in which they are added below. Changing the order of
    // the addPage calls changes the order of the pages.
    auto& pages = content.Add<host::GridLayout>();
    pages.CellSize = kPage;
    pages.Columns = kPages;
    const auto addPage = [&content](std::string_view name) -> Object& {
        return host::CreateRect(name, &content, kPage).Owner();
    };
    AddHomePage(addPage("HomePage"));
    AddKeyItems(addPage("Page1"));
    Object& dishes = addPage("Page1 (1)");
    AddDishChapter(dishes, "Buffbook_1", "開胃小吃");
    AddDishChapter(dishes, "Buffbook_c2", "辦桌大菜");
    AddPopUp(dishes, "IngredientPop");
    Object& weapons = addPage("Page1 (2)");
    AddWeaponChapter(weapons, "WeaponCraftingBook_c1", "入門兵器", "Center/Left");
    AddWeaponChapter(weapons, "WeaponUI_c2 1", "趁手兵器", "");
    AddWeaponChapter(weapons, "WeaponUI_c3", "壓軸兵器", "");
    AddPopUp(weapons, "IngredientPop (1)");
    AddTalks(addPage("Page1 (3)"));
    // The tabs belong to the root, because the body's mask would cut them off. The body ends at 24
    // + 600 = 624, and the tabs start at 640.
    AddTabs(root);
    return root;
}

}  // namespace content
