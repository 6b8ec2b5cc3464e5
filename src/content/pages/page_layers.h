#pragma once

#include <initializer_list>
#include <span>
#include <string_view>

#include "engine/input_name.h"
#include "host/ui/graphics.h"

// The layers of the newer pages.
namespace content {

// One layer of a page. The layers are in a list from back to front. `Name` begins with a number, which is
// ignored when the page's code searches for the layer. `Place` is the upper left corner on the screen.
struct PageLayer {
    std::string_view Name;
    std::string_view Picture;  // empty: the layer only marks a place or contains text
    host::Vec2 Place, Size;
    float Border = 0;  // width of the border, which isn't stretched with the image
    // --- The style of a text, which the page fills in ---
    float Letters = 0;
    host::Color Tint = {1, 1, 1};
    host::TextAlign Align = host::TextAlign::Left;
    host::TextRow Row = host::TextRow::Middle;
    bool Serif = false;
};

// The background of a page: the wall of a kitchen, or the darkened game. Use `WallBehindOthers` for a page
// that contains other pages: its wall is behind the walls of those pages, but its layers are in front of
// their layers.
enum class PageGround { Wall, WallBehindOthers, Game };
// Builds "CanvasMain" with the layers, the colours of their texts, and the background. The background doesn't
// move with the page.
host::Object& BuildPage(std::span<const PageLayer> layers, PageGround ground = PageGround::Wall);
host::Object& BuildPage(std::initializer_list<std::span<const PageLayer>> layers);
// Adds layers as children of a page's layer. Their places are relative to that layer.
void AddLayers(host::Object& layer, std::span<const PageLayer> layers);
// Writes text that never changes on the layer with this name, in the player's language. `beside` is how many
// points stay empty to the left of the text, or to the right if it is negative.
host::Text& Caption(host::Object& page, std::string_view layer, std::string_view words, float letters,
                    host::Color tint, host::TextAlign align = host::TextAlign::Center, float beside = 0);
// Writes the chapter numbers on a page's bookmarks.
void NumberChapters(host::Object& page, std::initializer_list<std::string_view> bookmarks);
// Shows the key for `input` at the left end of the layer, or the button if the player uses a controller.
void AddKeyCap(host::Object& page, std::string_view layer, redev::quastel::InputName input);
// Adds the templates for texts, which pages copy. Each has a name and a font size.
host::Object& AddTemplates(std::string_view canvas,
                           std::initializer_list<std::pair<std::string_view, float>> labels);

}  // namespace content
