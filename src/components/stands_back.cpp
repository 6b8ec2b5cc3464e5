#include "components/stands_back.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

namespace redev {
namespace {

using host::Vec2;

float FreeDistance(Vec2 from, float way) {
    return redev::FreeDistance(from, {way < 0 ? -1.0f : 1.0f, 0}, std::abs(way));
}

float Reach(const host::Area& area, Vec2 side) {
    return std::max(host::Dot(area.min, side), host::Dot(area.max, side));
}

}  // namespace

void KeepPartsOutOfWalls::Fields(host::FieldList& fields) {
    fields.Add("Tips", Tips).Add("Feet", Feet).Add("Others", Others);
}

void KeepPartsOutOfWalls::FindTips() {
    std::vector<host::Sprite*> sheets;
    Owner().CollectBelow(sheets, true);
    for (const host::Sprite* sheet : sheets) {
        if (!sheet->Owner().ActiveSelf()) {
            continue;  // hidden parts needn't stay out of walls
        }
        const host::Area drawn = sheet->Image->WorldArea();
        std::array<Vec2, 4> corners{drawn.min, drawn.max, Vec2{drawn.min.x, drawn.max.y},
                                    Vec2{drawn.max.x, drawn.min.y}};
        for (Vec2& corner : corners) {
            corner = Owner().ToLocal(sheet->Owner().ToWorld(corner)).XY();
        }
        std::ranges::sort(corners, {}, &Vec2::x);
        Tips.push_back((corners[0] + corners[1]) / 2);
        Tips.push_back((corners[2] + corners[3]) / 2);
    }
}

void KeepPartsOutOfWalls::Start() {
    _parts = {{Owner(), Owner().LocalPosition()}};
    for (const host::Ref<host::Object>& other : Others) {
        _parts.push_back({other, other->LocalPosition()});
    }
    std::vector<host::Collider*> shapes;
    Owner().CollectBelow(shapes, true);
    for (host::Collider* shape : shapes) {
        _blows.push_back({*shape, shape->Offset});
    }
}

void KeepPartsOutOfWalls::LateUpdate(float dt) {
    constexpr float kSpeed = 3;  // units per second
    const float aside = host::MoveTowards(_aside, Wanted(), kSpeed * dt);
    if (aside != 0 || _aside != 0) {
        MoveBy(aside);
    }
}

// A quick search around the figure. If there is no rock near, the slower search with rays isn't needed.
bool KeepPartsOutOfWalls::IsRockNear(const host::Area& feet, float gap) const {
    host::Area around{feet.Center(), feet.Center()};
    for (const Vec2 tip : Tips) {
        const Vec2 at = Owner().ToWorld(tip).XY() - Vec2{_aside, 0};
        around.min = {std::min(around.min.x, at.x - gap), std::min(around.min.y, at.y)};
        around.max = {std::max(around.max.x, at.x + gap), std::max(around.max.y, at.y)};
    }
    // The area begins above the floor. Otherwise the search would always find the floor.
    around.min.y = std::max(around.min.y, feet.min.y + gap);
    static std::vector<host::Collider*> found;  // static, to reuse its memory
    found.clear();
    host::OverlapArea(around, found, GroundFilter);
    return !found.empty();
}

float KeepPartsOutOfWalls::Wanted() const {
    constexpr float kUpright = 0.9f, kGap = 0.03f;
    if (!Feet || !Feet->IsActive() || Owner().Up().y < kUpright) {
        return 0;
    }
    const host::Area feet = Feet->Bounds();
    if (feet.Size().x == 0) {
        return _aside;  // the collider has no size, because the monster waits far out of sight
    }
    const float middle = feet.Center().x, half = feet.Size().x / 2;
    if (!IsRockNear(feet, kGap)) {
        return 0;
    }
    float left = 0, right = 0;  // how deep parts of the figure are inside the rock on each side
    for (const Vec2 tip : Tips) {
        const Vec2 at = Owner().ToWorld(tip).XY() - Vec2{_aside, 0};
        const float side = at.x < middle ? -1.0f : 1.0f, way = std::abs(at.x - middle) + kGap;
        const float free = FreeDistance({middle, at.y}, side * way);
        if (free > 0) {  // false if the ray starts inside the rock of a low ceiling
            float& sunk = side < 0 ? left : right;
            sunk = std::max(sunk, way - free);
        }
    }
    // If there is rock on both sides, the figure goes to the middle between the two walls.
    const float wanted = (left - right) / (left > 0 && right > 0 ? 2 : 1);
    const float reach = half + std::abs(wanted);
    const float room = std::max(FreeDistance(feet.Center(), wanted < 0 ? -reach : reach) - half, 0.0f);
    return std::clamp(wanted, -room, room);
}

void KeepPartsOutOfWalls::MoveBy(float aside) {
    _aside = aside;
    const host::Vec3 way{aside, 0, 0};
    for (const Part& part : _parts) {
        part.Moved->SetLocalPosition(part.Place);
        part.Moved->SetPosition(part.Moved->Position() + way);
    }
    for (const Blow& blow : _blows) {
        if (blow.Shape) {
            const host::Object& part = blow.Shape->Owner();
            blow.Shape->Offset = blow.Place + part.ToLocal(part.Position() - way).XY();
        }
    }
}

void KeepSpritesOutOfWalls::Fields(host::FieldList& fields) {
    fields.Add("Body", Body).Add("Seen", Seen).Add("Head", Head);
}

// While the hero walks towards a wall or away from it, his sprites move aside as fast as he walks. But if a
// wall suddenly begins or ends beside him because he rises or falls, the sprites move aside at kSpeed.
void KeepSpritesOutOfWalls::LateUpdate(float dt) {
    const auto follow = [dt](float aside, float wanted, float moved) {
        constexpr float kSpeed = 1.5f;  // units per second
        const float byWay = (wanted - aside) * moved < 0 ? std::abs(moved) : 0;
        return host::MoveTowards(aside, wanted, byWay + kSpeed * dt);
    };
    const Vec2 place = Owner().Position().XY(), moved = place - std::exchange(_place, place);
    const Vec2 wanted = Wanted();
    Shift = {follow(Shift.x, wanted.x, moved.x), follow(Shift.y, wanted.y, moved.y)};
}

// Returns how far the sprites should be moved. If there is a wall on each side of the hero, the sprites go to
// the middle. Under a low ceiling they go down, but not into the ground.
Vec2 KeepSpritesOutOfWalls::Wanted() const {
    constexpr Vec2 kLeft{-1, 0}, kRight{1, 0}, kUp{0, 1}, kDown{0, -1};
    const float sunk = ShiftAwayFrom(kUp);
    const Vec2 feet = _place + Vec2{0, Seen.min.y};
    return {ShiftAwayFrom(kLeft) - ShiftAwayFrom(kRight), sunk > 0 ? -FreeDistance(feet, kDown, sunk) : 0};
}

// Returns how far the sprites must move away from the rock on this side. They begin to move when the rock is
// nearer than `near`, which is so early that they only need half the hero's speed.
float KeepSpritesOutOfWalls::ShiftAwayFrom(Vec2 side) const {
    const float body = Reach(Body, side), near = 2 * std::max(Reach(Seen, side), HeadReach(side)) - body;
    float free = near;
    for (const float share : {0.1f, 0.5f, 0.9f}) {
        const Vec2 across = host::Lerp(Body.min, Body.max, share);
        const Vec2 from = _place + (side.x != 0 ? Vec2{0, across.y} : Vec2{across.x, 0});
        free = std::min(free, FreeDistance(from, side, near));
    }
    return (near - std::max(free, body)) / 2;
}

// Returns how far the head sticks out to this side. The head is measured as an ellipse: as a rectangle it
// would seem to grow when it turns.
float KeepSpritesOutOfWalls::HeadReach(Vec2 side) const {
    const host::Mat drawn = Head->Owner().World();
    const host::Area head = Head->Image->WorldArea();
    const Vec2 half = head.Size() / 2;
    const float across = host::Dot(drawn.Direction(Vec2{half.x, 0}).XY(), side);
    const float upwards = host::Dot(drawn.Direction(Vec2{0, half.y}).XY(), side);
    return host::Dot(drawn.Point(head.Center()).XY() - _place, side) + std::hypot(across, upwards);
}

}  // namespace redev
