#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <limits>

#include "compare.h"
#include "content/game.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/title/main_title_manager.h"
#include "rooms.h"

namespace bench {
namespace {

constexpr std::string_view kBefore = "_5_Home2";  // a stage of another region
constexpr int kArrivalFrames = 600;  // frames until the hero can play and the stage's name has disappeared
constexpr int kMeasuredFrames = 600;
constexpr int kDrawnFrames = 60;  // frames that are drawn while entering, and while playing

using Clock = std::chrono::steady_clock;

double Milliseconds(Clock::time_point begin) {
    return std::chrono::duration<double, std::milli>(Clock::now() - begin).count();
}

// The time for passing the last frame to the renderer, including new pictures: from its first drawing to the
// last. The device's own work isn't ours to measure.
double handedOver = 0;  // milliseconds
Clock::time_point drawingBegan;

void BeginDrawing() {
    // Drawing into memory is slow. So the renderer gets everything, but draws only a single point.
    const SDL_Rect point{0, 0, 1, 1};
    SDL_RenderSetClipRect(SDL_GetRenderer(SDL_GetWindowFromID(1)), &point);
    drawingBegan = Clock::now();
}

void OpenScreen() {
    setenv("SDL_VIDEODRIVER", "dummy", 1);  // a window that needs no display
    host::OpenWindow({.WaitForDisplay = false});
    host::AddDrawing(host::kDrawWorld - 1, BeginDrawing);
    host::AddDrawing(host::kDrawDebug + 1, [] { handedOver = Milliseconds(drawingBegan); });
}

double BestHandingOver() {
    double best = std::numeric_limits<double>::max();
    for (int i = 0; i < kDrawnFrames; ++i) {
        host::DrawFrame();
        best = std::min(best, handedOver);
    }
    return best;
}

// Returns the time for everything until the hero can play there, including pictures. The game's own waits
// take no time here.
double Enter(std::string_view stage) {
    host::LoadScene(stage);
    double spent = 0;
    for (int i = 0; i < kArrivalFrames; ++i) {
        const auto begin = Clock::now();
        host::StepFrame();
        spent += Milliseconds(begin);
        if (i % (kArrivalFrames / kDrawnFrames) == 0) {
            host::DrawFrame();
            spent += handedOver;
        }
    }
    return spent;
}

}  // namespace

// The largest stage with a battle, the hero and the display.
void CountStage() {
    OpenScreen();
    host::StartHost();
    content::BeginGame();
    while (!redev::MainTitleManager::IsLoaded()) {  // stages are entered from the title
        host::StepFrame();
    }
    host::StepFrame();
    Enter(kBefore);
    const double entering = Enter(LargestStage());
    long before = Allocations();
    for (int i = 0; i < kMeasuredFrames; ++i) {
        host::StepFrame();
    }
    Report("the largest stage: allocations in a frame", 0,
           static_cast<double>(Allocations() - before) / kMeasuredFrames, "");
    before = Allocations();
    const double drawing = BestHandingOver();
    Report("the largest stage: allocations in drawing it", 0,
           static_cast<double>(Allocations() - before) / kDrawnFrames, "");
    const double frame = BestFrame(kMeasuredFrames) * 1e3;
    Report("the largest stage: a frame without drawing", 1, frame, "ms");
    Report("the largest stage: handing it over to the renderer", 1, drawing, "ms");
    Report("the largest stage: entering it", 300, entering - kArrivalFrames * frame - kDrawnFrames * drawing,
           "ms");
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
