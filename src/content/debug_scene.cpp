/*
 * Builds the scene with the developers' tools: a strip of text at the left, command buttons, a
 * grid of ingredients, the frame rate and the name of the current music. BuildDebug creates the
 * DebugManager first, because the helpers add components to its object and store the widgets they
 * make in its fields. The buttons then act on the manager or on those components. The visible
 * controls lie on one canvas, which is switched off at the end, while the manager and the windows
 * have objects of their own and stay active.
 */
#include "content/debug_scene.h"

#include "components/fx_items.h"
#include "components/fx_manager.h"
#include "components/game/music.h"
#include "content/hero/fight_looks.h"
#include "content/paper/slips.h"
#include "debug/debug_manager.h"
#include "debug/pages_window.h"
#include "debug/support_components.h"
#include "debug/workbench_windows.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/ui/controls.h"
#include "host/ui/layout.h"
#include "progress/ingredients.h"
#include "progress/older_lists.h"

namespace content {
namespace {

using host::Object;
using host::Text;

constexpr int kOrder = 400;  // in front of everything that players see
constexpr float kStripWidth = 330, kMargin = 8;
const host::Color kStrip = host::Color::Hex(0x1c1420).WithAlpha(0.85f);
// Size in points; line height as a factor of the size. So 39 lines fit on the screen.
constexpr float kLetters = 13, kLineHeight = 1.38f;

// One line takes 13 * 1.38 = 17.94, so 39 lines need about 700 of the screen's height. The text
// doesn't take the pointer, so that a click on a button's label reaches the button.
Text& WriteSmall(Object& object) {
    auto& text = object.Add<Text>();
    text.Style = {.Size = kLetters, .LineHeight = kLineHeight, .Wrap = false, .Tags = false};
    text.Tint = kPaper;
    text.TakesPointer = false;
    return text;
}

// Returns all ingredients. They give no experience here, because developers take them many times.
std::shared_ptr<redev::AllItem> Items() {
    auto items = std::make_shared<redev::AllItem>();
    for (pellorin::Ingredient3* ingredient : pellorin::Ingredient3::AllDatas()) {
        items->Datas.push_back(ingredient->GetBackwardCapacity_ItemData());
        // This changes the object that the list points to, not a copy, so anyone else who holds
        // the same item data sees an Exp of 0 too.
        items->Datas.back()->Exp = 0;
    }
    return items;
}

void AddItems(Object& canvas, redev::quastel::DebugManager& manager) {
    constexpr host::Vec2 kIcon{42, 42};
    constexpr int kColumns = 21;
    // The width is 21 * 42 + 2 * 8 = 898. The height starts at 0, since FitContent sets it from
    // the rows of the grid.
    host::Rect& panel = host::CreateRect("Items", &canvas, {kColumns * kIcon.x + 2 * kMargin, 0});
    // Hangs from the top left corner. The 44 leaves room for the row of buttons: margin 8, button
    // 28, margin 8. Change it together with the button height in AddButtons.
    panel.SetAnchor({0, 1}).SetPivot({0, 1}).SetAnchoredPosition({kStripWidth + kMargin, -44});
    panel.Owner().Add<host::Image>().Tint = kStrip;
    auto& grid = panel.Owner().Add<host::GridLayout>();
    grid.Margin = {kMargin, kMargin, kMargin, kMargin};
    grid.CellSize = kIcon;
    panel.Owner().Add<host::FitContent>();
    // The picture is a child of the canvas and not of the panel, so the grid gives it no cell. It
    // stays hidden and is handed to the manager.
    Object& picture = Add(canvas, "Image", {}, kIcon);
    picture.SetActive(false);
    manager._image = picture.Add<host::Image>();
    picture.Add<host::Button>();
    manager._itemUiGroup = manager._parent = panel.Owner();
    manager._allItem = Items();
}

// Adds buttons beside the list, for commands without a key.
void AddButtons(Object& canvas, redev::quastel::DebugManager& manager) {
    constexpr host::Vec2 kSize{96, 28};
    auto& commands = manager.Owner().Add<redev::quastel::EditorCommands>();
    auto& sheets = manager.Owner().Add<redev::quastel::SheetWindow>();
    // The order here is the order on the screen, from left to right. The lambdas refer to the
    // manager and to two components on its object, not to locals of this function, so they work
    // for as long as that object exists.
    const std::pair<std::string_view, std::function<void()>> buttons[] = {
        {"道具",  // untranslated
         [&manager] { manager._itemUiGroup->SetActive(!manager._itemUiGroup->ActiveSelf()); }},
        {"回到起點", [&manager] { manager.TelportToStartPoint(); }},             // untranslated
        {"重置存檔", [&manager] { manager.ResetSaveData(); }},                   // untranslated
        {"補帖攤", [] { redev::quastel::DebugManager::RegenerateBuffShop(); }},  // untranslated
        {"指令", [&commands] { commands.Shown = !commands.Shown; }},             // untranslated
        {"試算表", [&sheets] { sheets.Shown = !sheets.Shown; }},                 // untranslated
    };
    // Buttons start at x 338 and follow every 104 (96 wide plus a margin of 8), so the sixth ends
    // at 954.
    host::Vec2 place{kStripWidth + kMargin, kMargin};
    for (const auto& [words, press] : buttons) {
        Object& button = Add(canvas, "Button", place, kSize);
        button.Add<host::Image>().Tint = kStrip;
        // The button gets a copy of the function, because the array is gone when AddButtons
        // returns.
        button.Add<host::Button>().Clicked.push_back(press);
        Text& label = WriteSmall(AddStretched(button, "Words"));
        label.Words = words;
        label.Style.Align = host::TextAlign::Center;
        label.Style.Row = host::TextRow::Middle;
        place.x += kSize.x + kMargin;
    }
}

// Shows the name of a new piece of music for a few seconds.
void AddTuneName(Object& canvas) {
    constexpr float kSeconds = 4;
    // Ends 80 from the right edge of the screen, which leaves a gap of 10 before the frame rate
    // that begins at 70.
    Object& shown = Add(canvas, "Tune", {host::kScreenSize.x - 330, host::kScreenSize.y - 24}, {250, 20});
    Text& words = WriteSmall(AddStretched(shown, "Words"));
    words.Style.Align = host::TextAlign::Right;
    // The clip switches the child "Words" and not this object, so the animator isn't switched off
    // by its own clip. The path must match the child's name.
    shown.Add<host::Animator>().Plan =
        host::PlanOf(*host::KeepClip(host::Clip("Tune begins").Switch("Words", 0, kSeconds)));
    shown.Add<redev::FxAnimatorReset>();
    auto& displayer = shown.Add<redev::quastel::BGMDisplayer>();
    displayer.Text = words;
    displayer.FxChange = shown.Add<redev::FxManager>();
}

void BuildDebug(std::string_view) {
    host::Canvas& canvas = host::CreateCanvas("CanvasDebug", kOrder);
    Object& strip = Add(canvas.Owner(), "Strip", {0, 0}, {kStripWidth, host::kScreenSize.y});
    auto& paper = strip.Add<host::Image>();
    paper.Tint = kStrip;
    paper.TakesPointer = false;  // the pointer must reach the pages below this

    // The manager isn't below the canvas: the last line of this function switches the canvas off,
    // and the manager has to keep running to switch it on.
    auto& manager = host::CreateObject("DebugManager").Add<redev::quastel::DebugManager>();
    manager._canvas = canvas.Owner();
    manager.insctruction = WriteSmall(
        Add(canvas.Owner(), "Instruction", {kMargin, 4}, {kStripWidth - 2 * kMargin, host::kScreenSize.y}));
    manager._timeScale = WriteSmall(
        Add(canvas.Owner(), "TimeScale", {kStripWidth + kMargin, host::kScreenSize.y - 24}, {200, 20}));

    AddButtons(canvas.Owner(), manager);
    AddItems(canvas.Owner(), manager);

    Object& fps = Add(canvas.Owner(), "Fps", {host::kScreenSize.x - 70, host::kScreenSize.y - 44}, {60, 40});
    WriteSmall(fps);
    fps.Add<redev::RedevDebugShowFps>().color = kPaper;
    fps.Add<redev::quastel::ui::DebugOnly>();
    AddTuneName(canvas.Owner());
    host::CreateObject("Pages").Add<redev::quastel::PagesWindow>();
    host::CreateObject("BetaOnlyUpdater").Add<redev::quastel::ui::BetaOnlyUpdater>();

    // Also hangs on the manager, so the flash doesn't depend on whether the canvas is shown.
    Object& light = AddFlash(manager.Owner(), "SpellBreakFx", 3);
    light.Add<redev::FxAnimatorReset>();
    manager.SpellBreakFx = light.Add<redev::FxManager>();
    canvas.Owner().SetActive(false);  // off until the DebugManager knows that the player is a developer
}

}  // namespace

void RegisterDebug() {
    host::RegisterScene("Debug", BuildDebug);
}

}  // namespace content
