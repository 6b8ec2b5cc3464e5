/*
 * Checks a gauge's arithmetic on the bare data first, then on components in a world, where changes
 * reach listeners, time drains the value and a population counts spawns. Bell stands in as the
 * receiver of end and clear messages; its count tells a single message from repeated ones. The
 * fixture ends the world after each test, even after a failed check.
 */
#include "framework/gauge.h"

#include <gtest/gtest.h>

#include "host/scene/world.h"

namespace redev {
namespace {

struct Bell : Component, ISendable {
    int Rung = 0;
    void send() override { ++Rung; }
};

struct Gauge : testing::Test {
    void TearDown() override { EndWorld(); }
};

TEST_F(Gauge, ARateIsLimitedWhenSetAndTrueWhenRead) {
    RedevRadioData health;
    EXPECT_EQ(health.rate(), 1);
    health.SetRate(-1);
    EXPECT_EQ(health.value, 0);
    health.value = 150;
    EXPECT_EQ(health.rate(), 1.5f);
    health.clamp();
    EXPECT_EQ(health.value, 100);
    // A range without length would divide by zero; the rate is 0 instead.
    EXPECT_EQ((RedevRadioData{30, 20, 20}.rate()), 0);
    RedevRadioData reversed{30, 50, 10};
    // The bounds are upside down, 50 to 10, and the lower one wins: 30 becomes 50.
    reversed.clamp();
    EXPECT_EQ(reversed.value, 50);
}

TEST_F(Gauge, ListenersHearEachChange) {
    Object& object = CreateObject("Bar");
    RedevRadio& radio = object.Add<RedevRadio>();
    int told = 0;
    radio.onChange.push_back([&](RedevRadio&) { ++told; });
    radio.SetMax(40);
    object.SetActive(false);
    told = 0;
    object.SetActive(true);
    EXPECT_EQ(told, 2);
    EXPECT_EQ(radio.value(), 40);
    radio.SetValue(120);
    told = 0;
    radio.clamp();
    EXPECT_EQ(told, 2);
    // Nothing is left to correct, yet clamp still tells once. The call before told twice, as it
    // also moved 120 down to 40.
    radio.clamp();
    EXPECT_EQ(told, 3);
    radio.SetValue(13.57f);
    // 13.57 of 40 is 33.9 percent; the fraction is cut off, not rounded.
    EXPECT_EQ(radio.stringPercent(), "33%");
    radio.SetMin(10);
    // The length counts from min, so max becomes 10 + 20 = 30.
    radio.SetLength(20);
    EXPECT_EQ(radio.Data().max, 30);
    EXPECT_EQ(told, 6);
}

TEST_F(Gauge, DrainingTellsOfTheEndAgainAndAgain) {
    Object& object = CreateObject("Bar");
    RedevRadio& radio = object.Add<RedevRadio>();
    RedevRadioUpdate& drain = object.Add<RedevRadioUpdate>();
    Bell& bell = object.Add<Bell>();
    drain.radio = radio;
    drain.onEnd_ = bell;
    radio.SetValue(5);
    drain.Update(0.1f);
    EXPECT_EQ(bell.Rung, 0);
    drain.Update(1);
    drain.Update(1);
    EXPECT_EQ(bell.Rung, 2);
    EXPECT_EQ(radio.value(), 0);

    radio.SetMax(0);
    // With a positive pace the end is the upper bound, which is 0 here and already reached.
    drain.valuePerSecond = 10;
    drain.Update(1);
    EXPECT_EQ(bell.Rung, 3) << "a gauge without room is full at once";
}

TEST_F(Gauge, APopulationTellsWhenNothingIsLeft) {
    Object& nest = CreateObject("Nest");
    RedevPopulation& population = nest.Add<RedevPopulation>();
    Bell& bell = nest.Add<Bell>();
    population.onClear = bell;
    RedevPopulationCounter& slime = CreateObject("Slime").Add<RedevPopulationCounter>();
    slime.nameInRuntime = "Nest";
    slime.locator = slime.Owner();
    for (int i = 0; i < 3; ++i) {
        slime.OnSpawned();
    }
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(bell.Rung, 0);
        slime.OnDespawned();
    }
    EXPECT_EQ(bell.Rung, 1);
    // Packs three counts into one number: max 3, sum 3, countClear 1. sum doesn't fall when slimes
    // despawn.
    EXPECT_EQ(population.max * 100 + population.sum * 10 + population.countClear, 331);
    EXPECT_EQ(population.locator.Get(), &slime.Owner());
}

}  // namespace
}  // namespace redev
