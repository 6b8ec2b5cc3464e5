/*
 * Lays a beam out as lights one unit apart and then fits it to the scene in every late update. The
 * greatest length comes from the number of lights; first the gates and then the rock may reduce
 * it. The result sets both the lights and the hit box, so what players see and what burns end
 * together.
 */
#include "content/paper/beam.h"

#include <algorithm>
#include <cmath>

#include "content/paper/figure.h"
#include "framework/layers.h"
#include "host/physics/body.h"
#include "scene/battle_area.h"
#include "scene/camera_tunnels.h"
#include "world/ground_checks.h"

namespace content {
namespace {

using host::Vec2;

constexpr float kEmptyWidth = 0.01f;  // width in units of a hit box that must hit nothing

float ToGate(Vec2 from, Vec2 way, float longest) {
    constexpr float kGateDepth = 0.2f;  // how far a beam reaches into a gate, in units
    using pellorin::BattleArea;
    // A nearly vertical beam doesn't reach a gate at the side, and the division below would give
    // huge values.
    if (!pellorin::DetainCamera::IsHeroLockedIn() || std::abs(way.x) < 0.01f) {
        return longest;
    }
    const float gate = way.x < 0 ? BattleArea::DownLeft.x - kGateDepth : BattleArea::UpRight.x + kGateDepth;
    // A beam that starts beyond the gate gets 0, not a negative length.
    return std::clamp((gate - from.x) / way.x, 0.0f, longest);
}

}  // namespace

void LayLights(host::Object& beam, std::string_view picture, float length, int order) {
    for (float along = 0; along < length; ++along) {
        AddSheet(beam, "Light", picture, {along, 0}, order);
    }
}

void BeamEnds::OnEnable() {
    if (auto* burns = Owner().Get<host::BoxCollider>()) {
        burns->Size.x = kEmptyWidth;
        burns->Offset.x = 0;
    }
}

void BeamEnds::LateUpdate(float) {
    const Vec2 from = Owner().Position().XY(), way = Owner().ToWorld(Vec2{1, 0}).XY() - from;
    const float unit = way.Length();
    if (unit <= 0) {
        return;
    }
    // Distances are measured in world units and divided by `unit` afterwards. At scale 2, five
    // lights reach 10, and rock at 6 gives `ends` = 3.
    const float longest = static_cast<float>(Owner().Children().size()) * unit;
    const float ends = ToRock(from, way / unit, ToGate(from, way / unit, longest)) / unit;
    // With `ends` = 2.3, the lights at 0 and 1 stay whole, the one at 2 shrinks to 0.3 and later
    // ones to 0.
    for (host::Object* light : Owner().Children()) {
        light->SetLocalScale({std::clamp(ends - light->LocalPosition().x, 0.0f, 1.0f), 1, 1});
    }
    if (auto* burns = Owner().Get<host::BoxCollider>()) {
        burns->Size.x = std::max(ends, kEmptyWidth);
        burns->Offset.x = ends / 2;
    }
}

float BeamEnds::ToRock(Vec2 from, Vec2 way, float longest) {
    _rayHits.clear();
    host::CastRay(from, way, longest, _rayHits, redev::GroundFilter);
    // Takes the first match, so it relies on hits sorted by distance.
    const auto rock = std::ranges::find_if(_rayHits, [](const host::RayHit& met) {
        return !met.Hit->OwnBody() && !redev::quastel::OneWayColliders::IsOneWayPlatform(*met.Hit);
    });
    return rock == _rayHits.end() ? longest : std::min(rock->Distance, longest);
}

}  // namespace content
