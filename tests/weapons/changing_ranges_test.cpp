/*
 * Reads ranges at single moments and compares the values, most of all where a piece ends or begins
 * again.
 */
#include "weapons/changing_ranges.h"

#include <gtest/gtest.h>

namespace pellorin {
namespace {

TEST(ChangingRanges, FollowTheTime) {
    // One round takes 1 + 2 + 1 = 4, so 4.2 falls into the first piece again. 7.5 falls into the
    // third, which gets the full time and not the 0.5 since its start.
    const Range turns = InTurn({{1, 3}, {2, 5}, {1, OverTime(0, 100, 100)}});
    const struct {
        const char* What;
        Range Number;
        float Time, Value;
    } cases[] = {
        {"nothing until it is over", Delay(3, 8), 3, 0},
        {"then all", Delay(3, 8), 3.01f, 8},
        {"on the way", OverTime(2, 6, 4), 2, 4},
        {"at the end", OverTime(2, 6, 4), 9, 6},
        {"odd numbers alone", OverTime(1, 9, 4, true), 2.6f, 7},
        {"an even one goes up", OverTime(6, 6, 1, true), 0, 7},
        {"from the beginning again", OverTimeLooply(0, 8, 2), 2.5f, 2},
        {"the middle first", SineLooply(2, 6, 4), 0, 4},
        {"then the end", SineLooply(2, 6, 4), 1, 6},
        {"a piece's last moment", turns, 1, 3},
        {"the second piece", turns, 1.5f, 5},
        {"the first again", turns, 4.2f, 3},
        {"read at the full time", turns, 7.5f, 7.5f},
    };
    for (const auto& one : cases) {
        EXPECT_NEAR(one.Number.GetValueBy(one.Time), one.Value, 1e-4f) << one.What;
    }
}

}  // namespace
}  // namespace pellorin
