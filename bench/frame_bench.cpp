#include "compare.h"
#include "content/game.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/world.h"

namespace bench {
namespace {

constexpr int kSettling = 300;  // frames until every list has its room
constexpr int kCounted = 600;

}  // namespace

// The game's first scene as it runs: what a frame costs, and whether it allocates.
void CountFrame() {
    host::OpenOffscreen();
    host::StartHost();
    content::BeginGame();
    for (int i = 0; i < kSettling; ++i) {
        host::StepFrame();
        host::DrawFrame();
    }
    long before = Allocations();
    for (int i = 0; i < kCounted; ++i) {
        host::StepFrame();
    }
    Report("first scene: allocations in a frame", 0, static_cast<double>(Allocations() - before) / kCounted,
           "");
    before = Allocations();
    for (int i = 0; i < kSettling; ++i) {
        host::DrawFrame();
    }
    Report("first scene: allocations in drawing it", 0,
           static_cast<double>(Allocations() - before) / kSettling, "");
    Report("first scene: a frame without drawing", 1000, BestFrame(kCounted) * 1e6, "µs");
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
