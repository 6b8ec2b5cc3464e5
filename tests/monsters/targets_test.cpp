#include "monsters/targets.h"

#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host_fixture.h"

namespace pellorin {

using Targets = host::HostTest;

// The ground lies in pieces with a crack between them. An officer who was out of breath fell through one.
TEST_F(Targets, FindTheGroundAlsoWhereTwoPiecesMeet) {
    for (float x : {-1.0f, 1.0f}) {
        auto& piece = host::CreateObject("Ground").Add<host::BoxCollider>();
        piece.Size = {2, 1};
        piece.Owner().SetPosition({x, 0, 0});
    }
    Run(1);
    for (float x : {-0.5f, -0.005f, 0.0f, 0.005f, 0.5f}) {
        const std::optional<Vec2> ground = GroundBelow({x, 2});
        ASSERT_TRUE(ground) << x;
        EXPECT_FLOAT_EQ(ground->x, x);
        EXPECT_NEAR(ground->y, 0.5f, 0.02f) << x;
    }
    EXPECT_FALSE(GroundBelow({3, 2}));
}

}  // namespace pellorin
