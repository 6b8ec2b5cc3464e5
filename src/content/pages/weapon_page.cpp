/*
 * Builds the weapon page from one table of layers and registers it as a scene. The layers are made
 * first, because the later steps look them up by name to give them words, picture settings and a
 * key cap. Only the first card of the grid and the first ingredient row are laid out in full; for
 * the others the table gives just the distances. The effects are added last, to an object that
 * holds templates.
 */
#include "content/pages/weapon_page.h"

#include "content/pages/page_layers.h"
#include "content/pages/page_templates.h"
#include "content/pages/performances.h"
#include "content/paper/slips.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"

// The weapons hang on the smith's wall, the one that is looked at has its ticket, and on the counter lie the
// hero's hands.
namespace content {
namespace {

using host::Clip;
using host::Color;
using host::Object;
using host::TextAlign;
using host::TextRow;
using host::Vec2;

constexpr Color kSun = Color::Hex(0xffd56a);

constexpr Vec2 kTicket{676, 14};
constexpr Vec2 kRow{496, 44}, kRowPlace{698, 364};
// Rows are 44 high and start every 46, so 2 stay free between them. The third ends at 364 + 2 * 46
// + 44 = 500, which is 10 above the buttons.
constexpr float kNextRow = 46;
constexpr Vec2 kButton{240, 62}, kLeftButton{698, 510}, kRightButton{950, 510};
// The icon is centred in its cell: (78 - 58) / 2 = 10 and (70 - 52) / 2 = 9 lead from {83, 77} to
// {93, 86}. `kLastCell` isn't a place but the distance from the first cell to the last.
constexpr Vec2 kCell{78, 70}, kCellPlace{83, 77}, kWeapon{58, 52}, kWeaponPlace{93, 86}, kLastCell{498, 438};
// The icon starts 8 below the top of its slot, so its 84 leave another 8 free at the bottom of the
// 100.
constexpr Vec2 kHand{270, 100}, kMainHand{214, 604}, kSubHand{508, 604}, kHeld{92, 84};

// Measures from the corner of the first ingredient row, so that its parts follow when `kRowPlace`
// changes. `InRow(10, 3)` is {708, 367}.
constexpr Vec2 InRow(float left, float top) {
    return kRowPlace + Vec2{left, top};
}

// The code below finds layers by these names, so a name must change in both places. The two corner
// icons tell how far the grid reaches: the first row ends at {591, 86}, the first column at {93,
// 524}. The second and third ingredient rows have only a place and a size, at {698, 410} and {698,
// 456}. The layers about the needed recipe lie over the same area as these rows, so both groups at
// once would cover each other.
const PageLayer kLayers[] = {
    {"74_Menu_Chpt01", "", {84, 8}, {400, 62}},
    {"73_Menu_Chpt02", "", {84, 8}, {400, 62}},
    {"72_Menu_Chpt03", "", {84, 8}, {400, 62}},
    {"34_ExpTag", "ui/dark_slip", {488, 14}, {174, 50}, kSlipBorder},
    {"34_ExpIcon", "fx/exp", {500, 22}, {34, 34}},
    {"33_ExpPointOwn", "", {540, 16}, {108, 46}, 0, 28, kPaper, TextAlign::Right},

    {"02_Book_Weapon_Label_C1", "ui/bookmark_1", {0, 92}, {74, 62}},
    {"03_Book_Weapon_Label_C2", "ui/bookmark_2", {0, 164}, {74, 62}},
    {"05_Book_Weapon_Label_C3", "ui/bookmark_3", {0, 236}, {74, 62}},
    {"01_Label_Select", "ui/cursor", {-10, 86}, {90, 74}, kCursorBorder},

    {"76_Board", "ui/board", kCellPlace - Vec2{9, 9}, kLastCell + kCell + Vec2{18, 18}},
    // The first card, and how far the others reach.
    {"32_WeaponstorekSlot_BG", "ui/dish_cell", kCellPlace, kCell},
    {"31_WeaponSlot_WeaponIcon", "", kWeaponPlace, kWeapon},
    {"30_WeaponSlot_Equiped", "ui/dish_eaten", kCellPlace, kCell},
    {"21_New_Icon", "ui/new", {138, 74}, {28, 28}},
    {"18_Weapon_Colnum01", "", kWeaponPlace + Vec2{kLastCell.x, 0}, kWeapon},
    {"12_Weapon_Colnum07", "", kWeaponPlace + Vec2{0, kLastCell.y}, kWeapon},
    {"29_WeaponSlot_Selected", "ui/dish_chosen", {83, 77}, {100, 92}},
    {"28_WeaponSlot_Cursor", "ui/dish_cursor", {83, 77}, {104, 96}},

    {"75_Ticket", "ui/recipe", kTicket, {540, 584}},
    {"53_WeaponIcon_Big", "weapon/WoodRod", {826, 56}, {228, 140}},
    {"65_WeaponHand_Main", "ui/hand_main", {700, 36}, {56, 48}},
    {"64_WeaponHand_Sub", "ui/hand_sub", {758, 36}, {56, 48}},
    {"62_WeaponHand_Text", "", {696, 88}, {124, 34}, 0, 20, kInk, TextAlign::Center},
    {"40_DropInfo_BG", "ui/dark_slip", {1068, 34}, {132, 142}, kSlipBorder},
    {"43_DropMonster_Text", "", {1074, 40}, {120, 30}, 0, 24, kSun, TextAlign::Center},
    {"38_DropInfo_MonsterIcon", "ui/monster_unknown", {1088, 72}, {92, 92}},
    {"67_WeaponName", "", {708, 222}, {476, 52}, 0, 40, kInk, TextAlign::Center, TextRow::Middle, true},
    {"54_WeaponInfo_Text", "", {700, 274}, {492, 88}, 0, 22, kInk, TextAlign::Center},

    {"50_ingredients_SlotBG", "ui/dark_slip", kRowPlace, kRow, kSlipBorder},
    {"51_ingredients_Slot02", "", kRowPlace + Vec2{0, kNextRow}, kRow},
    {"52_ingredients_Slot03", "", kRowPlace + Vec2{0, 2 * kNextRow}, kRow},
    {"47_ingredientsIcon", "ui/new", InRow(10, 3), {38, 38}},
    {"42_ingredients_Name", "", InRow(58, 3), {236, 38}, 0, 23, kPaper},
    {"46_ingredients_own", "", InRow(304, 3), {56, 38}, 0, 26, kPaper},
    {"44_[", "ui/bracket", InRow(371, 8), {10, 28}},
    {"43_ingredients_Require", "", InRow(390, 3), {46, 38}, 0, 26, kPaper},
    {"45_]", "ui/bracket_end", InRow(428, 8), {10, 28}},
    {"49_ingredients__NotEnough", "ui/short", InRow(452, 7), {30, 30}},
    {"48_ingredients__Enough", "ui/enough", InRow(452, 7), {30, 30}},
    {"41_ingredients_Selected", "ui/cursor", kRowPlace - Vec2{8, 7}, kRow + Vec2{16, 14}, kCursorBorder},

    {"37_NeedRecipeIcon", "ui/dish_unknown", {712, 404}, {92, 92}},
    {"36_RecipeNeedText", "", {712, 366}, {240, 36}, 0, 26, kAccentShade},
    {"35_RecipeNeedName", "", {818, 404}, {366, 92}, 0, 28, kInk, TextAlign::Left, TextRow::Middle, true},

    {"60_-", "ui/dark_slip", kLeftButton, kButton, kSlipBorder},
    {"61_BrainPointCostIcon", "fx/exp", kLeftButton + Vec2{112, 12}, {36, 36}},
    {"59_ExpPointCostText", "", kLeftButton + Vec2{150, 8}, {76, 44}, 0, 28, kPaper, TextAlign::Right},
    {"69_CraftButton", "ui/red_slip", kRightButton, kButton, kSlipBorder},
    {"68_CraftButton_Selected", "ui/cursor", kRightButton - Vec2{8, 8}, kButton + Vec2{16, 16},
     kCursorBorder},

    {"57_Ingredients_Info", "ui/slip", {390, 364}, {296, 138}, kSlipBorder},
    {"56_Ingredients_Info_Text", "", {408, 374}, {262, 112}, 0, 21, kInk, TextAlign::Left},

    {"10_Face", "hero/head", {62, 596}, {138, 115}},
    {"10_MainhandSlot", "ui/dark_slip", kMainHand, kHand, kSlipBorder},
    {"07_SubhandSlot", "ui/dark_slip", kSubHand, kHand, kSlipBorder},
    {"09_MainhandSlot_Icon", "weapon/WoodRod", kMainHand + Vec2{14, 8}, kHeld},
    {"06_SubhandSlot_Icon", "weapon/WoodRod", kSubHand + Vec2{14, 8}, kHeld},
    {"08_Hand_Select", "ui/cursor", kMainHand, kHeld + Vec2{16, 14}, kCursorBorder},

    {"01_Exit", "ui/close", {1225, 11}, {44, 44}},
    {"02_Exit_Select", "ui/cursor", {1217, 3}, {60, 60}, kCursorBorder},
};

struct CaptionRow {
    const char *Layer, *Words;
    float Letters;
    Color Tint;
    TextAlign Align = TextAlign::Center;
    float Left = 0;  // of something beside them
};
// In the hand slots the icon ends at 14 + 92 = 106, so words that start at 112 stay clear of it.
const CaptionRow kCaptions[] = {
    {"69_CraftButton", "打造！", 28, kPaper, TextAlign::Center, 70},
    {"60_-", "要價", 22, kSun, TextAlign::Left},
    {"10_MainhandSlot", "主手", 24, kSun, TextAlign::Left, 112},
    {"07_SubhandSlot", "副手", 24, kSun, TextAlign::Left, 112},
};
// All three headings have the same place in `kLayers`, so they would overlap if more than one were
// visible.
constexpr std::pair<const char*, const char*> kBooks[] = {
    {"74_Menu_Chpt01", "林間兵器"},
    {"73_Menu_Chpt02", "山上兵器"},
    {"72_Menu_Chpt03", "地面兵器"},
};

// The argument isn't used, so the page is built the same way whatever is passed.
void BuildWeaponPage(std::string_view) {
    Object& page = BuildPage(kLayers);
    for (const CaptionRow& row : kCaptions) {
        Caption(page, row.Layer, row.Words, row.Letters, row.Tint, row.Align, row.Left);
    }
    // The headings aren't in `kCaptions`, because they also need the serif style, which is set on
    // the text that `Caption` returns.
    for (const auto& [layer, words] : kBooks) {
        Caption(page, layer, words, 42, kPaper, TextAlign::Left).Style.Serif = true;
    }
    // The boxes have different shapes: 228 x 140 is about 1.6 times as wide as high, 92 x 84 only
    // about 1.1 times. Without this, one picture would be stretched differently in each.
    for (const char* icon : {"53_WeaponIcon_Big", "09_MainhandSlot_Icon", "06_SubhandSlot_Icon"}) {
        page.Find(icon)->Get<host::Image>()->KeepAspect = true;
    }
    auto& unknown = host::CreateObject("Defaulticon").Add<host::Sprite>();  // says how large icons are
    unknown.Show("ui/dish_unknown");
    // Only the sprite is switched off. Its picture stays set, so the size can still be read
    // although nothing is drawn.
    unknown.SetEnabled(false);
    NumberChapters(page, {"02_Book_Weapon_Label_C1", "03_Book_Weapon_Label_C2", "05_Book_Weapon_Label_C3"});
    AddKeyCap(page, "69_CraftButton", redev::quastel::InputName::Confirm);
    // The three effects below are added to the object returned here, so this has to come before
    // them.
    Object& templates =
        AddTemplates("CanvasPrefab", {{"TextSans_14", 26}, {"TextSans_8", 22}, {"TextOrangeKid_14", 26}});
    AddFlyingIcon(templates);
    AddForgingScene(templates);
    AddNewThing(templates, "新兵器到手！");
}

}  // namespace

void RegisterWeaponPage() {
    host::RegisterScene("weaponUiRemake", BuildWeaponPage);
}

}  // namespace content
