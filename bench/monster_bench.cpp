#include <algorithm>
#include <ctime>
#include <limits>
#include <span>

#include "bullets/spell_card.h"
#include "combat/defensive.h"
#include "compare.h"
#include "content/monsters/asset_scenes.h"
#include "framework/game_side.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/boss_kinds.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "rooms.h"

namespace bench {
namespace {

using pellorin::Monster;
using pellorin::MonsterData2;

constexpr std::string_view kScene = "Crowd";
constexpr std::string_view kKinds[] = {
    "CancerSythe",    "LittleRedMan",     "Bat",         "Ruin_Runner",    "Tomato", "Wasp",
    "Lab_VirusDrone", "Ruin_WallClimber", "Snow_Rabbit", "SimmerArmy_Swat"};
constexpr std::string_view kBossAndMinions[] = {"MeatTurret", "NewTypePolyp", "NewTypeCrawler"};
constexpr std::string_view kBesiegers[] = {"NewTypeCrawler", "NewTypePolyp", "Ruin_WallClimber"};
constexpr int kCountOfEach = 7;
constexpr int kMinBesiegers = 20, kMaxBesiegers = 62;  // of two waves, with their companions
constexpr int kFirstHitFrames = 240;   // frames; the first damage number over the hero opens a font
constexpr int kSettlingFrames = 3000;  // frames until most have attacked, and lists have reached their size
constexpr int kMeasuredFrames = 600, kFramesPerSecond = 60;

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

void BuildBodies(std::string_view) {
    for (std::string_view kind : kKinds) {
        content::BuildMonsterAssets(kind);
    }
    for (std::string_view kind : kBossAndMinions) {
        content::BuildMonsterAssets(kind);
    }
}

// Processor time, so that other programs don't count.
double MillisecondsSince(std::clock_t begin) {
    return 1e3 * static_cast<double>(std::clock() - begin) / CLOCKS_PER_SEC;
}

double LongestFrame(int frames) {
    double longest = 0;
    for (int i = 0; i < frames; ++i) {
        const std::clock_t begin = std::clock();
        host::StepFrame();
        longest = std::max(longest, MillisecondsSince(begin));
    }
    return longest;
}

// Creates a monster and returns the milliseconds of its first frame.
double Appear(int index, std::vector<std::shared_ptr<Monster>>& crowd,
              std::span<const std::string_view> kinds = kKinds) {
    const std::clock_t begin = std::clock();
    const size_t kind = static_cast<size_t>(index) % kinds.size();
    auto monster = std::make_shared<Monster>("monster", MonsterData2::FindByString(kinds[kind]));
    const float side = index % 2 == 0 ? 1.0f : -1.0f;
    monster->SetWorldPosition(redev::IHero::Instance->WorldPosition() +
                              host::Vec2{side * (1 + static_cast<float>(index % 20) * 0.1f), 0.3f});
    crowd.push_back(std::move(monster));
    host::StepFrame();
    return MillisecondsSince(begin);
}

// As many monsters as in the largest waves that attack the pots, compared with a small wave. The hero stands
// at the pot, and half of them are on their way to him.
void CountSiege(double alone) {
    constexpr float kPlaces[] = {-3, -2.2f, 2.2f, 3, 5, 5.7f, 6.4f, 7.1f};  // units from the hero
    std::vector<std::shared_ptr<Monster>> crowd;
    const auto grow = [&](int count) {
        while (static_cast<int>(crowd.size()) < count) {
            const float place = kPlaces[crowd.size() % std::size(kPlaces)];
            Appear(static_cast<int>(crowd.size()), crowd, kBesiegers);
            crowd.back()->SetWorldPosition(redev::IHero::Instance->WorldPosition() + host::Vec2{place, 0.3f});
        }
        Step(kFirstHitFrames);
        return BestFrame(kMeasuredFrames) - alone;
    };
    const double few = grow(kMinBesiegers), most = grow(kMaxBesiegers);
    Report("62 monsters besiege the pots: what they cost beside 20", 4, most / few, "");
}

// A boss casts his first spell card, which fills the air with bullets and breaks.
void CountCard() {
    constexpr int kBullets = 1000;
    Monster boss("boss", MonsterData2::FindByString(kBossAndMinions[0]));
    const host::Vec2 hero = redev::IHero::Instance->WorldPosition();
    boss.SetWorldPosition(hero + host::Vec2{2, 0});
    Step(kFramesPerSecond);
    auto endSection = [&] { boss.Defensive->CurrentHealth.value = boss.GetNextHealthThreshold() - 1; };
    endSection();
    Report("a spell card begins: the longest frame", 8, LongestFrame(5 * kFramesPerSecond), "ms");
    for (int i = 0; i < kBullets; ++i) {
        pellorin::MonsterData2MeatTurret::BulletHellNeedleSmall->Emit(
            hero + host::Vec2{0.004f * static_cast<float>(i) - 2, 1}, {0, 0.1f});
    }
    boss.SpellCard->durationCounter = 0;
    endSection();
    Report("it breaks with 1,000 bullets in the air: the longest frame", 8,
           LongestFrame(2 * kFramesPerSecond), "ms");
}

}  // namespace

// Seventy monsters of ten kinds around the hero, who can't die.
void CountMonsters() {
    host::OpenOffscreen();
    host::StartHost();
    host::RegisterScene(std::string(kScene) + "_MonsterAsset", BuildBodies);
    EnterRoom(kScene, kRoom, [](const content::StageMap&) {});
    redev::IHero::Instance->Defender()->isSandBag = true;
    const double alone = BestFrame(kMeasuredFrames);
    std::vector<std::shared_ptr<Monster>> crowd;
    Appear(0, crowd);
    Step(kFirstHitFrames);
    double longest = 0;
    for (int i = 1; i < kCountOfEach * static_cast<int>(std::size(kKinds)); ++i) {
        longest = std::max(longest, Appear(i, crowd));
    }
    longest = std::max(longest, LongestFrame(kSettlingFrames));
    long allocations = std::numeric_limits<long>::max();  // in the second with the fewest
    for (int second = 0; second < kMeasuredFrames / kFramesPerSecond; ++second) {
        const long before = Allocations();
        Step(kFramesPerSecond);
        allocations = std::min(allocations, Allocations() - before);
    }
    Report("70 monsters about the hero: allocations in a steady second", 0, static_cast<double>(allocations),
           "");
    Report("70 monsters about the hero: what they add to a frame", 0.8,
           (BestFrame(kMeasuredFrames) - alone) * 1e3, "ms");
    Report("70 monsters about the hero: the longest frame while they come", 8, longest, "ms");
    crowd.clear();
    CountSiege(alone);
    CountCard();
    host::EndWorld();
    host::CloseScreen();
}

}  // namespace bench
