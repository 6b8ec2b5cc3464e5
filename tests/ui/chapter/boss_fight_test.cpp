#include "ui/chapter/boss_fight.h"

#include <gtest/gtest.h>

namespace pellorin {
namespace {

// The display only tells the player to strike if that helps him.
TEST(BossFight, SaysWhatHelpsNow) {
    EXPECT_EQ(BossFight{}.Advice(), "");
    EXPECT_EQ((BossFight{.Lid = 0.5f, .Trick = "Strike the shots back"}.Advice()), "Strike the shots back");
    EXPECT_TRUE((BossFight{.Lid = 0.0f}.NeedsOneBlow()));
    EXPECT_FALSE((BossFight{.Lid = 0.1f}.NeedsOneBlow()));
    EXPECT_EQ((BossFight{.Lid = 0.0f, .AdviceWhileProtected = "The man on her chain"}.Advice()),
              "The man on her chain");
}

}  // namespace
}  // namespace pellorin
