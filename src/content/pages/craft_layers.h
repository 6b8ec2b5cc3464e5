#pragma once

#include "content/pages/page_layers.h"
#include "content/paper/slips.h"

// The layers that are the same on the cooking page and the weapon page. The panel for the chosen thing and
// its ingredients is on the right. All layers must end at least 24 points above the lower edge of the screen,
// because the status page shows both pages 20 points lower, and 4 points are left as a margin.
namespace content {

using host::Color;
using host::TextAlign;
using host::TextRow;
using host::Vec2;

inline constexpr Color kSun = Color::Hex(0xffd56a);

inline constexpr Vec2 kTicket{676, 14}, kTicketSize{540, 584};
inline constexpr Vec2 kRow{496, 44}, kRowPlace{698, 368};
inline constexpr float kNextRow = 46;
inline constexpr Vec2 kButton{240, 62}, kLeftButton{698, 513}, kRightButton{950, 513};
inline constexpr Vec2 kBigIcon{836, 28}, kBigIconSize{220, 180};
inline constexpr Vec2 kNamePlace{704, 225}, kNameSize{484, 46};
inline constexpr Vec2 kWordsPlace{708, 270}, kWordsSize{476, 90};
// Line height. It is small, so that long descriptions fit without a smaller font.
inline constexpr float kCloseLines = 1.15f;
inline constexpr Vec2 kCell{78, 70}, kCellPlace{83, 77}, kLastCell{498, 438};

constexpr Vec2 InRow(float left, float top) {
    return kRowPlace + Vec2{left, top};
}

inline constexpr PageLayer kOwnExp[] = {
    {"034_ExpTag", "ui/dark_slip", {488, 14}, {174, 50}, kSlipBorder},
    {"034_ExpIcon", "fx/exp", {500, 22}, {34, 34}},
    {"033_ExpPointOwn", "", {540, 16}, {108, 46}, 0, 28, kPaper, TextAlign::Right},
};

inline constexpr PageLayer kDropBox[] = {
    {"026_DropInfo_BG", "ui/slip", {1068, 34}, {132, 142}, kSlipBorder},
    {"025_DropMonster_Text", "", {1082, 42}, {104, 28}, 0, 21, kInk, TextAlign::Center},
    {"024_DropInfo_MonsterIcon", "ui/monster_unknown", {1088, 72}, {92, 92}},
    {"022_DropInfo_Ingredient", "ui/new", {1060, 132}, {50, 50}},  // the ingredient that the monster drops
};

// The rows of ingredients. The page builds the second and third row as copies of the first one, so the list
// only contains their positions.
inline constexpr PageLayer kIngredientRows[] = {
    {"036_ingredients_SlotBG", "ui/dark_slip", kRowPlace, kRow, kSlipBorder},
    {"037_ingredients_Slot2", "", kRowPlace + Vec2{0, kNextRow}, kRow},
    {"038_ingredients_Slot3", "", kRowPlace + Vec2{0, 2 * kNextRow}, kRow},
    {"033_ingredientsIcon", "ui/new", InRow(10, 3), {38, 38}},
    {"028_ingredients_Name", "", InRow(54, 3), {208, 38}, 0, 25, kPaper},
    {"032_ingredients_own", "", InRow(304, 3), {56, 38}, 0, 26, kPaper},
    {"030_[", "ui/bracket", InRow(371, 8), {10, 28}},
    {"029_ingredients_Require", "", InRow(390, 3), {46, 38}, 0, 26, kPaper},
    {"031_]", "ui/bracket_end", InRow(428, 8), {10, 28}},
    {"039_ingredients_Dropper", "ui/monster_unknown", InRow(264, 1), {42, 42}},
    {"035_ingredients__NotEnough", "ui/short", InRow(452, 7), {30, 30}},
    {"034_ingredients__Enough", "ui/enough", InRow(452, 7), {30, 30}},
    {"027_ingredients_Selected", "ui/cursor", kRowPlace - Vec2{8, 7}, kRow + Vec2{16, 14}, kCursorBorder},
};

inline constexpr PageLayer kMissingRecipe[] = {
    {"042_NeedRecipeIcon", "ui/dish_unknown", {712, 408}, {92, 92}},
    {"040_RecipeNeedText", "", {712, 370}, {240, 36}, 0, 26, kAccentShade},
    {"041_RecipeNeedName", "", {818, 408}, {366, 92}, 0, 28, kInk, TextAlign::Left, TextRow::Middle, true},
};

inline constexpr PageLayer kIngredientWords[] = {
    {"021_Ingredients_Info", "ui/slip", {390, 368}, {296, 138}, kSlipBorder},
    {"020_Ingredients_Info_Text", "", {408, 378}, {262, 112}, 0, 24, kInk, TextAlign::Left},
};

// The mark beside the price, which shows whether the player has enough experience, and the text for an empty
// slot.
inline constexpr PageLayer kTold[] = {
    {"088_NeedsMark", "ui/enough", kLeftButton + Vec2{222, -8}, {28, 28}},
    {"043_NothingThere", "", kWordsPlace, kWordsSize},
};

// The button that is shown while the player has chosen one of the hero's own slots, and the button for pages
// without a kitchen or a forge.
inline constexpr PageLayer kSlotButton[] = {
    {"019_SlotButton", "ui/red_slip", kRightButton, kButton, kSlipBorder},
    {"018_TakeButton", "ui/red_slip", kRightButton, kButton, kSlipBorder},
};

inline constexpr PageLayer kCloseButton[] = {
    {"050_Exit", "ui/close", {1224, 10}, {46, 46}},
    {"051_Exit_Select", "ui/cursor", {1217, 3}, {60, 60}, kCursorBorder},
};

}  // namespace content
