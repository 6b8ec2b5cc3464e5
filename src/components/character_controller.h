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

// Moves a figure exactly as code says. Unlike a physics body, the figure doesn't fall and can't be pushed. It
// stops at solid things, and then calls the listeners on its object. It is a circle with the radius `radius`,
// and needs no collider of its own.
class CharacterController : public RedevBehaviour {
public:
    struct Touching {
        bool Below = false, Above = false, Sides = false;
    };

    float radius = 0.5f;

    void Fields(FieldList& fields) override;

    Touching Move(Vec3 way);
    bool IsGrounded() const { return _touching.Below; }  // whether the last move ended on the ground
    Vec3 Velocity() const { return _velocity; }          // velocity of the last move

private:
    // Moves the figure by `way`. Returns true if something has stopped it before the end.
    bool Slide(Vec2 way);

    Touching _touching;
    Vec3 _velocity;
};

}  // namespace redev
