#include "compare.h"
#include "content/game.h"
#include "content/paper_ground.h"
#include "content/stage_base.h"
#include "content/stage_looks.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/main_title_manager.h"
#include "scene/scene_data.h"

namespace bench {
namespace {

constexpr std::string_view kMap = R"(
........................................
........................................
........................................
........................................
........................................
........................................
........................................
..@.....................................
########################################
########################################
)";
constexpr int kArriving = 600;  // frames until the hero plays and the stage's name has gone
constexpr int kCounted = 600;

pellorin::SceneData description;

void BuildStage(std::string_view) {
    const content::StageMap map(kMap);
    const content::Region& region = content::FindRegion("forest");
    content::DressStage(region, map);
    content::BuildGround(map, region);
    content::BuildStageBase(map.Mark('@'), map.Bounds());
}

}  // namespace

// A stage as the battle drives it, with the hero and the display.
void CountStage() {
    host::OpenOffscreen();
    host::StartHost();
    content::BeginGame();
    const pellorin::SceneEvent::Named events[] = {{"StageBench", &description}};
    host::RegisterScene("StageBench", BuildStage);
    while (!redev::MainTitleManager::IsLoaded()) {  // stages are entered from the title
        host::StepFrame();
    }
    host::StepFrame();
    pellorin::SceneEvent::Initialize(events);
    host::LoadScene("StageBench");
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
