/*
 * Puts the weapon page together from several lists of layers: the menu, the buttons and the hands
 * are defined here, the rest comes from lists shared through the headers. `BuildPage` joins them
 * into one page, and the steps after it find the layers by name, whichever list they came from.
 * They add words, picture settings, key caps and a larger area for touch. The effects are added
 * last, to the object with the templates.
 */
#include "content/pages/weapon_page_looks.h"

#include "content/pages/craft_layers.h"
#include "content/pages/page_templates.h"
#include "content/pages/performances_looks.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"

// On the weapon page the weapons hang on the wall of the forge. A panel describes the chosen weapon. The
// hero's hands are on the counter.
namespace content {
namespace {

using host::Object;

// The cells themselves use the shared `kCellPlace` and `kCell`. If those change, these two must
// change too, or the icons no longer sit in their cells.
constexpr Vec2 kWeapon{58, 52}, kWeaponPlace{93, 86};
// An icon of 76 leaves 8 free above and below in a slot of 92. The first slot ends at 214 + 270 =
// 484, which is 24 before the second.
constexpr Vec2 kHand{270, 92}, kMainHand{214, 598}, kSubHand{508, 598}, kHeld{88, 76};

// The bookmarks are 62 high and start every 72. Their cursor is laid out for the first one: it
// reaches 10 beyond it on the left and 6 on the other sides.
const PageLayer kMenu[] = {
    {"74_Menu_Chpt01", "", {84, 2}, {400, 62}},
    {"73_Menu_Chpt02", "", {84, 2}, {400, 62}},
    {"72_Menu_Chpt03", "", {84, 2}, {400, 62}},

    {"02_Book_Weapon_Label_C1", "ui/bookmark_1", {0, 92}, {74, 62}},
    {"03_Book_Weapon_Label_C2", "ui/bookmark_2", {0, 164}, {74, 62}},
    {"05_Book_Weapon_Label_C3", "ui/bookmark_3", {0, 236}, {74, 62}},
    {"01_Label_Select", "ui/cursor", {-10, 86}, {90, 74}, kCursorBorder},

    {"76_Board", "ui/board", kCellPlace - Vec2{9, 9}, kLastCell + kCell + Vec2{18, 18}},
    // The first cell of the grid, the last cell of its first row, and the last cell of its first column. The
    // page calculates the places of all other cells from these three.
    {"32_WeaponstorekSlot_BG", "ui/dish_cell", kCellPlace, kCell},
    {"31_WeaponSlot_WeaponIcon", "", kWeaponPlace, kWeapon},
    {"30_WeaponSlot_Equiped", "ui/dish_eaten", kCellPlace, kCell},
    {"21_New_Icon", "ui/new", {138, 74}, {28, 28}},
    {"18_Weapon_Colnum01", "", kWeaponPlace + Vec2{kLastCell.x, 0}, kWeapon},
    {"12_Weapon_Colnum07", "", kWeaponPlace + Vec2{0, kLastCell.y}, kWeapon},
    {"29_WeaponSlot_Selected", "ui/dish_chosen", {83, 77}, {100, 92}},
    {"28_WeaponSlot_Cursor", "ui/dish_cursor", {83, 77}, {104, 96}},

    {"75_Ticket", "ui/recipe", kTicket, kTicketSize},
    {"53_WeaponIcon_Big", "weapon/WoodRod", kBigIcon, kBigIconSize},
    {"65_WeaponHand_Main", "ui/hand_main", {700, 36}, {56, 48}},
    {"64_WeaponHand_Sub", "ui/hand_sub", {758, 36}, {56, 48}},
    {"62_WeaponHand_Text", "", {698, 84}, {134, 52}, 0, 20, kInk, TextAlign::Center},
    {"67_WeaponName", "", kNamePlace, kNameSize, 0, 40, kInk, TextAlign::Center, TextRow::Middle, true},
    {"54_WeaponInfo_Text", "", kWordsPlace, kWordsSize, 0, 26, kInk, TextAlign::Center},
};

// The icon of the cost covers 134 to 164 of the button, and the number ends at 164 + 68 = 232 of
// 240. The number is aligned right, so it grows towards the icon.
const PageLayer kButtons[] = {
    {"60_-", "ui/dark_slip", kLeftButton, kButton, kSlipBorder},
    {"61_BrainPointCostIcon", "fx/exp", kLeftButton + Vec2{134, 15}, {30, 30}},
    {"59_ExpPointCostText", "", kLeftButton + Vec2{164, 8}, {68, 44}, 0, 28, kPaper, TextAlign::Right},
    {"69_CraftButton", "ui/red_slip", kRightButton, kButton, kSlipBorder},
    {"68_CraftButton_Selected", "ui/cursor", kRightButton - Vec2{8, 8}, kButton + Vec2{16, 16},
     kCursorBorder},
};

// The cursor frames the icon and not the whole slot: it is 104 x 90 from the slot's corner, and
// the icon ends at 102 and 84.
const PageLayer kHands[] = {
    {"10_Face", "hero/head", {72, 590}, {120, 100}},
    {"10_MainhandSlot", "ui/dark_slip", kMainHand, kHand, kSlipBorder},
    {"07_SubhandSlot", "ui/dark_slip", kSubHand, kHand, kSlipBorder},
    {"09_MainhandSlot_Icon", "weapon/WoodRod", kMainHand + Vec2{14, 8}, kHeld},
    {"06_SubhandSlot_Icon", "weapon/WoodRod", kSubHand + Vec2{14, 8}, kHeld},
    {"08_Hand_Select", "ui/cursor", kMainHand, kHeld + Vec2{16, 14}, kCursorBorder},
};

constexpr std::pair<const char*, const char*> kBooks[] = {
    {"74_Menu_Chpt01", "入門兵器"},
    {"73_Menu_Chpt02", "趁手兵器"},
    {"72_Menu_Chpt03", "壓軸兵器"},
};

void BuildWeaponPage(std::string_view) {
    // `043_NothingThere`, `019_SlotButton`, `018_TakeButton` and `050_Exit` are in none of the
    // lists above. They have to come from the shared lists named here, so a list can't be dropped
    // without the steps below that use its layers.
    Object& page = BuildPage({kMenu, kOwnExp, kDropBox, kIngredientRows, kMissingRecipe, kButtons, kTold,
                              kIngredientWords, kSlotButton, kHands, kCloseButton});
    Caption(page, "69_CraftButton", "打造！", 24, kPaper);
    Caption(page, "043_NothingThere", "空著", 26, kInk).Style.Row = TextRow::Top;
    Caption(page, "019_SlotButton", "收起來", 24, kPaper);
    Caption(page, "018_TakeButton", "拿起來", 24, kPaper);
    // Three letters of 22 are about 66 wide. Centred in the button of 240 they would reach to
    // about 153, over the icon that starts at 134, so they are shifted.
    Caption(page, "60_-", "有就好", 22, kSun, TextAlign::Center, -100);
    Caption(page, "10_MainhandSlot", "主手", 24, kSun, TextAlign::Left, 112);
    Caption(page, "07_SubhandSlot", "副手", 24, kSun, TextAlign::Left, 112);
    for (const auto& [layer, words] : kBooks) {
        Caption(page, layer, words, 42, kPaper, TextAlign::Left).Style.Serif = true;
    }
    // The entry in `kMenu` sets letters, colour and alignment but no line height, so that is set
    // on the finished text.
    page.Find("54_WeaponInfo_Text")->Get<host::Text>()->Style.LineHeight = kCloseLines;
    for (const char* icon : {"53_WeaponIcon_Big", "09_MainhandSlot_Icon", "06_SubhandSlot_Icon"}) {
        page.Find(icon)->Get<host::Image>()->KeepAspect = true;
    }
    // The page reads the size of the icons from this sprite.
    auto& unknown = host::CreateObject("Defaulticon").Add<host::Sprite>();
    unknown.Show("ui/dish_unknown");
    // The disabled sprite isn't drawn but keeps its picture, which is all that is needed to read
    // the size.
    unknown.SetEnabled(false);
    NumberChapters(page, {"02_Book_Weapon_Label_C1", "03_Book_Weapon_Label_C2", "05_Book_Weapon_Label_C3"});
    AddKeyCap(page, "69_CraftButton", redev::quastel::InputName::Confirm);
    AddKeyCap(page, "019_SlotButton", redev::quastel::InputName::Confirm);
    AddKeyCap(page, "018_TakeButton", redev::quastel::InputName::Confirm);
    WidenForFingers(*page.Find("050_Exit"));
    Object& templates =
        AddTemplates("CanvasPrefab", {{"TextSans_14", 26}, {"TextSans_8", 22}, {"TextOrangeKid_14", 26}});
    AddFlyingIcon(templates);
    AddForgingScene(templates);
    AddNewThing(templates, "新兵器到手！什麼都沒少。");
}

}  // namespace

void RegisterWeaponPage() {
    host::RegisterScene("weaponUiRemake", BuildWeaponPage);
}

}  // namespace content
