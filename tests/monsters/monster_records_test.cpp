#include <gtest/gtest.h>

#include "monsters/monster_data2.h"
#include "progress/ingredients.h"
#include "tables/monsters/monster_list.h"

namespace pellorin {
namespace {

using List = MonsterDataList;

TEST(MonsterRecords, AreFoundByTheirKeys) {
    RegisterMonsters();
    MonsterData2::Initialize();
    EXPECT_EQ(&MonsterData2::FindByString("SimmerBoss"), &BossSimmerData::MonsterDataContent);
    EXPECT_EQ(List::Shawama.Key(), "Shawama");
    EXPECT_EQ(List::Richter.Health(), 12000);
    EXPECT_EQ(List::MantisZombie.Health(), 1000);  // the default, because its record has none
    // The last part of `HealthSection` comes first in `Sections`. `Sections` that a record sets itself stay
    // as they are.
    EXPECT_EQ(List::SimmerArmy_General.Sections.front().Health, 300);
    EXPECT_EQ(List::VineGolemEx.Sections.front().Health, 100);

    const MonsterData2& unknown = MonsterData2::FindByString("nobody");
    EXPECT_NE(&unknown, &List::Default);
    EXPECT_EQ(unknown.HealthSection, std::vector{100});
}

TEST(MonsterRecords, DropsAreDrawnByTheirCounts) {
    Ingredient3 often, seldom;
    const Drops drops{{&often, 3}, &seldom};
    int times = 0;
    for (int i = 0; i < 1000; ++i) {
        times += drops.RandomChooseOne() == &often;
    }
    EXPECT_NEAR(times, 750, 100);
    EXPECT_EQ(Drops().RandomChooseOne(), nullptr);
}

}  // namespace
}  // namespace pellorin
