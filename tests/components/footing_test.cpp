#include "components/footing.h"

#include "host/scene/object.h"
#include "host_fixture.h"

namespace redev {
namespace {

using FootingTest = host::HostTest;

TEST_F(FootingTest, NobodyRestsOnAir) {
    struct Case {
        float Middle;  // from the ledge's end, to the right
        float Needs;
        float Ends;  // where the walker comes to rest
        bool Falls;
    };
    constexpr float kHalfWidth = 0.5f;  // of the walker's width
    for (const Case& each : {Case{-0.2f, 0.5f, -0.2f, false}, Case{0.2f, 0.5f, kHalfWidth, true},
                             Case{-0.2f, 1, -kHalfWidth, false}, Case{0.2f, 1, kHalfWidth, true}}) {
        auto& ledge = host::CreateObject("Ledge").Add<host::BoxCollider>();
        ledge.Size = {4, 1};
        ledge.Offset = {-2, -0.5f};
        host::Object& body = host::CreateObject("Walker");
        body.SetPosition(host::Vec2{each.Middle, 0.55f});
        body.Add<host::Body>().FreezeRotation = true;
        body.Add<host::BoxCollider>();
        body.Add<Footing>().Needs = each.Needs;
        Run(120);
        EXPECT_NEAR(body.Position().x, each.Ends, 0.06f) << each.Middle << " " << each.Needs;
        EXPECT_EQ(body.Position().y < 0, each.Falls) << each.Middle << " " << each.Needs;
        host::DestroyNow(&ledge.Owner());
        host::DestroyNow(&body);
    }
}

}  // namespace
}  // namespace redev
