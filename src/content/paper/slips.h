#pragma once

#include <string>
#include <string_view>

#include "content/paper/region.h"
#include "host/animation/animator_plan.h"
#include "host/ui/graphics.h"

namespace redev {
class FxManager;
}

// The parts from which all pages are put together: paper slips, text, hearts, cursors.
namespace content {

inline constexpr host::Color kAccent = host::Color::Hex(0xf0512f), kAccentShade = host::Color::Hex(0xb5302a);
inline constexpr host::Color kDim = host::Color::Hex(0x2a1720).WithAlpha(0.6f);
inline constexpr float kSlipBorder = 16, kCursorBorder = 24;

// These functions count places from the upper left corner of the parent, downwards.
host::Object& Add(host::Object& parent, std::string_view name, host::Vec2 place, host::Vec2 size);
host::Object& AddStretched(host::Object& parent, std::string_view name);
host::Image& Draw(host::Object& object, std::string_view picture, float border = 0);
host::Text& Write(host::Object& object, std::string_view words, float size,
                  host::TextAlign align = host::TextAlign::Center);
// Writes words directly on the scene, with an outline that keeps them readable on any background. They ignore
// the pointer.
host::Text& WriteOnScene(host::Object& object, std::string_view words, float size,
                         host::TextAlign align = host::TextAlign::Center);
// On touch screens the button can also be pressed up to `beyond` points outside its edges.
void WidenForFingers(host::Object& button, host::Vec2 beyond = {20, 20});

// Adds a heart at the right end of a bar's slip; `place` counts hearts to the left. The number of hearts
// shows how often the bar will fill up again.
host::Rect& AddHeart(host::Object& slip, int place);

// Adds a sound that plays when its effect starts.
redev::FxManager& AddSound(host::Object& parent, std::string_view name, std::string_view event);

// These three build a page over the game. Its panel `card` appears in the state "Show" and disappears in
// "Hide".
const host::AnimatorPlan* Unfolding(const std::string& card);
void BeginMenu(host::Object& menu, const std::string& card);
void AddCursor(host::Object& card);

}  // namespace content
