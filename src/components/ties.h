#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/behaviour.h"
#include "host/physics/body.h"

// Components that tie an object to others: copy or chase a place, copy a turn, stay in the middle of several,
// point along a flight. (The host's constraints, which act after the animation, are for figures.)
namespace redev {

class RedevConstraint : public Component {
public:
    Ref<Object> target;  // what is tied; its own object unless set

    void Fields(FieldList& fields) override { fields.Add("target", target); }
    void Awake() override { setup(); }
    void Update(float) override { update(); }

protected:
    virtual void setup();
    virtual void update() = 0;
};

// Disables itself when it has lost what it follows.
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
    float rate = 0.2f;  // the share of the gap that it closes in a frame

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

// Lies in its parent as the target lies in its own.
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
    bool angleClamp = true;  // never steeper than a gentle arc

    void Fields(FieldList& fields) override;
    void Update(float) override;
};

// --- What the camera follows ---

// Trails behind its target.
class RedevConstraintFixedUpdate : public Component {
public:
    Ref<Object> target;
    float rate = 0.2f;         // the share of the gap that it closes each time
    bool fixedUpdate = false;  // in each physics step instead of each frame

    void Fields(FieldList& fields) override;
    void FixedUpdate(float) override;
    void Update(float) override;

protected:
    virtual void update(Vec3 pos);
};

// Trails no farther to the sides than it may.
class RedevConstraintFixedUpdatePrisoner : public RedevConstraintFixedUpdate {
public:
    enum class PrisonerStatus { None, Right, Left };  // the side at which it is held

    float left = -10000, right = 10000;
    PrisonerStatus Status = PrisonerStatus::None;

    void Fields(FieldList& fields) override;

protected:
    void update(Vec3 pos) override;
};

// Stands in a stage as one end of what the prisoner may see, for as long as it is on.
class RedevConstraintFixedUpdatePrisonerGuard : public Component {
public:
    enum class Border { left, right };

    Ref<RedevConstraintFixedUpdatePrisoner> prisoner;
    std::string find = "CameraFoot";  // the prisoner's name, if none is set
    Border border = Border::left;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Catch(); }
    void OnDisable() override;

private:
    void Catch();
    void Confine(float x);
};

}  // namespace redev
