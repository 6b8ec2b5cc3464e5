#pragma once

#include <span>
#include <string_view>

#include "content/pages/bound_page.h"
#include "content/paper/slips.h"

// The parts from which all older books are put together. The books are worn and greasy, with an eaten corner:
// on the left is a list, on the right the chosen thing, and below both what the hero wears. Places are
// counted on a screen of 1280 x 720 points, unless a part's parent has a size of its own.
namespace content {

inline constexpr host::Color kSun = host::Color::Hex(0xffd56a);
inline constexpr host::Vec2 kBookRow{520, 40}, kBelow{522, 164};
inline constexpr host::Vec2 kListPlace{104, 94}, kListSize{470, 372}, kBookCell{72, 68};
inline constexpr float kRight = 652, kBelowTop = 334;
inline constexpr host::Vec2 kBelowMaterials{kRight, 460};  // no weapon takes more than three

extern const std::span<const PathPart> kDishCell, kWeaponCell;
extern const std::span<const PathPart> kTwoHands;  // their names, then one beside the other

// Adds the paper, and what the player can pay with; `exp` is the name of the text for that number.
void AddSpread(host::Object& parent, std::string_view exp);
void AddLabels(host::Object& parent, int chapters = 3);
void AddTitle(host::Object& parent, std::string_view words);
// A list without pages: its cells are smaller, seven in a row. With 0 rows the page adds as many as it needs.
void AddWholeList(host::Object& parent, std::string_view name, std::span<const PathPart> cell, int rows = 0);
void AddStomach(host::Object& page);
// Shows all of it or nothing, by the animator's "On/Off".
void AnimateOnOff(host::Object& page);

}  // namespace content
