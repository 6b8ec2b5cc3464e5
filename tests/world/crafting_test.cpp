/*
 * Tries a crafting table and the crown of a guava tree, each built from bare objects in the scene
 * with just the parts that the test needs.
 */
#include "world/crafting.h"

#include "combat/defensive.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "world/guava_tree.h"

namespace redev::quastel {
namespace {

// Makes a new object at each call, so two results with the same key are still different pointers.
std::shared_ptr<ItemData> Some(std::string_view key) {
    auto data = std::make_shared<ItemData>();
    data->SetKey(key);
    return data;
}

using OlderThings = HostTest;

TEST_F(OlderThings, TheSixthBlowOfWorkSpoilsWhatLiesOnTheTable) {
    auto& table = CreateObject("Table").Add<Crafter>();
    table._failureItem = Some("Coal");
    const auto meat = std::make_shared<Item>(Some("Meat"));
    meat->Count = 2;
    table.SaveData.Input.Set(0, meat);
    for (int press = 1; press <= 6; ++press) {
        // Checked before each press, so the output must still be empty after five and is filled by
        // the sixth.
        EXPECT_FALSE(table.SaveData.Output[0]) << press;
        table.Craft(1);
    }
    ASSERT_TRUE(table.SaveData.Output[0]);
    // Compares pointers: the output must hold the table's own failure item, not one that merely
    // has the same key.
    EXPECT_EQ(table.SaveData.Output[0]->Data, table._failureItem);
    // The table works on the very stack that was put in, so the test sees it shrink from 2 to 1.
    EXPECT_EQ(meat->Count, 1);
    EXPECT_EQ(table.ProgressZeroToOne, 0);
}

TEST_F(OlderThings, ACrownWithoutGuavasLetsHitsPass) {
    Object& crown = CreateObject("Crown");
    crown.Add<OnEnableToAddDefensiveModules>();
    auto& head = crown.Add<GuavaTreeHead>();
    head.FxActive = CreateObject("Ripe").Add<FxManager>();
    head.TranportingBelt.Defensive = CreateObject("Hero").Add<Defensive>();
    Run(3);
    EXPECT_TRUE(head.FxActive->OnOff);
    // No guava hangs here to take up the blow, so the damage must come out unchanged, though the
    // effect is on.
    EXPECT_EQ(head.Calculate(DamageTypes::One).Sum(), DamageTypes::One.Sum());
}

TEST_F(OlderThings, ACrownTellsHowManyGuavasItThrowsAndWhatTheyHeal) {
    Object& crown = CreateObject("Crown");
    crown.Add<OnEnableToAddDefensiveModules>();
    CreateObject("Guava", &crown).Add<GuavaTreeHeadGuava>();
    CreateObject("Guava", &crown).Add<GuavaTreeHeadGuava>();
    auto& head = crown.Add<GuavaTreeHead>();
    head.FxActive = CreateObject("Ripe").Add<FxManager>();
    Run(1);
    std::string text;
    head.Describe(text);
    // The 2 stands for the two children above. The test sets neither the 15 nor the 3, so changing
    // those values elsewhere breaks this text.
    EXPECT_EQ(text, "受到攻擊時，最多掉落 2個 能回復 15生命 的芭樂； 3秒 後再生。");
}

}  // namespace
}  // namespace redev::quastel
