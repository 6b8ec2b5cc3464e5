/*
 * Checks how food passes through a Stomach and how hunger, prey and mates steer an animal. The
 * first two tests drive a bare Stomach by hand. The later ones place creatures in the WildTest
 * scene, set positions and stomach contents directly, and then trigger an attack, a thought or a
 * courtship. The Stomach links these steps: bites fill it, time empties it, and its fullness
 * decides about hunting and breeding. The last test compares the sides that decide who attacks and
 * who flees.
 */
#include <gtest/gtest.h>

#include "content/wildlife/food_web.h"
#include "host/drawing/camera.h"
#include "wild_fixture.h"
#include "wildlife/cattle.h"
#include "wildlife/flying_ribbons.h"
#include "wildlife/mating.h"
#include "wildlife/plants.h"
#include "wildlife/tea_elf.h"
#include "wildlife/toad.h"

// Wild animals eat items on the ground, and each other.
namespace redev::quastel {
namespace {

std::shared_ptr<FoodData> Food(float seconds, int space = 2) {
    auto food = std::make_shared<FoodData>();
    food->SetKey("Food of " + std::to_string(seconds));
    food->DurationInStomach = seconds;
    food->Space = space;
    return food;
}

TEST(AStomach, DigestsOneFoodAfterTheOther) {
    Stomach stomach;
    std::vector<std::string> gone;
    stomach.Comsumed = [&](FoodInStomach& food) { gone.push_back(food.Data->Key()); };
    const auto first = Food(20), second = Food(5), tasteless = Food(9, 0);
    stomach.Add(first);
    stomach.Add(second);
    stomach.Add(tasteless);
    // Half of the first food's 20 seconds have passed, so it takes up 1 of its 2 units. The second
    // is untouched and counts in full, and the tasteless one adds 0.
    stomach.Update(10);
    EXPECT_FLOAT_EQ(stomach.CurrentSpace(), 1 + 2);
    // The first food is now 21 seconds old, past its 20, but it is removed only by the following
    // update. That is why updates of zero seconds appear here. The extra second is not passed on:
    // the next food starts at Time 0.
    stomach.Update(11);
    EXPECT_TRUE(stomach.Contains(*first));
    stomach.Update(0);
    EXPECT_EQ(gone, std::vector{first->Key()});
    EXPECT_EQ(stomach[0].Time, 0);
    stomach.Update(6);
    stomach.Update(0);
    stomach.Update(0);  // the last food takes no time
    EXPECT_EQ(stomach.Count(), 0);
}

TEST(AStomach, IsFullWithNineteenAndHungryByItsSizeAlone) {
    Stomach stomach;
    for (int i = 0; i < 19; ++i) {
        EXPECT_TRUE(stomach.Add(Food(20)));
    }
    EXPECT_FALSE(stomach.Add(Food(20)));
    EXPECT_TRUE(stomach.CanBreed(nullptr));
    // The contents stay the same. The larger capacity alone lowers the rate and turns CanBreed
    // from true to false.
    stomach.SpaceCapacity = 50;
    EXPECT_FLOAT_EQ(stomach.rate(), 0.4f);
    EXPECT_FALSE(stomach.CanBreed(nullptr));
}

class Feeding : public WildTest {};

TEST_F(Feeding, AToadDrawsAMosquitoInAndItIsGone) {
    auto& toad = Place<Toad>("Toad");
    auto& mosquito = Place<SimpleRibbon>("SimpleRibbon");
    mosquito.Owner().SetPosition({-0.8f, 0.1f});
    Run(1);
    // The attack pulls the mosquito from x = -0.8 towards the toad, hence the positive velocity.
    // The stomach count is already 2 while the mosquito is still active; it disappears only in an
    // update that finds it close to the toad.
    toad.SendAttack(2);
    EXPECT_GT(mosquito.Velocity().x, 4);
    EXPECT_TRUE(mosquito.Owner().IsActive());
    EXPECT_EQ(toad.Motor().Stomach.Count(), 2);
    mosquito.Owner().SetPosition({-0.1f, 0.1f});
    toad.UpdateWith(0.01f);
    EXPECT_FALSE(mosquito.Owner().IsActive());
}

TEST_F(Feeding, AHungryCowBitesAWalkingTreeAndAGuavaFalls) {
    auto& cow = Place<Cow>("Cow");
    auto& tree = Place<TreePerson>("TreePerson");
    auto& calf = Place<Cow>("Cow");
    tree.Owner().SetPosition({-0.8f, 0});
    // The calf stands exactly where the tree does, so the bite reaches both. Its unchanged health
    // shows that a hungry cow's bite is meant for the plant alone.
    calf.Owner().SetPosition({-0.8f, 0});
    Run(1);
    EXPECT_EQ(cow.Feeling(), Feeling::Hunger);
    // The fruits must be showing before the attack, as one of them is what falls.
    tree.Fruits->SetActive(true);
    const float whole = calf.Motor().Health.value;
    cow.Motor().SetFaceRight(false);
    cow.SendAttack(2);
    EXPECT_EQ(WhatLiesAbout(), std::vector<std::string>{"綠色果實"});
    EXPECT_EQ(calf.Motor().Health.value, whole);
    EXPECT_EQ(cow.Motor().Stomach.Count(), 1);
}

TEST_F(Feeding, APredatorGoesForTheFoodThatItLooksFor) {
    CreateObject("Camera").Add<Camera>();
    auto& elf = Place<TeaElf>("TeaElf");
    // The usual brain is removed first, so that the Predator is the only one that steers the elf.
    DestroyNow(elf.Owner().Get<BasicAI_mod>());
    auto& brain = elf.Owner().Add<Predator>();
    brain._SerachFor = {std::make_shared<FoodData>()};
    brain._SerachFor[0]->Apply(pellorin::IngredientDatas::RawToad);
    // Each meal lasts 1000 seconds, so the elf stays fed for the whole test. The limit of nine
    // ends the loop even if the hunger never stops.
    for (int meal = 0; elf.Feeling() == Feeling::Hunger && meal < 9; ++meal) {
        elf.Motor().Stomach.Add(Food(1000));  // otherwise the elf would look for prey
    }
    // Wood lies to the left and the wanted raw toad equally far to the right, so distance can't
    // decide and a positive velocity means the right choice.
    for (const auto& [ingredient, x] : {std::pair{&pellorin::IngredientDatas::Wood, -1.5f},
                                        std::pair{&pellorin::IngredientDatas::RawToad, 1.5f}}) {
        auto item = std::make_shared<ItemData>();
        item->Apply(*ingredient);
        DropItem& drop = *BattleManager::Instance().Drop(item, {x, 0.3f}, {});
        Run(1);
        drop.Collider->SetEnabled(true);  // this test doesn't wait until it has lain there for a while
    }
    for (int thought = 0; thought < 6; ++thought) {
        brain.UpdateWith(1);
        brain.UpdateWith(0.01f);
        EXPECT_GT(elf.Velocity().x, 0);
    }
}

TEST_F(Feeding, APairHidesForTenSecondsAndItCostsAMeal) {
    auto &one = Place<Toad>("Toad"), &other = Place<Toad>("Toad");
    Sex pair[2];
    pair[0].Motor = one.Motor();
    pair[0].Own = one;
    pair[1].Motor = other.Motor();
    // The search starts from pair[0].Own and must pass over the searching toad itself.
    EXPECT_EQ(FindMate<Toad>(pair[0]), &other);
    one.Motor().Stomach.Add(Food(20));
    one.Motor().Stomach.Add(Food(30));

    other.Motor().Stomach.SpaceCapacity = 50;
    // Courting a hungry partner changes nothing, so the same call can be repeated once the
    // capacity is small enough for the partner to count as fed.
    pair[0].Court(nullptr, pair[1], 2);
    EXPECT_TRUE(pair[0].Ready());  // the other one is hungry
    other.Motor().Stomach.SpaceCapacity = 10;
    pair[0].Court(nullptr, pair[1], 2);
    EXPECT_EQ(one.Motor().Stomach.Count(), 1);
    // One call to Court hides both partners, but each has its own timer and must be updated
    // itself. After 10.1 seconds, just past the ten, each can be hit and can move again.
    for (Sex& partner : pair) {
        EXPECT_FALSE(partner.Ready());
        EXPECT_FALSE(partner.Motor->DamageReciever->Owner().IsActive());
        partner.Update(10.1f);
        EXPECT_TRUE(partner.Ready());
        EXPECT_TRUE(partner.Motor->DamageReciever->Owner().IsActive());
        EXPECT_FALSE(partner.Motor->IsStuck());
    }
}

TEST_F(Feeding, EachFightsWhatItEatsAndFleesFromWhoEatsIt) {
    enum Relation { Friend, Neutral, Foe };
    const auto relation = [](const Faction& side, const Faction& other) {
        // Enemies are looked up first, so a side found in both lists would count as a foe. Sides
        // are compared by address, not by content.
        return Contains(side._Enemies, &other) ? Foe : Contains(side._Ally, &other) ? Friend : Neutral;
    };
    const struct {
        const char *Kind, *Other;
        Relation Feels, Felt;
        bool Flees;
    } cases[] = {
        {"SimpleRibbon", "Toad", Neutral, Foe, true},  {"TreePerson", "Cow", Neutral, Foe, false},
        {"Tadpole", "PipiShrimp", Neutral, Foe, true}, {"Toad", "Snail", Friend, Friend, false},
        {"Cow", "Cow", Friend, Friend, false},
    };
    // Each case is read in both directions. A mosquito is neutral towards a toad, the toad is its
    // foe, and it flees; a walking tree is hunted by cows in the same way but does not flee.
    for (const auto& [kind, other, feels, felt, flees] : cases) {
        SCOPED_TRACE(kind);
        const Faction &side = content::wild::SideOf(kind), &others = content::wild::SideOf(other);
        EXPECT_EQ(relation(side, others), feels);
        EXPECT_EQ(relation(others, side), felt);
        EXPECT_EQ(Contains(content::wild::HuntersOf(kind), &others), flees);
    }
    EXPECT_EQ(relation(content::wild::SideOf("Cow"), content::HeroSide()), Neutral);
    EXPECT_EQ(relation(content::wild::SideOf("Toad"), content::HeroSide()), Foe);
    const auto& bulls = content::wild::FightingBulls();
    EXPECT_EQ(relation(*bulls[0], *bulls[1]), Foe);
}

}  // namespace
}  // namespace redev::quastel
