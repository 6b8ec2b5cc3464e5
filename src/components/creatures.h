#pragma once

#include "components/character_controller.h"
#include "host/physics/body.h"

// Simple creatures with a velocity and a target. They walk on the ground plane, x and z; in a flat scene the
// target must have the creature's own depth.
namespace redev {

class RedevCreature : public RedevBehaviour {
public:
    Ref<Object> targetPersitant;  // the creature walks there as long as this is set
    bool lookAt = true;           // turns in the direction in which it walks
    float scaleGravity = 1;
    float timeScale = 1;              // of its own motion
    float speedMoveMax = 3;           // units per second
    float speedMoveTimeToMax = 0.1f;  // seconds from standing to full speed
    float stepMin = 0.4f;             // units; nearer to its target it stops
    Vec3 vecForce;                    // its velocity, units per second

    void Fields(FieldList& fields) override;
    void OnDisable() override { vecForce = {}; }

    virtual Object* traSelf() const = 0;  // the object that moves
    void jump(float force) { vecForce.y = force; }
    void stand();
    void walkTo(const Object& object) { walk(object.Position()); }
    void walk(Vec3 posTarget);  // for one frame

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

// Moves with a Body, and hovers: a creature that is thrown up slows down but never falls.
class RedevCreatureRigidbody : public RedevCreature {
public:
    Ref<Body> rig;

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
    Object* traSelf() const override { return rig ? &rig->Owner() : nullptr; }
};

// --- What drives them ---

// Follows the player's pointer while it is pressed.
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
    Ref<Object> traLocal;  // the force is relative to this object, if set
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

// Makes a creature wander: its own object is the target, and now and then moves to another position near the
// creature.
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
