/*
 * Pins down the table of waves and the pictures of damaged pots, so that an accidental change to
 * either shows up. Waves are compared by size, and four places of one wave by the monster itself.
 */
#include "stages/tower_defence.h"

#include <gtest/gtest.h>

#include "monsters/monster_data2.h"

namespace pellorin {
namespace {

TEST(TowerDefence, KnowsWhoComesInEachWave) {
    constexpr size_t kCounts[] = {14, 12, 23, 21, 21, 32, 24, 26, 19, 25, 8, 12,
                                  16, 19, 8,  9,  5,  10, 7,  6,  4,  3,  6, 9};
    const std::vector<TDTimeNode> waves = TdTimeNodes();
    // This has to stop the test, since the loop below would read past the end of kCounts if there
    // were more waves.
    ASSERT_EQ(waves.size(), std::size(kCounts));
    for (size_t i = 0; i < waves.size(); ++i) {
        EXPECT_EQ(waves[i].Monsters.size(), kCounts[i]) << "wave " << i + 1;
    }
    // Index 12 is the thirteenth wave, with 16 monsters. Addresses are compared, so both sides
    // must point to the same record.
    for (const auto& [place, who] :
         {std::pair{5, "Ruin_Snacher"}, {7, "Ruin_WallClimber"}, {9, "Ruin_Snacher"}, {10, "Ruin_Runner"}}) {
        EXPECT_EQ(waves[12].Monsters[static_cast<size_t>(place)], &MonsterData2::FindByString(who)) << place;
    }
}

TEST(TowerDefence, PotsShowWhatTheyHaveLeft) {
    // Only full health gives look 3; 0.99 already gives look 2.
    const std::pair<float, std::string_view> kLooks[] = {{1.0f, "TDTowerHealth_3"},
                                                         {0.99f, "TDTowerHealth_2"},
                                                         {0.7f, "TDTowerHealth_1"},
                                                         {0.3f, "TDTowHealth_0"},
                                                         {0.0f, "TDTowHealth_0"}};
    for (const auto& [health, look] : kLooks) {
        EXPECT_EQ(SceneDataTowerDefence::GetState(health), look) << health;
    }
}

}  // namespace
}  // namespace pellorin
