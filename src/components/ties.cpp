/*
 * Ties the position or rotation of objects to other objects. The simple constraints copy, average
 * or aim in each update, while the follower covers a share of the way to its target. The prisoner
 * is a follower whose goal is kept between `left` and `right`. Guards find the prisoner, set one
 * of these limits to their own x, and lift it again when they are disabled.
 */
#include "components/ties.h"

#include <limits>

#include "components/placement.h"
#include "host/base/log.h"
#include "host/scene/scene.h"

namespace redev {
namespace {

// seconds between two searches for the prisoner, the object that must stay between two limits
constexpr float kSearchPause = 0.1f;

}  // namespace

void RedevConstraint::setup() {
    if (!target) {
        target = Owner();
    }
}

void RedevConstraintPosition::Fields(FieldList& fields) {
    RedevConstraint::Fields(fields);
    fields.Add("position", position);
}

void RedevConstraintPosition::update() {
    if (position) {
        target->SetPosition(posUpdate());
        return;
    }
    // Disabled before the callbacks run, so that a callback can set a new `position` and enable
    // the component again.
    SetEnabled(false);
    for (const auto& told : onLosingPosition) {
        told(*this);
    }
}

void RedevConstraintPositionLerp::Fields(FieldList& fields) {
    RedevConstraintPosition::Fields(fields);
    fields.Add("rate", rate);
}

void RedevConstraintRotation::Fields(FieldList& fields) {
    RedevConstraint::Fields(fields);
    fields.Add("rotation", rotation);
}

void RedevConstraintRotation::update() {
    if (rotation) {
        target->SetRotation(rotation->Rotation());
    }
}

void RedevTransformAverageConstraint::Update(float) {
    Vec3 sum;
    for (const Ref<Object>& target : targets) {
        sum += target->Position();
    }
    // Without targets the object stays where it is, and nothing is divided by zero.
    if (!targets.empty()) {
        SetPosition(sum / static_cast<float>(targets.size()));
    }
}

void AimConstrant::Update(float) {
    if (Target) {
        LookAt(Owner(), Target->Position());
    }
}

void RedevConstraintFletching::Fields(FieldList& fields) {
    fields.Add("rig", rig).Add("is2d", is2d).Add("angleClamp", angleClamp);
}

void RedevConstraintFletching::Update(float) {
    Vec2 velocity = rig->Velocity();
    if (!is2d) {
        LookAt(Owner(), Owner().Position() + Vec3(velocity));
        return;
    }
    // Angle between the velocity and straight up: 0 is up, 90 level, 180 down. The sign for left
    // or right follows below.
    float fromUp = velocity == Vec2{} ? 0 : std::atan2(std::abs(velocity.x), velocity.y) * kRadToDeg;
    // Squeezes 0 to 180 into 60 to 120, at most 30 degrees from level. Velocity (1, 1) gives 45,
    // then 75, and is set as -75 because it points right.
    float angle = angleClamp ? fromUp / 3 + 60 : fromUp;
    Owner().SetAngles({0, 0, velocity.x > 0 ? -angle : angle});
}

// --- What the camera follows ---

void RedevConstraintFixedUpdate::Fields(FieldList& fields) {
    fields.Add("target", target).Add("rate", rate).Add("fixedUpdate", fixedUpdate);
}

void RedevConstraintFixedUpdate::FixedUpdate(float) {
    if (fixedUpdate && target) {
        update(target->Position());
    }
}

// A lost target is handled here in both modes; FixedUpdate merely skips its move.
void RedevConstraintFixedUpdate::Update(float) {
    if (!target) {
        SetEnabled(false);
        LogWarning("!target", Owner().Path());
    } else if (!fixedUpdate) {
        update(target->Position());
    }
}

// `rate` is a share per call, not per second: at 0.1, a distance of 10 shrinks to 9, then to 8.1.
void RedevConstraintFixedUpdate::update(Vec3 pos) {
    Vec3 own = Owner().Position();
    Owner().SetPosition(own + (pos - own) * rate);
}

void RedevConstraintFixedUpdatePrisoner::Fields(FieldList& fields) {
    RedevConstraintFixedUpdate::Fields(fields);
    fields.Add("left", left).Add("right", right);
}

// Limits the goal, not the object's own position. With limits 0 and 10, a target at x = 12 gives
// the goal 10 and the status Right. If the limits cross, `left` wins in both.
void RedevConstraintFixedUpdatePrisoner::update(Vec3 pos) {
    float x = std::min(pos.x, right);
    Status = x < left ? PrisonerStatus::Left : pos.x > right ? PrisonerStatus::Right : PrisonerStatus::None;
    RedevConstraintFixedUpdate::update({std::max(x, left), pos.y, pos.z});
}

void RedevConstraintFixedUpdatePrisonerGuard::Fields(FieldList& fields) {
    fields.Add("prisoner", prisoner).Add("find", find).Add("border", border);
    fields.Method("Catch", &RedevConstraintFixedUpdatePrisonerGuard::Catch);
}

// Repeats itself until the prisoner is found. The limit is the guard's x at that moment, and
// doesn't follow the guard if it moves later.
void RedevConstraintFixedUpdatePrisonerGuard::Catch() {
    if (!prisoner) {
        Object* found = Find(find);
        if (!found) {
            CallLater("Catch", kSearchPause);
            return;
        }
        prisoner = found->Get<RedevConstraintFixedUpdatePrisoner>();
    }
    Confine(Owner().Position().x);
}

void RedevConstraintFixedUpdatePrisonerGuard::OnDisable() {
    constexpr float kFree = std::numeric_limits<float>::infinity();
    // Ends a search that is still waiting, which could otherwise set the limit after the guard was
    // disabled.
    CancelCalls();
    Confine(border == Border::left ? -kFree : kFree);
}

void RedevConstraintFixedUpdatePrisonerGuard::Confine(float x) {
    if (prisoner) {
        (border == Border::left ? prisoner->left : prisoner->right) = x;
    }
}

}  // namespace redev
