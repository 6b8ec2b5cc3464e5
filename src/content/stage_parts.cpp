/*
 * Completes the objects of a stage with what its description needs. Each need leads to an object,
 * found or made by its path, which Equip gives the components for its use. The states are gathered
 * per object meanwhile and become animator plans at the end.
 */
#include "content/stage_parts.h"

#include <map>

#include "host/animation/animator.h"
#include "host/animation/director.h"
#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Object;
using pellorin::NeededObject;
using pellorin::Use;

constexpr host::Vec2 kOverHead{0, 1.1f};
constexpr int kHintOrder = 20;

// As much as the camera shows.
void MakeArena(Object& object) {
    auto& area = object.GetOrAdd<host::BoxCollider>();
    area.IsTrigger = true;
    area.Size = host::kScreenSize / host::kPointsPerUnit;
}

void Equip(Object& object, Use use) {
    switch (use) {
        case Use::Area:
        case Use::Platform:
            // A collider that is there already stays as it is. So if an object is needed both as
            // area and as platform, the first need decides whether it is solid.
            if (!object.Get<host::Collider>()) {
                object.Add<host::BoxCollider>().IsTrigger = use == Use::Area;
            }
            break;
        case Use::CameraRange:
            if (!object.Get<host::Sprite>() && !object.Get<host::Collider>()) {
                MakeArena(object);
            }
            break;
        case Use::Tunnel:
            object.GetOrAdd<host::Sprite>();
            break;
        case Use::Hint: {
            auto& hint = object.GetOrAdd<host::Sprite>();
            hint.Show("ui/hint/talk");
            hint.Order = kHintOrder;
            object.SetLocalPosition(kOverHead);
            break;
        }
        case Use::Director:
            object.GetOrAdd<host::Director>().PlaysAtOnce = false;
            break;
        case Use::Particles:
            object.GetOrAdd<host::Particles>();
            break;
        default:
            break;
    }
}

// Actors that nobody has drawn yet stand still in each of their states.
void MakeActor(Object& object, const std::vector<std::string>& states) {
    auto& animator = object.GetOrAdd<host::Animator>();
    // An actor that has a plan keeps it, and the states asked for aren't added.
    if (animator.Plan) {
        return;
    }
    host::AnimatorPlan plan(object.InScene().Name() + ":" + object.Path());
    plan.State("Waits");
    for (const std::string& state : states) {
        plan.State(state);
    }
    animator.Plan = host::KeepPlan(std::move(plan));
}

}  // namespace

Object* FindOrMakePart(std::string_view path) {
    if (Object* found = host::FindBelowActive(path)) {
        return found;
    }
    const size_t last = path.rfind('/');
    // Climbs until something is found, then makes the missing parts from the top down. With only
    // "Gate" there, "Gate/Bell/Rope" makes "Bell", then "Rope". Without "Gate" nothing is made and
    // the result is null, because a path without a slash is never created.
    Object* parent = last == path.npos ? nullptr : FindOrMakePart(path.substr(0, last));
    if (!parent) {
        return nullptr;
    }
    Object& part = host::CreateObject(path.substr(last + 1), parent);
    part.SetLocalPosition({});
    return &part;
}

void AddNeededParts(const pellorin::StageNeeds& needs) {
    // States are collected first because MakeActor leaves an existing plan alone: called per need,
    // it would keep just the first state. "Opens" and "Shuts" for one object thus end up in one
    // plan.
    std::map<Object*, std::vector<std::string>> actors;
    for (const NeededObject& need : needs.Objects) {
        Object* object = FindOrMakePart(need.Path);
        if (!object) {
            continue;
        }
        Equip(*object, need.Use);
        if (!need.State.empty() && need.Use != Use::Talker) {
            actors[object].push_back(need.State);
        }
    }
    for (const auto& [object, states] : actors) {
        MakeActor(*object, states);
    }
}

}  // namespace content
