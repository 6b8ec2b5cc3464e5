/*
 * Builds the cooking page from a list of layer tables, and two more scenes whose hidden sprites
 * hold the icons of dishes and monsters. Four of the tables are defined here; the others are
 * shared and stand between them in the call of BuildPage. After that call, BuildCookingPage
 * finishes single layers by name: it adds captions, key caps, a star and text styles. It then
 * creates the templates for the flying icon, the cooking scene and the message about a new dish.
 */
#include "content/pages/cooking_page_looks.h"

#include <string>

#include "content/pages/craft_layers.h"
#include "content/pages/page_templates.h"
#include "content/pages/performances_looks.h"
#include "cuisine/cuisine_data.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "localization/text_localizer.h"
#include "monsters/monster_data2.h"

// The cooking page looks like a menu on the wall of a kitchen. It has a cell for each dish, and a panel for
// the chosen dish. Below them the hero sits on the counter, and his stomach is visible.
namespace content {
namespace {

using host::Image;
using host::Object;

constexpr Color kFadedInk = Color::Hex(0x594a50);  // paler than `kInk`, so that coloured numbers stand out

// --- Where things are ---

constexpr Vec2 kFace{120, 100}, kFacePlace{72, 590};
constexpr Vec2 kLink{152, 92}, kFirstLink{210, 596};
constexpr float kNextLink = 140;
// kDishPlace is a number of its own and doesn't follow kCellPlace. If the grid moves, this has to
// be changed by hand, or the dishes no longer sit in their cells.
constexpr Vec2 kDish{60, 56}, kDishPlace{92, 83};

// Slots count from 0. Link(6) starts at 210 + 6 * 140 = 1050 and ends at 1202. A link is 152 wide,
// so it overlaps the next one by 12, while the cursor, 128 wide, stays within one step.
constexpr Vec2 Link(int slot) {
    return kFirstLink + Vec2{kNextLink * static_cast<float>(slot), 0};
}

// The board starts 9 before the first cell and is 18 larger than the whole grid, so a rim of 9
// shows on each side. kLastCell is the distance between the first and the last cell; kCell is
// added for the size of the last cell itself.
const PageLayer kMenu[] = {
    {"112_CookBook_Chpt1", "", {84, 2}, {400, 62}},
    {"111_CookBook_Chpt2", "", {84, 2}, {400, 62}},
    {"110_CookBook_Chpt3", "", {84, 2}, {400, 62}},

    {"048_Book_Label_C1", "ui/bookmark_1", {0, 92}, {74, 62}},
    {"047_Book_Label_C2", "ui/bookmark_2", {0, 164}, {74, 62}},
    {"045_Book_Label_C3", "ui/bookmark_3", {0, 236}, {74, 62}},
    {"044_BookLabel_Select", "ui/cursor", {-10, 86}, {90, 74}, kCursorBorder},

    {"133_Board", "ui/board", kCellPlace - Vec2{9, 9}, kLastCell + kCell + Vec2{18, 18}},
    // The first cell of the grid, and the icons of the cells at its upper right and lower left corners. The
    // page calculates the positions of all other cells from these.
    {"104_FoodSlot_BG", "ui/dish_cell", kCellPlace, kCell},
    {"103_FoodSlot_Icon", "", kDishPlace, kDish},
    {"087_Food_Slot_Equiped", "ui/dish_eaten", kCellPlace, kCell},
    {"080_New_Icon", "ui/new", {138, 74}, {28, 28}},
    {"095_FoodIcon_Small07", "", kDishPlace + Vec2{kLastCell.x, 0}, kDish},
    {"089_FoodIcon_Colnum07", "", kDishPlace + Vec2{0, kLastCell.y}, kDish},
    {"086_FoodSlot_Selected", "ui/dish_chosen", {83, 77}, {100, 92}},
    {"085_FoodSlot_Cursor", "ui/dish_cursor", {83, 77}, {104, 96}},

    {"132_Ticket", "ui/recipe", kTicket, kTicketSize},
    {"081_FoodIcon_Big", "ui/dish_unknown", kBigIcon, kBigIconSize - Vec2{0, 36}},
    {"082_FoodName", "", kNamePlace, kNameSize, 0, 40, kInk, TextAlign::Center, TextRow::Middle, true},
    {"039_FoodInfo", "", kWordsPlace, kWordsSize, 0, 26, kInk, TextAlign::Center},
};

// The dark slip, the info slip and its text share one vertical axis: 811 + 135, 696 + 250 and 711
// + 235 are all 946. If one changes its width, its left edge has to change by half as much. On the
// button, the icon and the price have a common middle, 42 below the top: 29 + 13 and 25 + 17.
const PageLayer kUpgrades[] = {
    {"019_FoodUpgrade_BG", "ui/dark_slip", {811, 170}, {270, 42}, kSlipBorder},
    {"012_Star_Off", "ui/star_off", {698, 368}, {38, 38}},
    {"018_FoodUpgradeStar_On_01", "ui/star_on", {698, 368}, {38, 38}},
    {"006_FoodUpgradeInfo", "ui/slip", {696, 403}, {500, 107}, kSlipBorder},
    {"005_FoodInfoText", "", {711, 412}, {470, 84}, 0, 24, kFadedInk, TextAlign::Center},
    {"007_UpgradeButtonSelect", "ui/cursor", kLeftButton - Vec2{8, 8}, kButton + Vec2{16, 16}, kCursorBorder},
    {"011_UpgradeButton", "ui/teal_slip", kLeftButton, kButton, kSlipBorder},
    // The text and the price are to the right of the key, one below the other.
    {"010_UpgradeText", "", kLeftButton + Vec2{108, -3}, {130, 44}},
    {"008_FoodUpgradeExp", "fx/exp", kLeftButton + Vec2{126, 29}, {26, 26}},
    {"009_UpgradeExpCostNumber", "", kLeftButton + Vec2{156, 25}, {76, 34}, 0, 28, kPaper},
};

// 087_ExpCostX has the same place and size as 011_UpgradeButton, so the two would cover each other
// if both were shown. The icon ends at 134 + 30 = 164, exactly where the box of the price begins.
const PageLayer kButtons[] = {
    {"087_ExpCostX", "ui/dark_slip", kLeftButton, kButton, kSlipBorder},
    {"089_Exp02", "fx/exp", kLeftButton + Vec2{134, 15}, {30, 30}},
    {"083_ExpCost", "", kLeftButton + Vec2{164, 8}, {68, 44}, 0, 28, kPaper, TextAlign::Right},
    {"022_CookButton_CanNotCook", "ui/grey_slip", kRightButton, kButton, kSlipBorder},
    {"021_CookButton_CanCook", "ui/red_slip", kRightButton, kButton, kSlipBorder},
    {"020_CookButtonSelect", "ui/cursor", kRightButton - Vec2{8, 8}, kButton + Vec2{16, 16}, kCursorBorder},
};

// Links and faces are listed from the last to the first. The faces move up and down around
// kFacePlace: while eating, frames 0 to 4 are at heights 587, 584, 586, 590 and 594. Their left
// edge and size stay the same, so the head doesn't shift sideways.
const PageLayer kStomach[] = {
    {"076_Stomch_Slot_07", "ui/link", Link(6), kLink},
    {"077_Stomch_Slot_06", "ui/link", Link(5), kLink},
    {"078_Stomch_Slot_05", "ui/link", Link(4), kLink},
    {"079_Stomch_Slot_04", "ui/link", Link(3), kLink},
    {"080_Stomch_Slot_03", "ui/link", Link(2), kLink},
    {"081_Stomch_Slot_02", "ui/link", Link(1), kLink},
    {"082_Stomch_Slot_01", "ui/link", Link(0), kLink},
    {"074_Stomch_Select", "ui/cursor", kFirstLink, {128, 92}, kCursorBorder},
    {"076_Stomch_Body", "ui/gullet", {176, 622}, {56, 40}},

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
};

// These layers share one place, so the titles would lie on top of each other if more than one were
// shown.
constexpr std::pair<const char*, const char*> kBooks[] = {
    {"112_CookBook_Chpt1", "開胃小吃"},
    {"111_CookBook_Chpt2", "辦桌大菜"},
    {"110_CookBook_Chpt3", "壓軸大餐"},
};

// --- Templates ---

void BuildCookingPage(std::string_view) {
    // The captions below also name layers that are in none of the four tables above, such as
    // 043_NothingThere and 019_SlotButton. These have to come from the shared tables in this list,
    // so a table can't be dropped without its captions.
    Object& page = BuildPage({kMenu, kOwnExp, kDropBox, kIngredientRows, kMissingRecipe, kUpgrades, kButtons,
                              kTold, kIngredientWords, kSlotButton, kStomach, kCloseButton});
    Caption(page, "021_CookButton_CanCook", "烹調！", 24, kPaper);
    Caption(page, "022_CookButton_CanNotCook", "還做不了", 23, kPaper).Style.SmallestSize = 14;
    Caption(page, "043_NothingThere", "空著", 26, kInk).Style.Row = TextRow::Top;
    Caption(page, "010_UpgradeText", "升級", 22, kSun);
    Caption(page, "019_SlotButton", "吐出來", 24, kPaper);
    Caption(page, "018_TakeButton", "吃", 24, kPaper);
    // The icon and the price fill the button from 134 on. So this caption, unlike the others, gets
    // an offset that keeps it clear of them.
    Caption(page, "087_ExpCostX", "有就好", 22, kSun, TextAlign::Center, -100);
    for (const auto& [layer, words] : kBooks) {
        Caption(page, layer, words, 42, kPaper, TextAlign::Left).Style.Serif = true;
    }
    NumberChapters(page, {"048_Book_Label_C1", "047_Book_Label_C2", "045_Book_Label_C3"});
    AddKeyCap(page, "021_CookButton_CanCook", redev::quastel::InputName::Confirm);
    AddKeyCap(page, "019_SlotButton", redev::quastel::InputName::Confirm);
    AddKeyCap(page, "018_TakeButton", redev::quastel::InputName::Confirm);
    // The result of Find is used directly, here and below, so each of these names has to match a
    // layer of the tables exactly.
    WidenForFingers(*page.Find("050_Exit"));
    // The image of the key covers the star. While the key is shown on another button, the star is visible.
    Draw(Add(*page.Find("011_UpgradeButton"), "Star", {16, 12}, {34, 34}), "ui/star_on").TakesPointer = false;
    // The key has to be added after the star, because later children are drawn in front of earlier
    // ones.
    AddKeyCap(page, "011_UpgradeButton", redev::quastel::InputName::Confirm);
    // The box is 36 less high than kBigIconSize, so its proportions needn't be those of the
    // picture. Without this, the dish could look squashed.
    page.Find("081_FoodIcon_Big")->Get<Image>()->KeepAspect = true;
    page.Find("039_FoodInfo")->Get<host::Text>()->Style.LineHeight = kCloseLines;
    // This text contains large numbers, which already make its lines higher.
    page.Find("005_FoodInfoText")->Get<host::Text>()->Style.LineHeight = 1;
    Object& templates = AddTemplates("Canvas (1)", {{"Text (2)", 22}, {"TextOrangeKid", 26}});
    AddFlyingIcon(templates);
    AddCookingScene(templates);
    AddNewThing(templates, "學會了新菜！什麼都沒少。");
    auto& unknown = host::CreateObject("Defaulticon").Add<host::Sprite>();
    unknown.Show("ui/dish_unknown");
    unknown.SetEnabled(false);
}

// --- Icons: nobody sees these objects ---

void AddIcon(std::string_view name, Object* parent, std::string_view picture) {
    // The sprite is switched off, but its object stays on and keeps the picture for whoever looks
    // it up by name.
    auto& icon = host::CreateObject(name, parent).Add<host::Sprite>();
    icon.Show(picture);
    icon.SetEnabled(false);
}

void BuildDishIcons(std::string_view) {
    Object& icons = host::CreateObject("CuisineIcons");
    for (const auto& [key, dish] : pellorin::CuisineData::AllPairs) {
        // The key serves twice: with the prefix it finds the picture, and alone it names the
        // object. A dish without a picture is left out.
        if (const std::string picture = "dish/" + key; host::FindPicture(picture)) {
            AddIcon(key, &icons, picture);
        }
    }
    // With null as the parent, this icon stands beside the collection instead of in it, apart from
    // the names that are keys of dishes.
    AddIcon("DefaultCuisineIcon", nullptr, "ui/dish_unknown");
}

void BuildMonsterIcons(std::string_view) {
    Object& kinds = host::CreateObject("[EditorGenerated]MonsterIcons");
    for (const pellorin::MonsterData2* kind : pellorin::MonsterData2::Datas()) {
        if (const std::string picture = "monster_icon/" + kind->Key(); host::HasPicture(picture)) {
            AddIcon(kind->Key(), &kinds, picture);
        }
    }
    Object& extra = host::CreateObject("MonsterIconsExtra");
    for (const pellorin::Ingredient3* ingredient : pellorin::Ingredient3::AllDatas()) {
        const std::string picture = "monster_icon/" + ingredient->DropIcon;
        // Ingredients with the same DropIcon share one object, made by the first of them. The
        // search covers only this collection, not the icons of the monsters above.
        if (host::HasPicture(picture) && !extra.Find(ingredient->DropIcon)) {
            AddIcon(ingredient->DropIcon, &extra, picture);
        }
    }
}

}  // namespace

// The three builders have the same signature, with a parameter that none of them uses, so that
// each can be registered in the same way.
void RegisterCookingPage() {
    host::RegisterScene("cookingUiRemake", BuildCookingPage);
    host::RegisterScene("CuisineIconsScene", BuildDishIcons);
    host::RegisterScene("MonsterIcons", BuildMonsterIcons);
}

}  // namespace content
