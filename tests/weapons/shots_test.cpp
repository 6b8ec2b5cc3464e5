// How dishes change the hero's shots.

#include <gtest/gtest.h>

#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/launching.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

// The hero's status and the dish tables are global. Each test starts with all dishes registered
// and a new status, and the destructor puts the earlier table back for the tests that follow.
class ShotsTest : public testing::Test {
protected:
    ShotsTest() {
        RegisterCuisines();
        UserStatus::Current().StartAnew();
    }
    ~ShotsTest() override {
        UserStatus::Current().StartAnew();
        CuisineData::AllPairs = _before;
        CuisineData::Chapters = {};
        CuisineData::InitializeDataOnly();
    }

private:
    // Member initializers run before the constructor's body, so this copy is taken before
    // RegisterCuisines adds to the table.
    std::vector<Pair<CuisineDataBase*>> _before = CuisineData::AllPairs;
};

TEST_F(ShotsTest, DishesAddBulletsAndCost) {
    using Dishes = CuisineData2List_c2;
    const auto clip = std::make_shared<WeaponEnergy::Clip>(10);
    const auto mana = std::make_shared<Mana>();
    const struct {
        const char* What;
        CuisineData* Dish;
        std::shared_ptr<WeaponEnergy> Energy;
        int Bullets, Cost;
    } cases[] = {
        {"without a dish", nullptr, clip, 3, 5},
        {"split bullets", &Dishes::SplitBullet, nullptr, 5, 5},
        {"two barrels", &Dishes::DoubleBarrel, clip, 4, 6},
        {"two barrels for a staff", &Dishes::DoubleBarrel, mana, 3, 5},
        {"more power", &Dishes::Capitalist, mana, 3, 7},
        {"more power for a gun", &Dishes::Capitalist, clip, 3, 5},
    };
    for (const auto& row : cases) {
        // Slot 0 is overwritten for each row, so one dish at a time is at work, or none for the
        // null row.
        UserStatus::Current().Stomach().Set(0, row.Dish);
        WeaponData2 weapon;
        weapon.Energy = row.Energy;
        EXPECT_EQ(weapon.GetExtraBulletCount(3), row.Bullets) << row.What;
        // Two barrels turn 5 into 6 with a clip and leave mana at 5.
        EXPECT_EQ(WeaponBulletLaunch::GetConsumes(weapon.Energy.get(), 5), row.Cost) << row.What;
        weapon.DontSplitBullets = true;
        EXPECT_EQ(weapon.GetExtraBulletCount(3), 3) << row.What;
    }
}

TEST_F(ShotsTest, WithTwoBarrelsTheSmallestClipStillShootsAndTheFlashIsFree) {
    UserStatus::Current().Stomach().Set(0, &CuisineData2List_c2::DoubleBarrel);
    WeaponData2 gun;
    gun.Energy = std::make_shared<WeaponEnergy::Clip>(1);
    const auto shoots = [&gun](float consumes) { return WeaponBulletLaunch::TryPay(gun, consumes, [] {}); };
    EXPECT_TRUE(shoots(0));
    // The extra barrel would make this cost 2, but a clip of 1 pays with what it has and is then
    // empty.
    EXPECT_TRUE(shoots(1));
    EXPECT_FALSE(shoots(1));
}

}  // namespace
}  // namespace pellorin
