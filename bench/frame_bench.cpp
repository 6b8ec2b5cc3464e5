#include "compare.h"
#include "content/game.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace bench {
namespace {

constexpr int kStartingFrames = 60;   // frames in which the game goes through its own first scenes
constexpr int kSettlingFrames = 300;  // frames until every list has reached its size
constexpr int kMeasuredFrames = 600;

}  // namespace

// The running sample scene: what a frame costs, and whether it allocates.
void CountFrame() {
    host::OpenOffscreen();
    host::StartHost();
    content::BeginGame();
    for (int i = 0; i < kStartingFrames; ++i) {
        host::StepFrame();
    }
    host::LoadScene("Sample");
    for (int i = 0; i < kSettlingFrames; ++i) {
        host::StepFrame();
        host::DrawFrame();
    }
    long before = Allocations();
    for (int i = 0; i < kMeasuredFrames; ++i) {
        host::StepFrame();
    }
    Report("sample scene: allocations in a frame", 0,
           static_cast<double>(Allocations() - before) / kMeasuredFrames, "");
    before = Allocations();
    for (int i = 0; i < kSettlingFrames; ++i) {
        host::DrawFrame();
    }
    Report("sample scene: allocations in drawing it", 0,
           static_cast<double>(Allocations() - before) / kSettlingFrames, "");
    Report("sample scene: a frame without drawing", 1000, BestFrame(kMeasuredFrames) * 1e6, "µs");
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
