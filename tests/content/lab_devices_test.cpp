/*
 * Checks that a lab door's state outlives the door object: a door made again under the same name
 * is open, one with another name is shut.
 */
#include "content/stages/lab_devices.h"

#include <gtest/gtest.h>

#include "host/animation/animator.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "progress/game_manager.h"

namespace content {
namespace {

using LabDevices = host::HostTest;

// A stage is made anew after each death.
TEST_F(LabDevices, ADoorThatWasOpenedStaysOpen) {
    constexpr int kSecond = 60;
    redev::QSManager game;
    // The manager has to outlive the first door, since the second one is made after that door is
    // destroyed.
    game.OnEnable();
    const auto makeDoor = [](std::string_view name) -> host::Animator& {
        host::Animator& door = *PlaceLabDoor(name, {}).Get<host::Animator>();
        Run(2);
        return door;
    };
    host::Animator& door = makeDoor("LabDoor (1)");
    EXPECT_EQ(door.StateName(), "Shut");
    door.Play("Opens");
    Run(kSecond);
    EXPECT_EQ(door.StateName(), "Open");
    host::DestroyNow(&door.Owner());

    EXPECT_EQ(makeDoor("LabDoor (1)").StateName(), "Open");
    EXPECT_EQ(makeDoor("LabDoor (2)").StateName(), "Shut");
}

}  // namespace
}  // namespace content
