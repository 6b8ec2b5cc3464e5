/*
 * Describes a debug window anew in each frame and clicks its controls at fixed places, to check
 * that they answer, that the window takes the pointer and that folding it hides them.
 */
#include "host/debug/debug_window.h"

#include <gtest/gtest.h>

#include "host/input/devices.h"
#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {
namespace {

int pressed = 0;
bool on = false;
float speed = 1;

struct Tool : Component {
    void Update(float) override {
        DebugWindow window("Tool", {100, 600}, 200);
        window.Label("three things");
        pressed += window.Button("Press");
        window.Row(2);
        window.Toggle("On", on);
        window.Slider("Speed", speed, 0, 10);
    }
};

TEST(DebugWindow, AnswersPressesInTheFrameThatDescribesIt) {
    StartInput();
    StartDebugWindows();
    CreateObject("Tool").Add<Tool>();
    auto click = [](Vec2 place) {
        Devices().MoveMouse(place);
        StepFrame();
        Devices().Key(KeyCode::Mouse0, true);
        StepFrame();
        Devices().Key(KeyCode::Mouse0, false);
        StepFrame();
    };
    // Rows are 26 high and count down from the top at 600: 2.5 rows below it, at 535, is the
    // middle of the third row, the button, after title and label.
    click({150, 600 - 26 * 2.5f});
    EXPECT_EQ(pressed, 1);
    EXPECT_TRUE(IsPointerOverDebugWindow());
    click({130, 600 - 26 * 3.5f});
    EXPECT_TRUE(on);
    // Two controls share this row: the toggle has x from 100 to 200, and 290 lies near the
    // slider's right end, so a range of 0 to 10 gives more than 8.
    click({290, 600 - 26 * 3.5f});
    EXPECT_GT(speed, 8);
    click({290, 590});  // folds it
    click({150, 600 - 26 * 2.5f});
    EXPECT_EQ(pressed, 1);
    EndWorld();
}

}  // namespace
}  // namespace host
