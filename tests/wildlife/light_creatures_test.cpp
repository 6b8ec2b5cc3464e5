#include <gtest/gtest.h>

#include "content/older/hives.h"
#include "cuisine/poisons.h"
#include "wild_fixture.h"
#include "wildlife/flying_ribbons.h"
#include "wildlife/poppy.h"
#include "wildlife/spawners.h"

namespace redev::quastel {
namespace {

using LightCreatures = WildTest;

TEST_F(LightCreatures, APoppyLeavesEachOfItsPartsOnceAndWithersAway) {
    auto& poppy = Place<Poppy>("Poppy");
    poppy.Hurt(Hit(99));
    EXPECT_EQ(poppy.Feeling(), Feeling::Scared);
    EXPECT_EQ(WhatLiesAbout(), std::vector<std::string>{});
    // Far more blows than there are parts, so a part that came off twice would show up in the
    // list.
    for (int i = 0; i < 60; ++i) {
        poppy.Hurt(Hit(1));
    }
    EXPECT_EQ(WhatLiesAbout(), (std::vector<std::string>{"罌花", "罌花果實"}));
    poppy.Hurt(Hit(50));
    EXPECT_FALSE(poppy.Owner().IsActive());
}

TEST_F(LightCreatures, APoppyGrowsFromBonePowderAlone) {
    auto& poppy = Place<Poppy>("Poppy");
    // Wood has to come first. Growth stays, so after the powder the scale would be 2 and the check
    // for 1 would fail. A size of 1 also means that the item was refused and still lies there.
    for (const auto& [key, size] : {std::pair{"Wood", 1.0f}, {"BonePowder", 2.0f}}) {
        auto item = std::make_shared<ItemData>();
        item->SetKey(key);
        DropItem* drop = BattleManager::Instance().Drop(item, {0, 0.2f}, Vec2{});
        poppy.OnTriggerEnter(*drop->Collider);
        EXPECT_EQ(poppy.Owner().LocalScale().x, size) << key;
        EXPECT_EQ(drop->Root->IsActive(), size == 1) << key;
    }
}

TEST_F(LightCreatures, OnlyMagicMissesAWasp) {
    DamageTypes hit;
    hit.Magic = 9;
    // The scaler turns 9 points of magic into 0 but lets 9 points of mass through unchanged.
    EXPECT_EQ((hit * Place<FlyRibbon>("FlyRibbon").Scaler()).Sum(), 0);
    EXPECT_EQ((DamageTypes::OfMass(9) * Place<FlyRibbon>("FlyRibbon").Scaler()).Sum(), 9);
}

TEST_F(LightCreatures, AHiveSendsItsDeadWaspAgain) {
    auto& hive = CreateObject("Hive").Add<Spawner_Vruna_HiveBuff>();
    hive.ToSpawn = content::AllyTemplate("Wasp_Hero_pelko");
    hive.GunPoint = hive.Owner();
    hive.Cooldown = 12;
    Run(1);
    // Both references stay valid to the end, because the hive revives this same instance.
    auto& wasp = *hive.Instance->Get<FlyRibbon>();
    auto& defender = *hive.Instance->GetBelow<Defensive>(true);
    const auto live = [&](int seconds) {
        for (int i = 0; i < seconds; ++i) {
            wasp.Owner().Get<FlyRibbonDefensive>()->Update(1);
            wasp.Rigidbody->Simulated = true;
            wasp.UpdateWith(1);
        }
    };
    defender.CurrentHealth.value = -20;
    // Five seconds after its death the wasp is still there; after 5 + 6 = 11 it is gone. The hive
    // then needs more than its cooldown of 12 to send it again.
    live(5);
    EXPECT_TRUE(wasp.Owner().IsActive());
    live(6);
    EXPECT_FALSE(wasp.Owner().IsActive());
    hive.Update(13);
    EXPECT_TRUE(wasp.IsVital());
    EXPECT_TRUE(defender.IsAlive());
}

TEST_F(LightCreatures, NobodyBearsTheWoundsOfAnother) {
    auto& bridge = *AttackFormulaOldToNewBridge::Instance;
    auto &struck = Place<Poppy>("Poppy"), &other = Place<Poppy>("Poppy");
    Defensive& defender = bridge.FindStandIn(struck);
    defender.AddDeBuff(std::make_shared<pellorin::IncreasingHurting>(50, 3.0f));
    defender.TryStun(1);
    // Asking again for the same poppy must give the defender that already bears the effect, while
    // the other poppy's has neither effect nor stun.
    EXPECT_EQ(bridge.FindStandIn(struck).DeBuffs().size(), 1);
    EXPECT_GT(defender.StunDuration, 0);
    EXPECT_TRUE(bridge.FindStandIn(other).DeBuffs().empty());
    EXPECT_EQ(bridge.FindStandIn(other).StunDuration, 0);
}

}  // namespace
}  // namespace redev::quastel
