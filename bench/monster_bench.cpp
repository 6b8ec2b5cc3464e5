#include <algorithm>
#include <chrono>

#include "combat/defensive.h"
#include "compare.h"
#include "content/game.h"
#include "content/monsters/asset_scenes.h"
#include "content/paper_ground.h"
#include "content/stage_base.h"
#include "framework/game_side.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "progress/title/main_title_manager.h"
#include "scene/scene_data.h"

namespace bench {
namespace {

using pellorin::Monster;
using pellorin::MonsterData2;

constexpr std::string_view kScene = "Crowd";
constexpr std::string_view kKinds[] = {
    "CancerSythe",    "LittleRedMan",     "Bat",       "Ruin_Runner",    "Tomato", "Wasp",
    "Lab_VirusDrone", "Ruin_WallClimber", "Lake_Ooze", "SimmerArmy_Swat"};
constexpr int kOfEach = 7;
constexpr int kArriving = 600;  // frames until the hero plays
constexpr int kSettling = 900;  // frames until every list has its room
constexpr int kCounted = 600;

constexpr std::string_view kRoom = R"(
#..............................#
#..............................#
#..............................#
#..........====................#
#..............................#
#..................##..........#
#...............@..##..........#
################################
)";

void BuildRoom(std::string_view) {
    const content::StageMap map(kRoom);
    content::BuildGround(map, content::FindRegion("tunnels"));
    content::BuildStageBase(map.Mark('@'), map.Bounds());
}

void BuildBodies(std::string_view) {
    for (std::string_view kind : kKinds) {
        content::BuildMonsterAssets(kind);
    }
}

void EnterRoom() {
    static pellorin::SceneData room;
    static const pellorin::SceneEvent::Named events[] = {{std::string(kScene), &room}};
    content::BeginGame();
    pellorin::SceneEvent::Initialize(events);
    host::RegisterScene(kScene, BuildRoom);
    host::RegisterScene(std::string(kScene) + "_MonsterAsset", BuildBodies);
    while (!redev::MainTitleManager::IsLoaded()) {  // stages are entered from the title
        host::StepFrame();
    }
    host::StepFrame();
    host::LoadScene(kScene);
    for (int i = 0; i < kArriving; ++i) {
        host::StepFrame();
    }
    redev::IHero::Instance->Defender()->isSandBag = true;
}

// Makes one and answers the milliseconds of its first frame.
double Appear(int index, std::vector<std::shared_ptr<Monster>>& crowd) {
    const auto begin = std::chrono::steady_clock::now();
    auto monster =
        std::make_shared<Monster>("monster", MonsterData2::FindByString(kKinds[index % std::size(kKinds)]));
    const float side = index % 2 == 0 ? 1.0f : -1.0f;
    monster->SetWorldPosition(redev::IHero::Instance->WorldPosition() +
                              host::Vec2{side * (1 + static_cast<float>(index % 20) * 0.1f), 0.3f});
    crowd.push_back(std::move(monster));
    host::StepFrame();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
}

}  // namespace

// Seventy monsters of ten kinds about the hero, who can't die.
void CountMonsters() {
    host::OpenOffscreen();
    host::StartHost();
    EnterRoom();
    const double alone = BestFrame(kCounted);
    std::vector<std::shared_ptr<Monster>> crowd;
    double longest = 0;
    for (int i = 0; i < kOfEach * static_cast<int>(std::size(kKinds)); ++i) {
        longest = std::max(longest, Appear(i, crowd));
    }
    for (int i = 0; i < kSettling; ++i) {
        const auto begin = std::chrono::steady_clock::now();
        host::StepFrame();
        longest = std::max(
            longest,
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
    }
    const long before = Allocations();
    for (int i = 0; i < kCounted; ++i) {
        host::StepFrame();
    }
    Report("70 monsters about the hero: allocations in a frame", 0,
           static_cast<double>(Allocations() - before) / kCounted, "");
    Report("70 monsters about the hero: what they add to a frame", 2, (BestFrame(kCounted) - alone) * 1e3,
           "ms");
    Report("70 monsters about the hero: the longest frame while they come", 8, longest, "ms");
    crowd.clear();
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
