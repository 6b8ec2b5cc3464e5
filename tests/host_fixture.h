#pragma once

#include <gtest/gtest.h>

#include "host/app.h"
#include "host/scene/world.h"

namespace host {

// A running world without the game, for tests that don't need it.
class HostTest : public testing::Test {
protected:
    void SetUp() override { StartHost(); }
    void TearDown() override { EndWorld(); }
    static void Run(int frames) {
        for (int i = 0; i < frames; ++i) {
            StepFrame();
        }
    }
};

}  // namespace host
