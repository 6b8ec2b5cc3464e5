#include "content/pages/pause_page_looks.h"

#include "content/pages/page_layers.h"
#include "content/paper/slips.h"
#include "host/scene/scene.h"

// The pause page looks like a "do not disturb" sign in front of the game, because the hero takes a nap. The
// settings cover this page, and have the wall of a kitchen as their own background.
namespace content {
namespace {

using host::TextAlign;
using host::Vec2;

constexpr float kLeft = 450, kTop = 322, kStep = 76;
constexpr Vec2 kButton{380, kStep - 10}, kWords{352, kStep - 28};

// This font size is larger than all boxes on these pages. Each text is then made smaller until it fits, so it
// fills its box in every language.
constexpr float kFillingSize = 42;

constexpr Vec2 ButtonAt(int index) {
    return {kLeft, kTop + kStep * static_cast<float>(index)};
}
constexpr Vec2 WordsAt(int index) {
    return ButtonAt(index) + Vec2{14, 6};
}

const PageLayer kLayers[] = {
    {"90_PauseCard", "ui/pause_card", {404, 26}, {472, 624}},
    {"89_Title", "", {430, 242}, {420, 64}},
    {"76_ExitMenuButton01", "ui/slip", ButtonAt(0), kButton, kSlipBorder},
    {"77_ExitMenuButton02", "ui/slip", ButtonAt(1), kButton, kSlipBorder},
    {"78_ExitMenuButton03", "ui/slip", ButtonAt(2), kButton, kSlipBorder},
    {"79_ExitMenuButton04", "ui/slip", ButtonAt(3), kButton, kSlipBorder},
    {"80_Resume", "", WordsAt(0), kWords, 0, kFillingSize, kInk, TextAlign::Center},
    {"79_Setting", "", WordsAt(1), kWords, 0, kFillingSize, kInk, TextAlign::Center},
    {"78_ExitToMenu", "", WordsAt(2), kWords, 0, kFillingSize, kInk, TextAlign::Center},
    {"77_ExitToDeskop", "", WordsAt(3), kWords, 0, kFillingSize, kInk, TextAlign::Center},
    {"76_ExitMenuButtonSelect", "ui/cursor", ButtonAt(0), kButton + Vec2{12, 12}, kCursorBorder},
    {"75_SystemMenuBG", "ui/menu_back", {0, 0}, {1280, 720}},
};

// --- The settings ---

constexpr Vec2 kCard{1160, 690}, kCardPlace{60, 14};
constexpr float kTabTop = 93, kFirstRow = 168, kNextRow = 45, kDefaultsRow = 628;
constexpr Vec2 kTab{204, 50}, kSlot{900, 42}, kBox{236, 42}, kArrow{38, 34};
constexpr Vec2 kTabMargin{12, 4}, kBoxMargin{14, 6};
constexpr float kFrameBeyond = 5;
constexpr Vec2 kLeftArrow{420, 4}, kRightArrow{840, 4};
// Places and size of the two areas of a value on which the player can click: the left one chooses the
// previous value, the right one the next.
constexpr Vec2 kLeftHalf{420, -12}, kRightHalf{649, -12}, kHalf{229, 66};

constexpr Vec2 TabAt(int index) {
    return {118 + 210 * static_cast<float>(index), kTabTop};
}

const PageLayer kSettings[] = {
    {"91_Card", "ui/settings", kCardPlace, kCard},
    {"59_SettingMenuText", "", {390, 26}, {500, 52}, 0, kFillingSize, kInk, TextAlign::Center},
    {"66_OpenTab", "ui/open_tab", TabAt(0), {204, 80}},
    {"65_Language", "", TabAt(0) + kTabMargin, kTab - 2 * kTabMargin, 0, kFillingSize, kPaper,
     TextAlign::Center},
    {"64_Menu_KeyboardSetting", "", TabAt(1) + kTabMargin, kTab - 2 * kTabMargin, 0, kFillingSize, kPaper,
     TextAlign::Center},
    {"63_Menu_JoyStick", "", TabAt(2) + kTabMargin, kTab - 2 * kTabMargin, 0, kFillingSize, kPaper,
     TextAlign::Center},
    {"62_Menu_Video", "", TabAt(3) + kTabMargin, kTab - 2 * kTabMargin, 0, kFillingSize, kPaper,
     TextAlign::Center},
    {"61_Menu_Audio", "", TabAt(4) + kTabMargin, kTab - 2 * kTabMargin, 0, kFillingSize, kPaper,
     TextAlign::Center},
    {"60_SettingMenuButtonSelect", "ui/cursor", TabAt(0), kTab + Vec2{10, 18}, kCursorBorder},
    {"56_SettingSlot01", "", {190, kFirstRow}, kSlot},
    {"55_SettingSlot_NonSelect", "", {190, kFirstRow + kNextRow}, kSlot},
    {"05_LanguageSettingSlot", "ui/slip", {190, kFirstRow}, kSlot, kSlipBorder},
    {"32_KeyboradSettingSlotSelect", "ui/cursor", {}, kBox + Vec2{10, 10}, kCursorBorder},
    {"46_KeyboradSetting_BacktoDefaultButton", "ui/dark_slip", {460, kDefaultsRow}, {360, 54}, kSlipBorder},
    {"45_KeyboradSetting_BackDefault",
     "",
     {472, kDefaultsRow + 4},
     {336, 44},
     0,
     kFillingSize,
     kPaper,
     TextAlign::Center},
    {"47_BackDefaultSelect", "ui/cursor", {451, kDefaultsRow - 5}, {378, 64}, kCursorBorder},
    {"70_StickHint", "", {190, 588}, {900, 44}},
    {"29_KeyboradBindingBG", "", {0, 0}, {1280, 720}},
    {"28_KeyboradBinding", "ui/key_card", {390, 220}, {500, 250}},
    {"27_KeyboradBindingText", "", {430, 262}, {420, 90}, 0, 40, kInk, TextAlign::Center},
    // The back button is in front of the panel that waits for a key. A player with a controller may have no
    // keyboard, and needs this button to leave.
    {"71_MenuBackButtonSelect", "ui/cursor", {86, 26}, {170, 60}, kCursorBorder},
    {"72_MenuBackButton", "", {96, 32}, {150, 46}, 0, kFillingSize, kAccentShade, TextAlign::Center},
};

// The layers of the first row. The other rows are copies of it.
const PageLayer kSettingsRow[] = {
    {"04_LanguageSettingText", "", {22, 2}, {360, 36}, 0, kFillingSize, kInk, TextAlign::Left},
    {"42_KeyboradSettingSlot_NonSelect", "ui/dark_slip", {398, 0}, kBox, kSlipBorder},
    {"44_KeyboradSettingSlot", "ui/dark_slip", {648, 0}, kBox, kSlipBorder},
    {"03_LanguageSettingText2", "", {470, 2}, {360, 36}, 0, kFillingSize, kInk, TextAlign::Center},
    {"43_KeyboradSettingSlotText", "", Vec2{648, 0} + kBoxMargin, kBox - 2 * kBoxMargin, 0, kFillingSize,
     kPaper, TextAlign::Center},
    {"04_LanguageSettingArrowLeft", "ui/arrow_left", kLeftArrow, kArrow},
    {"03_LanguageSettingArrowRight", "ui/arrow_right", kRightArrow, kArrow},
    {"02_LanguageSettingSelectLeft", "", kLeftHalf, kHalf},
    {"01_LanguageSettingSelectRight", "", kRightHalf, kHalf},
    {"06_LanguageSettingFrame", "ui/cursor", {}, kSlot, kCursorBorder},
};

void BuildPausePage(std::string_view) {
    host::Object& page = BuildPage(kLayers, PageGround::Game);
    Caption(page, "89_Title", "遊戲暫停", 40, kInk).Style.Serif = true;
    host::Object& settings = *page.Find("75_SystemMenuBG");
    AddLayers(settings, kSettings);
    host::Object& row = *settings.Find("05_LanguageSettingSlot");
    AddLayers(row, kSettingsRow);
    Draw(Add(*row.Find("02_LanguageSettingSelectLeft"), "Lit", kLeftArrow - kLeftHalf, kArrow),
         "ui/arrow_left_lit");
    Draw(Add(*row.Find("01_LanguageSettingSelectRight"), "Lit", kRightArrow - kRightHalf, kArrow),
         "ui/arrow_right_lit");
    host::Object& frame = *row.Find("06_LanguageSettingFrame");
    frame.Get<host::Image>()->TakesPointer = false;
    // The frame grows with the row, whose height depends on the number of rows in the tab. It is a little
    // larger than the row.
    frame.Get<host::Rect>()->Stretch(-kFrameBeyond);
    settings.Find("59_SettingMenuText")->Get<host::Text>()->Style.Serif = true;
    settings.Find("29_KeyboradBindingBG")->Add<host::Image>().Tint = kDim;
    Caption(settings, "70_StickHint", "左搖桿走路，右搖桿瞄準。", 22, kInk);
    host::Text& now = Caption(settings, "28_KeyboradBinding", "請直接按下", 24, kAccentShade);
    now.Style.Wrap = false;
    now.Owner().Get<host::Rect>()->Stretch(44).SetAnchoredPosition({0, -26});
    settings.SetActive(false);
    AddTemplates("CanvasPrefab", {{"TextSans_14", 26}});
}

}  // namespace

void RegisterPausePage() {
    host::RegisterScene("systemUiRemake", BuildPausePage);
}

}  // namespace content
