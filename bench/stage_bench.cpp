#include "compare.h"
#include "content/game.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/main_title_manager.h"

namespace bench {
namespace {

constexpr const char* kStage = "_9_RainCity";  // one of the largest, and it rains there
constexpr int kArriving = 600;                 // frames until the hero plays and the stage's name has gone
constexpr int kCounted = 600;

}  // namespace

// A stage as the battle drives it, with the hero and the display.
void CountStage() {
    host::OpenOffscreen();
    host::StartHost();
    content::BeginGame();
    while (!redev::MainTitleManager::IsLoaded()) {  // stages are entered from the title
        host::StepFrame();
    }
    host::StepFrame();
    host::LoadScene(kStage);
    for (int i = 0; i < kArriving; ++i) {
        host::StepFrame();
        host::DrawFrame();
    }
    long before = Allocations();
    for (int i = 0; i < kCounted; ++i) {
        host::StepFrame();
    }
    Report("a stage: allocations in a frame", 0, static_cast<double>(Allocations() - before) / kCounted, "");
    before = Allocations();
    for (int i = 0; i < kCounted; ++i) {
        host::DrawFrame();
    }
    Report("a stage: allocations in drawing it", 0, static_cast<double>(Allocations() - before) / kCounted,
           "");
    Report("a stage: a frame without drawing", 1000, BestFrame(kCounted) * 1e6, "µs");
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
