#pragma once

#include <string>
#include <string_view>

#include "content/paper/region.h"
#include "host/animation/animator_plan.h"
#include "host/ui/graphics.h"

namespace redev {
class FxManager;
}

// Parts that all pages use: strips of paper, text, hearts, cursors.
namespace content {

inline constexpr host::Color kAccent = host::Color::Hex(0xf0512f), kAccentShade = host::Color::Hex(0xb5302a);
inline constexpr host::Color kDim = host::Color::Hex(0x2a1720).WithAlpha(0.6f);
inline constexpr float kSlipBorder = 16, kCursorBorder = 24;

// In these functions `place` is measured from the upper left corner of the parent; y goes down.
host::Object& Add(host::Object& parent, std::string_view name, host::Vec2 place, host::Vec2 size);
host::Object& AddStretched(host::Object& parent, std::string_view name);
host::Image& Draw(host::Object& object, std::string_view picture, float border = 0);
host::Text& Write(host::Object& object, std::string_view words, float size,
                  host::TextAlign align = host::TextAlign::Center);
// Writes text directly on the scene. It has an outline, so that players can read it on any background. The
// pointer ignores it.
host::Text& WriteOnScene(host::Object& object, std::string_view words, float size,
                         host::TextAlign align = host::TextAlign::Center);
// Makes a button larger for fingers: on touch screens it also reacts up to `beyond` points outside of its
// edges.
void WidenForFingers(host::Object& button, host::Vec2 beyond = {20, 20});

// Adds a heart at the right end of a bar. `place` counts the hearts from right to left. The number of hearts
// shows how many times the bar will fill up again.
host::Rect& AddHeart(host::Object& slip, int place);

// Adds an effect that only plays a sound. Other code starts it.
redev::FxManager& AddSound(host::Object& parent, std::string_view name, std::string_view event);

// These three functions build a page in front of the game. Its panel `card` appears in the state "Show", and
// disappears in the state "Hide".
const host::AnimatorPlan* Unfolding(const std::string& card);
void AddMenuPanel(host::Object& menu, const std::string& card);
void AddCursor(host::Object& card);

}  // namespace content
