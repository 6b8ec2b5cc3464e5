#include "scene/exits.h"

#include <gtest/gtest.h>

#include "host/app.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace pellorin {
namespace {

TEST(Exits, LeadOnOneSecondAfterTheirUse) {
    StartHost();
    RegisterScene("Cave", [](std::string_view) { CreateObject("Mouth"); });
    {
        ExitTo exit("Cave", "Mouth");
        exit.Execute();
        exit.Update(0.4f);
        exit.Update(0.4f);
        StepFrame();
        EXPECT_EQ(ExitTo::Pending, &exit);
        EXPECT_FALSE(FindScene("Cave"));
        exit.Update(0.4f);
        EXPECT_EQ(ExitTo::Pending, nullptr);
        for (int i = 0; i < 5; ++i) {
            StepFrame();
        }
        EXPECT_TRUE(FindScene("Cave"));
    }
    EndWorld();
}

}  // namespace
}  // namespace pellorin
