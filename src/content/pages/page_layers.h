#pragma once

#include <initializer_list>
#include <span>
#include <string_view>

#include "engine/input_name.h"
#include "host/ui/graphics.h"

// The painted layers of the newer pages.
namespace content {

// One layer of a page. They stand from the back to the front; places are those of upper left corners on the
// screen. Pages find the layers that they bind by their names without the numbers.
struct PageLayer {
    std::string_view Name;
    std::string_view Picture;  // none: it only marks a place, or has words
    host::Vec2 Place, Size;
    float Border = 0;  // of a picture that is stretched
    // --- Words: the page puts its own in their place, in the same letters ---
    float Letters = 0;
    host::Color Tint = {1, 1, 1};
    host::TextAlign Align = host::TextAlign::Left;
    host::TextRow Row = host::TextRow::Middle;
    bool Serif = false;
};

// A page that embeds others lies around them: its wall behind theirs, its layers before them.
enum class PageGround { Wall, WallBehindOthers, Game };
// "CanvasMain" with the layers, the colours of their words, and what is behind them and stays where it is.
host::Object& BuildPage(std::span<const PageLayer> layers, PageGround ground = PageGround::Wall);
host::Object& BuildPage(std::initializer_list<std::span<const PageLayer>> layers);
// Further layers below one of the page's, with places counted from that one.
void AddLayers(host::Object& layer, std::span<const PageLayer> layers);
// Words that stay, in the player's language, on the layer of that name. `beside` leaves room for something on
// their left; below 0 on their right.
host::Text& Caption(host::Object& page, std::string_view layer, std::string_view words, float letters,
                    host::Color tint, host::TextAlign align = host::TextAlign::Center, float beside = 0);
// The numbers of a page's chapters on its bookmarks.
void NumberChapters(host::Object& page, std::initializer_list<std::string_view> bookmarks);
// The key or button for it, at the layer's left end: what the player has in hand.
void AddKeyCap(host::Object& page, std::string_view layer, redev::quastel::InputName input);
// The labels that pages copy, by name and size.
host::Object& AddTemplates(std::string_view canvas,
                           std::initializer_list<std::pair<std::string_view, float>> labels);

}  // namespace content
