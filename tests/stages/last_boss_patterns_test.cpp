/*
 * Runs the final boss's attack patterns against a scene built by hand and counts what they leave
 * behind. Each test first creates template objects under the names the patterns look up, then
 * steps a pattern with explicit frame times instead of running the whole stage. Results are read
 * from the bullet pools or from the cloned objects. The fixture gives each test its own stage,
 * which the patterns receive when they are entered, initialised or updated.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "combat/attack_formula.h"
#include "host/scene/world.h"
#include "host_fixture.h"
#include "stages/final_boss/coded_actions.h"
#include "stages/final_boss/error_logs.h"
#include "stages/final_boss/final_stage.h"
#include "stages/final_boss/scarlet_zovizuvu.h"
#include "stages/final_boss/turret_bullets.h"

namespace pellorin::final_boss {
namespace {

constexpr float kFrameTime = 0.01f;

class LastBossPatterns : public host::HostTest {
protected:
    SceneDataFinalStage stage;

    // Creates a template with a visible sprite under the name by which a pattern will ask for it.
    // The object is returned so that a test can add more, such as a collider.
    static Object& Shows(std::string_view name) {
        Object& object = CreateObject(name);
        object.Add<host::Sprite>().Show("fx/bullet_monster");
        return object;
    }
    static long Active(BulletPool& pool) { return std::ranges::count(pool.Bullets(), true, &Bullet::active); }
};

TEST_F(LastBossPatterns, TurretsShootFasterTheLessHealthIsLeft) {
    struct Row {
        float Health, Delay, Seconds;
        int Rings;
    };
    Shows("Shot");
    // At full health the rings come at about 3 s and 7 s, so the rows look 0.1 s before and after
    // each. A Delay of 2 moves the first ring to about 5 s. With health at -1 the second ring is
    // already out by 5.4 s.
    for (const Row& row : {Row{1, 0, 2.9f, 0}, Row{1, 0, 3.1f, 1}, Row{1, 0, 6.9f, 1}, Row{1, 0, 7.1f, 2},
                           Row{0, 0, 5.2f, 1}, Row{-1, 0, 5.4f, 2}, Row{1, 2, 4.9f, 0}, Row{1, 2, 5.1f, 1}}) {
        // A new turret for each row starts with its own clock and pool, so rings of an earlier row
        // are not counted.
        TurretBullets turret;
        turret.BulletInit("Shot");
        turret.Delay = row.Delay;
        for (float time = 0; time < row.Seconds; time += kFrameTime) {
            turret.Emit(kFrameTime, {}, row.Health);
        }
        EXPECT_EQ(Active(*turret.Bullets()), 30 * row.Rings) << row.Seconds << " s, health " << row.Health;
    }
}

TEST_F(LastBossPatterns, AWindowThatWasStruckAwayComesBackWhole) {
    Object& window = CreateObject("FinalBossErrorLog");
    host::CreateObject("Picture", &window).Add<host::Sprite>().Show("fx/bullet_monster");
    host::CreateObject("DamageReciever", &window).Add<host::BoxCollider>();
    CreateObject("Stage03Core");
    const Data::ErrorLog record{.rate = 1, .delay = 1, .active = true};
    ErrorLogs cascade(record);
    cascade.Enter(stage);
    // The clone is looked up anew at each call, so no check holds on to an older object.
    const auto first = [] {
        return host::Find("FinalBossErrorLog(Clone)")->GetBelow<quastel::Defensive>(true);
    };
    const host::Vec3 place = host::Find("FinalBossErrorLog(Clone)")->Position();
    // A deadly blow is imitated in two steps: the health goes to zero first, then the callback
    // that reacts to it is called.
    first()->CurrentHealth.value = 0;
    first()->HitCallback({});
    EXPECT_NE(host::Find("FinalBossErrorLog(Clone)")->Position(), place);
    // Ten steps of one second give the window time to return with its health restored.
    for (int i = 0; i < 10; ++i) {
        cascade.UpdateActive(1, stage, 1);
    }
    EXPECT_TRUE(first()->IsAlive());
    cascade.Destroy();
}

TEST_F(LastBossPatterns, EachRingOfSoulsHasItsOwnBlood) {
    for (std::string_view soul : quastel::HumanBatteries::Templates) {
        Shows(soul).Add<host::BoxCollider>();
    }
    Shows("Lab_VirusDrone_Bullet_00001");
    SoulLadders one, other;
    one.Init(2, stage);
    other.Init(2, stage);
    // Both rings are made from the same templates. Ending one must not touch the health of the
    // other, which would happen if they shared it.
    one.Destroy();
    EXPECT_FALSE(one.Bullets().front()->IsAlive());
    EXPECT_TRUE(other.Bullets().front()->IsAlive());
    other.Destroy();
}

TEST_F(LastBossPatterns, ABigBulletThatHasHitFliesOnHarmless) {
    Shows("Tomato");
    CreateObject(stage.Data().putridPointStage2);
    stage.MatterReshaperBullets = std::make_shared<BulletPool>("Tomato", 10);
    const Data::ScarletZovizuvu record{.bigBullet = "Tomato"};
    ScarletZovizuvuController scarlet(record);
    scarlet.Enter(stage);
    scarlet.UpdateActive(kFrameTime, stage, 1);
    BulletPool& tomatoes = *scarlet.Bullets();
    EXPECT_EQ(Active(tomatoes), record.count);
    // The hit is tested at the origin with a radius of 0.1. It takes one bullet out of the active
    // ones.
    EXPECT_TRUE(SceneDataFinalStage::TriggerBullets({}, {scarlet.Bullets()}, nullptr, 0.1f));
    scarlet.Update(kFrameTime, stage);
    EXPECT_EQ(Active(tomatoes), record.count - 1);
    // The bullet that hit is inactive but still shown, and it is no longer at the origin.
    EXPECT_TRUE(tomatoes.Bullets()[0].Shown);
    EXPECT_GT(tomatoes.Bullets()[0].position.LengthSquared(), 0);
}

}  // namespace
}  // namespace pellorin::final_boss
