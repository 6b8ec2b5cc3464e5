/*
 * Runs the tools that furnish a level: nodes that find their neighbours and become bars, a
 * planter, a gardener, a snapper and a renamer. The tests build a small ground or group by hand,
 * let the tool work, and compare the children with what follows from the measures of that ground.
 * The noise function is tested apart, without a world.
 */
#include "debug/planting.h"
#include "host/base/noise.h"
#include "host/physics/physics.h"
#include "host_fixture.h"

namespace redev {
namespace {

using host::CreateObject;

class LevelTools : public host::HostTest {
protected:
    static RedevEditorNetNode& AddNode(Object& group, float x) {
        Object& node = CreateObject("Node", &group);
        node.SetPosition({x, 0});
        return node.Add<RedevEditorNetNode>();
    }
    static BoxCollider& AddGround(std::string_view name, Vec2 place, Vec2 size, int layer = 0) {
        Object& ground = CreateObject(name);
        ground.SetPosition(place);
        ground.Layer = layer;
        auto& shape = ground.Add<BoxCollider>();
        shape.Size = size;
        return shape;
    }
    static std::vector<std::string> NamesBelow(const Object& parent) {
        std::vector<std::string> names;
        for (const Object* child : parent.Children()) {
            names.push_back(child->Name());
        }
        return names;
    }
};

TEST_F(LevelTools, NodesAreLinkedToTheirNearestNeighboursAndMakeBars) {
    Object& group = CreateObject("Net");
    group.Add<RedevEditorNetGroup>();
    auto& left = AddNode(group, 0);
    auto& middle = AddNode(group, 4);
    auto& right = AddNode(group, 8);
    auto& alone = AddNode(group, 18);
    // Limits the links that left itself makes, not those that others make to it: right still links
    // to left, which gives the third bar below.
    left.connectMAx = 1;
    Run(2);
    EXPECT_EQ(middle.inRadius.size(), 2u);
    EXPECT_FALSE(left.isEnd || middle.isEnd || right.isEnd);
    EXPECT_TRUE(alone.isEnd && alone.inRadius.empty()) << "its neighbour is just out of reach";
    EXPECT_EQ(left.connected().size(), 1u);

    auto& bars = CreateObject("Bars").Add<RedevEditorNetCollider>();
    bars.radius = 1;
    bars.Owner().Layer = 3;
    bars.refresh();
    // A second refresh must replace the bars, not add to them: three are expected, not six.
    bars.refresh();
    ASSERT_EQ(bars.Owner().Children().size(), 3u) << "left-middle, middle-right, right-left";
    Run(1);
    const Object& bar = *bars.Owner().Child(0);
    EXPECT_EQ(bar.Layer, 3);
    // The nodes are at x = 0 and x = 4, and the radius of 1 reaches past both: from -1 to 5, and 2
    // high.
    const Area bounds = bar.Get<PolygonCollider>()->Bounds();
    EXPECT_NEAR(bounds.min.x, -1, 0.2f);
    EXPECT_NEAR(bounds.max.x, 5, 0.2f);
    EXPECT_NEAR(bounds.Size().y, 2, 0.1f);

    DestroyNow(&right.Owner());
    Run(1);
    EXPECT_EQ(RedevEditorNetNode::nodes().size(), 3u);
    EXPECT_EQ(middle.inRadius.size(), 1u);
}

TEST_F(LevelTools, NeighboursAsNearAsEachOtherKeepTheirOrder) {
    Object& group = CreateObject("Net");
    group.Add<RedevEditorNetGroup>();
    auto& middle = AddNode(group, 0);
    std::vector<Ref<RedevEditorNetNode>> around;
    // All of them lie 4 away from the middle. There are many because common sort routines treat
    // short ranges by insertion, which would keep equals in order even where the sort doesn't
    // promise it.
    for (int i = 0; i < 40; ++i) {
        around.emplace_back(AddNode(group, i % 2 == 0 ? 4.0f : -4.0f));
    }
    Run(2);
    EXPECT_TRUE(middle.inRadius == around);
}

TEST_F(LevelTools, APlanterPlantsOnWhatLiesInItsRectangle) {
    AddGround("Lawn", {-5, -5}, {2, 2}, 1);
    AddGround("Path", {-5, 0}, {2, 2}, 2);
    auto& planter = CreateObject("Planter").Add<RedevEditorPlanter>();
    planter.Template = host::CreateTemplate("Flower");
    // Bits are layers: 0b110 takes the lawn's layer 1 and the path's layer 2, and 0b100 takes
    // layer 2 out again, so the lawn alone remains.
    planter.layerMask = 0b110;
    planter.layerMaskExclude = 0b100;
    planter.perlinScale = 0;
    Run(1);
    planter.execute();
    EXPECT_EQ(NamesBelow(planter.Owner()), std::vector<std::string>{"Lawn"});
    planter.space = 5;
    planter.execute();
    EXPECT_EQ(planter.Owner().Children().size(), 2u) << "nothing on the path, nothing beside both";
    planter.space = 0;
    planter.execute();
    planter.clear();
    EXPECT_TRUE(planter.Owner().Children().empty());
}

TEST_F(LevelTools, AGardenerFollowsTheGroundAndASnapperDropsThingsOntoIt) {
    // Places are centres: Low's top is at -2 + 1 = -1 for x from -8 to 0, High's at -1 + 1 = 0 for
    // x from 0 to 8. The area, 8 wide around 0, covers half of each, so the first plant stands low
    // and the last one high.
    AddGround("Low", {-4, -2}, {8, 2});
    AddGround("High", {4, -1}, {8, 2});
    Object& area = CreateObject("Area");
    auto& mark = area.Add<pellorin::GizmosMark>();
    mark.Size = {8, 2};
    auto& gardener = area.Add<Gardener>();
    gardener.SetPreset("anything");
    gardener.seed = host::CreateTemplate("Seed");
    gardener.parent = CreateObject("Garden");
    Run(1);
    // A request that the gardener takes up while frames run, so the row is looked for after them.
    gardener.plantNow = true;
    Run(2);
    ASSERT_EQ(NamesBelow(*gardener.parent), std::vector<std::string>{"SeedOutput"});
    const Object& row = *gardener.parent->Child(0);
    ASSERT_EQ(row.Children().size(), 5u);
    EXPECT_NEAR(row.Child(0)->Position().y, -1, 0.05f);
    EXPECT_NEAR(row.Child(4)->Position().y, 0, 0.05f);

    Object& things = CreateObject("Things");
    for (float x : {-1.0f, 3.0f, 40.0f}) {
        CreateObject("Thing", &things).SetPosition({x, 7});
    }
    auto& snapper = things.Add<RedevGardenerHeightSnaper>();
    snapper.group = things;
    // Added to the ground's height: -1 + 0.5 = -0.5 at x = -1, and 0 + 0.5 = 0.5 at x = 3.
    snapper.offset = {0, 0.5f};
    snapper.execute();
    EXPECT_NEAR(things.Child(0)->Position().y, -0.5f, 0.05f);
    EXPECT_NEAR(things.Child(1)->Position().y, 0.5f, 0.05f);
    EXPECT_EQ(things.Child(2)->Position().y, 7) << "there is nothing below";

    things.Add<RedevRenameOrder>().execute();
    EXPECT_EQ(NamesBelow(things), (std::vector<std::string>{"renamed : 0", "renamed : 1", "renamed : 2"}));
}

TEST(PerlinNoise, RisesAndFallsGently) {
    float least = 1, most = 0;
    for (float x = 0; x < 20; x += 0.1f) {
        const float here = host::PerlinNoise({x, 0.37f * x}),
                    next = host::PerlinNoise({x + 0.01f, 0.37f * x});
        EXPECT_NEAR(here, next, 0.03f);
        least = std::min(least, here);
        most = std::max(most, here);
    }
    EXPECT_TRUE(least >= 0 && least < 0.35f && most <= 1 && most > 0.65f) << least << " " << most;
    // Gradient noise is zero at whole coordinates, which is the middle, 0.5, of a range from 0 to
    // 1.
    EXPECT_FLOAT_EQ(host::PerlinNoise({7, -3}), 0.5f);
}

}  // namespace
}  // namespace redev
