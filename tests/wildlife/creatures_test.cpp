#include "content/creatures.h"

#include <gtest/gtest.h>

#include "host/drawing/camera.h"
#include "host/physics/physics.h"
#include "host_fixture.h"
#include "wildlife/plants.h"
#include "wildlife/snail.h"
#include "wildlife/swimmers.h"

namespace redev::quastel {
namespace {

struct Ticker : Component {
    BattleManager* Battle = nullptr;
    void Update(float dt) override { Battle->Update(dt); }
    void FixedUpdate(float dt) override { Battle->FixedUpdate(dt); }
};

class Wild : public HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        _battle.MainThreadStart();
        CreateObject("Ticker").Add<Ticker>().Battle = &_battle;
        CreateObject("Camera").Add<Camera>();
    }
    static void AddBlock(Vec2 middle, Vec2 size) {
        Object& block = CreateObject("Block");
        block.SetPosition(middle);
        block.Add<BoxCollider>().Size = size;
    }
    // Without a will of its own.
    template <class T>
    static T& Place(const char* species, Vec2 place) {
        Object& creature = content::PlaceCreature(species, place);
        DestroyNow(creature.Get<BasicAI_mod>());
        return *creature.Get<T>();
    }
    static AttackResult Hit(IDefensive& whom, float damage) {
        return {nullptr, whom, DamageTypes::OfMass(damage), 100};
    }

private:
    BattleManager _battle;
};

TEST_F(Wild, ASnailCrawlsUpAWallAndAlongTheCeiling) {
    AddBlock({0, -0.5f}, {8, 1});
    AddBlock({-2, 1}, {1, 4});
    AddBlock({0, 2.5f}, {8, 1});
    auto& snail = Place<Snail>("Snail", {-1, 0});
    const auto crawl = [&](Vec2 stick, auto until) {
        for (int frame = 0; frame < 1200 && !until(); ++frame) {
            snail.SetStick(stick);
            Run(1);
        }
        return until();
    };
    const auto leans = [&](Vec2 normal) { return (snail.Normal() - normal).Length() < 0.1f; };
    ASSERT_TRUE(crawl({-1, 0.5f}, [&] { return leans({1, 0}) && snail.Position().y > 1; }));
    EXPECT_NEAR(snail.Owner().Angles().z, 270, 5);
    ASSERT_TRUE(crawl({0.5f, 1}, [&] { return leans({0, -1}) && snail.Position().x > 0; }));
    EXPECT_NEAR(snail.Owner().Angles().z, 180, 5);
}

TEST_F(Wild, AGrownTreeGivesOneGuavaForABlowAndFearsTheNext) {
    AddBlock({0, -0.5f}, {8, 1});
    auto& tree = Place<TreePerson>("TreePerson", {0, 0});
    Run(2);
    tree.Age = 0;
    tree.UpdateWith(100);
    EXPECT_FALSE(tree.Fruits->ActiveSelf());  // too young
    tree.Age = PlantBase::kMatureAge;
    tree.UpdateWith(100);
    ASSERT_TRUE(tree.Fruits->ActiveSelf());
    tree.Hurt(Hit(tree, 0));
    EXPECT_TRUE(tree.Fruits->ActiveSelf());
    tree.Hurt(Hit(tree, 1));
    EXPECT_FALSE(tree.Fruits->ActiveSelf());
    EXPECT_EQ(tree.Feeling(), Feeling::Scared);
}

TEST_F(Wild, SwimmersSuffocateOnLandAndATadpoleGoesWithItsLastHit) {
    auto& tadpole = Place<Tadpole>("Tadpole", {0, 0});
    Run(2);
    tadpole.Health.value = 10;
    tadpole.UpdateWith(2);
    EXPECT_FLOAT_EQ(tadpole.Health.value, 8);
    tadpole.Hurt(Hit(tadpole, 8));
    EXPECT_TRUE(tadpole.Owner().IsActive());
    tadpole.Hurt(Hit(tadpole, 1));
    EXPECT_FALSE(tadpole.Owner().IsActive());
}

}  // namespace
}  // namespace redev::quastel
