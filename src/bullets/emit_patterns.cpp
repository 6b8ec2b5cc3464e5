#include "bullets/emit_patterns.h"

#include "framework/geometry.h"
#include "host/base/random.h"

namespace pellorin {

Vec2 BulletEmitPattern_Aim::GetVelocity(int index) {
    const float spread = CountResult > 1 ? Angle.GetValueBy(Time) : 0;
    const float step = CountResult > 1 ? spread / static_cast<float>(CountResult - 1) : 0;
    Vec2 aim = (Target - GunPoint).Normalized();
    if (VerticalsAngleMax < 90) {
        const float ahead = FaceToRight ? aim.x : -aim.x;
        if (ahead < std::cos(static_cast<float>(VerticalsAngleMax) * host::kDegToRad)) {
            aim = {FaceToRight ? 1.0f : -1.0f, 0};
        }
    }
    const float noise = host::RandomRange(-1.0f, 1.0f) * static_cast<float>(NoiseDegree);
    const float degree = redev::Degree(aim) - spread / 2 + noise + AngleOffset.GetValueBy(Time) +
                         step * static_cast<float>(index);
    return redev::Rotate({1, 0}, degree) * Speed.GetValueBy(Time);
}

Vec2 SimmerSlash::GetVelocity(int index) {
    const Vec2 way = GunPoint - SelfPosition;
    Target = GunPoint + way;
    const float count = Count;
    const float part = count > 0 ? static_cast<float>(index) / count : 1;
    return way.Normalized() * host::Lerp(SpeedFrom, SpeedTo.GetValueBy(Time), part);
}

}  // namespace pellorin
