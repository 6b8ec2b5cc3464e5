/*
 * Checks the bullet pools: how rows are reused, how bullets move, end, hit, get worn down and are
 * sent back, and how emitters and patterns fire them. A bullet is a row number into the pool's
 * arrays such as Position, Velocity and Health, so the tests read those arrays directly. Some
 * tests step a single pool by hand, while those about hits and shown copies run whole frames of
 * the host. Pools also register with a side, which is cleared between cases so that earlier
 * bullets can't interfere.
 */
#include "bullets/bullet_pool.h"

#include <gtest/gtest.h>

#include "bullets/bullet_emitter.h"
#include "bullets/bullet_hits.h"
#include "combat/attack_formula.h"
#include "host/drawing/particles.h"
#include "host/scene/scene.h"
#include "host_fixture.h"

namespace pellorin {
namespace {

using quastel::Defensive;

constexpr host::Area kField{{0, 0}, {10, 10}};

class BulletTest : public host::HostTest {
protected:
    template <class Pool = BulletHellManagerLinner>
    static std::shared_ptr<Pool> Make(int count, BulletHellFaction& side = BulletHellFaction::Monster) {
        auto pool = std::make_shared<Pool>();
        pool->Init(count, host::CreateTemplate("Bullet"), side);
        return pool;
    }
    // Moves only this pool, by 0.02 seconds a step, and advances the ground cells first. Fifty
    // steps make one second.
    void Step(BulletHellManager& pool, int steps = 1) {
        for (int i = 0; i < steps; ++i) {
            _ground.NextStep();
            pool.FixedUpdate(0.02f, kField, _ground);
        }
    }
    // A circle of radius 0.5.
    static Defensive& Target(Vec2 place, bool isHero) {
        Object& object = CreateObject("Target");
        object.SetPosition(place);
        auto& shape = object.Add<host::CircleCollider>();
        auto& target = object.Add<Defensive>();
        target.CurrentHealth = {100, 0, 100};
        target.IsHero = isHero;
        target.UsingKindnessHealthComsumer = false;
        target.Collider = shape;
        target.Setup();
        target.Initialize();
        return target;
    }

private:
    GroundCells _ground;
};

// The fourth bullet finds all three rows taken and overwrites row 0, the oldest, while row 1 keeps
// its bullet. A row given back by Disable is the one found next.
TEST_F(BulletTest, ABulletTooManyTakesThePlaceOfTheOldest) {
    auto pool = Make(3);
    for (float x : {1.0f, 2.0f, 3.0f, 4.0f}) {
        pool->Emit({x, 1}, {});
    }
    EXPECT_EQ(pool->Position[0], Vec2(4, 1));
    EXPECT_EQ(pool->Position[1], Vec2(2, 1));
    pool->Disable(2);
    EXPECT_EQ(pool->NextUnActive(), 2);
}

TEST_F(BulletTest, BulletsEndAtTheEdgeOfTheField_TheirRangeAndTheGround) {
    auto& rock = CreateObject("Rock").Add<host::BoxCollider>();
    rock.Owner().SetPosition({5, 5});
    rock.Size = {2, 2};
    auto& plank = CreateObject("Plank").Add<host::BoxCollider>();
    plank.Owner().SetPosition({8, 2});
    plank.Size = {2, 2};
    plank.Owner().Add<host::OneWayPlatform>();
    // A single step of 0.02 seconds decides each case: speed 50 covers 1 and lands exactly on the
    // edge at 10, which still counts as inside. Speed 200 covers 4, inside the field but beyond
    // the MaxDistance of 3. The rock spans 4 to 6, so a climb of 1.6 from y = 3 ends in it. The
    // plank is entered too, at y = 1.7, but is a one-way platform.
    const struct {
        Vec2 Place, Velocity;
        bool Flies;
    } cases[] = {
        {{9, 1}, {50, 0}, true},      // just to the edge
        {{9, 1}, {50.1f, 0}, false},  // a hair beyond it
        {{1, 1}, {0, 0}, true},       //
        {{1, 1}, {NAN, 0}, false},    //
        {{1, 1}, {200, 0}, false},    // farther than it gets
        {{5, 3}, {0, 80}, false},     // into the rock
        {{8, 0.5f}, {0, 60}, true},   // through the plank
    };
    // More rows than cases, so no bullet is replaced and row i belongs to case i.
    auto pool = Make(20);
    pool->MaxDistance = 3;
    for (const auto& bullet : cases) {
        pool->Emit(bullet.Place, bullet.Velocity);
    }
    Step(*pool);
    for (int i = 0; i < static_cast<int>(std::size(cases)); ++i) {
        EXPECT_EQ(pool->IsActive(i), cases[i].Flies) << i;
    }
}

TEST_F(BulletTest, EachRuleOfMotionLeadsSomewhereElse) {
    auto fall = Make<GravityBulletHellManager>(1);
    fall->Emit({5, 5}, {1, 2});
    auto weave = Make<BulletHellManagerAccerlation>(1);
    weave->DirectionAccerlation = 2;
    weave->HorizontalAccerlationSinY = 0.5f;
    weave->TimeScalar = 0.5f;
    weave->Emit({5, 5}, {1, 0});
    auto ray = Make<BulletHellManagerRotatingRay>(1);
    ray->RotatingDegree = 90;
    ray->Emit({5, 5}, {2, 0});
    auto seek = Make<BulletHellManagerSlerper>(1);
    seek->TargetPosition = {5, 9};
    seek->Emit({5, 5}, {1, 0});
    auto slow = Make<BulletManagerDamping>(1);
    slow->Emit({5, 5}, {3, 0});
    for (BulletHellManager* pool : std::initializer_list<BulletHellManager*>{
             fall.get(), weave.get(), ray.get(), seek.get(), slow.get()}) {
        Step(*pool, 50);
    }
    EXPECT_NEAR(fall->Position[0].x, 6, 0.01f);
    // Half of 9.8 is lost to gravity in the second. The wide tolerance allows for moving in steps
    // of 0.02, which is off by about 0.1.
    EXPECT_NEAR(fall->Position[0].y, 5 + 2 - 4.9f, 0.12f);
    EXPECT_NEAR(weave->Position[0].x, 6, 0.05f);  // half of 2 a second squared
    EXPECT_NEAR(weave->Position[0].y, 5, 0.02f);  // half a turn
    EXPECT_NEAR(ray->Position[0].x, 5, 0.01f);
    // The bullet lies 2 from its start, straight along the turned direction: the whole ray swings
    // round its origin. Turning only the velocity would have led along an arc to another place.
    EXPECT_NEAR(ray->Position[0].y, 7, 0.01f);
    EXPECT_NEAR(seek->Velocity[0].y, 1, 0.01f);
    EXPECT_NEAR(slow->Velocity[0].x, 0.5f, 0.04f);
}

TEST_F(BulletTest, TheEleventhPoolOfASideReplacesTheFirst_UntilThatShootsAgain) {
    // Holding the pools here keeps the replaced ones alive, so they can still be asked about their
    // state.
    std::vector<std::shared_ptr<BulletHellManager>> pools;
    for (int i = 0; i < 11; ++i) {
        pools.push_back(Make(1));
    }
    EXPECT_FALSE(pools[0]->IsActive());
    EXPECT_TRUE(pools[1]->IsActive());
    EXPECT_TRUE(pools[10]->IsActive());
    // Taking a row brings the first pool back among the ten of its side, and now the second is the
    // oldest and has to go.
    pools[0]->Next();
    EXPECT_TRUE(pools[0]->IsActive());
    EXPECT_FALSE(pools[1]->IsActive());
    BulletHellFaction::ClearAll();
    EXPECT_TRUE(pools[10]->Removed);
    // ClearAll marks just the pools that the side still holds, and this one had already been
    // pushed out.
    EXPECT_FALSE(pools[1]->Removed);
}

TEST_F(BulletTest, WhatMovesOrSmokesIsCopied_AndABulletShowsWhereItsOwnerPutIt) {
    auto pool = std::make_shared<BulletHellManagerLinner>();
    Object& smoking = host::CreateTemplate("Smoking");
    smoking.Add<host::Particles>();
    pool->Init(2, smoking);
    pool->Emit({2, 2}, {});
    Run(2);
    // A template with particles gets a real object for its bullet, found by its name in the scene.
    // The same object is hidden and shown again as its row is reused, so the pointer stays good
    // for the whole test.
    const Object* copy = host::Find("Bullets of Smoking/Smoking(Clone)");
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->Position().XY(), Vec2(2, 2));
    pool->Disable(0);
    Run(1);
    EXPECT_FALSE(copy->ActiveSelf());
    // The pool has two rows: this call takes the second, so that the next one comes round to the
    // first.
    pool->Next();
    pool->Position[pool->Next()] = {1, 1};  // the first bullet's row again
    Run(1);
    // The copy must not appear where the ended bullet was, even before the pool has stepped again.
    EXPECT_NE(copy->Position().XY(), Vec2(2, 2));
    Step(*pool);
    Run(1);
    EXPECT_EQ(copy->Position().XY(), Vec2(1, 1));
}

TEST_F(BulletTest, ABulletHitsOnceAndIsWornDown) {
    Defensive& hero = Target({2, 2}, true);
    // A hit costs a bullet 50 health, and Take sets how many hits it bears: with 2 it has 50 left
    // after one. A bullet that can't be attacked keeps its health.
    const struct {
        int Take;
        bool WornDown;
        float LeftHealth;
    } cases[] = {{1, true, 0}, {2, true, 50}, {1, false, 50}};
    for (const auto& bullet : cases) {
        BulletHellFaction::ClearAll();
        hero.Heal();
        auto pool = Make(5);
        pool->AttackData->Damage = 7;
        pool->Take = bullet.Take;
        pool->CanBeAttack = bullet.WornDown;
        // At a distance of 0.75 this bullet stays just outside the 0.7 of both radii together; the
        // next, at 0.69, is just inside.
        pool->Emit({2, 2.75f}, {});  // the radii are 0.5 and 0.2
        pool->Emit({2, 2.69f}, {});
        Run(10);
        // The bullet overlaps the hero for ten frames but may cost him its 7 only once.
        EXPECT_EQ(hero.CurrentHealth.value, 100 - 7);
        EXPECT_TRUE(pool->IsActive(0));
        EXPECT_EQ(pool->IsActive(1), bullet.LeftHealth > 0);
        EXPECT_EQ(pool->Health[1], bullet.LeftHealth);
        // Another bullet in its place hits again.
        pool->Disable(1);
        // Hits are remembered by row number, so a frame passes with the row empty before a new
        // bullet takes it.
        Run(1);
        pool->Position[pool->NextUnActive()] = {2, 2};
        Run(2);
        EXPECT_EQ(hero.CurrentHealth.value, 100 - 2 * 7);
    }
}

TEST_F(BulletTest, ARaisedShieldStopsInTimeWhatWouldHit) {
    Defensive& hero = Target({2, 2}, true);
    hero.BulletHellTrigger->Ahead = 0.5f;
    // Touching starts at a distance of 0.7. The first bullet is 0.9 away and too slow to close
    // that gap during the test, so only the reach that Ahead adds can make it hit. That reach
    // counts for bullets that fly towards the hero from his front and would meet him.
    const struct {
        Vec2 Place, Velocity;
        bool Hits;
    } shots[] = {
        {{2.9f, 2}, {-0.1f, 0}, true},     {{3.2f, 2}, {-0.1f, 0}, false},  // not there yet
        {{2.9f, 2}, {0.1f, 0}, false},     {{2.9f, 3}, {-0.1f, 0}, false},  // flies away, or over the hero
        {{2.9f, 2}, {-0.1f, 0.5f}, false}, {{1.1f, 2}, {0.1f, 0}, false},   // past the hero, or at his back
    };
    for (const auto& shot : shots) {
        BulletHellFaction::ClearAll();
        hero.Heal();
        auto pool = Make(1);
        pool->AttackData->Damage = 7;
        pool->Emit(shot.Place, shot.Velocity);
        Step(*pool);
        Run(3);
        EXPECT_EQ(hero.CurrentHealth.value < 100, shot.Hits) << shot.Place.x << " " << shot.Velocity.x;
    }
}

TEST_F(BulletTest, SomeBulletsAreSentBack) {
    auto pool = Make(1);
    // With 1 the blow of 50 would use the bullet up before it could be sent back.
    pool->Take = 2;
    pool->WillReflect = true;
    pool->Emit({3, 2}, {-1, 0});
    pool->Attack({pool.get(), 0, {}}, 50, {2, 2});
    EXPECT_TRUE(pool->IsActive(0));
    // It flies away from the blow at {2, 2}, four times as fast as it came.
    EXPECT_EQ(pool->Velocity[0], Vec2(4, 0));
}

TEST_F(BulletTest, TenHitsAreRemembered) {
    auto pool = Make(20);
    IgnoringData hits(pool);
    for (int i = 0; i < 12; ++i) {
        // Makes row i active, since RemoveIgnoring forgets the rows whose bullets have ended.
        pool->Next();
        hits.Ignore(i);
    }
    // Twelve hits were noted and ten are kept, so rows 0 and 1 have dropped out and 2 is the
    // oldest left.
    EXPECT_FALSE(hits.ShouldIgnore(1));
    EXPECT_TRUE(hits.ShouldIgnore(2));
    pool->Disable(2);
    hits.RemoveIgnoring();
    EXPECT_FALSE(hits.ShouldIgnore(2));
    EXPECT_TRUE(hits.ShouldIgnore(11));
}

TEST_F(BulletTest, AnEmitterShootsByItself) {
    BulletEmitter2 emitter;
    emitter.EmissionRateCountPerSeconds = 4;
    emitter.EmitPattern->Count = 3;
    emitter.BulletHellManager->BulletPrefabPath = "Bullet";
    Object& gun = host::CreateTemplate("Gun");
    CreateObject("Bullet", &gun);
    emitter.Install(gun, false);
    BulletHellManager& pool = *emitter.BulletHellManager;
    emitter.Launch(BulletHellFaction::Monster, {5, 5});
    auto volleys = [&] {
        int flying = 0;
        for (int i = 0; i < pool.Count(); ++i) {
            flying += pool.IsActive(i);
        }
        // Each volley has three bullets, so this holds as long as none of them has ended.
        return flying / 3;
    };
    // Four volleys a second leave 0.25 seconds between them. With updates of 0.1 the next one
    // falls due at every third update, here the fourth and the seventh.
    const int expected[] = {2, 2, 2, 3, 3, 3, 4};
    for (int count : expected) {
        emitter.Update(0.1f);
        EXPECT_EQ(volleys(), count);
    }
}

TEST(EmitPatternTest, AFanIsSpreadAroundItsAim) {
    BulletEmitPattern_Aim fan;
    fan.Angle = 90;
    fan.Speed = 2;
    fan.Target = {0, 5};
    fan.CountResult = 3;
    const Vec2 first = fan.GetVelocity(0), middle = fan.GetVelocity(1);
    // The aim is straight up, and the outer bullets fly on the fan's edges, 45 degrees to either
    // side. The older emitter instead puts its bullets in the middle of equal slices.
    EXPECT_NEAR(first.x, std::sqrt(2.0f), 1e-4f);
    EXPECT_NEAR(first.y, std::sqrt(2.0f), 1e-4f);
    EXPECT_NEAR(middle.x, 0, 1e-4f);
    EXPECT_NEAR(middle.y, 2, 1e-4f);
    fan.CountResult = 1;
    fan.VerticalsAngleMax = 60;  // too steep: it flies ahead
    EXPECT_NEAR(fan.GetVelocity(0).x, -2, 1e-4f);
    fan.FaceToRight = true;
    EXPECT_NEAR(fan.GetVelocity(0).x, 2, 1e-4f);

    SimmerSlash slash;
    slash.Count = 4;
    slash.SpeedFrom = 1;
    slash.SpeedTo = 5;
    slash.SelfPosition = {1, 0};
    slash.GunPoint = {1, 2};
    EXPECT_EQ(slash.GetVelocity(0), Vec2(0, 1));
    // The speeds split the range by Count, not by Count - 1: a quarter of 4 is added per bullet,
    // giving 1 + 2 * 1 = 3 here.
    EXPECT_EQ(slash.GetVelocity(2), Vec2(0, 3));
    // The target lies as far beyond the gun point as that lies from the shooter.
    EXPECT_EQ(slash.Target, Vec2(1, 4));
}

}  // namespace
}  // namespace pellorin
