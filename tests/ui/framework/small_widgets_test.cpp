/*
 * Checks four small widgets whose results depend on rounding, limits or a change of global state.
 * Each is put on a bare object and either refreshed directly or run by stepping frames, and the
 * test then reads the text, colour, active flags or time scale it leaves.
 */
#include "ui/framework/small_widgets.h"

#include <gtest/gtest.h>

#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"

namespace redev::quastel {
namespace {

class SmallWidgets : public HostTest {};

TEST_F(SmallWidgets, AHeartStandsForSixtyPoints) {
    auto& row = CreateObject("Health").Add<HealthHeart>();
    for (int i = 0; i < 5; ++i) {
        row.hearts.emplace_back(CreateObject("Heart"));
    }
    // Health is divided by 60 and rounded up, so 121 needs a third heart and 120 does not.
    // Negative health shows none, and 900 would need 15 but only five exist.
    for (auto [health, shown] : {std::pair{121.0f, 3}, {120.0f, 2}, {0.0f, 0}, {-5.0f, 0}, {900.0f, 5}}) {
        row.Refresh(health);
        EXPECT_EQ(
            std::ranges::count_if(row.hearts, [](const Ref<Object>& heart) { return heart->ActiveSelf(); }),
            shown)
            << health;
    }
}

TEST_F(SmallWidgets, APercentageTakesItsColour) {
    struct Almost : AchiementNavData {
        void Calculate() override { Percent = 99.9f; }
    };
    Object& object = CreateRect("Cell", nullptr).Owner();
    object.SetActive(false);
    auto& cell = object.Add<AchiementNavCell>();
    cell.Percent = object.Add<Text>();
    cell.AchiementNavData = object.Add<Almost>();
    cell.Gradient.Colors = {{1, 0, 0}, {0, 0, 0}, {0, 1, 0}};
    cell.Refresh();
    // The text drops the fraction, so 100 is not shown too early, but the colour uses the full
    // value: 0.999 lies 0.998 of the way from the middle colour to the last.
    EXPECT_EQ(cell.Percent->Words, "99");
    EXPECT_NEAR(cell.Percent->Tint.g, 0.998f, 1e-4f);
}

TEST_F(SmallWidgets, SlowMotionEndsAtTheUsualSpeed) {
    auto& slow = CreateObject("Slow").Add<UITimeSlow>();
    StepFrame();
    EXPECT_FLOAT_EQ(TimeScale(), 0.1f);
    // The time scale is global, so disabling the widget has to restore it.
    slow.SetEnabled(false);
    EXPECT_EQ(TimeScale(), 1);
}

TEST_F(SmallWidgets, ARingBeginsAgainWhenItIsFull) {
    Object& object = CreateRect("Ring", nullptr).Owner();
    object.Add<Image>();
    auto& words = object.Add<Text>();
    object.Add<RadialEnergyBar>();
    StepFrame();
    EXPECT_EQ(words.Words, "5%");
    for (int i = 0; i < 15; ++i) {
        StepFrame();
    }
    // Each frame adds half a percent: 5 + 15 * 0.5 = 12.5.
    EXPECT_EQ(words.Words, "12%");  // halves go to the even number
    for (int i = 0; i < 175; ++i) {
        StepFrame();
    }
    // Another 175 frames add 87.5 and reach 100, where the ring returns to its starting 5.
    EXPECT_EQ(words.Words, "5%");
}

}  // namespace
}  // namespace redev::quastel
