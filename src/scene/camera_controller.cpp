#include "scene/camera_controller.h"

#include "components/camera_prisoner.h"
#include "engine/input_manager.h"
#include "framework/game_side.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"
#include "scene/exits.h"

namespace redev::quastel {
namespace {

constexpr float kForcedShare = 0.1f;  // of the way to the hero, each time

// How far one sees ahead, in units, and how that comes about.
constexpr float kStanding = 0.56f, kWalking = 0.75f, kBelow = 0.94f;
constexpr float kTurnSeconds = 0.5f;
constexpr float kWalks = 0.5f, kFalls = -2;  // units a second
constexpr float kFoot = 0.3f, kDeep = 1;     // units: no ground so far before him, so far down, is an edge

}  // namespace

void CameraController::Fields(FieldList& fields) {
    fields.Add("Target", Target).Add("PaddingY", PaddingY).Add("Lerping", Lerping).Add("Clamper", Clamper);
    fields.Add("Rise", Rise);
}

Vec2 CameraController::Ahead() const {
    const IHero* hero = IHero::Instance.Get();
    if (!hero || !Target || Target->Position().XY() != hero->WorldPosition()) {
        return {};
    }
    const Vec2 velocity = hero->Velocity();
    const float way = hero->FacesRight() ? 1.0f : -1.0f;
    const bool walks = std::abs(velocity.x) > kWalks;
    auto isAtEdge = [&] {
        return !walks && velocity.y == 0 &&
               !CastRay(hero->WorldPosition() + Vec2{way * kFoot, 0}, {0, -1}, kDeep,
                        {.Layers = 1u << 0, .Triggers = false});
    };
    const bool looksDown =
        velocity.y < kFalls || pellorin::InputManager2::IsPress(InputName::Down) || isAtEdge();
    return {way * (walks ? kWalking : kStanding), looksDown ? -kBelow : 0};
}

void CameraController::LateUpdate(float dt) {
    if (Target) {
        Position = Target->Position().XY();
    }
    _position.x = Lerp(_position.x, Position.x, Lerping);
    _position.y = std::max(std::min(_position.y, Position.y + PaddingY), Position.y - PaddingY);
    _position = InRoom(_position);
    _ahead = Smooth(_ahead, Ahead(), _turning, kTurnSeconds, dt);
    Place();
}

// A room that is smaller than the view pins the camera to its right edge, and to its bottom.
Vec2 CameraController::InRoom(Vec2 position) const {
    const CameraPrisoner* room = CameraPrisoner::TheActive.Get();
    if (!room || !Clamper) {
        return position;
    }
    Vec2 half = (Clamper->TopRight() - Clamper->BotttomLeft()) * 0.5f;
    return {
        std::min(std::max(position.x, room->BottomLeft.x + half.x), room->TopRight.x - half.x),
        std::max(std::min(position.y, room->TopRight.y - half.y - Rise), room->BottomLeft.y + half.y - Rise)};
}

void CameraController::Teleport(float x, float y, float z) {
    _position = Position = {x, y};
    _ahead = _turning = {};
    Owner().SetPosition({x, y + Rise, z});
}

void CameraController::ForceUpdate() {
    if (IHero* hero = IHero::Instance.Get()) {
        _position = InRoom(Lerp(_position, hero->WorldPosition(), kForcedShare));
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
