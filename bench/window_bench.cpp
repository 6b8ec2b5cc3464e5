#include <fmt/format.h>

#include <cstdlib>
#include <ctime>
#include <memory>
#include <string>
#include <vector>

#include "combat/defensive.h"
#include "compare.h"
#include "content/game.h"
#include "hero/hero_manager.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/drawing/swarm.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "progress/title/main_title_manager.h"
#include "rooms.h"

namespace bench {
namespace {

constexpr int kArrivalFrames = 600, kUnfoldingFrames = 120, kMeasuredFrames = 100;  // frames
constexpr int kFirstFrames = 3;  // the first frames, for which all textures are made
// At 60 frames per second, four processors have 67 ms for each frame. They don't share the work evenly, and
// the game itself needs some of the time.
constexpr double kMaxMilliseconds = 40;
constexpr std::string_view kBossStage = "_Chpt02_06_PlantRebel_BossRoom", kBoss = "PlantBoss_1";

// Returns the milliseconds of all processors, so that other programs don't count.
double Spent(int frames) {
    const std::clock_t begin = std::clock();
    for (int i = 0; i < frames; ++i) {
        host::StepFrame();
        host::DrawFrame();
    }
    return 1e3 * static_cast<double>(std::clock() - begin) / CLOCKS_PER_SEC / frames;
}

// Measures the drawing of each frame together with its game logic, with and without the background layers.
void CountPictures(const std::string& scene) {
    Spent(kFirstFrames);
    const double all = Spent(kMeasuredFrames);
    Report(scene + ": a picture without a graphics card", kMaxMilliseconds, all, "ms");
    std::vector<host::Backdrop*> sheets;
    host::CollectAll(sheets);
    for (host::Backdrop* sheet : sheets) {
        sheet->SetEnabled(false);
    }
    Report(scene + ": the sheets' part of it", 100, 100 * (1 - Spent(kMeasuredFrames) / all), "%");
}

}  // namespace

// The screen that players see, in a real window, drawn by the processor.
void CountWindow() {
    setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
    unsetenv("SDL_VIDEODRIVER");
    if (!host::OpenWindow({.WaitForDisplay = false})) {
        return;
    }
    host::StartHost();
    content::BeginGame();
    while (!redev::MainTitleManager::IsLoaded()) {
        host::StepFrame();
    }
    Step(kArrivalFrames);
    CountPictures("the title");
    host::LoadScene(LargestStage());
    Step(kArrivalFrames);
    CountPictures("the largest stage");
    host::LoadScene(kBossStage);
    Step(kArrivalFrames);
    {
        pellorin::Monster boss("boss", pellorin::MonsterData2::FindByString(kBoss));
        boss.SetWorldPosition(redev::IHero::Instance->WorldPosition() + host::Vec2{2, 0});
        redev::IHero::Instance->Defender()->isSandBag = true;
        Step(60);
        boss.Defensive->CurrentHealth.value = boss.GetNextHealthThreshold() - 1;
        Step(kUnfoldingFrames);
        CountPictures("a boss's spell card");
    }
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
