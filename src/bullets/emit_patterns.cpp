/*
 * Works out the starting velocity of each bullet in a volley from the time, places and count that
 * the shooter set beforehand. The constant, straight-line and turning patterns only replace Target
 * with a point in their own direction, and then let the aimed fan add spread, noise and speed. The
 * thrown patterns solve for an arc instead. Because Target gets overwritten, a shooter can't rely
 * on its old value after a call.
 */
#include "bullets/emit_patterns.h"

#include "framework/geometry.h"
#include "host/base/random.h"

namespace pellorin {
namespace {

constexpr float kLobbedWidth = 3;  // distance between the targets of the first and the last bullet, in units

// T is the static type of the argument, so each class needs its own Copy. An inherited one would
// cut the copy down to the base class.
template <class T>
std::shared_ptr<BulletEmitPattern> CopyOf(const T& pattern) {
    return std::make_shared<T>(pattern);
}

}  // namespace

Vec2 BulletEmitPattern_Aim::GetVelocity(int index) {
    // A single bullet gets no spread, or it would fly along the fan's edge. Three bullets with an
    // angle of 45 get a step of 22.5 and fly at -22.5, 0 and 22.5 degrees from the aim.
    const float spread = CountResult > 1 ? Angle.GetValueBy(Time) : 0;
    const float step = CountResult > 1 ? spread / static_cast<float>(CountResult - 1) : 0;
    Vec2 aim = (Target - GunPoint).Normalized();
    if (VerticalsAngleMax < 90) {
        const float ahead = FaceToRight ? aim.x : -aim.x;
        // The aim has length 1, so its forward part is the cosine of its angle to the horizontal.
        // With a limit of 60 degrees, anything below 0.5 counts as too steep, and so does a target
        // behind the shooter.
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
    // With a count of 4 the parts are 0, 0.25, 0.5 and 0.75. A count of zero would divide by zero,
    // so it takes SpeedTo.
    const float part = count > 0 ? static_cast<float>(index) / count : 1;
    return way.Normalized() * host::Lerp(SpeedFrom, SpeedTo.GetValueBy(Time), part);
}

Vec2 BulletEmitPattern_Constant::GetVelocity(int index) {
    Target = GunPoint + Direction;
    return BulletEmitPattern_Aim::GetVelocity(index);
}

Vec2 BulletEmitPattern_LinnerSelfPositionToGunpoint::GetVelocity(int index) {
    Target = GunPoint + (GunPoint - SelfPosition);
    return BulletEmitPattern_Aim::GetVelocity(index);
}

Vec2 BulletEmitPatternConstantOverTime::GetVelocity(int index) {
    const float arc = Time * TimeScalar.GetValueBy(Time) * (FaceToRight ? 1.0f : -1.0f);
    Target = GunPoint + Vec2{std::cos(arc), std::sin(arc)};
    return BulletEmitPattern_Aim::GetVelocity(index);
}

Vec2 BulletEmitPattern_Parabola::GetVelocity(int) {
    const Vec2 end = Target + host::RandomInDisc() * Noise;
    return CalculateInitialVelocity({GunPoint.x, GunPoint.y, 0}, {end.x, end.y, 0}, UpForce.GetValueBy(Time),
                                    Speed.GetValueBy(Time))
        .XY();
}

Vec2 BulletEmitPattern_Parabola_FromLeftToRight::GetVelocity(int index) {
    // With an IndexMax of 20 the targets start 1.5 units left of the gun and move 0.15 to the
    // right each time. The member Index counts across volleys; the argument doesn't matter here.
    const float part = static_cast<float>(Index) - static_cast<float>(IndexMax) / 2;
    Target = GunPoint + Vec2{part / static_cast<float>(IndexMax) * kLobbedWidth, 0};
    Index = (Index + 1) % IndexMax;
    return BulletEmitPattern_Parabola::GetVelocity(index);
}

// --- Copies ---

std::shared_ptr<BulletEmitPattern> BulletEmitPattern_Aim::Copy() const {
    return CopyOf(*this);
}
std::shared_ptr<BulletEmitPattern> BulletEmitPattern_Constant::Copy() const {
    return CopyOf(*this);
}
std::shared_ptr<BulletEmitPattern> BulletEmitPattern_LinnerSelfPositionToGunpoint::Copy() const {
    return CopyOf(*this);
}
std::shared_ptr<BulletEmitPattern> BulletEmitPatternConstantOverTime::Copy() const {
    return CopyOf(*this);
}
std::shared_ptr<BulletEmitPattern> BulletEmitPattern_Parabola::Copy() const {
    return CopyOf(*this);
}
std::shared_ptr<BulletEmitPattern> BulletEmitPattern_Parabola_FromLeftToRight::Copy() const {
    return CopyOf(*this);
}
std::shared_ptr<BulletEmitPattern> SimmerSlash::Copy() const {
    return CopyOf(*this);
}

}  // namespace pellorin
