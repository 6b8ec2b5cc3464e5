#pragma once

#include "framework/behaviour.h"
#include "host/physics/collider.h"

namespace redev {

// A collision of a CharacterController while it moves.
struct ControllerHit {
    Ref<Collider> Touched;
    Vec2 Point, Normal;
};

class ControllerHitListener {
public:
    virtual ~ControllerHitListener() = default;
    virtual void OnControllerHit(const ControllerHit& hit) = 0;
};

// Moves a figure exactly as code requires, without a body that falls or is pushed: it stops at solid things
// and calls the listeners on its object. It is a circle with the radius `radius`, and needs no collider of
// its own.
class CharacterController : public RedevBehaviour {
public:
    struct Touching {
        bool Below = false, Above = false, Sides = false;
    };

    float radius = 0.5f;

    void Fields(FieldList& fields) override;

    Touching Move(Vec3 way);
    bool IsGrounded() const { return _touching.Below; }  // as of the last move
    Vec3 Velocity() const { return _velocity; }          // also of the last move

private:
    // Returns true if something has stopped the figure before the end of `way`.
    bool Slide(Vec2 way);

    Touching _touching;
    Vec3 _velocity;
};

}  // namespace redev
