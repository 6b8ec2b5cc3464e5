/*
 * Checks how many game frames fall due on displays of different speeds, and how often a paused
 * game is painted. The first test feeds FramePace with made-up times; the second counts the calls
 * of a drawing callback.
 */
#include "host/pace.h"

#include <gtest/gtest.h>

#include <random>

#include "host/drawing/still_world.h"
#include "host/input/devices.h"
#include "host_fixture.h"

namespace host {
namespace {

TEST(FramePaceTest, SixtyFramesASecondOnAnyDisplay) {
    struct Case {
        double Display;  // refreshes per second
        bool OneEach;    // each refresh shows one new frame
    };
    for (auto [display, oneEach] : {Case{60, true}, Case{59.9, true}, Case{60.1, true}, Case{50, false},
                                    Case{75, false}, Case{144, false}}) {
        FramePace pace;
        std::mt19937 chance(1);
        std::uniform_real_distribution<double> late(0, 0.003);
        constexpr int kSeconds = 100;
        double shown = 0;
        int frames = 0, uneven = 0;
        for (int picture = 1; picture <= kSeconds * display; ++picture) {
            // The delay is added to the ideal time and doesn't pile up, so single intervals vary
            // by up to 3 ms while the average stays exact.
            double now = picture / display + late(chance);
            int due = pace.FramesDue(now - shown);
            shown = now;
            frames += due;
            uneven += due != 1;
        }
        // Allows 30 frames in 6000, enough for a 59.9 Hz display that shows one frame per refresh
        // and so gets 5990.
        EXPECT_NEAR(frames, kSeconds * 60, kSeconds * 0.3) << display;
        EXPECT_TRUE(!oneEach || uneven == 0) << display << ": " << uneven;
    }
}

int pictures = 0;

int PicturesIn(int frames) {
    pictures = 0;
    for (int i = 0; i < frames; ++i) {
        StepFrame();
        ShowFrame();
    }
    return pictures;
}

TEST_F(HostTest, APauseIsPaintedSeldomUntilSomebodyTouchesAnything) {
    constexpr int kSecond = 60;
    OpenOffscreen();
    AddDrawing(kDrawDebug, [] { ++pictures; });
    EXPECT_EQ(PicturesIn(2 * kSecond), 2 * kSecond);
    FreezeWorldImage(true);
    EXPECT_EQ(PicturesIn(2 * kSecond), 2 * kSecond);  // time goes on
    SetTimeScale(0, "pause");
    // This second isn't counted, so that the pause can take effect first.
    PicturesIn(kSecond);
    EXPECT_LT(PicturesIn(kSecond), kSecond / 4);
    Devices().Key(KeyCode::A, true);
    EXPECT_EQ(PicturesIn(kSecond), kSecond);
    SetTimeScale(1, "pause");
    FreezeWorldImage(false);
    CloseScreen();
}

}  // namespace
}  // namespace host
