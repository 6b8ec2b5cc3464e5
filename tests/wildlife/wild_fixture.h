/*
 * Sets up a battle on top of the host fixture, and gives tests short ways to place a creature,
 * build a hit and read which drops lie on the ground. SetUp has to run first, since the helpers
 * work on the scene and the tables that it prepares.
 */
#pragma once

#include "content/battle_scene.h"
#include "content/stages/lying_things.h"
#include "content/wildlife/creatures.h"
#include "host/base/random.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "world/drop_items.h"

namespace redev::quastel {

// A battle without a hero, in which creatures can be placed and hit. The tests must pass with any random
// numbers: `unit_tests --gtest_random_seed=4` tries others.
class WildTest : public HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        // A seed of zero leaves the random numbers as HostTest::SetUp left them.
        if (const int seed = testing::UnitTest::GetInstance()->random_seed()) {
            SeedRandom(static_cast<uint64_t>(seed));
        }
        _game.OnEnable();
        _battle = std::make_unique<BattleManager>();
        _battle->MainThreadStart();
        content::BuildOlderFights();
        content::BuildDrops();
        content::SetPassingLayers();
        pellorin::IngredientDatas::Table();  // gives the ingredients their names
    }
    void TearDown() override {
        // The battle goes last, so whatever still runs while the host is torn down can reach it.
        HostTest::TearDown();
        _battle.reset();
    }

    // The species must carry a T, because the result of Get is dereferenced unchecked. One frame
    // passes before the test gets the creature.
    template <class T>
    static T& Place(std::string_view species) {
        T& creature = *content::PlaceCreature(species, {}).Get<T>();
        Run(1);
        return creature;
    }
    static AttackResult Hit(float damage) { return {.Damage = DamageTypes::OfMass(damage)}; }

    // Sorted, so that tests can compare the list whatever order the drops are found in. Two drops
    // of one kind give the name twice.
    static std::vector<std::string> WhatLiesAbout() {
        std::vector<DropItem*> drops;
        CollectAll(drops);
        std::vector<std::string> names;
        for (DropItem* drop : drops) {
            names.push_back(drop->ItemData->Name().Original);
        }
        std::ranges::sort(names);
        return names;
    }

private:
    QSManager _game;
    std::unique_ptr<BattleManager> _battle;
};

}  // namespace redev::quastel
