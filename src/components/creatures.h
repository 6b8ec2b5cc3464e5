#pragma once

#include "components/character_controller.h"
#include "host/physics/body.h"

// Simple creatures: a velocity and a wish where to go. They walk on the ground plane, x and z; a creature of
// a flat scene has its targets at its own depth.
namespace redev {

class RedevCreature : public RedevBehaviour {
public:
    Ref<Object> targetPersitant;  // it walks there as long as this is set
    bool lookAt = true;           // turns to where it goes
    float scaleGravity = 1;
    float timeScale = 1;              // of its own motion
    float speedMoveMax = 3;           // units a second
    float speedMoveTimeToMax = 0.1f;  // seconds from standing
    float stepMin = 0.4f;             // nearer to its goal it stands
    Vec3 vecForce;                    // its velocity, units a second

    void Fields(FieldList& fields) override;
    void OnDisable() override { vecForce = {}; }

    virtual Object* traSelf() const = 0;  // the object that moves
    void jump(float force) { vecForce.y = force; }
    void stand();
    void walkTo(const Object& object) { walk(object.Position()); }
    void walk(Vec3 posTarget);  // for one frame

    float walkRate() const;  // 1 at full speed
    float rateFall() const;  // for animators
    float speedNow() const { return _fWalk; }
    Vec3 positionDelta() const { return _positionDelta; }  // its last move

protected:
    void Fall(float dt);
    Vec3 _positionDelta;

private:
    void OnSpawned() { vecForce = {}; }
    float _fWalk = 0;
};

// Moves by the controller on its object.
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

// Moves by a body, and hovers: a creature that is thrown up slows down but never falls.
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

// Gives a velocity when it is enabled.
class RedevCreatureForcer : public Component {
public:
    Ref<RedevCreature> creature;
    Ref<Object> traLocal;  // the force is meant as this object sees it
    Vec3 force;

    void Fields(FieldList& fields) override;
    void OnEnable() override { exectue(); }
    void exectue();
};

class RedevCreatureFriction : public Component {
public:
    Ref<RedevCreature> creature;
    float valuePerSecound = 1;  // units a second, each second

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
};

// Leads a creature about: its object is the goal, and now and then jumps to another place near the creature.
class RedevCccRandomTarget : public RedevBehaviour {
public:
    Ref<RedevCreature> ccc;
    float radius = 0;
    float time = 0, timeNoise = 0;  // seconds, both in full

    void Fields(FieldList& fields) override;
    void OnEnable() override { execute(); }
    void OnDisable() override { CancelCalls(); }
    void execute();
};

}  // namespace redev
