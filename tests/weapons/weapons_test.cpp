#include <gtest/gtest.h>

#include "cuisine/poisons.h"
#include "tables/weapons/weapon_tables.h"

namespace pellorin {
namespace {

TEST(Weapons, AreRegisteredUnderTheirNames) {
    auto before = std::exchange(WeaponData2Base::AllPairs, {});
    RegisterWeapons();
    WeaponData2Base::InitializeDataOnly();
    ASSERT_EQ(WeaponData2Base::AllData().size(), 45u);
    EXPECT_EQ(WeaponData2Base::AllData().front()->Key(), "WoodRod");
    EXPECT_EQ(WeaponData2Base::AllData().back()->Key(), "Scythe");
    EXPECT_EQ(WeaponData2Base::FindByKey("CrabAxe"), &WeaponDataChapter1::CrabAxe);
    EXPECT_TRUE(WeaponDataChapter1::MantisScythe.IsCorpseHarvester());
    EXPECT_FALSE(WeaponDataChapter1::MantisSword.IsCorpseHarvester());
    WeaponData2Base::AllPairs = before;
    WeaponData2Base::InitializeDataOnly();
}

TEST(Weapons, DescribeTheirFirstCombo) {
    RegisterWeapons();
    for (auto [weapon, damage] : {std::pair{&WeaponDataChapter1::WoodRod, "6"},
                                  {&WeaponDataChapter1::SubGrassSword, "5"},
                                  {&WeaponDataChapter1::CrabAxe, "18"}}) {
        const auto values = weapon->DescribingValues(*weapon);
        ASSERT_EQ(values.size(), 1u);
        EXPECT_EQ(values.front().Text, damage);
    }
}

TEST(Weapons, HaveANumberForEachPlaceInTheirDescriptions) {
    RegisterWeapons();
    for (const auto& [name, weapon] : WeaponData2Base::AllPairs) {
        EXPECT_EQ(weapon->DescriptionFormated().find('{'), std::string::npos) << name;
    }
}

TEST(Weapons, KnowWhetherOneOfTheirAttacksPoisons) {
    WeaponData2 weapon;
    weapon.Combos = {WeaponCombo(5), WeaponCombo(5)};
    EXPECT_FALSE(weapon.HasPoison());
    weapon.Combos[1].AttackData_Any->DeBuff = std::make_shared<Poison>("venom", 10, 2);
    EXPECT_TRUE(weapon.HasPoison());
}

TEST(Weapons, AChargeTakesTime) {
    EXPECT_THROW(WeaponCharge(0), std::out_of_range);
    const WeaponCharge charge(0.5f, 30);
    EXPECT_EQ(charge.AttackData_Any->Damage.Whole(), 30);
    EXPECT_TRUE(charge.AttackData_Any->HitStuck);
}

TEST(Weapons, EnergyIsSpentAndFilled) {
    WeaponEnergy::Clip clip(9);
    clip.Consume(7);
    EXPECT_TRUE(clip.IsEnough(2));
    EXPECT_FALSE(clip.IsEnough(3));
    clip.Consume(2);
    EXPECT_TRUE(clip.IsEmpty());
    clip.Fill();
    EXPECT_FLOAT_EQ(clip.Value(), 9);

    Mana mine, other;
    mine.SetValue(4);
    EXPECT_FLOAT_EQ(other.Value(), 4);  // the hero has one
}

}  // namespace
}  // namespace pellorin
