#pragma once

#include "framework/behaviour.h"
#include "host/physics/collider.h"

namespace redev {

// Something that a controller ran into on its way.
struct ControllerHit {
    Ref<Collider> Touched;
    Vec2 Point, Normal;
};

class ControllerHitListener {
public:
    virtual ~ControllerHitListener() = default;
    virtual void OnControllerHit(const ControllerHit& hit) = 0;
};

// Moves a figure as its code says, without a body that would fall or be pushed: it stops at solid things and
// tells the listeners on its object. It is as round as `radius`, and needs no collider of its own.
class CharacterController : public RedevBehaviour {
public:
    struct Touching {
        bool Below = false, Above = false, Sides = false;
    };

    float radius = 0.5f;

    void Fields(FieldList& fields) override;

    Touching Move(Vec3 way);
    bool IsGrounded() const { return _touching.Below; }  // as of the last move
    Vec3 Velocity() const { return _velocity; }          // likewise

private:
    // True if something stopped it before the way's end.
    bool Slide(Vec2 way);

    Touching _touching;
    Vec3 _velocity;
};

}  // namespace redev
