#include "watched.h"

#include <fmt/format.h>

#include <ctime>
#include <vector>

#include "host/drawing/screen.h"
#include "host/scene/world.h"

namespace player {
namespace {

constexpr double kLong = 33;  // milliseconds

struct LongFrame {
    double Now, Taken;  // seconds of the game, milliseconds
};
std::vector<LongFrame> longOnes;
long pictures = 0;
double spent = 0;     // milliseconds of all processors, for the pictures alone
double lastSeen = 0;  // milliseconds of this thread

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

void ShowWatched() {
    if (!host::IsWindowOpen()) {
        return;
    }
    const double before = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
    host::DrawFrame();
    spent += Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - before;
    const double now = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
    if (pictures++ > 0 && now - lastSeen > kLong) {
        longOnes.push_back({host::Time().UnscaledNow, now - lastSeen});
    }
    lastSeen = now;
}

void TellCost() {
    if (pictures == 0) {
        return;
    }
    fmt::print("{} pictures, {:.1f} ms of all processors for each\n", pictures,
               spent / static_cast<double>(pictures));
    for (const LongFrame& frame : longOnes) {
        fmt::print("  at {:.2f} s a frame of {:.0f} ms\n", frame.Now, frame.Taken);
    }
}

}  // namespace player
