/*
 * Draws a trail by stretching a few strip objects in turn. While the body is on the ground, each
 * update compares its position with the start of the present strip, and either lengthens this
 * strip or starts another one. The hero's component detaches the strips once at the start, then
 * reports in each frame whether he stands on the ground.
 */
#include "wildlife/dragging_trail.h"

#include <limits>

#include "hero/hero_manager.h"
#include "scene/battle_area.h"

namespace redev::quastel {
namespace {

constexpr float kMinHeightStep = 0.02f;  // units; after a higher step the trail continues with a new strip
constexpr float kMinLength = 0.1f;

}  // namespace

void DraggingTrail::Fields(FieldList& fields) {
    fields.Add("Segments", Segments).Add("DistanceMax", DistanceMax);
}

void DraggingTrail::Show(bool shows) {
    for (const Ref<Object>& segment : Segments) {
        if (segment) {
            segment->SetActive(shows);
            // Strips are moved away on showing too, so that old ones don't reappear where they
            // were left.
            segment->SetPosition(pellorin::BattleArea::OuterSpace());
        }
    }
}

void DraggingTrail::OnDestroy() {
    for (const Ref<Object>& segment : Segments) {
        if (segment) {
            // Detached strips are no longer children of the trail, so it has to remove them
            // itself.
            Destroy(segment.Get());
        }
    }
}

void DraggingTrail::DetachChildren() {
    for (const Ref<Object>& segment : Segments) {
        segment->SetParent(nullptr);
    }
}

void DraggingTrail::Update(float) {
    if (IsOnGround) {
        SlimeUpdate();
    } else {
        _lastDistance = std::numeric_limits<float>::max();  // the next strip begins where the body lands
    }
}

void DraggingTrail::SlimeUpdate() {
    const Vec2 here = Owner().Position().XY();
    // Coming closer to the start means that the body has turned round: after 1.0, a distance of
    // 0.9 gives 0.81 < 1 and begins a new strip. The height is compared with the start, so small
    // steps add up on a slope.
    if (std::abs(here.y - _trackStartPoint.y) > kMinHeightStep ||
        (here - _trackStartPoint).LengthSquared() < _lastDistance ||
        std::abs(here.x - _trackStartPoint.x) > DistanceMax) {
        _trackStartPoint = here;
        // Goes on to the next strip only if this one was drawn, so short moves use up none. With
        // no segments `_drawn` stays false, which also avoids a division by zero here.
        if (std::exchange(_drawn, false)) {
            _index = (_index + 1) % CountOf(Segments);
        }
    }
    const float way = here.x - _trackStartPoint.x;
    _lastDistance = (here - _trackStartPoint).LengthSquared();
    Object* segment = Segments.empty() ? nullptr : Segments[_index].Get();
    if (std::abs(way) >= kMinLength && segment) {
        _drawn = true;
        // The position is the middle of the strip, hence half the way: from 1 to 2 it lies at 1.5
        // with a scale of 1.
        segment->SetPosition({_trackStartPoint.x + way / 2, _trackStartPoint.y, 0});
        segment->SetLocalScale({std::abs(way), 1, 1});
    }
}

void DraggingTrailHero::Fields(FieldList& fields) {
    fields.Add("DraggingTrail", DraggingTrail);
}

void DraggingTrailHero::Start() {
    DraggingTrail->DetachChildren();
}

void DraggingTrailHero::Update(float) {
    // Without a hero manager the trail counts as being in the air.
    DraggingTrail->IsOnGround = HeroManager::Instance && HeroManager::IsGrounded();
}

}  // namespace redev::quastel
