/*
 * Checks the older bullet system, from the emitter that aims a volley, through the pool that moves
 * and ends its bullets, to the modules that bend them and the receivers that deflect or absorb
 * them. Pools and emitters are built on objects in the scene and need a frame to run before they
 * are used. After that the tests either call the update functions themselves, for exact times, or
 * run frames when colliders are involved.
 */
#include "content/older/older_bullets.h"

#include <gtest/gtest.h>

#include "bullets/human_batteries.h"
#include "bullets/older/bullet_emitter.h"
#include "bullets/older/bullet_receivers.h"
#include "bullets/older/melee_deflection.h"
#include "bullets/older/monster_defence.h"
#include "combat/defensive.h"
#include "combat/offensive.h"
#include "framework/geometry.h"
#include "host_fixture.h"

namespace redev::bullethell2d {
namespace {

class OlderBullets : public host::HostTest {
protected:
    static BulletHellManager& Pool(int count) {
        return content::AddOlderBullets(CreateObject("Shooter"), "fx/bullet_monster", count, 10);
    }
    static BulletEmitter& Emitter(BulletHellManager& pool, float count) {
        auto& emitter = CreateObject("Emitter").Add<BulletEmitter>();
        emitter.BulletHellManager = pool;
        emitter.Count = count;
        // Disabled, so that it fires only when a test calls Shoot.
        emitter.SetEnabled(false);
        return emitter;
    }
    // The angles come in the order in which the pool visits its bullets, and the volley test
    // compares them one by one.
    static std::vector<float> Angles(BulletHellManager& pool) {
        std::vector<float> angles;
        pool.ForEachInFlight([&](BulletHellBullet& bullet) { angles.push_back(Degree(bullet.Velocity)); });
        return angles;
    }
};

TEST_F(OlderBullets, AVolleyFillsItsFanEvenly) {
    // The fan of 90 degrees is cut into Count equal slices with a bullet in the middle of each:
    // for 2 the slices are 45 wide and the bullets fly at -22.5 and 22.5. A broken count adds one
    // more bullet: 2.5 gives slices of 36, so the bullets fly at -27, 9 and 45.
    const std::pair<float, std::vector<float>> cases[] = {{0, {}},
                                                          {1, {0}},
                                                          {2, {-22.5f, 22.5f}},
                                                          {2.5f, {-27, 9, 45}},
                                                          {4, {-33.75f, -11.25f, 11.25f, 33.75f}}};
    BulletHellManager& pool = Pool(10);
    Run(1);
    for (const auto& [count, angles] : cases) {
        // Empties the pool, so that the angles read below belong to this volley alone.
        pool.Clear();
        Emitter(pool, count).Shoot();
        const std::vector<float> flown = Angles(pool);
        ASSERT_EQ(flown.size(), angles.size()) << count;
        for (size_t i = 0; i < flown.size(); ++i) {
            EXPECT_NEAR(flown[i], angles[i], 0.001f) << count;
        }
    }
    Emitter(pool, 1e9f).Shoot();  // as many as the pool has
    EXPECT_EQ(pool.CountInFlight(), 10);
}

TEST_F(OlderBullets, EndAtTheirRectangleAndWithTheirTime) {
    BulletHellManager& pool = Pool(2);
    Run(1);
    BulletEmitter& emitter = Emitter(pool, 1);
    emitter.Speed = 1;
    emitter.MaxLife = 1;
    emitter.Shoot();
    // The limit itself still counts as alive; only time beyond it ends the bullet. The same holds
    // for the edge below.
    pool.RuntimeUpdate(1);  // exactly its time
    EXPECT_EQ(pool.CountInFlight(), 1);
    pool.RuntimeUpdate(0.01f);
    EXPECT_EQ(pool.CountInFlight(), 0);

    // The rectangle is centred on the pool, so a bullet at speed 1 reaches its edge, 2 away, after
    // 2 seconds.
    pool.Size = {4, 4};
    // Long enough that only the edge can end the next bullet.
    emitter.MaxLife = 100;
    emitter.Shoot();
    pool.RuntimeUpdate(2);  // exactly at the edge
    EXPECT_EQ(pool.CountInFlight(), 1);
    pool.RuntimeUpdate(0.01f);
    EXPECT_EQ(pool.CountInFlight(), 0);
}

TEST_F(OlderBullets, ModulesBendTheirWays) {
    BulletHellManager& pool = Pool(1);
    Object& chain = CreateObject("Chain");
    // Each row names a module, the velocity before and the velocity after. MinClamp raises a speed
    // below 1 to 1, leaves a faster one alone, and leaves a resting bullet at rest since that has
    // no direction to stretch. Horizontal pushes at a right angle to the flight, Vertical along
    // it.
    const std::tuple<VelocityModule*, Vec2, Vec2> cases[] = {
        {&chain.Add<MinClamp>(), {0.5f, 0}, {1, 0}},
        {&chain.Add<MinClamp>(), {0, 0}, {0, 0}},
        {&chain.Add<MinClamp>(), {2, 0}, {2, 0}},
        {&chain.Add<VelocityOverLifeTime>(), {1, 0}, {1, -1}},
        {&chain.Add<VelocityOverLifeTimeVertical>(), {1, 2}, {2, 4}},
        {&chain.Add<VelocityScalerModule>(), {1, 2}, {1.1f, 2.2f}},
        {&chain.Add<VelocityScalerAccelerator>(), {1, 0}, {1, -0.196f}},
    };
    chain.Get<VelocityOverLifeTime>()->Horizontal = Curve::Constant(1);
    chain.Get<VelocityOverLifeTimeVertical>()->Vertical = Curve::Constant(1);
    auto& modules = chain.Add<VelocityModules>();
    Run(1);
    BulletHellBullet& bullet = *pool.Bullets.front();
    bullet.VelocityModule = modules;
    for (const auto& [module, before, after] : cases) {
        for (const auto& other : cases) {
            // The modules share one chain, so all but the one under test are switched off;
            // otherwise their effects would add up.
            std::get<0>(other)->SetEnabled(std::get<0>(other) == module);
        }
        bullet.Velocity = before;
        bullet.VelocityModulesUpdate();
        EXPECT_NEAR(bullet.Velocity.x, after.x, 1e-5f) << module->Class().Name;
        EXPECT_NEAR(bullet.Velocity.y, after.y, 1e-5f) << module->Class().Name;
    }
}

TEST_F(OlderBullets, StrikeTheOtherSideOnce) {
    BulletHellManager& pool = Pool(5);
    std::vector<quastel::Defensive*> targets;
    // Both targets stand in the same place, so the bullet has to pass through the first without
    // being used up and still strike the hero.
    for (bool isHero : {false, true}) {
        Object& object = CreateObject("Target");
        object.SetPosition({1, 0});
        auto& shape = object.Add<CircleCollider>();
        auto& target = object.Add<quastel::Defensive>();
        target.CurrentHealth = {100, 0, 100};
        target.IsHero = isHero;
        target.UsingKindnessHealthComsumer = false;
        target.Collider = shape;
        target.Setup();
        target.Initialize();
        targets.push_back(&target);
    }
    Run(2);
    Emitter(pool, 1).Shoot();
    Run(60);
    // The bullet was spent on its hit, which is why the hero loses health once only.
    EXPECT_EQ(pool.CountInFlight(), 0);
    EXPECT_EQ(targets[0]->CurrentHealth.value, 100);
    EXPECT_EQ(targets[1]->CurrentHealth.value, 90);
}

TEST_F(OlderBullets, AStrikingBladeSendsThemAnywhereAsFastAsTheyCame) {
    BulletHellManager& pool = Pool(1);
    Object& blade = CreateObject("Blade");
    auto& edge = blade.Add<CircleCollider>();
    auto& receiver = blade.Add<BulletRecieverPosition>();
    auto& deflects = blade.Add<BulletHitEventHeroMelee>();
    deflects.BulletRecieverPosition = receiver;
    deflects.Collider = edge;
    deflects.BulletHitEventGainExp = blade.Add<quastel::BulletHitEventGainExp>();
    edge.SetEnabled(false);
    Run(2);
    // The receiver follows the blade's collider: it is off while the blade isn't striking and
    // comes on a frame after the collider does.
    EXPECT_FALSE(receiver.Enabled());
    edge.SetEnabled(true);
    Run(1);
    EXPECT_TRUE(receiver.Enabled());

    Emitter(pool, 1).Shoot();
    // The bullet is handed over directly, so the test needs no collision to happen.
    deflects.Bullet = pool.Bullets[0];
    // Copied first, because Hitting changes the bullet's velocity in place.
    const Vec2 before = deflects.Bullet->Velocity;
    deflects.Hitting();
    EXPECT_NE(deflects.Bullet->Velocity, before);
    EXPECT_NEAR(deflects.Bullet->Velocity.Length(), before.Length(), 0.001f);
}

TEST_F(OlderBullets, ACrabsWaterSwallowsTheFirstHitAndIsGoneAfterThree) {
    Object& crab = CreateObject("Crab");
    auto& shield = crab.Add<quastel::monsters::CrabWaterShield>();
    shield.Fx = crab.Add<FxManager>();
    shield.Toggle(true);
    const auto blow = quastel::DamageTypes::OfMass(10);
    // While the shield swallows, a tenth of the blow comes through.
    EXPECT_EQ(shield.Calculate(blow).Sum(), 1);
    EXPECT_EQ(shield.Calculate(blow).Sum(), 1);  // within the same second
    // After a second has passed the blow comes through whole. The effect still shows after the
    // first such blow and is gone after the second.
    for (bool shows : {true, false}) {
        shield.Update(1);
        EXPECT_EQ(shield.Calculate(blow).Sum(), 10);
        EXPECT_EQ(shield.Fx->OnOff, shows);
    }
}

TEST_F(OlderBullets, SoulsLiveTenToFifteenSecondsAfterTheyHaveFadedIn) {
    // The souls are made from objects with these names, so they must exist before the first frame
    // runs.
    for (const std::string_view name : quastel::HumanBatteries::Templates) {
        Object& soul = CreateObject(name);
        soul.Add<Sprite>();
        soul.Add<CircleCollider>();
    }
    auto& souls = CreateObject("Souls").Add<quastel::Souls>();
    int ended = 0;
    // Counts a soul only if it is already switched off when its end is reported.
    souls.OnEnd = [&](Object& soul) { ended += !soul.ActiveSelf(); };
    // Eleven seconds outlast the shortest life of ten, so none having ended shows that fading in
    // comes on top. Seven seconds more cover the longest life and its fading.
    Run(60 * 11);
    EXPECT_EQ(ended, 0);
    Run(60 * 7);
    EXPECT_EQ(ended, 10);
}

}  // namespace
}  // namespace redev::bullethell2d
