/*
 * Checks single rules of the last boss's stage: which records become actions and spells, how a hit
 * uses up a bullet, and what is reset, shaken or cleaned up. The progress of the fight is a static
 * value that outlives any stage object, so a test that changes it has to leave it at its starting
 * value for the next.
 */
#include <gtest/gtest.h>

#include "host/drawing/camera.h"
#include "host/scene/world.h"
#include "host_fixture.h"
#include "progress/save_slots.h"
#include "stages/final_boss/final_stage.h"

namespace pellorin::final_boss {
namespace {

using LastBoss = host::HostTest;

// The third record of each list keeps its defaults and is dropped, so three records give two
// entries.
TEST_F(LastBoss, LeavesOutWhatNobodyKnows) {
    EXPECT_EQ(ToActions({{.className = "Implosion"}, {.className = "Explosion"}, {}}).size(), 2u);
    EXPECT_EQ(ToSpells({{.className = "BatteryArmy"}, {.className = "Battery"}, {}}).size(), 2u);
}

TEST_F(LastBoss, TakesOneBulletAtATime) {
    CreateObject("Bullet").Add<host::Sprite>().Show("fx/bullet_monster");
    auto gone = std::make_shared<BulletPool>("Bullet", 1), pool = std::make_shared<BulletPool>("Bullet", 3);
    int index = -1;
    // This bullet lies exactly on the point that is tested later. It would be hit first if a
    // destroyed pool still counted.
    gone->Next(index).Place({});
    gone->Destroy();
    index = -1;
    // With a radius of 0.1, the bullets at 0.05 and 0 can hit and the one at 0.5 can't. Each call
    // takes one bullet in pool order, so index 1 goes before the nearer index 2, and the third
    // call finds nothing.
    for (float x : {0.5f, 0.05f, 0.0f}) {
        pool->Next(index).Place({x, 0});
    }
    const auto hits = [&] { return SceneDataFinalStage::TriggerBullets({}, {gone, pool}, nullptr, 0.1f); };
    EXPECT_TRUE(hits());
    EXPECT_FALSE(pool->Bullets()[1].active);
    EXPECT_TRUE(pool->Bullets()[2].active);
    EXPECT_TRUE(hits());
    EXPECT_FALSE(hits());
}

TEST_F(LastBoss, IsMetAnewByAnotherPlayer) {
    SaveSlotsUi::SaveSlotIndex.SetValue(1);
    // Called under slot 1 before progress is made, so that the second call, under slot 2, meets a
    // change of player.
    SceneDataFinalStage::ResetForOtherGame();
    SceneDataFinalStage::PutridStage = kAlone;
    SaveSlotsUi::SaveSlotIndex.SetValue(2);
    SceneDataFinalStage::ResetForOtherGame();
    EXPECT_EQ(SceneDataFinalStage::PutridStage, kWithTurrets);
}

TEST_F(LastBoss, ShakesThePictureWhileTheEndIsTold) {
    Object& camera = CreateObject("Camera");
    camera.Add<host::Camera>();
    Timeline script;
    script.Start({{"", std::make_shared<WaitForSeconds2>(9.0f)}}, nullptr, nullptr);
    SceneDataFinalStage stage;
    SceneDataFinalStage::PutridStage = kEnd;
    stage.Update(host::kFrameSeconds);
    // Put back before the check, because the static value would otherwise reach later tests.
    SceneDataFinalStage::PutridStage = kWithTurrets;
    EXPECT_NE(camera.LocalPosition(), Vec3());
}

TEST_F(LastBoss, LeavesNothingOfALostDish) {
    const int before = host::ObjectCount();
    {
        const LosingCusine usual;
        LosingCuisine dish(host::FindPicture("dish/dumplings"), {3, 0}, {}, usual);
        for (int frame = 0; dish.Active; ++frame) {
            // Ends the test after 3600 frames if the dish never becomes inactive, instead of
            // looping forever.
            ASSERT_LT(frame, 60 * 60);
            dish.UpdateActive(host::kFrameSeconds);
            dish.Update(host::kFrameSeconds);
        }
    }
    // The dish went out of scope with the block above, and one more frame passes before the
    // objects are counted.
    Run(1);
    EXPECT_EQ(host::ObjectCount(), before);
}

}  // namespace
}  // namespace pellorin::final_boss
