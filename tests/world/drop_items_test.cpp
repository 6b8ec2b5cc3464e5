/*
 * Checks what happens to the player's records when something is picked up. Two sets of records
 * exist side by side: the older one in the game's UserData and the newer one in UserStatus.
 * Ingredients must reach both, while a weapon of the older list may touch only the older one.
 */
#include "world/drop_items.h"

#include <gtest/gtest.h>

#include "host/scene/scene.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "tables/weapons/weapon_tables.h"

namespace redev::quastel {
namespace {

using pellorin::UserStatus;
using pellorin::WeaponDataChapter1;

class DropItemsTest : public HostTest {
protected:
    // The weapons are registered before the game and the user status are set up.
    // UserStatus::Current() outlives a single test, so it is reset here and again in TearDown, or
    // one test's pickups would count in the next.
    void SetUp() override {
        HostTest::SetUp();
        pellorin::RegisterWeapons();
        Game.Initalize();
        UserStatus::Current().StartAnew();
    }
    void TearDown() override {
        UserStatus::Current().StartAnew();
        HostTest::TearDown();
    }

    QSManager Game;
};

TEST_F(DropItemsTest, WhatIsPickedUpIsCountedInBothBags) {
    pellorin::Ingredient3& meat = *pellorin::Ingredient3::FindByKey("SnailMeat");
    const auto item = meat.GetBackwardCapacity_ItemData();
    ItemPicker::Pick(item);
    ItemPicker::Pick(item);
    EXPECT_EQ(UserStatus::Current().Ingredients[meat], 2);
    // The older bag is asked with the same item pointer that was picked, the newer one with the
    // ingredient itself.
    EXPECT_EQ(Game.UserData.Ingredients().CountOf(item.get()), 2);
}

TEST_F(DropItemsTest, TwoThatAreTouchedAtOnceAreBothTaken) {
    pellorin::Ingredient3& meat = *pellorin::Ingredient3::FindByKey("SnailMeat");
    auto& pool = CreateObject("Pool").Add<PoolDropItem>();
    auto& picker = CreateObject("Hands").Add<ItemPicker>();
    for (int i = 0; i < 2; ++i) {
        Object& object = CreateObject("Drop");
        auto& drop = object.Add<DropItem>();
        drop.Root = object;
        drop.RigidBody2D = object.Add<Body>();
        drop.SpriteRender = object.Add<Sprite>();
        drop.Collider = object.Add<CircleCollider>();
        drop.ItemData = meat.GetBackwardCapacity_ItemData();
        pool.Instances.emplace_back(drop);
    }
    BattleManager::Instance().PoolDropItem = pool;
    // Both touches come before any frame runs, so the picker must not let the second push out the
    // first.
    for (const Ref<DropItem>& drop : pool.Instances) {
        picker.OnTriggerEnter(*drop->Collider);
    }
    Run(2);
    EXPECT_EQ(UserStatus::Current().Ingredients[meat], 2);
}

TEST_F(DropItemsTest, AWeaponOfTheOlderListNeverReplacesTheOneInHand) {
    WeaponDataList list;
    auto older = std::make_shared<WeaponData>();
    older->AssetName = "GrassSword";
    older->BetaOnly = false;
    older->ItemData = std::make_shared<ItemData>();
    // The item's key differs from the weapon's asset name on purpose of the check below: the
    // practice count is found under "GrassSword", not under "Older sword".
    older->ItemData->SetKey("Older sword");
    list.Datas = {older};
    list.Init();
    UserStatus::Current().SetMainWeapon(&WeaponDataChapter1::WoodRod);
    // Pick gets only the item, so Init has to come first for the weapon to be found from it.
    ItemPicker::Pick(older->ItemData);
    EXPECT_EQ(Game.UserData.WeaponCrafting().Find("GrassSword").PracticeCount, 1);
    EXPECT_EQ(UserStatus::Current().MainWeapon(), &WeaponDataChapter1::WoodRod);
    // The newer table has a GrassSword too, but the pickup must not count as having crafted it.
    EXPECT_FALSE(UserStatus::Current().Crafted.Contains(&WeaponDataChapter1::GrassSword));
}

}  // namespace
}  // namespace redev::quastel
