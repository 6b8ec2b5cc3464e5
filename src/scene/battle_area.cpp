/*
 * Keeps the shared bounds of the fight centred on the camera that Start has found; without a
 * camera they keep their last values.
 */
#include "scene/battle_area.h"

#include "host/drawing/camera.h"
#include "stages/final_boss/final_stage.h"

namespace pellorin {

void BattleArea::Start() {
    if (Camera* main = Camera::Main()) {
        camera = main->Owner();
    }
}

void BattleArea::FixedUpdate() {
    IsEverywhere = SceneDataFinalStage::IsArena();
    if (camera) {
        Vec2 center = camera->Position().XY();
        UpRight = center + kHalfSize;
        DownLeft = center - kHalfSize;
    }
}

}  // namespace pellorin
