#pragma once

#include "framework/layers.h"
#include "framework/locomotion.h"
#include "host/physics/physics.h"

// Movement along floors, walls and ceilings.
namespace redev::quastel {

// Keeps a body on any surface that it touches. The owner calls `IsTouchingAnyThing` in each fixed step, then
// lets the body crawl or fall.
class SurfaceGrip {
public:
    Ref<Collider> StickChecker;                // the body clings to everything that this collider touches
    uint32_t StickLayers = 1u << GroundLayer;  // the layers to which the body can cling

    void Fields(FieldList& fields);
    bool IsTouchingAnyThing();  // if nothing is touched, Normal points up again
    void Fall(Body& body, bool swims) const;
    // Moves the body along the surface in the direction `way`, and presses it against the surface.
    void Crawl(Body& body, Vec2 way, float speed);
    // Returns the angle in degrees at which the sprite stands upright on the surface. The angle changes
    // smoothly.
    float UprightAngle(float dt);
    void StandUp() { _degrees = _turning = 0; }

    Vec2 Normal() const { return _normal; }  // the direction away from the surface
    Vec2 Right() const { return {_normal.y, -_normal.x}; }

private:
    Vec2 _normal{0, 1};
    float _degrees = 0, _turning = 0;
    std::vector<Collider*> _found;
    std::vector<Contact> _contacts;
};

// Lets an animal crawl to its target, and fall where it touches nothing. Not used by any animal.
class WallClimb2D : public Locomotion {
public:
    SurfaceGrip Grip;
    Ref<Body> Rigidbody;
    Ref<IWaterChecker> WaterChekerComponent;
    Ref<Object> Rotation;  // the object with the animal's sprite
    float Speed = 0.07f;   // speed that is added in each step

    void Fields(FieldList& fields) override;
    void Start() override;
    Vec3 Velocity() const override { return Rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override { Rigidbody->SetVelocity(velocity.XY()); }
    void UpdateWith(float deltaSeconds) override;
};

// Sets the vertical or the horizontal velocity of a body without changing the other one.
class RigidController : public Component {
public:
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override { fields.Add("Rigidbody", Rigidbody); }
    void Jump(float force) { Rigidbody->SetVelocity({Rigidbody->Velocity().x, force}); }
    void MoveHorizontal(float speed) { Rigidbody->SetVelocity({speed, Rigidbody->Velocity().y}); }
};

}  // namespace redev::quastel
