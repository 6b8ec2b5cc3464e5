#pragma once

#include "host/drawing/camera.h"
#include "scene/battle_area.h"

namespace content {

// Half the size of the view, in units. It is as wide as the area in which things can be hit (`BattleArea`).
// The screen shows a little more than this view.
inline constexpr host::Vec2 kView{
    pellorin::BattleArea::kHalfSize.x,
    pellorin::BattleArea::kHalfSize.x* host::kScreenSize.y / host::kScreenSize.x};

// Builds the invisible objects that every stage has: the object that brings the hero, the place where he
// begins, the camera that stays within the stage, and the list of its planks. The stage's ground is there
// already.
void BuildStageBase(host::Vec2 start, const host::Area& bounds);

}  // namespace content
