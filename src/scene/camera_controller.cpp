#include "scene/camera_controller.h"

#include "components/camera_prisoner.h"
#include "scene/exits.h"

namespace redev::quastel {
namespace {

constexpr float kForcedShare = 0.1f;  // of the way to the hero, each time

}  // namespace

void CameraController::Fields(FieldList& fields) {
    fields.Add("Target", Target).Add("PaddingY", PaddingY).Add("Lerping", Lerping).Add("Clamper", Clamper);
    fields.Add("Rise", Rise);
}

void CameraController::LateUpdate(float) {
    if (Target) {
        Position = Target->Position().XY();
    }
    _position.x = Lerp(_position.x, Position.x, Lerping);
    _position.y = std::max(std::min(_position.y, Position.y + PaddingY), Position.y - PaddingY);
    StayInRoom();
    Place();
}

// A room that is smaller than the view pins the camera to its right edge, and to its bottom.
void CameraController::StayInRoom() {
    const CameraPrisoner* room = CameraPrisoner::TheActive.Get();
    if (!room || !Clamper) {
        return;
    }
    Vec2 half = (Clamper->TopRight() - Clamper->BotttomLeft()) * 0.5f;
    _position.x = std::min(std::max(_position.x, room->BottomLeft.x + half.x), room->TopRight.x - half.x);
    _position.y =
        std::max(std::min(_position.y, room->TopRight.y - half.y - Rise), room->BottomLeft.y + half.y - Rise);
}

void CameraController::Teleport(float x, float y, float z) {
    _position = Position = {x, y};
    Owner().SetPosition({x, y + Rise, z});
}

void CameraController::ForceUpdate() {
    if (IHero* hero = IHero::Instance.Get()) {
        _position = Lerp(_position, hero->WorldPosition(), kForcedShare);
        StayInRoom();
        Place();
    }
    if (Clamper) {
        Clamper->Refresh();
        const IHero* hero = IHero::Instance.Get();
        if (hero && Clamper->InRange(hero->WorldPosition())) {
            pellorin::QuickTeleportTo::ExitTeleportingMode();
        }
    }
}

}  // namespace redev::quastel
