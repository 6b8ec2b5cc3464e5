/*
 * Checks how tea elves grow, what cattle leave behind, and how a herd courts, quarrels and
 * protects its calves. The Herd fixture sets up a cow and a bull that do nothing by themselves,
 * and moves time on in small frames for courtship, which runs over many seconds. Tests that need
 * no such run call UpdateWith directly. Cattle affect each other through shared state: a courting
 * pair is bound together, bulls take opposite sides, and a cow takes over the blow that her calf
 * received.
 */
#include "wild_fixture.h"
#include "wildlife/calf.h"
#include "wildlife/cattle_species.h"
#include "wildlife/tea_elf.h"

namespace redev::quastel {
namespace {

using MountainCreatures = WildTest;

TEST_F(MountainCreatures, ATeaElfGrowsAndOnlyGrownOnesLeaveTheirLeaves) {
    auto& elf = Place<TeaElf>("TeaElf");
    EXPECT_EQ(elf.GenerateNewItemsToDrop().size(), 1u);
    elf.Age = 150;
    elf.MatureSize = 1.5f;
    // An update of zero seconds is enough to turn the new age into a size. At this age the elf is
    // still below its MatureSize of 1.5 and leaves nothing.
    elf.UpdateWith(0);
    EXPECT_FLOAT_EQ(elf.Owner().LocalScale().x, 1);
    elf.SetStick({1, 0});
    EXPECT_FLOAT_EQ(elf.Velocity().x, 0.35f);
    EXPECT_TRUE(elf.GenerateNewItemsToDrop().empty());
}

TEST_F(MountainCreatures, WhatIsCutFromCattleDependsOnTheBlow) {
    using Items = pellorin::IngredientDatas;
    auto& cow = Place<Cow>("Cow");
    DamageTypes cut;
    cut.Sharpness = 2;
    for (int i = 0; i < 5; ++i) {
        cow.Hurt({.Damage = cut});  // only three herbs grow on it
    }
    const std::string herb = Items::StinkLeaf.Name, meat = Items::GorgonMeat.Name,
                      plate = Items::GorgonSkin.Name;
    EXPECT_EQ(WhatLiesAbout(), (std::vector{herb, herb, herb}));
    cow.Hurt(Hit(80));  // the blow that kills breaks a plate off
    // Two more cuts into the dead cow give only one piece of meat. The herbs are used up and don't
    // appear again.
    cow.Hurt({.Damage = cut});
    cow.Hurt({.Damage = cut});
    std::vector left{herb, herb, herb, plate, meat};
    // The pieces are compared in sorted order, so the order in which they fell doesn't matter.
    std::ranges::sort(left);
    EXPECT_EQ(WhatLiesAbout(), left);
}

class Herd : public WildTest {
protected:
    // Places a cow and a bull side by side, without their AI.
    static std::pair<Cow&, Bull&> PlacePair() {
        auto& cow = Place<Cow>("Cow");
        auto& bull = Place<Bull>("Bull");
        // With the AI gone, the council off and no gravity or speed, both stay where they are put.
        // The bull stands at x = 0.8 and faces left, towards the cow at 0, so his courtship can
        // reach her.
        for (CattleBase* one : std::initializer_list<CattleBase*>{&cow, &bull}) {
            DestroyNow(one->Owner().Get<BasicAI_mod>());
            one->Owner().Get<redev::DecisionCouncil>()->SetEnabled(false);
            one->Motor().Rigidbody->GravityScale = 0;
            one->Motor().Rigidbody->SetVelocity({});
            one->Owner().SetPosition(Vec2{one == &bull ? 0.8f : 0, 0});
            one->Motor().SetFaceRight(false);
        }
        Run(1);
        return {cow, bull};
    }
    static void Pass(float seconds) {
        // Counts down in frames of a sixtieth of a second, updating the manager before the scene
        // in each. At least the given time passes, as the last frame may go slightly beyond it.
        for (float left = seconds; left > 0; left -= 1.0f / 60) {
            BattleManager::Instance().Update(1.0f / 60);
            Run(1);
        }
    }
};

TEST_F(Herd, ACowGivesMilkAfterABullHasCourtedHer) {
    auto [cow, bull] = PlacePair();
    bull.Act({.Index = 1});
    EXPECT_FALSE(cow.Ready());
    EXPECT_FALSE(bull.Owner().Find("Face/Figure")->IsActive());
    EXPECT_EQ(cow.Feeling(), Feeling::Love);
    // The first 10.1 seconds end the courtship, and the milk comes only after a second stretch of
    // the same length.
    Pass(10.1f);
    EXPECT_TRUE(cow.Ready());
    EXPECT_TRUE(bull.Owner().Find("Face/Figure")->IsActive());
    EXPECT_EQ(bull.CorutingRate(), 0);
    EXPECT_TRUE(WhatLiesAbout().empty());
    Pass(10.1f);
    EXPECT_EQ(WhatLiesAbout(), std::vector<std::string>{cow.Milk->Name().Original});
}

TEST_F(Herd, ABullIsBackAsSoonAsHisCowIsDead) {
    auto [cow, bull] = PlacePair();
    bull.Act({.Index = 1});
    Pass(1);
    EXPECT_FALSE(bull.Owner().Find("Face/Figure")->IsActive());
    cow.Hurt(Hit(80));
    // Only about 1.1 of the ten seconds have passed, so it is the cow's death that brings the bull
    // back.
    Pass(0.1f);
    EXPECT_TRUE(bull.Owner().Find("Face/Figure")->IsActive());
}

TEST_F(Herd, BullsInSeasonStandOnTwoSides) {
    auto& one = Place<Bull>("Bull");
    auto& other = Place<Bull>("Bull");
    one.UpdateWith(0);
    other.UpdateWith(0);
    const Faction* sides[] = {one.Faction(), other.Faction()};
    EXPECT_NE(sides[0], sides[1]);
    // A second update must not deal out the sides anew, or the bulls would keep changing them.
    one.UpdateWith(0);
    other.UpdateWith(0);
    EXPECT_EQ(one.Faction(), sides[0]);
    EXPECT_EQ(other.Faction(), sides[1]);
}

TEST_F(Herd, CountsOnlyWithBothSexes) {
    Place<Cow>("Cow");
    auto& cow = Place<Cow>("Cow");
    auto& herd = MatureCattleSpecies::FindOrCreate();
    EXPECT_EQ(herd.GetCurrenPopulation(), 0);
    auto& bull = Place<Bull>("Bull");
    Place<BullKid>("BullKid");
    // Two cows and one bull make 3, so the calf is left out. Before the bull came, the same two
    // cows counted as 0.
    EXPECT_EQ(herd.GetCurrenPopulation(), 3);
    EXPECT_EQ(herd.Find<Cow>(*cow.MovingCollider()), &cow);
    EXPECT_FALSE(herd.Find<Cow>(*bull.MovingCollider()));
}

TEST_F(Herd, ACowTurnsOnWhoStruckACalf) {
    auto& cow = Place<Cow>("Cow");
    auto& calf = Place<BullKid>("BullKid");
    calf.Hurt(Hit(7));
    // The cow takes over the calf's blow of 7 as her own result without being struck. Her anger
    // starts at 1 and is down to half after five seconds.
    cow.Help(calf);
    EXPECT_EQ(cow.Result().Damage.Sum(), 7);
    EXPECT_FLOAT_EQ(cow.AngerRate(), 1);
    cow.UpdateWith(5);
    EXPECT_FLOAT_EQ(cow.AngerRate(), 0.5f);
}

TEST_F(MountainCreatures, ACalfIsAfraidForALongTimeAndLeavesNothing) {
    auto& calf = Place<BullKid>("BullKid");
    EXPECT_EQ(calf.Feeling(), Feeling::Love);
    calf.Hurt(Hit(10));
    // The times add up: still scared at 19 seconds, hungry at 21.
    for (const auto& [seconds, feeling] : {std::pair{19.0f, Feeling::Scared}, {2.0f, Feeling::Hunger}}) {
        calf.UpdateWith(seconds);
        EXPECT_EQ(calf.Feeling(), feeling) << seconds;
    }
    calf.Act({});
    EXPECT_EQ(calf.Feeling(), Feeling::Love);
    calf.Hurt(Hit(90));
    // The dead calf remains for 49 seconds and is gone at 51.
    calf.UpdateWith(49);
    EXPECT_TRUE(calf.Owner().IsActive());
    calf.UpdateWith(2);
    EXPECT_FALSE(calf.Owner().IsActive());
    EXPECT_TRUE(WhatLiesAbout().empty());
}

}  // namespace
}  // namespace redev::quastel
