#include "components/game/fx_pool.h"

#include <gtest/gtest.h>

#include "combat/attack_data.h"
#include "combat/defensive.h"
#include "combat/trigger_attack.h"
#include "host/animation/animator.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

struct Script : Component {};

class FxPoolTest : public HostTest {};

TEST_F(FxPoolTest, InstancesAreMadeInTurnAndMadeAnewWhenLost) {
    Object& spark = CreateTemplate("Spark");
    spark.Add<Script>();
    int before = ObjectCount();
    Fx pool(spark, 3, true, false, true);
    EXPECT_EQ(ObjectCount(), before);
    EXPECT_TRUE(pool.IsValid());

    std::shared_ptr<FxItem> items[] = {pool.Launch({1, 2}), pool.Launch({}), pool.Launch({})};
    EXPECT_EQ(items[0]->Transform->Position().XY(), (Vec2{1, 2}));
    EXPECT_EQ(items[0]->Transform->Get<Script>(), nullptr);
    EXPECT_EQ(items[0]->Offensive, nullptr);
    EXPECT_EQ(items[2], pool.Items()[0]);
    EXPECT_EQ(pool.Launch({3, 0}), items[0]);
    EXPECT_EQ(ObjectCount(), before + 3);

    DestroyNow(items[1]->Transform.Get());
    EXPECT_NE(pool.Launch({})->Transform, nullptr);
    pool.Initialize(spark, 5, true, true);  // the earlier instances go
    StepFrame();
    EXPECT_EQ(ObjectCount(), before);
}

// The figure of an explosion switches its collider on and off again, or it would hurt for ever.
TEST_F(FxPoolTest, AnExplosionHurtsEachOnceUntilItsClipEndsIt) {
    Clip boom = Clip("Boom").Switch("Blast", 0, 0.2f).Lasts(0.3f);
    AnimatorPlan plan("Explosion");
    plan.State("Boom", &boom);

    Object& explosion = CreateTemplate("Explosion");
    explosion.Add<Animator>().Plan = &plan;
    CreateObject("Blast", &explosion).Add<BoxCollider>().IsTrigger = true;
    Fx pool(explosion, 10, true);
    pool.SetDamage(30);

    auto& target = CreateObject("Target").Add<BoxCollider>().Owner().Add<quastel::Defensive>();
    target.Setup();
    target.Initialize();
    target.CurrentHealth = {1000, 0, 1000};
    for (int i = 1; i <= 12; ++i) {
        std::shared_ptr<FxItem> item = pool.Launch({0.2f, 0});
        for (int frame = 0; frame < 30; ++frame) {
            StepFrame();
        }
        EXPECT_EQ(target.CurrentHealth.value, 1000 - 30 * i);
        EXPECT_FALSE(item->Transform->Find("Blast")->ActiveSelf());
    }
}

TEST_F(FxPoolTest, HooksAreToldWhenTheirPartIsSwitchedOn) {
    struct Hook : IFxOnEnable {
        int Calls = 0;
        void Callback(Fx&, FxItem&, Object&) override { ++Calls; }
    };
    Object& ring = CreateTemplate("Ring");
    CreateObject("Spawn", &ring).Add<Particles>();
    auto hook = std::make_shared<Hook>();
    Fx pool;
    EXPECT_THROW(pool.SetOnEnable({{"Spawn", nullptr}}), std::invalid_argument);
    pool.SetOnEnable({{"Spawn", hook}, {"Nowhere", hook}});
    pool.Initialize(ring, 2, false, false);
    pool.Launch({});
    EXPECT_EQ(hook->Calls, 1);  // its particles restart
    pool.Launch({});
    pool.SetOnEnable({});  // for instances to come
    pool.Launch({});
    EXPECT_EQ(hook->Calls, 3);
}

}  // namespace
}  // namespace pellorin
