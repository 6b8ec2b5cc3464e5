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
    // In units. The first value is a distance ahead, the others are heights above the feet. Ground at the
    // height kStep makes the person jump; ground at kMaxHeight is too high for a jump.
    constexpr float kLookAhead = 0.35f, kMaxSlope = 0.2f, kStep = 0.45f, kMaxHeight = 1.05f;
    constexpr float kLeapSpeed = 5.5f, kGravity = 12;  // units per second; units per second squared
    constexpr float kToeHeight = 0.05f;
    const Vec2 ahead = _feet + Vec2{std::copysign(kLookAhead, Speed), 0};
    const bool isBarred = _fallingSpeed == 0 && pellorin::IsInGround(ahead + Vec2{0, kStep});
    if (isBarred && !pellorin::IsInGround(ahead + Vec2{0, kMaxHeight})) {
        _fallingSpeed = -kLeapSpeed;
    }
    const Vec2 toes{0, _fallingSpeed == 0 ? kMaxSlope : kToeHeight};
    Vec2 next = _feet + Vec2{Speed * dt, 0};
    if ((isBarred && _fallingSpeed == 0) || pellorin::IsInGround(next + toes)) {
        next.x = _feet.x;
    }
    _fallingSpeed += kGravity * dt;
    const float lowest = pellorin::GroundBelow(next + toes).value_or(next).y;
    next.y = std::max(lowest, _feet.y - _fallingSpeed * dt);
    _fallingSpeed = next.y == lowest ? 0 : _fallingSpeed;
    _feet = next;
    Owner().SetPosition(_feet + Vec2{0, Above});
}

}  // namespace content
