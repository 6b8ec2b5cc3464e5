/*
 * Builds the canvas of a full-screen page from a table of layers, with a wall on a canvas of its
 * own one order below. Layers become either text or pictures, and the tints of text layers are
 * kept apart from the page on sprites. Captions are added afterwards, since they look up a layer
 * by its name, and the label templates live on a separate canvas.
 */
#include "content/page_layers.h"

#include "content/slips.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "localization/text_localizer.h"

namespace content {
namespace {

constexpr int kPageOrder = 520;  // above the battle's interface and the controls on the screen
constexpr float kSmallestLetters = 12;

// The wall is there at once; only what hangs on it comes from below.
void AddWall() {
    host::Object& wall = host::CreateCanvas("Wall", kPageOrder - 1).Owner();
    Draw(AddStretched(wall, "Kitchen"), "ui/menu_back");
    wall.Add<host::CanvasGroup>().Alpha = 0;
    auto& animator = wall.Add<host::Animator>();
    host::AnimatorPlan plan("Page's wall");
    // The empty path drives the wall's own group, from the alpha of 0 set above to 1 within 0.12
    // seconds.
    plan.State(
        "Shows",
        KeepClip(
            host::Clip("A page's wall shows").Drive("", &host::CanvasGroup::Alpha, {{0, 0}, {0.12f, 1}})));
    animator.Plan = KeepPlan(plan);
    animator.Unscaled = true;
}

void AddLayer(host::Object& page, host::Object& colors, const PageLayer& layer) {
    host::Object& object = Add(page, layer.Name, layer.Place, layer.Size);
    // The letter size decides first: a layer that has one becomes text without words, and its
    // picture is ignored. A layer with neither stays a bare rectangle.
    if (layer.Letters > 0) {
        host::Text& words = Write(object, "", layer.Letters, layer.Align);
        words.Style.Row = layer.Row;
        words.Style.Serif = layer.Serif;
        // The tint is not applied to the text here. It is stored on a sprite that has the layer's
        // name, under the separate colors object.
        host::CreateObject(layer.Name, &colors).Add<host::Sprite>().Tint = layer.Tint;
    } else if (!layer.Picture.empty()) {
        Draw(object, layer.Picture, layer.Border);
    }
}

}  // namespace

host::Object& BuildPage(std::span<const PageLayer> layers) {
    AddWall();
    host::Object& page = host::CreateCanvas("CanvasMain", kPageOrder).Owner();
    host::Object& colors = host::CreateObject("[EditorGenerates]SpriteColors");
    for (const PageLayer& layer : layers) {
        AddLayer(page, colors, layer);
    }
    return page;
}

host::Text& Caption(host::Object& page, std::string_view layer, std::string_view words, float letters,
                    host::Color tint, host::TextAlign align) {
    constexpr float kMargin = 8;
    // The layer must already be on the page under this name. The caption fills it except for 8
    // points at each edge, so a layer 200 wide leaves 184 for words.
    host::Object& caption = host::CreateRect("Caption", page.Find(layer)).Stretch(kMargin).Owner();
    host::Text& text = Write(caption, words, letters, align);
    text.Tint = tint;
    text.TakesPointer = false;
    caption.Add<redev::LocalizeOnStart>().Original = words;
    return text;
}

host::Object& AddTemplates() {
    host::Object& templates = host::CreateCanvas("Canvas (1)").Owner();
    constexpr std::pair<std::string_view, float> kLabels[] = {
        {"Text (2)", 22}, {"TextOrangeKid", 26}, {"Text_18", 18}};
    for (const auto& [name, letters] : kLabels) {
        host::Text& label = Write(host::CreateRect(name, &templates).Owner(), "", letters);
        label.Style.SmallestSize = kSmallestLetters;
        label.TakesPointer = false;
    }
    return templates;
}

}  // namespace content
