#pragma once

#include <optional>
#include <string>
#include <vector>

#include "framework/behaviour.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

// Components that move, rotate or scale an object, either once or in each frame.
namespace redev {

// Whether a position is in world coordinates or relative to the parent.
enum class CoordinateSpace { world, local };

// Turns the object's forward axis towards a point and keeps the object upright. Does nothing if the object is
// at that point.
void LookAt(Object& object, Vec3 point);

// --- When the object appears ---

class RedevPositionRandomAdd : public RedevBehaviour {
public:
    float radius = 0;

    void Fields(FieldList& fields) override { fields.Add("radius", radius); }
    void OnEnable() override;
};

// Moves the object back to its parent's position. This happens when the object returns to its pool, not when
// it is spawned.
class RedevPositionResetOnSpawned : public RedevBehaviour {
public:
    void Fields(FieldList& fields) override;

private:
    void OnDespawned();
};

class RedevRandomRotation : public Component {
public:
    void OnEnable() override;
};

class RedevRandomScale : public Component {
public:
    Ref<Object> target;  // by default the object of this component
    Vec3 orin{1, 1, 1}, noise;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void Start() override { execute(); }
    void execute();
};

// Shows one of several children, chosen at random each time.
class RedevRandomChildActivate : public Component {
public:
    Ref<Object> target;  // the parent of these children; by default the object of this component

    void Fields(FieldList& fields) override { fields.Add("target", target); }
    void Awake() override;
    void OnEnable() override;
};

// Switches its object off when the game starts. For objects that only help people to build a scene.
class RedevDeactivateInRunTime : public Component {
public:
    void Awake() override { Owner().SetActive(false); }
};

// --- All the time ---

class RedevSpinRotate : public RedevBehaviour {
public:
    float speed = 30;  // degrees by which the object rotates in a sixtieth of a second
    CoordinateSpace type = CoordinateSpace::world;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Follows the position of the object named `theName`, but keeps its own rotation.
class RedevFindAndFollow : public Component {
public:
    Ref<Object> target;
    std::string theName;

    void Fields(FieldList& fields) override;
    void Start() override { find(); }
    void Update(float) override;
    void find();
};

class RedevLookAt : public Component {
public:
    Ref<Object> self, target;
    std::string findTarget;  // the name of the target, which is used if `target` isn't set
    bool yOnly = false;      // true: only rotates about the vertical axis
    bool everyFrame = true;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float) override;
    void execute();
    void find();
};

// Shows the distance between two objects, for people who build a scene.
class RedevRulerDelta : public Component {
public:
    Ref<Object> tra1, tra2;
    Vec3 delta;

    void Fields(FieldList& fields) override;
    void Update(float) override;
};

// --- Platforms that let bodies through from below ---

// The area around a platform in which a body with a RedevOnewayPlatformRigidbody can pass through the
// platform.
class RedevOnewayPlatformTrigger : public Component {
public:
    Ref<Collider> platformSolid;

    void Fields(FieldList& fields) override { fields.Add("platformSolid", platformSolid); }
};

// Lets a body pass through a platform while the body is inside the platform's RedevOnewayPlatformTrigger.
class RedevOnewayPlatformRigidbody : public Component {
public:
    void OnTriggerStay(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void toggle(Collider& self, Collider& other, bool yes);
};

}  // namespace redev
