/*
 * Checks how walkers and flyers turn a target into a body's velocity, and how speed modules change
 * a walker's pace through the hero's pipeline. Game and Hero answer the questions the locomotion
 * code asks through the static IGameManager::Instance and IHero::Instance. The fixture sets the
 * manager before each test, and Make builds a locomotion with its body and transform on one
 * object.
 */
#include "framework/locomotion.h"

#include <gtest/gtest.h>

#include "host/scene/world.h"

namespace redev {
namespace {

struct Game : IGameManager {
    bool Pause() const override { return false; }
    bool Talking() const override { return false; }
    bool HeroCanMove() const override { return true; }
};

struct Hero : Component, IHero, IWaterChecker {
    Ref<LocomotionRigidbody2DSpeedPipeline> Pipeline;
    bool Wet = false;
    Vec2 WorldPosition() const override { return Owner().Position().XY(); }
    Collider* DamageReciever() const override { return nullptr; }
    float SpeedUpDuration() const override { return 1; }
    LocomotionRigidbody2DSpeedPipeline* SpeedPipeline() const override { return Pipeline.Get(); }
    // Hero is its own water checker; the cast is needed because a const method has to return a
    // pointer to non-const.
    IWaterChecker* WaterChecker() const override { return const_cast<Hero*>(this); }
    bool InWater() const override { return Wet; }
    void SetGravityScale(float) override {}
};

class Moving : public testing::Test {
protected:
    void SetUp() override { IGameManager::Instance = &Manager; }
    void TearDown() override {
        // The static pointers outlive the fixture, so they are cleared before the manager and the
        // world's objects go away.
        IGameManager::Instance = nullptr;
        IHero::Instance = {};
        EndWorld();
    }
    template <class L>
    L& Make() {
        L& locomotion = Root.Add<L>();
        locomotion.Rigidbody = Root.Add<Body>();
        locomotion.MyTransform = Root;
        return locomotion;
    }
    Game Manager;
    Object& Root = CreateObject("Walker");
};

TEST_F(Moving, WalksUntilItIsNearEnough) {
    auto& walker = Make<LocomotionRigidbody2D>();
    struct {
        Vec3 Target;
        // Before and After are body velocities around a single update. The vertical part stays as
        // it was unless the ground moves.
        Vec2 Ground, Before, After;
    } cases[] = {
        {{0.019f, 0}, {}, {0.3f, 2}, {0.3f, 2}},    // near enough
        {{0, 5}, {}, {0.3f, 2}, {0.3f, 2}},         // the target is right above
        {{1, 0}, {}, {0, 2}, {0.5f, 2}},            //
        {{-1, 0}, {}, {0, 2}, {-0.5f, 2}},          //
        {{-1, 0}, {}, {-3, 2}, {-3, 2}},            // pushed faster than it walks
        {{1, 0}, {1, 0.5f}, {0, 0}, {1.5f, 0.5f}},  // the ground moves, too
    };
    for (auto& c : cases) {
        // One walker serves all cases, so ground, velocity and target are set anew each time.
        walker.GroundVelocity = c.Ground;
        walker.Rigidbody->SetVelocity(c.Before);
        walker.SetTarget(c.Target);
        walker.UpdateWith(0.02f);
        EXPECT_EQ(walker.Rigidbody->Velocity(), c.After) << c.Target.x << " " << c.Before.x;
    }
}

TEST_F(Moving, FliesAndRisesInWater) {
    auto& flyer = Make<LocomotionFly>();
    flyer.slerpingRate = 1;
    flyer.SetTarget({10, 0});
    flyer.UpdateWith(0.02f);
    EXPECT_NEAR(flyer.Velocity().x, 2, 1e-5f);
    auto& water = Root.Add<Hero>();
    water.Wet = true;
    flyer.WaterChekerComponent = water;
    // The target lies level with the flyer, so the upward speed comes from the water alone.
    flyer.UpdateWith(0.02f);
    EXPECT_NEAR(flyer.Velocity().y, 1, 1e-5f);
}

TEST_F(Moving, SpeedModulesAddAndMultiplyWhileEnabled) {
    auto& walker = Make<LocomotionRigidbody2D>();
    walker.maxDistanceDelta = 4;
    // Enabled while there is no hero, so it finds no pipeline to join and stays out of the sums
    // below.
    auto& early = Root.Add<SpeedModuleAdd>();
    auto& hero = Root.Add<Hero>();
    auto& pipeline = Root.Add<LocomotionRigidbody2DSpeedPipeline>();
    pipeline.LocomotionRigidbody2D = walker;
    hero.Pipeline = pipeline;
    IHero::Instance = hero;
    for (int i = 0; i < 2; ++i) {
        Root.Add<SpeedModuleAdd>();
    }
    auto& half = Root.Add<SpeedModuleMultiply>();
    half.Value = 0.5f;
    StepFrame();
    // The two modules lift 4 to 8.7, and the half then gives 4.35. Halving before adding would
    // give 6.7.
    EXPECT_NEAR(walker.maxDistanceDelta, 4.35f, 1e-5f) << "the one from before the hero isn't in it";
    half.SetEnabled(false);
    early.SetEnabled(false);
    StepFrame();
    // Scale still refers to the original 4, not to the 4.35 written over it since. Switching early
    // off changes nothing, as it never took part.
    EXPECT_NEAR(pipeline.Scale, 8.7f / 4, 1e-5f);

    auto& swim = Root.Add<SpeedModuleMultiplySwimFaster>();
    swim.InWaterSpeed = 1.125f;
    std::string text;
    swim.Describe(text);
    // 1.125 is 12.5 percent more, shown without the half.
    EXPECT_EQ(text, "在水中移動的速度增加 12%。");
}

}  // namespace
}  // namespace redev
