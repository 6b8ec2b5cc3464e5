#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/behaviour.h"
#include "host/physics/body.h"

// Components that tie an object to others: copy or follow a position, copy a rotation, stay in the middle of
// several, point along a flight. (The host's constraints, which run after the animation, are for figures.)
namespace redev {

class RedevConstraint : public Component {
public:
    Ref<Object> target;  // the object that is moved; by default its own

    void Fields(FieldList& fields) override { fields.Add("target", target); }
    void Awake() override { setup(); }
    void Update(float) override { update(); }

protected:
    virtual void setup();
    virtual void update() = 0;
};

// Keeps the target at the position of the object `position`. Disables itself when that object is destroyed.
class RedevConstraintPosition : public RedevConstraint {
public:
    Ref<Object> position;
    std::vector<std::function<void(RedevConstraintPosition&)>> onLosingPosition;

    void Fields(FieldList& fields) override;

protected:
    void update() override;
    virtual Vec3 posUpdate() const { return position->Position(); }
};

class RedevConstraintPositionLerp : public RedevConstraintPosition {
public:
    float rate = 0.2f;  // fraction of the distance that it covers in a frame

    void Fields(FieldList& fields) override;

protected:
    Vec3 posUpdate() const override { return Lerp(target->Position(), position->Position(), rate); }
};

class RedevConstraintRotation : public RedevConstraint {
public:
    Ref<Object> rotation;

    void Fields(FieldList& fields) override;

protected:
    void update() override;
};

class RedevTransformAverageConstraint : public RedevBehaviour {
public:
    std::vector<Ref<Object>> targets;

    void Fields(FieldList& fields) override { fields.Add("targets", targets); }
    void Update(float) override;
};

// Copies the local position of `target` to its own object.
class RedevTransformLocalConstraint : public RedevBehaviour {
public:
    Ref<Object> target;

    void Fields(FieldList& fields) override { fields.Add("target", target); }
    void Update(float) override { Owner().SetLocalPosition(target->LocalPosition()); }
};

class AimConstrant : public Component {
public:
    Ref<Object> Target;

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
    void Update(float) override;
};

// Points an arrow along its flight.
class RedevConstraintFletching : public Component {
public:
    Ref<Body> rig;
    bool is2d = false;
    // True: keeps the arrow 60 to 120 degrees from upright, as if it flew in a flat arc.
    bool angleClamp = true;

    void Fields(FieldList& fields) override;
    void Update(float) override;
};

// --- What the camera follows ---

// Follows its target with a delay.
class RedevConstraintFixedUpdate : public Component {
public:
    Ref<Object> target;
    float rate = 0.2f;         // fraction of the distance that it covers each time
    bool fixedUpdate = false;  // true: moves in each physics step instead of each frame

    void Fields(FieldList& fields) override;
    void FixedUpdate(float) override;
    void Update(float) override;

protected:
    virtual void update(Vec3 pos);
};

// Follows its target, but stays between a left and a right limit.
class RedevConstraintFixedUpdatePrisoner : public RedevConstraintFixedUpdate {
public:
    enum class PrisonerStatus { None, Right, Left };  // the limit that it has reached

    float left = -10000, right = 10000;
    PrisonerStatus Status = PrisonerStatus::None;

    void Fields(FieldList& fields) override;

protected:
    void update(Vec3 pos) override;
};

// While it is enabled, sets the left or right limit of a RedevConstraintFixedUpdatePrisoner to its own
// position.
class RedevConstraintFixedUpdatePrisonerGuard : public Component {
public:
    enum class Border { left, right };

    Ref<RedevConstraintFixedUpdatePrisoner> prisoner;
    std::string find = "CameraFoot";  // name of the object with the prisoner, if `prisoner` isn't set
    Border border = Border::left;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Catch(); }
    void OnDisable() override;

private:
    void Catch();
    void Confine(float x);
};

}  // namespace redev
