#pragma once

#include "components/character_controller.h"
#include "host/physics/body.h"

// Simple creatures that walk to a target. They move on the x and z axes; in a flat scene the target's z must
// equal the creature's.
namespace redev {

class RedevCreature : public RedevBehaviour {
public:
    Ref<Object> targetPersitant;  // the creature walks there as long as this is set
    bool lookAt = true;           // turns in the direction in which it walks
    float scaleGravity = 1;
    float timeScale = 1;              // speed of the creature's own time
    float speedMoveMax = 3;           // units per second
    float speedMoveTimeToMax = 0.1f;  // seconds from standing to full speed
    float stepMin = 0.4f;             // units from the target at which the creature stops
    Vec3 vecForce;                    // velocity from jumps and pushes, in units per second

    void Fields(FieldList& fields) override;
    void OnDisable() override { vecForce = {}; }

    virtual Object* traSelf() const = 0;  // the object that moves
    void jump(float force) { vecForce.y = force; }
    void stand();
    void walkTo(const Object& object) { walk(object.Position()); }
    void walk(Vec3 posTarget);  // walks towards the position for one frame

    float walkRate() const;  // 1 at full speed
    float rateFall() const;  // vertical speed for animators: -1 in a fast fall
    float speedNow() const { return _fWalk; }
    Vec3 positionDelta() const { return _positionDelta; }  // its last move

protected:
    void Fall(float dt);
    Vec3 _positionDelta;

private:
    void OnSpawned() { vecForce = {}; }
    float _fWalk = 0;
};

// Moves with the CharacterController on its object.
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

// Moves with a Body that hovers: after a push upwards the creature slows down, but never falls.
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

// Sets a creature's velocity when it is enabled.
class RedevCreatureForcer : public Component {
public:
    Ref<RedevCreature> creature;
    Ref<Object> traLocal;  // if set, the force is in this object's local space
    Vec3 force;

    void Fields(FieldList& fields) override;
    void OnEnable() override { exectue(); }
    void exectue();
};

class RedevCreatureFriction : public Component {
public:
    Ref<RedevCreature> creature;
    float valuePerSecound = 1;  // speed that is lost per second

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
};

// Makes a creature wander: its own object is the creature's target, and from time to time jumps to another
// position near the creature.
class RedevCccRandomTarget : public RedevBehaviour {
public:
    Ref<RedevCreature> ccc;
    float radius = 0;
    float time = 0, timeNoise = 0;  // seconds between two moves: the sum of both

    void Fields(FieldList& fields) override;
    void OnEnable() override { execute(); }
    void OnDisable() override { CancelCalls(); }
    void execute();
};

}  // namespace redev
