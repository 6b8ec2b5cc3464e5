/*
 * Converts rotations between angles and quaternions, blends them, and inverts transforms.
 * `FromEuler` and `Euler` must agree on the order z, x, y, or angles would come back as a
 * different rotation.
 */
#include "host/base/math.h"

namespace host {

Quat Quat::FromEuler(Vec3 degrees) {
    Vec3 h = degrees * (kDegToRad * 0.5f);
    Quat x{std::sin(h.x), 0, 0, std::cos(h.x)};
    Quat y{0, std::sin(h.y), 0, std::cos(h.y)};
    Quat z{0, 0, std::sin(h.z), std::cos(h.z)};
    return y * x * z;
}

Vec3 Quat::Euler() const {
    auto positive = [](float radians) {
        float degrees = radians * kRadToDeg;
        degrees = degrees < 0 ? degrees + 360.0f : degrees;
        // An angle just below 0, such as -0.00001, would become almost 360, so it counts as 0.
        return degrees >= 359.9999f ? 0.0f : degrees;
    };
    float sinX = 2 * (w * x - y * z);
    // With x near 90 or -90 degrees, y and z turn around the same axis. So z is set to 0 and y
    // takes the whole turn.
    if (std::abs(sinX) > 0.99999f) {
        return {positive(std::copysign(kPi / 2, sinX)), positive(2 * std::atan2(y, w)), 0};
    }
    return {positive(std::asin(sinX)), positive(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            positive(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
}

Quat Slerp(Quat a, Quat b, float t) {
    t = Clamp01(t);
    float dot = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // `b` and `-b` are the same rotation. The sign picks the shorter way.
    float sign = dot < 0 ? -1.0f : 1.0f;
    dot *= sign;
    float fromA = 1 - t, fromB = t;
    if (dot < 0.9995f) {
        float angle = std::acos(dot);
        fromA = std::sin((1 - t) * angle) / std::sin(angle);
        fromB = std::sin(t * angle) / std::sin(angle);
    }
    fromB *= sign;
    Quat q{a.x * fromA + b.x * fromB, a.y * fromA + b.y * fromB, a.z * fromA + b.z * fromB,
           a.w * fromA + b.w * fromB};
    float length = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
    return {q.x / length, q.y / length, q.z / length, q.w / length};
}

Mat Mat::Inverse() const {
    Vec3 a = Cross(up, forward), b = Cross(forward, right), c = Cross(right, up);
    float determinant = Dot(right, a);
    float inverse = std::abs(determinant) > 1e-20f ? 1 / determinant : 0;
    a *= inverse, b *= inverse, c *= inverse;
    Mat result{{a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {}};
    // The translation is undone in the turned and scaled space: with scale 2 and place (6, 0, 0)
    // the new place is (-3, 0, 0).
    result.place = -result.Direction(place);
    return result;
}

}  // namespace host
