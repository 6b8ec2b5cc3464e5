#pragma once

#include "framework/layers.h"
#include "framework/locomotion.h"
#include "host/physics/physics.h"

// Crawling over floors, walls and ceilings alike.
namespace redev::quastel {

// Holds a body to whatever surface it touches. Its owner calls `IsTouchingAnyThing` in each fixed step, and
// then lets the body crawl or fall.
class SurfaceGrip {
public:
    Ref<Collider> StickChecker;                // the body clings to anything that this touches
    uint32_t StickLayers = 1u << GroundLayer;  // the layers to which it can cling

    void Fields(FieldList& fields);
    bool IsTouchingAnyThing();  // if nothing is touched, the normal points up again
    void Fall(Body& body, bool swims) const;
    // Moves the body along the surface towards `way`, and presses it onto the surface.
    void Crawl(Body& body, Vec2 way, float speed);
    // Returns the angle of the sprite that stands on the surface, in degrees. It changes smoothly.
    float Upright(float dt);
    void StandUp() { _degrees = _turning = 0; }

    Vec2 Normal() const { return _normal; }  // of the surface
    Vec2 Right() const { return {_normal.y, -_normal.x}; }

private:
    Vec2 _normal{0, 1};
    float _degrees = 0, _turning = 0;
    std::vector<Collider*> _found;
    std::vector<Contact> _contacts;
};

// Moves an animal that crawls to its target, and falls where it touches nothing. No animal has this
// component.
class WallClimb2D : public Locomotion {
public:
    SurfaceGrip Grip;
    Ref<Body> Rigidbody;
    Ref<IWaterChecker> WaterChekerComponent;
    Ref<Object> Rotation;  // the object with its sprite
    float Speed = 0.07f;   // speed that the animal gains in each step

    void Fields(FieldList& fields) override;
    void Start() override;
    Vec3 Velocity() const override { return Rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override { Rigidbody->SetVelocity(velocity.XY()); }
    void UpdateWith(float deltaSeconds) override;
};

// Sets the vertical or the horizontal velocity of a body, and keeps the other.
class RigidController : public Component {
public:
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override { fields.Add("Rigidbody", Rigidbody); }
    void Jump(float force) { Rigidbody->SetVelocity({Rigidbody->Velocity().x, force}); }
    void MoveHorizontal(float speed) { Rigidbody->SetVelocity({speed, Rigidbody->Velocity().y}); }
};

}  // namespace redev::quastel
