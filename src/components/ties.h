#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/behaviour.h"
#include "host/physics/body.h"

// Components that tie an object to others. They copy or follow a position, copy a rotation, keep an object in
// the middle of several others, or point it along its flight. (For figures there are the host's constraints,
// which run after the animation.)
namespace redev {

class RedevConstraint : public Component {
public:
    Ref<Object> target;  // the object that is moved; by default the object of this component

    void Fields(FieldList& fields) override { fields.Add("target", target); }
    void Awake() override { setup(); }
    void Update(float) override { update(); }

protected:
    virtual void setup();
    virtual void update() = 0;
};

// Keeps the target at the position of the object `position`. When that object is destroyed, this component
// disables itself.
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
    float rate = 0.2f;  // fraction of the remaining distance that it moves in each frame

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

// Points an arrow in the direction in which it flies.
class RedevConstraintFletching : public Component {
public:
    Ref<Body> rig;
    bool is2d = false;
    // Only used if `is2d` is true. True: the arrow never points more than 30 degrees up or down, as if it
    // flew in a flat arc.
    bool angleClamp = true;

    void Fields(FieldList& fields) override;
    void Update(float) override;
};

// --- What the camera follows ---

// Follows its target with a delay.
class RedevConstraintFixedUpdate : public Component {
public:
    Ref<Object> target;
    float rate = 0.2f;  // fraction of the remaining distance that the object moves in each frame or step
    bool fixedUpdate = false;  // true: moves in each physics step instead of each frame

    void Fields(FieldList& fields) override;
    void FixedUpdate(float) override;
    void Update(float) override;

protected:
    virtual void update(Vec3 pos);
};

// Follows its target, but stays between a left and a right limit. The limits are set by
// RedevConstraintFixedUpdatePrisonerGuard.
class RedevConstraintFixedUpdatePrisoner : public RedevConstraintFixedUpdate {
public:
    enum class PrisonerStatus { None, Right, Left };  // the limit at which the object is now

    float left = -10000, right = 10000;
    PrisonerStatus Status = PrisonerStatus::None;

    void Fields(FieldList& fields) override;

protected:
    void update(Vec3 pos) override;
};

// While this component is enabled, the position of its object is the left or right limit of a
// RedevConstraintFixedUpdatePrisoner.
class RedevConstraintFixedUpdatePrisonerGuard : public Component {
public:
    enum class Border { left, right };

    Ref<RedevConstraintFixedUpdatePrisoner> prisoner;
    // name of the object with the RedevConstraintFixedUpdatePrisoner, if `prisoner` isn't set
    std::string find = "CameraFoot";
    Border border = Border::left;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Catch(); }
    void OnDisable() override;

private:
    void Catch();
    void Confine(float x);
};

}  // namespace redev
