#include "watched.h"

#include <fmt/format.h>

#include <ctime>

#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace player {
namespace {

constexpr double kLong = 33;  // milliseconds

long pictures = 0;
double spent = 0;  // milliseconds of all processors, for the pictures alone
double begun = 0;  // milliseconds of this thread

// Of the processor, so that other programs don't count.
double Milliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

}  // namespace

bool OpenWatched() {
    return host::OpenWindow({.WaitForDisplay = false});
}

void BeginWatched() {
    begun = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
}

void ShowWatched() {
    if (!host::IsWindowOpen()) {
        return;
    }
    const double stepped = Milliseconds(CLOCK_THREAD_CPUTIME_ID) - begun;
    const double before = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
    host::DrawFrame();
    spent += Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - before;
    ++pictures;
    const double taken = Milliseconds(CLOCK_THREAD_CPUTIME_ID) - begun;
    if (taken > kLong) {
        fmt::print(stderr, "at {:.2f} s in {} a frame of {:.0f} ms, {:.0f} of them to paint\n",
                   host::Time().UnscaledNow, host::ActiveScene().Name(), taken, taken - stepped);
    }
}

void TellCost() {
    if (pictures > 0) {
        fmt::print("{} pictures, {:.1f} ms of all processors for each\n", pictures,
                   spent / static_cast<double>(pictures));
    }
}

}  // namespace player
