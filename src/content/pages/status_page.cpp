/*
 * Builds a single scene that holds the contents of several tabs at once. kLayers gives each layer
 * its place, and the contents of different tabs share the area on the left and the panel on the
 * right. BuildStatusPage has BuildPage turn that table into objects, and then finds some of them
 * by name to add captions, icons and the hero's head. Such a name has to be the same in the table
 * and in the call, because the result of Find is used without a check. RegisterStatusPage gives
 * the builder to the host under the scene's name.
 */
#include "content/pages/status_page.h"

#include "content/pages/page_layers.h"
#include "content/paper/slips.h"
#include "host/scene/scene.h"

// The tabs are in the upper left corner. When the player opens the cooking page from its tab, the tabs stay
// in front of that page and cover its title. The tab of the bag has the same layout as the cooking page: a
// grid on the left, and a panel on the right.
namespace content {
namespace {

using host::Color;
using host::Object;
using host::TextAlign;
using host::TextRow;
using host::Vec2;

constexpr Color kSun = Color::Hex(0xffd56a), kBrown = Color::Hex(0x59353a);
constexpr Vec2 kTab{88, 64};
constexpr Vec2 kButton{188, 50};
// The grids of recipe books, recipes and key items each fill this area. It ends above the table in the
// background image, so that the table's edge isn't behind the frames of the lowest cells.
constexpr Vec2 kCells{84, 144}, kRoom{577, 420};
// The first cell of each grid is at kCells. Two layers without a picture mark the far end of the
// first row and of the first column. For books they are at 577 - 92 = 485 and 420 - 86 = 334 from
// the first cell, so that the outer cells end exactly at the edge of kRoom. A new cell size moves
// these marks too.
constexpr Vec2 kBook{92, 86}, kPage{54, 58}, kSpecial{112, 134};

// Tabs of 88 at steps of 96 leave gaps of 8. The sixth starts at 564 and ends at 652, inside the
// strip behind the tabs, which ends at 670.
constexpr Vec2 TabAt(int index) {
    return {84 + 96 * static_cast<float>(index), 10};
}
// The third button ends at 84 + 390 + 188 = 662, about where the cells below end. The buttons end
// at 88 + 50 = 138, and the cells start at 144.
constexpr Vec2 ButtonAt(int index) {
    return {84 + 195 * static_cast<float>(index), 88};
}

constexpr Vec2 kFigure{470, 42};
// The step of 51 has to match the one for the icons in BuildStatusPage, or the icons drift away
// from their lines.
constexpr Vec2 FigureAt(int index) {
    return {170, 112 + 51 * static_cast<float>(index)};
}
constexpr Vec2 kReset{330, 62};
// The third button ends at 206 + 680 + 330 = 1216, as does the line of text above the buttons. The
// words on a button have their own layer, 10 units in from each side.
constexpr Vec2 ResetAt(int index) {
    return {206 + 340 * static_cast<float>(index), 642};
}

constexpr Vec2 kBuild{578, 94}, kSlot{64, 52};
// Five builds of 94 at steps of 99 reach from 92 to 582. The layers of the second to fifth build
// have no picture and just give a place.
constexpr Vec2 BuildAt(int index) {
    return {84, 92 + 99 * static_cast<float>(index)};
}
// The slots of the first build. They are 64 wide at steps of 57, so neighbours overlap by 7 like
// links of a chain. The seventh ends 10 + 342 + 64 = 416 units into the build, and the cell for
// the main hand starts at 424.
constexpr Vec2 SlotAt(int index) {
    return BuildAt(0) + Vec2{10 + 57 * static_cast<float>(index), 20};
}

// The panel on the right has its middle at 676 + 540 / 2 = 946. Pictures of different widths are
// centred there, such as the dishes at 852 + 94 and the bag at 858 + 88. The three difficulty
// icons have the same place, so one covers the others if they are shown together. Layers for text
// have no picture and a border of 0, followed by the size and colour of the words. The cursor of
// the tabs starts 7 units before its tab and is 14 larger, which leaves the same margin on all
// sides.
const PageLayer kLayers[] = {
    {"130_TabsBg", "", {76, 0}, {594, 84}},
    {"006_PlayerStatusButton", "ui/tab_status", TabAt(0), kTab},
    {"005_ItemButton", "ui/tab_bag", TabAt(1), kTab},
    {"004_CookBookButton", "ui/tab_menu", TabAt(2), kTab},
    {"003_WeaponBookButton", "ui/tab_weapons", TabAt(3), kTab},
    {"002_BuildManagerButton", "ui/tab_builds", TabAt(4), kTab},
    {"001_Exit", "ui/tab_leave", TabAt(5), kTab},
    {"001_MenuButtonSelect", "ui/cursor", TabAt(0) - Vec2{7, 7}, kTab + Vec2{14, 14}, kCursorBorder},

    {"089_HeroStatus", "ui/slip", {84, 92}, {578, 494}, kSlipBorder},
    {"098_GamingTimeText", "", FigureAt(0), kFigure, 0, 29, kInk},
    {"090_MaxHealthText", "", FigureAt(1), kFigure, 0, 29, kInk},
    {"091_MaxMana", "", FigureAt(2), kFigure, 0, 29, kInk},
    {"092_DamageDealtText", "", FigureAt(3), kFigure, 0, 29, kInk},
    {"093_DeathTime", "", FigureAt(4), kFigure, 0, 29, kInk},
    {"094_MaxDamageText", "", FigureAt(5), kFigure, 0, 29, kInk},
    {"095_MaxDamage", "", FigureAt(6), kFigure, 0, 29, kInk},
    {"096_MaxDps", "", FigureAt(7), kFigure, 0, 29, kInk},
    {"097_GamePercentText", "", FigureAt(8), kFigure, 0, 26, kAccentShade},
    {"058_ItemUIBG", "ui/recipe", {676, 14}, {540, 584}},
    {"113_DifficultyIcon_Easy", "dish/pudding", {852, 32}, {188, 188}},
    {"112_DifficultyIcon_Normal", "dish/claw_rice", {852, 32}, {188, 188}},
    {"111_DifficultyIcon_Hard", "dish/chili_fish", {852, 32}, {188, 188}},
    {"114_DifficultyText", "", {708, 232}, {476, 110}, 0, 40, kInk, TextAlign::Center, TextRow::Middle, true},
    {"106_StoryResetSelectText", "", {206, 597}, {1010, 34}, 0, 26, kSun},
    {"107_StoryResetButton", "ui/slip", ResetAt(0), kReset, kSlipBorder},
    {"117_DifficultyButton", "ui/slip", ResetAt(1), kReset, kSlipBorder},
    {"110_BossResetButton", "ui/slip", ResetAt(2), kReset, kSlipBorder},
    {"107_StoryResetText", "", ResetAt(0) + Vec2{10, 6}, kReset - Vec2{20, 18}, 0, 23, kInk,
     TextAlign::Center},
    {"116_DifficultyButtonText", "", ResetAt(1) + Vec2{10, 6}, kReset - Vec2{20, 18}, 0, 23, kInk,
     TextAlign::Center},
    {"109_BossResetButtonText", "", ResetAt(2) + Vec2{10, 6}, kReset - Vec2{20, 18}, 0, 23, kInk,
     TextAlign::Center},
    {"105_StoryResetSelect", "ui/cursor", ResetAt(0), kReset + Vec2{14, 14}, kCursorBorder},

    {"087_BuildSlotBG", "ui/slip", BuildAt(0), kBuild, kSlipBorder},
    {"085_Stomch_Slot_01", "ui/link", SlotAt(0), kSlot},
    {"084_Stomch_Slot_02", "ui/link", SlotAt(1), kSlot},
    {"083_Stomch_Slot_03", "ui/link", SlotAt(2), kSlot},
    {"082_Stomch_Slot_04", "ui/link", SlotAt(3), kSlot},
    {"081_Stomch_Slot_05", "ui/link", SlotAt(4), kSlot},
    {"080_Stomch_Slot_06", "ui/link", SlotAt(5), kSlot},
    {"079_Stomch_Slot_07", "ui/link", SlotAt(6), kSlot},
    {"075_MainhandSlot", "ui/item_cell", BuildAt(0) + Vec2{424, 12}, {68, 68}},
    {"073_SubhandSlot", "ui/item_cell", BuildAt(0) + Vec2{498, 12}, {68, 68}},
    {"074_MainhandSlot_Icon", "ui/new", BuildAt(0) + Vec2{430, 18}, {56, 52}},
    {"072_SubhandSlot_Icon", "ui/new", BuildAt(0) + Vec2{504, 18}, {56, 52}},
    {"071_BuildSlot02", "", BuildAt(1), kBuild},
    {"070_BuildSlot03", "", BuildAt(2), kBuild},
    {"069_BuildSlot04", "", BuildAt(3), kBuild},
    {"068_BuildSlot05", "", BuildAt(4), kBuild},
    {"067_BuildSlotsSelect_Euip", "ui/current", BuildAt(0), kBuild + Vec2{8, 10}, kCursorBorder},
    {"066_BuildSlotsSelect", "ui/cursor", BuildAt(0), kBuild + Vec2{18, 20}, kCursorBorder},
    {"065_BuildSlotsArt", "ui/stomachs", {796, 32}, {300, 180}},
    {"064_BuildManagerNameText",
     "",
     {708, 222},
     {476, 56},
     0,
     32,
     kInk,
     TextAlign::Center,
     TextRow::Middle,
     true},
    {"063_BuildManagerInfoText", "", {708, 288}, {476, 200}, 0, 27, kInk, TextAlign::Center, TextRow::Top},

    {"088_SwitchBuild", "", {830, 514}, {240, 62}},

    {"062_RecipeBookButton", "ui/slip", ButtonAt(0), kButton, kSlipBorder},
    {"060_RecipeButton", "ui/slip", ButtonAt(1), kButton, kSlipBorder},
    {"061_SpecialItemButton", "ui/slip", ButtonAt(2), kButton, kSlipBorder},
    {"059_ItemPageButtonSelect", "ui/cursor", ButtonAt(0), kButton + Vec2{14, 14}, kCursorBorder},

    {"041_CookBookSlotIconBG", "ui/item_cell", kCells, kBook},
    {"040_CookBookSlotIcon", "ui/new", kCells, kBook - Vec2{26, 26}},
    {"035_CookBookSlot06", "", kCells + Vec2{kRoom.x - kBook.x, 0}, kBook},
    {"031_CookBookSlot10", "", kCells + Vec2{0, kRoom.y - kBook.y}, kBook},
    {"030_CookBookSlotSelect", "ui/cursor", kCells, kBook + Vec2{12, 12}, kCursorBorder},
    {"014_RecipeSlotBG", "ui/item_cell", kCells, kPage},
    {"013_RecipeSlotIcon", "ui/new", kCells, kPage - Vec2{14, 14}},
    {"021_RecipeSlot10", "", kCells + Vec2{kRoom.x - kPage.x, 0}, kPage},
    {"015_RecipeSlot16", "", kCells + Vec2{0, kRoom.y - kPage.y}, kPage},
    {"012_RecipeSlotSelect", "ui/cursor", kCells, kPage + Vec2{12, 12}, kCursorBorder},
    {"050_SpecialItemSlotBG", "ui/item_cell", kCells, kSpecial},
    {"049_SpecialItemSlotBGIcon", "ui/new", kCells, kSpecial - Vec2{30, 44}},
    {"045_SpecialItemSlot5", "", kCells + Vec2{kRoom.x - kSpecial.x, 0}, kSpecial},
    {"043_SpecialItemSlot7", "", kCells + Vec2{0, kRoom.y - kSpecial.y}, kSpecial},
    {"042_SpecialItemSlotSelect", "ui/cursor", kCells, kSpecial + Vec2{12, 12}, kCursorBorder},

    {"054_Item_", "ui/bag", {858, 36}, {176, 176}},
    {"055_ItemName", "", {708, 226}, {476, 86}, 0, 30, kInk, TextAlign::Center, TextRow::Middle, true},
    {"057_ItemtTextInfo", "", {708, 316}, {476, 112}, 0, 27, kInk, TextAlign::Center, TextRow::Top},
    {"056_ItemtTextInfo_Story", "", {708, 434}, {476, 124}, 0, 26, kBrown, TextAlign::Center, TextRow::Top},

    {"011_CollectPercentBarFrame", "ui/dark_slip", {206, 644}, {808, 58}, kSlipBorder},
    {"010_CollectPercentBar", "ui/percent", {222, 656}, {776, 34}},
    {"008_CollectPercentText", "", {210, 604}, {560, 36}, 0, 27, kSun},
    {"007_CollectPercentTextNumber", "", {850, 604}, {160, 36}, 0, 28, kPaper, TextAlign::Right},
    {"009_CollectPercent100Icon", "ui/star_on", {1028, 632}, {76, 76}},

    {"144_BackToGame", "ui/slip", {390, 270}, {500, 110}, kSlipBorder},
};

// The parameter has no name because the builder doesn't need it. It is there to fit what
// RegisterScene takes.
void BuildStatusPage(std::string_view) {
    Object& page = BuildPage(kLayers, PageGround::WallBehindOthers);
    // Covers the title of the page that is shown below the tabs. Otherwise players would see this title
    // behind the tabs.
    Draw(*page.Find("130_TabsBg"), "ui/dark_slip", kSlipBorder);
    Caption(page, "062_RecipeBookButton", "食譜書", 26, kInk);
    Caption(page, "060_RecipeButton", "食譜殘頁", 26, kInk);
    Caption(page, "061_SpecialItemButton", "特殊物品", 26, kInk);
    Caption(page, "088_SwitchBuild", "切換", 26, kInk);
    AddKeyCap(page, "088_SwitchBuild", redev::quastel::InputName::Confirm);
    // The label is a child of the frame around the build in use, so it moves along with that
    // frame. Its x of -80 puts it to the left of the builds, from 4 to 86 on the screen. It has to
    // exist before the Caption call below, which looks it up by its path.
    Object& inUse = Add(*page.Find("067_BuildSlotsSelect_Euip"), "InUse", {-80, 32}, {82, 40});
    Draw(inUse, "ui/teal_slip", kSlipBorder).TakesPointer = false;
    Caption(page, "067_BuildSlotsSelect_Euip/InUse", "使用中", 22, kPaper);
    Caption(page, "144_BackToGame", "回到遊戲", 28, kInk);
    AddKeyCap(page, "144_BackToGame", redev::quastel::InputName::Confirm);
    // The icons are in the order of the lines from FigureAt(0) on. There are eight for nine lines,
    // so the last line, the percentage, has none.
    constexpr const char* kFigureIcons[] = {"ui/clock",  "ui/heart",       "ui/drop", "ui/face_sick",
                                            "ui/served", "weapon/cleaver", "fx/hit",  "ui/flames"};
    // Counted from the top of the slip at 92, so the first icon is at 92 + 20 = 112, level with
    // FigureAt(0). On the screen the icons reach from 106 to 152, and the text starts at 170.
    float top = 20;
    for (const char* icon : kFigureIcons) {
        host::Image& image = Draw(Add(*page.Find("089_HeroStatus"), "Icon", {22, top}, {46, 42}), icon);
        // The pictures have different shapes, and without this they would be stretched to 46 by
        // 42.
        image.KeepAspect = true;
        image.TakesPointer = false;
        top += 51;
    }
    // Adds the hero's head. The cooking page and the weapon page also show it at this place.
    Draw(Add(*page.Find("065_BuildSlotsArt"), "Face", {-734, 564}, {138, 115}), "hero/head");
    // The same holds for weapons, whose pictures share a box of 56 by 52.
    for (const char* weapon : {"074_MainhandSlot_Icon", "072_SubhandSlot_Icon"}) {
        page.Find(weapon)->Get<host::Image>()->KeepAspect = true;
    }
    // This head and the next are at the same point of the screen as the one above, (62, 596), but
    // count from other parents: 206 - 144 and 644 - 48 here, 84 - 22 and 92 + 504 below. Each
    // belongs to the contents of another tab and is shown or hidden with its parent. If one of
    // these parents moves, its head needs a new offset.
    Draw(Add(*page.Find("011_CollectPercentBarFrame"), "Face", {-144, -48}, {138, 115}), "hero/head");
    Draw(Add(*page.Find("089_HeroStatus"), "Face", {-22, 504}, {138, 115}), "hero/head");
    AddTemplates("CanvasPrefab", {{"TextSans_12", 22}, {"TextOrangeKid_14", 28}, {"TextSans_8", 20}});
}

}  // namespace

// The name is the key under which the host finds this scene, so it has to match the name that is
// used to load it.
void RegisterStatusPage() {
    host::RegisterScene("statusUiRemake", BuildStatusPage);
}

}  // namespace content
