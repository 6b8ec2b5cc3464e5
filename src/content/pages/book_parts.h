#pragma once

#include <span>
#include <string_view>

#include "content/pages/bound_page.h"
#include "content/paper/slips.h"

// Parts that all older books use. The books look old and greasy, and a corner is eaten away. The list is on
// the left, the chosen thing is on the right, and below both are the hero's weapons or his stomach. Positions
// are for a screen of 1280 x 720 points, unless the parent of a part has a size of its own.
namespace content {

inline constexpr host::Color kSun = host::Color::Hex(0xffd56a);
inline constexpr host::Vec2 kBookRow{520, 40}, kBelow{522, 164};
inline constexpr host::Vec2 kListPlace{104, 94}, kListSize{470, 372}, kBookCell{72, 68};
inline constexpr float kRight = 652, kBelowTop = 334;
// below three ingredients, because no weapon needs more of them
inline constexpr host::Vec2 kBelowMaterials{kRight, 460};

extern const std::span<const PathPart> kDishCell, kWeaponCell;
// the labels of both hands, then the cells of both hands next to each other
extern const std::span<const PathPart> kTwoHands;

// Adds the background of the book, and the experience that the player can spend. `exp` is the name of the
// text object that shows this number.
void AddSpread(host::Object& parent, std::string_view exp);
void AddLabels(host::Object& parent, int chapters = 3);
void AddTitle(host::Object& parent, std::string_view words);
// Adds a list that shows everything on one page. Its cells are smaller, with seven in each row. If `rows` is
// 0, the page's code adds as many cells as it needs.
void AddWholeList(host::Object& parent, std::string_view name, std::span<const PathPart> cell, int rows = 0);
void AddStomach(host::Object& page);
// Adds an animator to the page. Its parameter "On/Off" shows or hides the whole page.
void AnimateOnOff(host::Object& page);

}  // namespace content
