#pragma once

#include <span>
#include <string_view>

#include "content/pages/bound_page.h"
#include "content/paper/slips.h"

// The parts from which all older books are built. The books look worn and greasy, and a corner is eaten away.
// They have a list on the left, the chosen thing on the right, and below both the hero's weapons or stomach.
// Positions are for a screen of 1280 x 720 points, unless a part's parent has a size of its own.
namespace content {

inline constexpr host::Color kSun = host::Color::Hex(0xffd56a);
inline constexpr host::Vec2 kBookRow{520, 40}, kBelow{522, 164};
inline constexpr host::Vec2 kListPlace{104, 94}, kListSize{470, 372}, kBookCell{72, 68};
inline constexpr float kRight = 652, kBelowTop = 334;
inline constexpr host::Vec2 kBelowMaterials{kRight, 460};  // below three ingredients; no weapon needs more

extern const std::span<const PathPart> kDishCell, kWeaponCell;
extern const std::span<const PathPart> kTwoHands;  // the labels of both hands, then their cells side by side

// Adds the book's background, and the experience that the player can spend. `exp` is the name of the text
// object with that number.
void AddSpread(host::Object& parent, std::string_view exp);
void AddLabels(host::Object& parent, int chapters = 3);
void AddTitle(host::Object& parent, std::string_view words);
// Adds a list that shows everything on one page. Its cells are smaller, seven in a row. If `rows` is 0, the
// page's code adds as many as it needs.
void AddWholeList(host::Object& parent, std::string_view name, std::span<const PathPart> cell, int rows = 0);
void AddStomach(host::Object& page);
// Adds an animator with the parameter "On/Off", which shows or hides the whole page.
void AnimateOnOff(host::Object& page);

}  // namespace content
