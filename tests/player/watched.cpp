#include "watched.h"

#include <fmt/format.h>

#include <algorithm>
#include <ctime>
#include <string>
#include <vector>

#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace player {
namespace {

constexpr double kLongFrameTime = 33, kDueFrameTime = 1e3 * host::kFrameSeconds;  // milliseconds

// The time that the frames of one stage have taken, in milliseconds.
struct Watched {
    std::string Stage;
    int Frames = 0, Late = 0;
    double Longest = 0;   // of this thread
    double Painting = 0;  // of all processors, for drawing alone
    double Passed = 0;    // by the clock
};
std::vector<Watched> stages;  // in the order in which the hero came there
double begun = 0;             // milliseconds of this thread
double begunAt = 0;           // by the clock

// Frames are measured by the processor's clocks, so that other programs don't count.
double Milliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

Watched& ThisStage() {
    const std::string& name = host::ActiveScene().Name();
    const auto known = std::ranges::find(stages, name, &Watched::Stage);
    return known != stages.end() ? *known : stages.emplace_back(Watched{.Stage = name});
}

}  // namespace

bool OpenWatched() {
    return host::OpenWindow({.WaitForDisplay = false});
}

void BeginWatched() {
    begun = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
    begunAt = Milliseconds(CLOCK_MONOTONIC);
}

void ShowWatched() {
    if (!host::IsWindowOpen()) {
        return;
    }
    const double stepped = Milliseconds(CLOCK_THREAD_CPUTIME_ID) - begun;
    const double before = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
    host::ShowFrame();
    const double taken = Milliseconds(CLOCK_THREAD_CPUTIME_ID) - begun;
    Watched& stage = ThisStage();
    stage.Painting += Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - before;
    stage.Passed += Milliseconds(CLOCK_MONOTONIC) - begunAt;
    ++stage.Frames;
    stage.Late += taken > kDueFrameTime;
    stage.Longest = std::max(stage.Longest, taken);
    if (taken > kLongFrameTime) {
        fmt::print(stderr, "at {:.2f} s in {} a frame of {:.0f} ms, {:.0f} of them to paint\n",
                   host::Time().UnscaledNow, stage.Stage, taken, taken - stepped);
    }
}

void TellCost() {
    for (const Watched& stage : stages) {
        const double share = 1.0 / stage.Frames;
        fmt::print("{}: {} pictures, {:.0f} a second, {:.1f} ms of all processors for each; ", stage.Stage,
                   stage.Frames, 1e3 * stage.Frames / stage.Passed, stage.Painting * share);
        fmt::print("frames of up to {:.0f} ms, {:.1f} % of them over {:.1f}\n", stage.Longest,
                   100 * stage.Late * share, kDueFrameTime);
    }
}

}  // namespace player
