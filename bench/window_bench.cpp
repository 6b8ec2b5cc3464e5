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

constexpr int kArriving = 600, kCardUnfolds = 120, kCounted = 100;  // frames
constexpr int kFirst = 3;  // the first frames, for which all textures are made
// At 60 frames per second, four processors have 67 ms for each frame. They don't share the work evenly, and
// the game itself needs some of the time.
constexpr double kMost = 40;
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
    Spent(kFirst);
    const double all = Spent(kCounted);
    Report(scene + ": a picture without a graphics card", kMost, all, "ms");
    std::vector<host::Backdrop*> sheets;
    host::CollectAll(sheets);
    for (host::Backdrop* sheet : sheets) {
        sheet->SetEnabled(false);
    }
    Report(scene + ": the sheets' part of it", 100, 100 * (1 - Spent(kCounted) / all), "%");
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
    Step(kArriving);
    CountPictures("the title");
    host::LoadScene(LargestStage());
    Step(kArriving);
    CountPictures("the largest stage");
    host::LoadScene(kBossStage);
    Step(kArriving);
    {
        pellorin::Monster boss("boss", pellorin::MonsterData2::FindByString(kBoss));
        boss.SetWorldPosition(redev::IHero::Instance->WorldPosition() + host::Vec2{2, 0});
        redev::IHero::Instance->Defender()->isSandBag = true;
        Step(60);
        boss.Defensive->CurrentHealth.value = boss.GetNextHealthThreshold() - 1;
        Step(kCardUnfolds);
        CountPictures("a boss's spell card");
    }
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
