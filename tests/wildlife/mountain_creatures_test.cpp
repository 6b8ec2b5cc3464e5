#include "wild_fixture.h"
#include "wildlife/calf.h"
#include "wildlife/cattle.h"
#include "wildlife/tea_elf.h"

namespace redev::quastel {
namespace {

using MountainCreatures = WildTest;

TEST_F(MountainCreatures, ATeaElfGrowsAndOnlyGrownOnesLeaveTheirLeaves) {
    auto& elf = Place<TeaElf>("TeaElf");
    EXPECT_EQ(elf.GenerateNewItemsToDrop().size(), 1u);
    elf.Age = 150;
    elf.MatureSize = 1.5f;
    elf.UpdateWith(0);
    EXPECT_FLOAT_EQ(elf.Owner().LocalScale().x, 1);
    elf.SetStick({1, 0});
    EXPECT_FLOAT_EQ(elf.Velocity().x, 0.35f);
    EXPECT_TRUE(elf.GenerateNewItemsToDrop().empty());
}

TEST_F(MountainCreatures, WhatIsCutFromDeadCattleDependsOnTheBlow) {
    auto& cow = Place<Cow>("Cow");
    DamageTypes cut;
    cut.Sharpness = 5;
    cow.Hurt({.Damage = cut});
    EXPECT_TRUE(WhatLiesAbout().empty());
    cow.Hurt(Hit(80));  // the blow that kills breaks a plate off
    const std::string meat = pellorin::IngredientDatas::GorgonMeat.Name,
                      plate = pellorin::IngredientDatas::GorgonSkin.Name;
    EXPECT_EQ(WhatLiesAbout(), std::vector{plate});
    cow.Hurt({.Damage = cut});
    cow.Hurt({.Damage = cut});
    EXPECT_EQ(WhatLiesAbout(), (std::vector{plate, meat}));
}

TEST_F(MountainCreatures, ACalfIsAfraidForALongTimeAndLeavesNothing) {
    auto& calf = Place<BullKid>("BullKid");
    EXPECT_EQ(calf.Feeling(), Feeling::Love);
    calf.Hurt(Hit(10));
    for (const auto& [seconds, feeling] : {std::pair{19.0f, Feeling::Scared}, {2.0f, Feeling::Hunger}}) {
        calf.UpdateWith(seconds);
        EXPECT_EQ(calf.Feeling(), feeling) << seconds;
    }
    calf.Act({});
    EXPECT_EQ(calf.Feeling(), Feeling::Love);
    calf.Hurt(Hit(90));
    calf.UpdateWith(49);
    EXPECT_TRUE(calf.Owner().IsActive());
    calf.UpdateWith(2);
    EXPECT_FALSE(calf.Owner().IsActive());
    EXPECT_TRUE(WhatLiesAbout().empty());
}

}  // namespace
}  // namespace redev::quastel
