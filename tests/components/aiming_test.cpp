#include "components/aiming.h"

#include <gtest/gtest.h>

#include "host/scene/world.h"
#include "host_fixture.h"

namespace redev::quastel {
namespace {

class Aiming : public HostTest {};

TEST_F(Aiming, GoesPastTheTargetFromEitherSide) {
    auto& offset = CreateObject("Creature").Add<MirrorOffset>();
    offset.MyPosition = offset.Owner();
    offset.FacingRightOffset = {2, 1};
    EXPECT_EQ(offset.Calculate({5, 0}), (Vec2{7, 1}));
    EXPECT_EQ(offset.Calculate({-5, 0}), (Vec2{-7, 1}));
    EXPECT_EQ(offset.Calculate({0, 0}), (Vec2{-2, 1}));
}

TEST_F(Aiming, HoversOverTheGroundOrStaysWhereThereIsNone) {
    auto& ground = CreateObject("Ground").Add<BoxCollider>();
    ground.Size = {4, 2};
    ground.Offset = {0, -1};
    auto& above = CreateObject("Creature").Add<TargetDecoratingModuleOnGround>();
    StepFrame();
    EXPECT_NEAR(above.Calculate({1, 3}).y, 2, 0.02f);
    EXPECT_EQ(above.Calculate({50, 3}), (Vec2{50, 3}));
}

}  // namespace
}  // namespace redev::quastel
