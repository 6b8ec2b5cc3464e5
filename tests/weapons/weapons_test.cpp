/*
 * Checks the weapon tables and the small value types behind them: keys, the numbers in
 * descriptions, poison, charges and energy. The tables are static and shared by the whole program,
 * so a test that needs a fresh one swaps the old one out and puts it back at the end. The other
 * tests build their own weapons, charges and clips and need no table.
 */
#include <gtest/gtest.h>

#include "cuisine/poisons.h"
#include "tables/monsters/monster_list.h"
#include "tables/weapons/weapon_tables.h"

namespace pellorin {
namespace {

TEST(Weapons, AreRegisteredUnderTheirNames) {
    // Leaves an empty table behind, so the loop below sees just what RegisterWeapons adds.
    auto before = std::exchange(WeaponData2Base::AllPairs, {});
    RegisterWeapons();
    WeaponData2Base::InitializeDataOnly();
    for (const auto& [key, weapon] : WeaponData2Base::AllPairs) {
        EXPECT_EQ(WeaponData2Base::FindByKey(key), weapon);
        EXPECT_EQ(weapon->Key(), key);
    }
    EXPECT_EQ(WeaponData2Base::FindByKey("CrabAxe"), &WeaponDataChapter1::CrabAxe);
    EXPECT_TRUE(WeaponDataChapter1::MantisScythe.IsCorpseHarvester());
    EXPECT_FALSE(WeaponDataChapter1::MantisSword.IsCorpseHarvester());
    // The lookups have to be built again after the old pairs return, or they would still belong to
    // the test's table.
    WeaponData2Base::AllPairs = before;
    WeaponData2Base::InitializeDataOnly();
}

TEST(Weapons, TellTheNumbersThatTheyUse) {
    RegisterMonsters();
    RegisterWeapons();
    using First = WeaponDataChapter1;
    using Second = WeaponDataChapter2;
    // Each text is a weapon's described values in order, with a space after each: 0.8 and 40 give
    // "0.8 40 ". Changing a weapon's numbers or their order means changing its row.
    for (auto [weapon, numbers] : {std::pair<WeaponData2Base*, const char*>{&First::WoodRod, "6 "},
                                   {&First::SubGrassSword, "5 "},
                                   {&First::CrabBow_Recipe, "0.8 40 "},
                                   {&First::RibbonStaff, "40 4 9 "},
                                   {&First::WaterElementalShield, "12 0.5 "},
                                   {&First::MozzyJar, "4 120 "},
                                   {&First::SwineDagger, "10 300 "},
                                   {&First::Scythe, "4 "},
                                   {&Second::Smg_example_bullets, "30 12 "},
                                   {&Second::BloodLetter, "10 300 10 400 "},
                                   {&Second::TargetDart, "50 2 "},
                                   {&Second::FireAxe, "20 "},
                                   {&Second::DarkFlameShotGun, "10 600 "},
                                   {&WeaponDataChapter3::ToxicStaff, "3 4 11 "}}) {
        std::string told;
        for (const DescribedValue& value : weapon->DescribingValues(*weapon)) {
            told += value.Text + " ";
        }
        EXPECT_EQ(told, numbers);
    }
    for (const auto& chapter : WeaponData2Base::Chapters) {
        for (WeaponData2Base* weapon : chapter) {
            // A brace that is left over would be a placeholder without a value.
            EXPECT_EQ(weapon->DescriptionFormated().find('{'), std::string::npos) << weapon->Name;
        }
    }
}

TEST(Weapons, KnowWhetherOneOfTheirAttacksPoisons) {
    WeaponData2 weapon;
    weapon.Combos = {WeaponCombo(5), WeaponCombo(5)};
    EXPECT_FALSE(weapon.HasPoison());
    // Only the second combo gets the poison, so HasPoison has to look past the first one.
    weapon.Combos[1].AttackData_Any->DeBuff = std::make_shared<Poison>("venom", 10, 2);
    EXPECT_TRUE(weapon.HasPoison());
}

TEST(Weapons, AChargeTakesTime) {
    // A charge time of zero is refused with an exception.
    EXPECT_THROW(WeaponCharge(0), std::out_of_range);
    const WeaponCharge charge(0.5f, 30);
    EXPECT_EQ(charge.AttackData_Any->Damage.AsInt(), 30);
    EXPECT_TRUE(charge.AttackData_Any->HitStuck);
}

TEST(Weapons, EnergyIsSpentAndFilled) {
    WeaponEnergy::Clip clip(9);
    clip.Consume(7);
    // 9 - 7 leaves 2, and an exact match counts as enough.
    EXPECT_TRUE(clip.IsEnough(2));
    EXPECT_FALSE(clip.IsEnough(3));
    clip.Consume(2);
    EXPECT_TRUE(clip.IsEmpty());
    clip.Fill();
    EXPECT_FLOAT_EQ(clip.Value(), 9);

    Mana mine, other;
    mine.SetValue(4);
    EXPECT_FLOAT_EQ(other.Value(), 4);  // all his weapons share the hero's mana
}

}  // namespace
}  // namespace pellorin
