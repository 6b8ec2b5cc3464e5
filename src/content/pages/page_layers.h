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
    std::string_view Picture;  // empty: the layer only marks a place, or has words
    host::Vec2 Place, Size;
    float Border = 0;  // of a picture that is stretched
    // --- Words: the page puts its own in their place, in the same letters ---
    float Letters = 0;
    host::Color Tint = {1, 1, 1};
    host::TextAlign Align = host::TextAlign::Left;
    host::TextRow Row = host::TextRow::Middle;
    bool Serif = false;
};

// A page that embeds others: its wall lies behind theirs, its layers before them.
enum class PageGround { Wall, WallBehindOthers, Game };
// Builds "CanvasMain" with the layers, the colours of their words, and the ground behind them, which doesn't
// move.
host::Object& BuildPage(std::span<const PageLayer> layers, PageGround ground = PageGround::Wall);
host::Object& BuildPage(std::initializer_list<std::span<const PageLayer>> layers);
// Further layers below one of the page's, with places counted from that one.
void AddLayers(host::Object& layer, std::span<const PageLayer> layers);
// Writes words that never change, in the player's language, on the layer of that name. `beside` leaves so
// much room on their left, or on their right if it is negative.
host::Text& Caption(host::Object& page, std::string_view layer, std::string_view words, float letters,
                    host::Color tint, host::TextAlign align = host::TextAlign::Center, float beside = 0);
// The numbers of a page's chapters on its bookmarks.
void NumberChapters(host::Object& page, std::initializer_list<std::string_view> bookmarks);
// Shows the key or the controller's button for that input at the layer's left end, whichever the player uses.
void AddKeyCap(host::Object& page, std::string_view layer, redev::quastel::InputName input);
// The labels that pages copy, by name and size.
host::Object& AddTemplates(std::string_view canvas,
                           std::initializer_list<std::pair<std::string_view, float>> labels);

}  // namespace content
