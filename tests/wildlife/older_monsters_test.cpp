/*
 * Checks the older monsters: how they die and return, move against walls and each other, and wait
 * between attacks. The OlderMonsters fixture takes away a monster's AI, so that it acts only when
 * told to, and Pass moves manager and scene on frame by frame. Much of the state lies in the
 * GroundMover, whose isStuck flag also serves to show that an action has begun.
 */
#include "monsters/older_monsters.h"

#include <gtest/gtest.h>

#include "framework/layers.h"
#include "monsters/hit_targets.h"
#include "monsters/older_minds.h"
#include "wild_fixture.h"

namespace redev::quastel::newtype {
namespace {

class OlderMonsters : public WildTest {
protected:
    // Places a monster without its AI.
    template <class T>
    static T& PlaceMonster(std::string_view species) {
        T& monster = Place<T>(species);
        // The word template is needed because the monster's type depends on T; without it the
        // compiler would read the angle bracket as a comparison.
        DestroyNow(monster.Owner().template Get<NewTypeAi>());
        return monster;
    }
    static void Pass(float seconds) {
        for (float left = seconds; left > 0; left -= 1.0f / 60) {
            BattleManager::Instance().Update(1.0f / 60);
            Run(1);
        }
    }
};

TEST_F(OlderMonsters, ACrabLeavesItsPartsAndComesBackWhole) {
    auto& crab = PlaceMonster<Crawler>("Crab");
    // This reference outlives the crab's death, since the crab is only deactivated and later
    // activated again.
    GroundMover& mover = *crab.GroundMover;
    crab.Act({});
    Pass(0.2f);
    EXPECT_TRUE(mover.isStuck);
    mover.Hurt(Hit(40));
    Pass(1.5f);
    EXPECT_EQ(WhatLiesAbout(), (std::vector<std::string>{"沼蟹", "蟹汁精華", "蟹螯"}));
    EXPECT_EQ(mover.MovingColliders.front()->Layer, FallingLayer);
    Pass(4);
    EXPECT_FALSE(crab.Owner().IsActive());

    // Activation alone must undo everything that death changed: health, stuck flag, collision
    // layer and the missing claw. The three parts already on the ground stay, and no new ones join
    // them.
    crab.Owner().SetActive(true);
    Pass(0.1f);
    EXPECT_EQ(mover.Health.value, 40);
    EXPECT_FALSE(mover.isStuck);
    EXPECT_EQ(mover.MovingColliders.front()->Layer, OlderMonsterLayer);
    EXPECT_TRUE(crab.Owner().Find("Rotator/Look/Figure/Claw")->IsActive());
    EXPECT_EQ(WhatLiesAbout().size(), 3u);
}

TEST_F(OlderMonsters, WhoRunsAgainstALedgeFallsPastIt) {
    auto& wall = CreateObject("Wall").Add<host::BoxCollider>();
    wall.Owner().SetPosition(Vec2{1, 0});
    // The wall reaches from y = -10 to 10 with its left side at x = 0.5, and there is no floor. A
    // spider that keeps pressing against it must still fall below -3.
    wall.Size = {1, 20};
    auto& spider = PlaceMonster<Crawler>("Spider");
    spider.GroundMover->Stick = {1, 0};
    Pass(1);
    EXPECT_LT(spider.Owner().Position().y, -3);
}

// Three spiders fall out of one nest.
TEST_F(OlderMonsters, WhoStandInOnePointDriftApart) {
    CreateObject("Floor").Add<host::BoxCollider>().Size = {20, 1};
    std::vector<float> places;
    std::vector<Crawler*> spiders;
    for (int i = 0; i < 3; ++i) {
        spiders.push_back(&PlaceMonster<Crawler>("Spider"));
        spiders.back()->Owner().SetPosition(host::Vec2{0, 0.5f});
    }
    Pass(4);
    for (const Crawler* spider : spiders) {
        places.push_back(spider->Owner().Position().x);
    }
    // Sorting puts neighbours next to each other, so two gaps are enough to show that no pair
    // still overlaps closely.
    std::ranges::sort(places);
    EXPECT_GT(places[1] - places[0], 0.2f);
    EXPECT_GT(places[2] - places[1], 0.2f);
}

TEST_F(OlderMonsters, AMushroomSmokesOnceInSixSeconds) {
    auto& mushroom = PlaceMonster<Vapourer>("Mushroom");
    // Tries to smoke and takes being stuck as the sign that it worked.
    const auto smokes = [&] {
        mushroom.Act({});
        return mushroom.GroundMover->isStuck;
    };
    EXPECT_TRUE(smokes());
    Pass(3);
    EXPECT_FALSE(smokes());
    // This is 6.1 seconds after the first smoke but only 3.1 after the refused attempt, so a
    // refusal doesn't start the wait anew.
    Pass(3.1f);
    EXPECT_TRUE(smokes());
}

TEST_F(OlderMonsters, APlantGrowsBackOnceItIsLeftAlone) {
    auto& plant = Place<RewardDropper_Plant>("FireFlower");
    plant.ReviveTime = 3;
    // Each blow puts off the regrowth. The last falls at second 4, so the plant is due at 4 + 3 =
    // 7, and the 2.2 seconds after the loop lead to 7.2. Five blows still give a single reward.
    for (int second = 0; second < 5; ++second) {
        plant.Hurt(Hit(9));
        Pass(1);
    }
    EXPECT_EQ(WhatLiesAbout().size(), 1u);
    EXPECT_FALSE(plant.DamageReciever->Enabled()) << "nobody strikes a bare stalk";
    Pass(2.2f);
    EXPECT_TRUE(plant.DamageReciever->Enabled());
    plant.Hurt(Hit(9));
    EXPECT_EQ(WhatLiesAbout().size(), 2u);
}

}  // namespace
}  // namespace redev::quastel::newtype
