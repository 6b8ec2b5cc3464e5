#include "content/debug_scene.h"

#include "components/fx_items.h"
#include "components/fx_manager.h"
#include "content/fight_looks.h"
#include "content/slips.h"
#include "debug/debug_manager.h"
#include "debug/support_components.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Object;
using host::Text;

constexpr int kOrder = 400;  // above all that players see
constexpr float kWide = 330, kMargin = 8;
constexpr float kLetters = 13, kLine = 1.38f;  // 39 lines fill the screen's height

Text& WriteSmall(Object& object) {
    auto& text = object.Add<Text>();
    text.Style = {.Size = kLetters, .LineHeight = kLine, .Wrap = false, .Tags = false};
    text.Tint = kPaper;
    text.TakesPointer = false;
    return text;
}

void BuildDebug(std::string_view) {
    host::Canvas& canvas = host::CreateCanvas("CanvasDebug", kOrder);
    canvas.TakesPointer = false;
    Object& strip = Add(canvas.Owner(), "Strip", {0, 0}, {kWide, host::kScreenSize.y});
    strip.Add<host::Image>().Tint = host::Color::Hex(0x1c1420).WithAlpha(0.85f);

    auto& manager = host::CreateObject("DebugManager").Add<redev::quastel::DebugManager>();
    manager._canvas = canvas.Owner();
    manager.insctruction = WriteSmall(
        Add(canvas.Owner(), "Instruction", {kMargin, 4}, {kWide - 2 * kMargin, host::kScreenSize.y}));
    manager._timeScale =
        WriteSmall(Add(canvas.Owner(), "TimeScale", {kWide + kMargin, host::kScreenSize.y - 24}, {200, 20}));

    Object& fps = Add(canvas.Owner(), "Fps", {host::kScreenSize.x - 70, host::kScreenSize.y - 44}, {60, 40});
    WriteSmall(fps);
    fps.Add<redev::RedevDebugShowFps>().color = kPaper;
    fps.Add<redev::quastel::ui::DebugOnly>();
    host::CreateObject("BetaOnlyUpdater").Add<redev::quastel::ui::BetaOnlyUpdater>();

    Object& light = AddFlash(manager.Owner(), "SpellBreakFx", 3);
    light.Add<redev::FxAnimatorReset>();
    manager.SpellBreakFx = light.Add<redev::FxManager>();
}

}  // namespace

void RegisterDebug() {
    host::RegisterScene("Debug", BuildDebug);
}

}  // namespace content
