#pragma once

#include "components/character_controller.h"
#include "host/physics/body.h"

// Simple creatures that walk to a target. They move on the x and z axes; in a flat scene the target's z must
// equal the creature's.
namespace redev {

class RedevCreature : public RedevBehaviour {
public:
    Ref<Object> targetPersitant;  // the creature always walks to this object; may be null
    bool lookAt = true;           // turns in the direction in which it walks
    float scaleGravity = 1;
    float timeScale = 1;              // factor for the speed at which time passes for this creature
    float speedMoveMax = 3;           // units per second
    float speedMoveTimeToMax = 0.1f;  // seconds until a creature that stood still has reached its full speed
    float stepMin = 0.4f;             // distance from the target, in units, at which the creature stops
    Vec3 vecForce;                    // velocity from jumps and pushes, in units per second

    void Fields(FieldList& fields) override;
    void OnDisable() override { vecForce = {}; }

    virtual Object* traSelf() const = 0;  // returns the object that moves
    void jump(float force) { vecForce.y = force; }
    void stand();
    void walkTo(const Object& object) { walk(object.Position()); }
    void walk(Vec3 posTarget);  // walks towards the position; call it in each frame

    float walkRate() const;  // returns the current speed as a fraction of the full speed
    float rateFall() const;  // returns the vertical speed for animators; -1 is a fast fall
    float speedNow() const { return _fWalk; }
    Vec3 positionDelta() const { return _positionDelta; }  // how far the creature moved in the last frame

protected:
    void Fall(float dt);
    Vec3 _positionDelta;

private:
    void OnSpawned() { vecForce = {}; }
    float _fWalk = 0;
};

// A creature that moves with the CharacterController on the same object.
class RedevCreatureCcr : public RedevCreature {
public:
    bool walkInTheAir = false;

    void Fields(FieldList& fields) override;
    void Awake() override { _ccr = Owner().Get<CharacterController>(); }
    void Update(float dt) override;
    Object* traSelf() const override { return _ccr ? &_ccr->Owner() : nullptr; }

private:
    Ref<CharacterController> _ccr;
};

// A creature with a physics body that hovers: after a push upwards it slows down, but never falls.
class RedevCreatureRigidbody : public RedevCreature {
public:
    Ref<Body> rig;

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
    Object* traSelf() const override { return rig ? &rig->Owner() : nullptr; }
};

// --- What drives them ---

// Makes a creature walk to `moveTarget` while the player presses the pointer.
class RedevCreatureController : public Component {
public:
    Ref<RedevCreature> creature;
    Ref<Object> moveTarget;

    void Fields(FieldList& fields) override;

private:
    void OnInputDown() { creature->targetPersitant = moveTarget; }
    void OnInputUp() { creature->targetPersitant = nullptr; }
};

// Sets the velocity of a creature when this component is enabled.
class RedevCreatureForcer : public Component {
public:
    Ref<RedevCreature> creature;
    Ref<Object> traLocal;  // if set, the velocity is given in this object's local space
    Vec3 force;

    void Fields(FieldList& fields) override;
    void OnEnable() override { exectue(); }
    void exectue();
};

class RedevCreatureFriction : public Component {
public:
    Ref<RedevCreature> creature;
    float valuePerSecound = 1;  // how much speed the creature loses per second

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
};

// Makes a creature wander. The creature walks to the object of this component, and this object now and then
// jumps to another position near the creature.
class RedevCccRandomTarget : public RedevBehaviour {
public:
    Ref<RedevCreature> ccc;
    float radius = 0;
    float time = 0, timeNoise = 0;  // seconds between two jumps, and up to how many more at random

    void Fields(FieldList& fields) override;
    void OnEnable() override { execute(); }
    void OnDisable() override { CancelCalls(); }
    void execute();
};

}  // namespace redev
