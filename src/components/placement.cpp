/*
 * Places, turns and scales objects, either when they appear or in each frame, and switches
 * collisions with one-way platforms. Fields passes on the settings and registers the methods that
 * can be called by name. Where a component falls back on its own object, Awake fills this in, so
 * that the later steps can use the target without a check. RedevLookAt chooses the target and the
 * axis, and leaves the angles to the free function LookAt.
 */
#include "components/placement.h"

#include <algorithm>
#include <utility>

#include "framework/game_side.h"
#include "framework/hierarchy.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"

namespace redev {
namespace {

constexpr float kFramesPerSecond = 60;

}  // namespace

void LookAt(Object& object, Vec3 point) {
    Vec3 ahead = (point - object.Position()).Normalized();
    if (ahead != Vec3{}) {
        // A point straight above gives y = 1 and a pitch of -90; a point along +x gives a yaw of
        // 90. Rounding can push y slightly past 1, where asin would return NaN, hence the clamp.
        object.SetAngles({-std::asin(std::clamp(ahead.y, -1.0f, 1.0f)) * kRadToDeg,
                          std::atan2(ahead.x, ahead.z) * kRadToDeg, 0});
    }
}

// --- When the object appears ---

void RedevPositionRandomAdd::OnEnable() {
    SetPosition(Position() + RandomInBall() * radius);
}

void RedevPositionResetOnSpawned::Fields(FieldList& fields) {
    fields.Method("OnDespawned", &RedevPositionResetOnSpawned::OnDespawned);
}

void RedevPositionResetOnSpawned::OnDespawned() {
    LogMessage("dfsdf", Owner().Path());
    Owner().SetLocalPosition({});
}

void RedevRandomRotation::OnEnable() {
    float x = RandomValue(), y = RandomValue(), z = RandomValue();
    Owner().SetAngles(Vec3{x, y, z} * 360);
}

void RedevRandomScale::Fields(FieldList& fields) {
    fields.Add("target", target).Add("orin", orin).Add("noise", noise);
    fields.Method("OnSpawned", &RedevRandomScale::execute).Method("execute", &RedevRandomScale::execute);
}

void RedevRandomScale::Awake() {
    if (!target) {
        target = Owner();
    }
}

void RedevRandomScale::execute() {
    // One random number serves all three axes, so the proportions are kept if `orin` and `noise`
    // each have equal parts: 1 + 0.5 * 0.5 gives 1.25 on each axis.
    target->SetLocalScale(orin + noise * RandomValue());
}

void RedevRandomChildActivate::Awake() {
    if (!target) {
        target = Owner();
    }
}

void RedevRandomChildActivate::OnEnable() {
    IsolateInSiblings(*chooseChild(&*target));
}

// --- All the time ---

void RedevSpinRotate::Fields(FieldList& fields) {
    fields.Add("speed", speed).Add("type", type);
}

void RedevSpinRotate::Update(float dt) {
    // At 60 frames per second dt * 60 is 1, so the object turns by `speed` degrees in each frame;
    // at 30 it turns by twice as much.
    Quat turn = Quat::FromEuler({0, dt * kFramesPerSecond * speed, 0});
    if (type == CoordinateSpace::world) {
        // Multiplying from the left turns about the world's y axis, from the right about the
        // object's own.
        Owner().SetRotation(turn * Owner().Rotation());
    } else {
        Owner().SetLocalRotation(Owner().LocalRotation() * turn);
    }
}

void RedevFindAndFollow::Fields(FieldList& fields) {
    fields.Add("target", target).Add("theName", theName);
}

void RedevFindAndFollow::find() {
    target = Find(theName);
}

void RedevFindAndFollow::Update(float) {
    if (target) {
        Owner().SetPosition(target->Position());
    }
}

void RedevLookAt::Fields(FieldList& fields) {
    fields.Add("self", self).Add("target", target).Add("findTarget", findTarget);
    fields.Add("yOnly", yOnly).Add("everyFrame", everyFrame);
    fields.Method("execute", &RedevLookAt::execute);
}

void RedevLookAt::OnEnable() {
    if (!target) {
        find();
    }
    execute();
}

void RedevLookAt::Update(float) {
    if (everyFrame) {
        execute();
    }
}

void RedevLookAt::find() {
    if (Object* found = Find(findTarget)) {
        target = *found;
    }
}

void RedevLookAt::execute() {
    if (target && self) {
        Vec3 point = target->Position();
        // With the object's own height the direction has no y part, so the pitch stays 0.
        LookAt(*self, yOnly ? Vec3{point.x, self->Position().y, point.z} : point);
    }
}

void RedevRulerDelta::Fields(FieldList& fields) {
    fields.Add("tra1", tra1).Add("tra2", tra2).Add("delta", delta);
}

void RedevRulerDelta::Update(float) {
    delta = tra1->Position() - tra2->Position();
}

// --- Platforms that let bodies through from below ---

void RedevOnewayPlatformRigidbody::OnTriggerStay(Collider& other) {
    if (auto* own = Owner().Get<Collider>()) {
        // Repeated while the body stays inside, so it also takes effect if the solid collider
        // becomes active later.
        toggle(*own, other, true);
    }
}

void RedevOnewayPlatformRigidbody::OnTriggerExit(Collider& other) {
    if (auto* own = Owner().Get<Collider>()) {
        toggle(*own, other, false);
    }
}

void RedevOnewayPlatformRigidbody::toggle(Collider& self, Collider& other, bool yes) {
    auto* platform = &self == &other ? nullptr : other.Owner().Get<RedevOnewayPlatformTrigger>();
    Collider* solid = platform ? platform->platformSolid.Get() : nullptr;
    if (solid && self.Owner().IsActive() && solid->Owner().IsActive()) {
        IgnoreCollision(self, *solid, yes);
    }
}

}  // namespace redev
