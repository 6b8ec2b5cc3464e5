/*
 * Checks that work shared among threads is done in full, each part once, and that tasks handed
 * over singly run in their order.
 */
#include "host/base/share_work.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <atomic>
#include <numeric>
#include <vector>

namespace host {
namespace {

TEST(RunInParallel, DoesEachPartOnceBeforeItReturns) {
    for (int count : {0, 1, 2, 45, 1000}) {
        for (int round = 0; round < 50; ++round) {
            // Atomic, because parts may run at the same time.
            std::vector<std::atomic<int>> done(static_cast<size_t>(count));
            RunInParallel(count, [&](int part) { ++done[static_cast<size_t>(part)]; });
            EXPECT_EQ(std::accumulate(done.begin(), done.end(), 0), count);
            EXPECT_TRUE(std::ranges::all_of(done, [](int times) { return times == 1; }));
        }
    }
}

TEST(RunOnThread, DoesOneAfterTheOther) {
    std::vector<int> done;
    std::future<void> last;
    for (int i = 0; i < 100; ++i) {
        last = RunOnThread([&done, i] { done.push_back(i); });
    }
    // Waiting for the last task is enough only because they run one after another, which also lets
    // them share a plain vector.
    last.wait();
    EXPECT_EQ(done.size(), 100u);
    EXPECT_TRUE(std::ranges::is_sorted(done));
}

}  // namespace
}  // namespace host
