/*
 * Checks that rotations and transforms can be undone within rounding error.
 */
#include "host/base/math.h"

#include <gtest/gtest.h>

namespace host {

TEST(Math, AnglesSurviveTheWayThroughAQuaternion) {
    // Angles must come back as they were: -90 is the same turn as 270 but would fail here.
    for (Vec3 degrees : {Vec3{0, 180, 0}, Vec3{0, 0, 270}, Vec3{30, 40, 50}, Vec3{0, 0, 0}}) {
        EXPECT_LT(Distance(Quat::FromEuler(degrees).Euler(), degrees), 0.01f)
            << degrees.y << " " << degrees.z;
    }
}

TEST(Math, InverseMapsAPointBack) {
    Mat map = Mat::From({3, -2, 1}, Quat::FromEuler({0, 180, 30}), {2, -0.5f, 1});
    EXPECT_LT(Distance(map.Inverse().Point(map.Point({1, 2, 3})), Vec3{1, 2, 3}), 1e-4f);
}

}  // namespace host
