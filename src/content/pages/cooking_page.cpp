/*
 * Builds three scenes: the cooking page, and two collections of sprites that hold the icons of
 * dishes and monsters. The page starts as one flat table of layers, with places and sizes on an
 * area of 1280 x 720. BuildPage turns the table into objects, and the later steps attach captions,
 * chapter numbers and a key cap to them by layer name, so a renamed layer has to be renamed in
 * those steps too. The icon scenes loop over the game's data instead, and name each object by the
 * key under which its picture is stored.
 */
#include "content/pages/cooking_page.h"

#include <string>

#include "content/pages/page_layers.h"
#include "content/pages/page_templates.h"
#include "content/pages/performances.h"
#include "content/paper/slips.h"
#include "cuisine/cuisine_data.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "localization/text_localizer.h"
#include "monsters/monster_data2.h"

// The menu hangs on the kitchen's wall: a card for each dish, and the ticket of the one that is looked at.
// Below, on the counter, sits the hero with his stomach.
namespace content {
namespace {

using host::Clip;
using host::Color;
using host::Image;
using host::Object;
using host::TextAlign;
using host::TextRow;
using host::Vec2;

constexpr Color kTeal = Color::Hex(0x1f7f8c), kSun = Color::Hex(0xffd56a);

// --- Where things are ---

constexpr Vec2 kTicket{676, 14};
// Rows are 44 high and kNextRow is 46, which leaves a gap of 2. The three rows start at 364, 410
// and 456, and the last one ends at 500, above the buttons at 510.
constexpr Vec2 kRow{496, 44}, kRowPlace{698, 364};
constexpr float kNextRow = 46;
constexpr Vec2 kButton{240, 62}, kLeftButton{698, 510}, kRightButton{950, 510};
// The frames of the face all have this size and the same left edge. They differ by a few pixels in
// height only, so one can replace another without a jump to the side.
constexpr Vec2 kFace{138, 115}, kFacePlace{62, 596};
constexpr Vec2 kLink{160, 110}, kFirstLink{214, 597};
constexpr float kNextLink = 140;
// kLastCell is the distance from the first cell to the last, not a place: the last cell starts at
// 83 + 498 = 581 and 77 + 438 = 515. kDishPlace isn't derived from kCellPlace, so both have to
// move together.
constexpr Vec2 kCell{78, 70}, kCellPlace{83, 77}, kDish{60, 56}, kDishPlace{92, 83}, kLastCell{498, 438};

// Slots count from 0. Link(6) starts at 214 + 6 * 140 = 1054 and ends at 1214, within the page.
// Links are 160 wide but 140 apart, so neighbours overlap by 20.
constexpr Vec2 Link(int slot) {
    return kFirstLink + Vec2{kNextLink * static_cast<float>(slot), 0};
}
// Converts a place inside the first ingredient row to a place on the page: InRow(10, 3) is {708,
// 367}. What is placed this way follows when kRowPlace changes.
constexpr Vec2 InRow(float left, float top) {
    return kRowPlace + Vec2{left, top};
}

// Backgrounds have their rows before the things that lie on them, like 131_ExpTag before
// 130_ExpIcon. The numbers in the names aren't unique (021 and 045 both occur twice), so only the
// whole name identifies a layer. The frames around the two buttons start 8 before the button and
// are 16 larger, so they stick out by 8 on each side.
const PageLayer kLayers[] = {
    {"112_CookBook_Chpt1", "", {84, 8}, {400, 62}},
    {"111_CookBook_Chpt2", "", {84, 8}, {400, 62}},
    {"110_CookBook_Chpt3", "", {84, 8}, {400, 62}},
    {"131_ExpTag", "ui/dark_slip", {488, 14}, {174, 50}, kSlipBorder},
    {"130_ExpIcon", "fx/exp", {500, 22}, {34, 34}},
    {"045_ExpPointOwn", "", {540, 16}, {108, 46}, 0, 28, kPaper, TextAlign::Right},

    {"048_Book_Label_C1", "ui/bookmark_1", {0, 92}, {74, 62}},
    {"047_Book_Label_C2", "ui/bookmark_2", {0, 164}, {74, 62}},
    {"045_Book_Label_C3", "ui/bookmark_3", {0, 236}, {74, 62}},
    {"044_BookLabel_Select", "ui/cursor", {-10, 86}, {90, 74}, kCursorBorder},

    {"133_Board", "ui/board", kCellPlace - Vec2{9, 9}, kLastCell + kCell + Vec2{18, 18}},
    // The first card, and how far the others reach.
    {"104_FoodSlot_BG", "ui/dish_cell", kCellPlace, kCell},
    {"103_FoodSlot_Icon", "", kDishPlace, kDish},
    {"087_Food_Slot_Equiped", "ui/dish_eaten", kCellPlace, kCell},
    {"080_New_Icon", "ui/new", {138, 74}, {28, 28}},
    {"095_FoodIcon_Small07", "", kDishPlace + Vec2{kLastCell.x, 0}, kDish},
    {"089_FoodIcon_Colnum07", "", kDishPlace + Vec2{0, kLastCell.y}, kDish},
    {"086_FoodSlot_Selected", "ui/dish_chosen", {83, 77}, {100, 92}},
    {"085_FoodSlot_Cursor", "ui/dish_cursor", {83, 77}, {104, 96}},

    {"132_Ticket", "ui/recipe", kTicket, {540, 584}},
    {"081_FoodIcon_Big", "", {852, 32}, {188, 188}},
    {"026_DropInfo_BG", "ui/dark_slip", {1068, 34}, {132, 142}, kSlipBorder},
    {"025_DropMonster_Text", "", {1074, 40}, {120, 30}, 0, 24, kSun, TextAlign::Center},
    {"024_DropInfo_MonsterIcon", "ui/monster_unknown", {1088, 72}, {92, 92}},
    {"023_DropInfo_Unknown", "ui/monster_unknown", {1088, 76}, {92, 84}},
    {"082_FoodName", "", {708, 222}, {476, 52}, 0, 40, kInk, TextAlign::Center, TextRow::Middle, true},
    {"039_FoodInfo", "", {700, 274}, {492, 88}, 0, 26, kInk, TextAlign::Center},

    {"036_ingredients_SlotBG", "ui/dark_slip", kRowPlace, kRow, kSlipBorder},
    {"037_ingredients_Slot2", "", kRowPlace + Vec2{0, kNextRow}, kRow},
    {"038_ingredients_Slot3", "", kRowPlace + Vec2{0, 2 * kNextRow}, kRow},
    {"033_ingredientsIcon", "ui/new", InRow(10, 3), {38, 38}},
    {"028_ingredients_Name", "", InRow(58, 3), {236, 38}, 0, 25, kPaper},
    {"032_ingredients_own", "", InRow(304, 3), {56, 38}, 0, 26, kPaper},
    {"030_[", "ui/bracket", InRow(371, 8), {10, 28}},
    {"029_ingredients_Require", "", InRow(390, 3), {46, 38}, 0, 26, kPaper},
    {"031_]", "ui/bracket_end", InRow(428, 8), {10, 28}},
    {"035_ingredients__NotEnough", "ui/short", InRow(452, 7), {30, 30}},
    {"034_ingredients__Enough", "ui/enough", InRow(452, 7), {30, 30}},
    {"027_ingredients_Selected", "ui/cursor", kRowPlace - Vec2{8, 7}, kRow + Vec2{16, 14}, kCursorBorder},

    {"042_NeedRecipeIcon", "", {712, 404}, {92, 92}},
    {"040_RecipeNeedText", "", {712, 366}, {240, 36}, 0, 26, kAccentShade},
    {"040_RecipeNeedName", "", {818, 404}, {366, 92}, 0, 28, kInk, TextAlign::Left, TextRow::Middle, true},

    {"019_FoodUpgrade_BG", "", {698, 364}, {496, 42}},
    {"012_Star_Off", "ui/star_off", {698, 364}, {38, 38}},
    {"018_FoodUpgradeStar_On_01", "ui/star_on", {698, 364}, {38, 38}},
    {"006_FoodUpgradeInfo", "ui/slip", {698, 410}, {496, 92}, kSlipBorder},
    {"005_FoodInfoText", "", {712, 418}, {468, 72}, 0, 24, kTeal, TextAlign::Center},

    {"087_ExpCostX", "ui/dark_slip", kLeftButton, kButton, kSlipBorder},
    {"089_Exp02", "fx/exp", kLeftButton + Vec2{112, 12}, {36, 36}},
    {"083_ExpCost", "", kLeftButton + Vec2{150, 8}, {76, 44}, 0, 28, kPaper, TextAlign::Right},
    {"011_UpgradeButton", "ui/dark_slip", kLeftButton, kButton, kSlipBorder},
    {"010_UpgradeText", "", kLeftButton + Vec2{8, 4}, {108, 50}},
    {"008_FoodUpgradeExp", "fx/exp", kLeftButton + Vec2{112, 12}, {36, 36}},
    {"009_UpgradeExpCostNumber", "", kLeftButton + Vec2{150, 8}, {76, 44}, 0, 28, kPaper, TextAlign::Right},
    {"007_UpgradeButtonSelect", "ui/cursor", kLeftButton - Vec2{8, 8}, kButton + Vec2{16, 16}, kCursorBorder},
    {"022_CookButton_CanNotCook", "ui/grey_slip", kRightButton, kButton, kSlipBorder},
    {"021_CookButton_CanCook", "ui/red_slip", kRightButton, kButton, kSlipBorder},
    {"020_CookButtonSelect", "ui/cursor", kRightButton - Vec2{8, 8}, kButton + Vec2{16, 16}, kCursorBorder},

    {"021_Ingredients_Info", "ui/slip", {390, 364}, {296, 138}, kSlipBorder},
    {"020_Ingredients_Info_Text", "", {408, 374}, {262, 112}, 0, 24, kInk, TextAlign::Left},

    {"076_Stomch_Slot_07", "ui/link", Link(6), kLink},
    {"077_Stomch_Slot_06", "ui/link", Link(5), kLink},
    {"078_Stomch_Slot_05", "ui/link", Link(4), kLink},
    {"079_Stomch_Slot_04", "ui/link", Link(3), kLink},
    {"080_Stomch_Slot_03", "ui/link", Link(2), kLink},
    {"081_Stomch_Slot_02", "ui/link", Link(1), kLink},
    {"082_Stomch_Slot_01", "ui/link", Link(0), kLink},
    {"074_Stomch_Select", "ui/cursor", kFirstLink, {132, 104}, kCursorBorder},
    {"076_Stomch_Body", "ui/gullet", {176, 629}, {60, 44}},

    {"071_UI_Eat_00008", "hero/head", kFacePlace, kFace},
    {"070_UI_Eat_00007", "ui/face_chew_1", kFacePlace, kFace},
    {"069_UI_Eat_00006", "ui/face_chew_2", kFacePlace + Vec2{0, 3}, kFace},
    {"068_UI_Eat_00005", "ui/face_chew_1", kFacePlace, kFace},
    {"067_UI_Eat_00004", "ui/face_chew_2", kFacePlace + Vec2{0, 4}, kFace},
    {"066_UI_Eat_00003", "ui/face_bite", kFacePlace, kFace},
    {"065_UI_Eat_00002", "ui/face_bite", kFacePlace - Vec2{0, 4}, kFace},
    {"064_UI_Eat_00001", "ui/face_wide", kFacePlace - Vec2{0, 6}, kFace},
    {"063_UI_Eat_00000", "ui/face_open", kFacePlace - Vec2{0, 3}, kFace},
    {"062_UI_Vomit_00010", "ui/face_sick", kFacePlace, kFace},
    {"061_UI_Vomit_00009", "ui/face_sick", kFacePlace, kFace},
    {"060_UI_Vomit_00008", "ui/face_vomit_1", kFacePlace, kFace},
    {"059_UI_Vomit_00007", "ui/face_vomit_2", kFacePlace + Vec2{0, 4}, kFace},
    {"058_UI_Vomit_00006", "ui/face_vomit_1", kFacePlace, kFace},
    {"057_UI_Vomit_00005", "ui/face_vomit_2", kFacePlace + Vec2{0, 4}, kFace},
    {"056_UI_Vomit_00004", "ui/face_vomit_1", kFacePlace, kFace},
    {"055_UI_Vomit_00003", "ui/face_vomit_2", kFacePlace + Vec2{0, 4}, kFace},
    {"054_UI_Vomit_00002", "ui/face_vomit_1", kFacePlace, kFace},
    {"053_UI_Vomit_00001", "ui/face_sick", kFacePlace - Vec2{0, 3}, kFace},
    {"052_UI_Vomit_00000", "ui/face_sick", kFacePlace, kFace},

    {"004_LevelUpFx_Chpt2", "ui/level_up", {0, 0}, {1280, 720}},
    {"003_LevelUpFx_Chpt1", "ui/level_up", {0, 0}, {1280, 720}},
    {"050_Exit", "ui/close", {1224, 10}, {46, 46}},
    {"051_Exit_Select", "ui/cursor", {1217, 3}, {60, 60}, kCursorBorder},
};

// Each row becomes one call of Caption. A row with only four values gets centred words and no
// offset.
struct CaptionRow {
    const char *Layer, *Words;
    float Letters;
    Color Tint;
    TextAlign Align = TextAlign::Center;
    float Left = 0;  // of something beside them
};
// Only the first row sets Left, and its button is also the one that gets a key cap. The words on
// 087_ExpCostX are aligned left because the icon and the price occupy that button from 112 on.
const CaptionRow kCaptions[] = {
    {"021_CookButton_CanCook", "上菜！", 28, kPaper, TextAlign::Center, 70},
    {"022_CookButton_CanNotCook", "還做不了", 26, kPaper},
    {"010_UpgradeText", "升級", 24, kSun},
    {"087_ExpCostX", "要價", 25, kSun, TextAlign::Left},
};
// The three titles have the same place and size, so they would cover each other if more than one
// were shown.
constexpr std::pair<const char*, const char*> kBooks[] = {
    {"112_CookBook_Chpt1", "林間小吃"},
    {"111_CookBook_Chpt2", "山上辦桌"},
    {"110_CookBook_Chpt3", "地面大餐"},
};

// --- Templates ---

void BuildCookingPage(std::string_view) {
    // This has to come first, because the steps below look up their layers by name on the page.
    Object& page = BuildPage(kLayers);
    for (const CaptionRow& row : kCaptions) {
        Caption(page, row.Layer, row.Words, row.Letters, row.Tint, row.Align, row.Left);
    }
    for (const auto& [layer, words] : kBooks) {
        // CaptionRow has no field for the serif style, so these titles have a table of their own
        // and get the style from the text that Caption returns.
        Caption(page, layer, words, 42, kPaper, TextAlign::Left).Style.Serif = true;
    }
    NumberChapters(page, {"048_Book_Label_C1", "047_Book_Label_C2", "045_Book_Label_C3"});
    AddKeyCap(page, "021_CookButton_CanCook", redev::quastel::InputName::Confirm);
    Object& templates =
        AddTemplates("Canvas (1)", {{"Text (2)", 22}, {"TextOrangeKid", 26}, {"Text_18", 18}});
    AddFlyingIcon(templates);
    AddCookingScene(templates);
    AddNewThing(templates, "學會了新菜！");
    auto& unknown = host::CreateObject("Defaulticon").Add<host::Sprite>();
    unknown.Show("ui/dish_unknown");
    // This switches off the sprite, not the object: nothing is drawn, but the object still holds
    // the picture.
    unknown.SetEnabled(false);
}

// --- Icons: nobody sees these objects ---

void AddIcon(std::string_view name, Object* parent, std::string_view picture) {
    auto& icon = host::CreateObject(name, parent).Add<host::Sprite>();
    icon.Show(picture);
    icon.SetEnabled(false);
}

void BuildDishIcons(std::string_view) {
    // The loop reads the data when the scene is built, so a dish that is added later has no icon
    // here.
    Object& icons = host::CreateObject("CuisineIcons");
    for (const auto& [key, dish] : pellorin::CuisineData::AllPairs) {
        // A dish without a picture gets no object at all, rather than an empty one.
        if (const std::string picture = "dish/" + key; host::HasPicture(picture)) {
            AddIcon(key, &icons, picture);
        }
    }
    AddIcon("DefaultCuisineIcon", nullptr, "ui/dish_unknown");
}

void BuildMonsterIcons(std::string_view) {
    Object& kinds = host::CreateObject("[EditorGenerated]MonsterIcons");
    for (const pellorin::MonsterData2* kind : pellorin::MonsterData2::Datas()) {
        if (const std::string picture = "monster_icon/" + kind->Key(); host::HasPicture(picture)) {
            AddIcon(kind->Key(), &kinds, picture);
        }
    }
    // An ingredient names its icon itself, and that name needn't be the key of a monster. So these
    // icons get a collection of their own.
    Object& extra = host::CreateObject("MonsterIconsExtra");
    for (const pellorin::Ingredient3* ingredient : pellorin::Ingredient3::AllDatas()) {
        const std::string picture = "monster_icon/" + ingredient->DropIcon;
        // Several ingredients can share a DropIcon: the first one makes the object, and the others
        // find it. Only this collection is searched, so an icon that the monsters above already
        // have is made a second time here.
        if (host::HasPicture(picture) && !extra.Find(ingredient->DropIcon)) {
            AddIcon(ingredient->DropIcon, &extra, picture);
        }
    }
}

}  // namespace

// Passes on the builders themselves, not finished objects. The scene names are plain strings, so
// the compiler doesn't notice if the code that loads a scene spells one differently.
void RegisterCookingPage() {
    host::RegisterScene("cookingUiRemake", BuildCookingPage);
    host::RegisterScene("CuisineIconsScene", BuildDishIcons);
    host::RegisterScene("MonsterIcons", BuildMonsterIcons);
}

}  // namespace content
