/*
 * Checks that bodies are simulated only near the camera.
 */
#include "monsters/creature_marks.h"

#include <gtest/gtest.h>

#include "host/drawing/camera.h"
#include "host_fixture.h"

namespace redev::quastel {
namespace {

class CreatureMarks : public HostTest {};

TEST_F(CreatureMarks, BodiesRestFarFromTheCamera) {
    // Must also work before there is a camera or a body.
    DisableRigidbodyOutOfSight::Update();
    CreateObject("Camera").Add<Camera>().Owner().SetPosition({10, 0, -10});
    // The camera is at x = 10, so 14.99 is just within a distance of 5, while exactly 5 is already
    // too far.
    for (auto [x, awake] : {std::pair{14.99f, true}, {15.0f, false}, {-3.0f, false}}) {
        auto& body = CreateObject("Body").Add<Body>();
        body.Owner().SetPosition({x, 0, 0});
        DisableRigidbodyOutOfSight::Add(body);
        DisableRigidbodyOutOfSight::Update();
        EXPECT_EQ(body.Simulated, awake) << x;
        DestroyNow(&body);
    }
}

}  // namespace
}  // namespace redev::quastel
