/*
 * Builds two templates in code: a canvas with a hover frame and a help text, and a small message
 * strip that starts transparent. Once the strip is in use, PopMessageFx shows and hides it through
 * the alpha of the CanvasGroup on the same object.
 */
#include "content/display/lasting_canvas.h"

#include "components/fx_manager.h"
#include "content/paper/region.h"
#include "content/paper/slips.h"
#include "host/ui/graphics.h"

namespace content {
namespace {

using host::Color;
using host::Object;

constexpr int kCanvasOrder = 1000;  // in front of the canvases of scenes

// Shows the message at once, and fades it out after some time. This also works while the game is paused.
class PopMessageFx : public redev::FxItem {
public:
    // Stops the running routine first, so that a second message during the fade gets its full time
    // and isn't dimmed by the old fade. Turning it off hides the message at once.
    void Toggle(bool onOff) override {
        StopRoutines();
        Show(onOff ? 1 : 0);
        if (!onOff) {
            return;
        }
        StartRoutine([this]() -> host::Routine {
            constexpr float kStayTime = 2.4f, kFadeTime = 0.4f;  // seconds
            constexpr int kSteps = 24;
            co_await host::UnscaledSeconds(kStayTime);
            // Counts from 24 down to 0 inclusive, so the first pass still shows an alpha of 1 and
            // the last leaves exactly 0.
            for (int step = kSteps; step >= 0; --step) {
                Show(static_cast<float>(step) / kSteps);
                co_await host::UnscaledSeconds(kFadeTime / kSteps);
            }
        });
    }

private:
    void Show(float alpha) { Owner().Get<host::CanvasGroup>()->Alpha = alpha; }
};

host::Text& AddText(Object& parent, std::string_view name, float size, Color tint) {
    auto& text = host::CreateRect(name, &parent).Stretch().Owner().Add<host::Text>();
    text.Style = {.Size = size, .Align = host::TextAlign::Center, .Row = host::TextRow::Middle};
    text.Tint = tint;
    // The text stretches over its whole parent, so it would otherwise catch clicks meant for what
    // is behind it.
    text.TakesPointer = false;
    return text;
}

// Adds the frame that appears around the control under the pointer.
void AddHoverFrame(Object& canvas) {
    constexpr float kOver = -6, kBorder = 24;
    Object& frame = host::CreateRect("Hover", &canvas).Owner();
    auto& look = host::CreateRect("Look", &frame).Stretch(kOver).Owner().Add<host::Image>();
    look.Show("ui/cursor");
    look.Border = kBorder;
    // The frame lies over the control, so it must let the pointer through.
    look.TakesPointer = false;
}

}  // namespace

Object& MakeLastingCanvas() {
    Object& canvas = host::CreateTemplate("CanvasRoot");
    canvas.Add<host::Canvas>().Order = kCanvasOrder;
    AddHoverFrame(canvas);
    host::Text& help = AddText(canvas, "DebugDescription", 18, kPaper);
    help.Style.Row = host::TextRow::Bottom;
    return canvas;
}

Object& MakePopMessage() {
    Object& message = host::CreateTemplate("PopMessage");
    message.Add<host::Rect>().SetSize({480, 52}).SetAnchor({0.5f, 0});
    auto& group = message.Add<host::CanvasGroup>();
    group.Alpha = 0;
    group.BlocksPointer = false;
    Draw(message, "ui/slip", kSlipBorder);
    message.Add<PopMessageFx>();
    message.Add<redev::FxManager>();
    host::Text& words = AddText(message, "Text", 26, kInk);
    words.Owner().Get<host::Rect>()->Stretch().SetSizeDelta({-40, -16});
    words.Style.SmallestSize = 12;
    words.Style.Bold = true;
    return message;
}

}  // namespace content
