/*
 * Starts the host and loads the entrance scene before each test, then steps frames until the title
 * is loaded. Afterwards it releases the keys, ends the world and resets the settings, which would
 * otherwise reach the next test.
 */
#pragma once

#include <gtest/gtest.h>

#include "content/boot.h"
#include "content/pages/virtual_input.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/user_input.h"
#include "host/app.h"
#include "host/input/devices.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/title/main_title_manager.h"

namespace pellorin {

// The engine as the game's first scene starts it.
class Engine : public testing::Test {
protected:
    void SetUp() override {
        StartHost();
        content::RegisterBoot();
        content::RegisterVirtualInput();
        LoadScene("NewEntrance");
        // The limit of 60 frames ends the wait if the title fails to load.
        for (int frames = 0; frames < 60 && !redev::MainTitleManager::IsLoaded(); ++frames) {
            StepFrame();
        }
        StepFrame();
        ASSERT_TRUE(MainEngine::Instance());
    }
    void TearDown() override {
        Devices().ReleaseAll();
        EndWorld();
        EXPECT_FALSE(MainEngine::Instance());
        SaveUniversal::Current = {};
    }

    // Holds the key for one frame and releases it in another, so both changes are read.
    static void Press(KeyCode key) {
        Devices().Key(key, true);
        StepFrame();
        Devices().Key(key, false);
        StepFrame();
    }
    MainEngine& engine() { return *MainEngine::Instance(); }
    UserInput& input() { return *engine().Input; }
};

}  // namespace pellorin
