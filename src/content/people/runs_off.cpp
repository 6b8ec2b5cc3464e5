#include "content/people/runs_off.h"

#include <algorithm>
#include <cmath>

#include "host/scene/object.h"
#include "monsters/targets.h"

namespace content {

using host::Vec2;

void RunsOff::OnEnable() {
    _feet = Owner().Position().XY() - Vec2{0, Above};
}

void RunsOff::LateUpdate(float dt) {
    constexpr float kAhead = 0.35f, kSlope = 0.2f, kStep = 0.45f, kHighest = 1.05f;  // units
    constexpr float kLeaps = 5.5f, kPull = 12;  // units per second; change of that, per second
    constexpr float kToes = 0.05f;
    const Vec2 ahead = _feet + Vec2{std::copysign(kAhead, Speed), 0};
    const bool isBarred = _falls == 0 && pellorin::IsInGround(ahead + Vec2{0, kStep});
    if (isBarred && !pellorin::IsInGround(ahead + Vec2{0, kHighest})) {
        _falls = -kLeaps;
    }
    const Vec2 toes{0, _falls == 0 ? kSlope : kToes};
    Vec2 next = _feet + Vec2{Speed * dt, 0};
    if ((isBarred && _falls == 0) || pellorin::IsInGround(next + toes)) {
        next.x = _feet.x;
    }
    _falls += kPull * dt;
    const float lowest = pellorin::GroundBelow(next + toes).value_or(next).y;
    next.y = std::max(lowest, _feet.y - _falls * dt);
    _falls = next.y == lowest ? 0 : _falls;
    _feet = next;
    Owner().SetPosition(_feet + Vec2{0, Above});
}

}  // namespace content
