/*
 * Builds the pause menu as a scene from one table of layers: a card, a title, four buttons with
 * their words, and a cursor frame. The table becomes objects first, because the title's caption
 * goes to one of its layers by name.
 */
#include "content/pause_page.h"

#include "content/page_layers.h"
#include "content/slips.h"
#include "host/scene/scene.h"

// A do-not-disturb sign over the game: the hero takes a nap.
namespace content {
namespace {

using host::TextAlign;
using host::Vec2;

constexpr Vec2 kButton{380, 66};
constexpr float kLeft = 450, kTop = 322, kStep = 76;

// Buttons are 66 high and 76 apart, which leaves 10 between them: index 0 starts at y 322, index 3
// at 550.
constexpr Vec2 ButtonAt(int index) {
    return {kLeft, kTop + kStep * static_cast<float>(index)};
}
// 14 on the left and a width of 352 leave 14 on the right of a button 380 wide.
constexpr Vec2 WordsAt(int index) {
    return ButtonAt(index) + Vec2{14, 6};
}
constexpr Vec2 kWords{352, 48};

// The index ties words to a button, not the number in the name: 79_Setting lies on
// 77_ExitMenuButton02.
const PageLayer kLayers[] = {
    {"90_SystemMenuBG", "ui/pause_card", {404, 26}, {472, 624}},
    {"89_Title", "", {430, 242}, {420, 64}},
    {"76_ExitMenuButton01", "ui/slip", ButtonAt(0), kButton, kSlipBorder},
    {"77_ExitMenuButton02", "ui/slip", ButtonAt(1), kButton, kSlipBorder},
    {"78_ExitMenuButton03", "ui/slip", ButtonAt(2), kButton, kSlipBorder},
    {"79_ExitMenuButton04", "ui/slip", ButtonAt(3), kButton, kSlipBorder},
    {"80_Resume", "", WordsAt(0), kWords, 0, 29, kInk, TextAlign::Center},
    {"79_Setting", "", WordsAt(1), kWords, 0, 29, kInk, TextAlign::Center},
    {"78_ExitToMenu", "", WordsAt(2), kWords, 0, 29, kInk, TextAlign::Center},
    {"77_ExitToDeskop", "", WordsAt(3), kWords, 0, 29, kInk, TextAlign::Center},
    {"76_ExitMenuButtonSelect", "ui/cursor", ButtonAt(0), kButton + Vec2{12, 12}, kCursorBorder},
};

void BuildPausePage(std::string_view) {
    host::Object& page = BuildPage(kLayers, PageGround::Game);
    Caption(page, "89_Title", "遊戲暫停", 40, kInk).Style.Serif = true;
    AddTemplates("CanvasPrefab", {{"TextSans_14", 26}});
}

}  // namespace

void RegisterPausePage() {
    host::RegisterScene("systemUiRemake", BuildPausePage);
}

}  // namespace content
