#include "stages/waves.h"

#include "monsters/monster_data2.h"

namespace pellorin {
namespace {

// Several monsters of the same kind, one after the other.
struct Troop {
    std::string_view Monster;
    int Count = 1;
};
// Groups of monsters that appear one after the other. The whole sequence is repeated `Times` times.
struct March {
    std::vector<Troop> Troops;
    int Times = 1;
};
using Wave = std::vector<March>;

constexpr std::string_view kCrawler = "NewTypeCrawler", kPolyp = "NewTypePolyp",
                           kClimber = "Ruin_WallClimber", kSnatcher = "Ruin_Snacher", kAngel = "Ruin_Angel",
                           kRunner = "Ruin_Runner", kChild = "Ruin_Child", kGrabber = "Ruin_Grabber",
                           kShaper = "Ruin_MatterReshaper", kPillar = "Ruin_PillarOfPeace",
                           kScythe = "CancerSythe", kCentipede = "C04_Centipede";

const Wave kWaves[] = {
    // Only crawlers, so that the player can learn the way to each pot.
    {{{{kCrawler, 14}}}},
    {{{{kCrawler, 2}, {kPolyp, 2}}, 3}},
    {{{{kCrawler, 4}, {kPolyp, 3}}}, {{{kCrawler, 2}, {kPolyp, 2}}, 4}},
    {{{{kPolyp, 21}}}},
    // Climbers on the walls, and hands that come out of the ground.
    {{{{kCrawler, 2}, {kPolyp}, {kClimber, 18}}}},
    {{{{kCrawler, 2}, {kPolyp}, {kClimber, 3}, {kSnatcher}, {kClimber}}, 4}},
    {{{{kCrawler}, {kPolyp}, {kClimber, 20}, {kSnatcher, 2}}}},
    {{{{kClimber, 21}, {kSnatcher, 2}, {kClimber}, {kSnatcher, 2}}}},
    {{{{kClimber}, {kSnatcher}, {kClimber}, {kSnatcher}, {kAngel}, {kSnatcher, 14}}}},
    {{{{kAngel, 3}, {kClimber, 22}}}},
    // Only a few monsters, but fast ones.
    {{{{kRunner, 8}}}},
    {{{{kChild, 2}, {kRunner, 6}, {kChild, 4}}}},
    {{{{kChild, 3}}}, {{{kClimber, 2}, {kSnatcher, 2}, {kClimber}, {kSnatcher, 2}}}, {{{kRunner, 6}}}},
    {{{{kAngel, 4}, {kChild, 4}, {kClimber, 11}}}},
    // Fewer, but stronger monsters.
    {{{{kClimber, 2}, {kSnatcher, 2}, {kClimber}, {kSnatcher, 2}, {kGrabber}}}},
    {{{{kClimber, 2}, {kSnatcher, 2}, {kClimber}, {kSnatcher, 2}, {kGrabber, 2}}}},
    {{{{kGrabber, 5}}}},
    {{{{kCentipede, 4}, {kChild, 6}}}},
    {{{{kShaper}, {kScythe, 6}}}},
    {{{{kShaper, 3}, {kScythe, 3}}}},
    {{{{kGrabber}, {kShaper}, {kAngel}, {kPillar}}}},
    {{{{kPillar, 3}}}},
    {{{{kGrabber, 2}, {kShaper}, {kAngel, 2}, {kPillar}}}},
    {{{{kGrabber}, {kPillar, 4}, {kAngel, 4}}}},
};

}  // namespace

std::vector<TDTimeNode> TdTimeNodes() {
    std::vector<TDTimeNode> waves;
    for (const Wave& wave : kWaves) {
        std::vector<MonsterData2*>& monsters = waves.emplace_back().Monsters;
        for (const March& march : wave) {
            for (int time = 0; time < march.Times; ++time) {
                for (const Troop& troop : march.Troops) {
                    monsters.insert(monsters.end(), static_cast<size_t>(troop.Count),
                                    &MonsterData2::FindByString(troop.Monster));
                }
            }
        }
    }
    return waves;
}

}  // namespace pellorin
