/*
 * Moves a body over floors, walls and ceilings by checking each step whether it touches a surface,
 * then crawling or falling. The surface normal is kept between steps: crawling blends the contact
 * normals into it, and the sprite's angle follows from it. The touch check has to come first,
 * because it resets the normal when nothing is touched.
 */
#include "wildlife/wall_climbing.h"

#include <cmath>

#include "host/base/smooth.h"

namespace redev::quastel {
namespace {

// How strongly the body is pressed against the surface, relative to its movement along the surface.
constexpr float kPressFraction = 0.5f;
constexpr float kClingDrag = 10, kWaterGravity = 0.5f;
constexpr float kTurnSeconds = 0.2f;

}  // namespace

// --- SurfaceGrip ---

void SurfaceGrip::Fields(FieldList& fields) {
    fields.Add("StickChecker", StickChecker).Add("StickLayers", StickLayers);
}

bool SurfaceGrip::IsTouchingAnyThing() {
    _found.clear();
    Overlap(*StickChecker, _found, {.Layers = StickLayers, .Triggers = false});
    if (_found.empty()) {
        _normal = {0, 1};
    }
    return !_found.empty();
}

void SurfaceGrip::Fall(Body& body, bool swims) const {
    body.FreezeRotation = false;
    body.GravityScale = swims ? kWaterGravity : 1;
    body.Drag = swims ? kClingDrag : 0;
    body.Friction = -1;
}

void SurfaceGrip::Crawl(Body& body, Vec2 way, float speed) {
    body.FreezeRotation = true;
    body.GravityScale = 0;
    body.Drag = kClingDrag;
    body.Friction = 0;
    _contacts.clear();
    body.Contacts(_contacts);
    for (const Contact& contact : _contacts) {
        if (contact.Other && (StickLayers >> contact.Other->Owner().Layer & 1)) {
            // The previous normal stays in the sum, so the direction survives a step without
            // contacts and turns gradually at corners: {0, 1} plus a wall's {1, 0} gives about
            // {0.71, 0.71}.
            _normal += contact.Normal;
        }
    }
    _normal = _normal.Normalized();
    const Vec2 along = (way - _normal * Dot(way, _normal)).Normalized();
    // The speed is added to the current velocity in each call, so the body relies on `kClingDrag`
    // to stay slow.
    body.SetVelocity(body.Velocity() + (along - _normal * kPressFraction).Normalized() * speed);
}

float SurfaceGrip::UprightAngle(float dt) {
    // A floor normal {0, 1} gives 0 degrees, and a wall normal {1, 0} gives -90.
    const float upright = std::atan2(-_normal.x, _normal.y) * kRadToDeg;
    _degrees = SmoothAngle(_degrees, upright, _turning, kTurnSeconds, dt);
    return _degrees;
}

// --- WallClimb2D ---

void WallClimb2D::Fields(FieldList& fields) {
    Locomotion::Fields(fields);
    fields.Add("Grip", Grip).Add("Rigidbody", Rigidbody).Add("WaterChekerComponent", WaterChekerComponent);
    fields.Add("Rotation", Rotation).Add("Speed", Speed);
}

void WallClimb2D::Start() {
    Locomotion::Start();
    Grip.StickChecker->IsTrigger = true;
}

void WallClimb2D::UpdateWith(float deltaSeconds) {
    if (!Grip.IsTouchingAnyThing()) {
        Grip.Fall(*Rigidbody, WaterChekerComponent && WaterChekerComponent->InWater());
        return;
    }
    Grip.Crawl(*Rigidbody, (Target() - Position()).XY(), Speed);
    Rotation->SetLocalAngles({0, 0, Grip.UprightAngle(deltaSeconds)});
}

}  // namespace redev::quastel
