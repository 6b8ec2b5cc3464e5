#pragma once

#include <initializer_list>
#include <span>
#include <string_view>

#include "engine/input_name.h"
#include "host/ui/graphics.h"

// The painted layers of the newer pages.
namespace content {

// One layer of a page. Layers are listed from back to front, and placed by their upper left corners on the
// screen. Pages find the layers that they bind by name, without the number.
struct PageLayer {
    std::string_view Name;
    std::string_view Picture;  // empty: the layer has no image, and only marks a place or holds text
    host::Vec2 Place, Size;
    float Border = 0;  // width of the border that keeps its size when the image is stretched
    // --- The style of a text, which the page fills in ---
    float Letters = 0;
    host::Color Tint = {1, 1, 1};
    host::TextAlign Align = host::TextAlign::Left;
    host::TextRow Row = host::TextRow::Middle;
    bool Serif = false;
};

// The background of a page: a kitchen wall, or the darkened game. `WallBehindOthers` is for a page that
// embeds other pages: its wall is behind their walls, but its layers are in front of them.
enum class PageGround { Wall, WallBehindOthers, Game };
// Builds "CanvasMain" with the layers, the colours of their texts, and the background, which doesn't move
// with the page.
host::Object& BuildPage(std::span<const PageLayer> layers, PageGround ground = PageGround::Wall);
host::Object& BuildPage(std::initializer_list<std::span<const PageLayer>> layers);
// Adds layers as children of a page's layer. Their places are relative to that layer.
void AddLayers(host::Object& layer, std::span<const PageLayer> layers);
// Writes words that never change on the layer of that name, in the player's language. `beside` leaves so many
// points free to the left of the words, or to their right if it is negative.
host::Text& Caption(host::Object& page, std::string_view layer, std::string_view words, float letters,
                    host::Color tint, host::TextAlign align = host::TextAlign::Center, float beside = 0);
// Writes the chapter numbers on a page's bookmarks.
void NumberChapters(host::Object& page, std::initializer_list<std::string_view> bookmarks);
// Shows the key for that input at the layer's left end, or the button if the player uses a controller.
void AddKeyCap(host::Object& page, std::string_view layer, redev::quastel::InputName input);
// Adds the text templates that pages copy, each with its name and font size.
host::Object& AddTemplates(std::string_view canvas,
                           std::initializer_list<std::pair<std::string_view, float>> labels);

}  // namespace content
