#pragma once

#include "host/drawing/camera.h"
#include "scene/battle_area.h"

namespace content {

// Half the size of the area around the camera in which the hero always stays, in units. It is as wide as the
// area in which attacks hit (`BattleArea`). The screen shows a little more on each side.
inline constexpr host::Vec2 kView{
    pellorin::BattleArea::kHalfSize.x,
    pellorin::BattleArea::kHalfSize.x* host::kScreenSize.y / host::kScreenSize.x};

// Builds the invisible objects that every stage has: the object that brings the hero there, the place where
// he begins, the camera, which never leaves the stage, and the list of the planks. The ground of the stage
// must exist already.
void BuildStageBase(host::Vec2 start, const host::Area& bounds);

}  // namespace content
