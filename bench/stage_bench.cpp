#include <algorithm>
#include <chrono>
#include <cstdlib>

#include "compare.h"
#include "content/game.h"
#include "content/stage_maker.h"
#include "content/stage_map.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/main_title_manager.h"

namespace bench {
namespace {

constexpr int kArriving = 600;  // frames until the hero plays and the stage's name has gone
constexpr int kCounted = 600;

using Clock = std::chrono::steady_clock;

double Milliseconds(Clock::time_point begin) {
    return std::chrono::duration<double, std::milli>(Clock::now() - begin).count();
}

std::string_view LargestStage() {
    const auto& stages = content::AllStages();
    return std::ranges::max_element(stages, {},
                                    [](const content::StagePlan& plan) {
                                        const content::StageMap map(plan.Map);
                                        return map.Width() * map.Height();
                                    })
        ->Scene;
}

// The renderer gets everything, but has hardly a pixel to paint.
double BestDrawing() {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    host::OpenWindow({.Size = {16, 9}, .WaitForDisplay = false});
    double best = 1000;
    for (int i = 0; i < kCounted; ++i) {
        const auto begin = Clock::now();
        host::DrawFrame();
        best = std::min(best, Milliseconds(begin));
    }
    return best;
}

// All that the machine does until the hero plays there. The game's own waits cost nothing here.
double Enter(std::string_view stage) {
    host::LoadScene(stage);
    const auto begin = Clock::now();
    for (int i = 0; i < kArriving; ++i) {
        host::StepFrame();
    }
    return Milliseconds(begin);
}

}  // namespace

// The largest stage as the battle drives it, with the hero and the display.
void CountStage() {
    host::OpenOffscreen();
    host::StartHost();
    content::BeginGame();
    while (!redev::MainTitleManager::IsLoaded()) {  // stages are entered from the title
        host::StepFrame();
    }
    host::StepFrame();
    const std::string_view stage = LargestStage();
    Enter(stage);
    const double entering = Enter(stage);
    for (int i = 0; i < kCounted; ++i) {
        host::DrawFrame();
    }
    long before = Allocations();
    for (int i = 0; i < kCounted; ++i) {
        host::StepFrame();
    }
    Report("the largest stage: allocations in a frame", 0,
           static_cast<double>(Allocations() - before) / kCounted, "");
    before = Allocations();
    for (int i = 0; i < kCounted; ++i) {
        host::DrawFrame();
    }
    Report("the largest stage: allocations in drawing it", 0,
           static_cast<double>(Allocations() - before) / kCounted, "");
    const double frame = BestFrame(kCounted) * 1e3;
    Report("the largest stage: a frame without drawing", 1, frame, "ms");
    Report("the largest stage: handing it over to the renderer", 1, BestDrawing(), "ms");
    Report("the largest stage: entering it", 300, entering - kArriving * frame, "ms");
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
