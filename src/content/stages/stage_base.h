#pragma once

#include "host/drawing/camera.h"
#include "scene/battle_area.h"

namespace content {

// Half the size of the view, in units. It is as wide as the field of play, so that everything in it can be
// hit. The picture shows a little more than the view.
inline constexpr host::Vec2 kView{
    pellorin::BattleArea::kHalfSize.x,
    pellorin::BattleArea::kHalfSize.x* host::kScreenSize.y / host::kScreenSize.x};

// Builds what every stage has besides its looks: the object that brings the hero, the place where he begins,
// the camera that stays within the stage, and the list of its planks. The stage's ground is there already.
void BuildStageBase(host::Vec2 start, const host::Area& bounds);

}  // namespace content
