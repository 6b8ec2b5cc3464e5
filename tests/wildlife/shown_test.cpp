/*
 * Checks what an animal or the hero shows to others: the mark that follows a creature, the back
 * that can carry a rider, and the display of a stomach's contents. The first two go through the
 * BattleManager, which connects a creature with its mark or finds it by its body. The display
 * instead reads the hero's Stomach on each update and shows its foods with objects from a pool.
 */
#include <gtest/gtest.h>

#include "monsters/creature_marks.h"
#include "stand_ins.h"
#include "ui/chapter/older/stomach_display.h"
#include "wild_fixture.h"
#include "wildlife/cattle.h"
#include "wildlife/toad.h"

// The parts of an animal that others see and use: the icon over its head, its back, its stomach.
namespace redev::quastel {
namespace {

class Shown : public WildTest {};

TEST_F(Shown, AMarkFollowsAnAnimalAndShowsWhatItFeels) {
    auto& cow = Place<Cow>("Cow");
    Object& object = CreateObject("Mark");
    auto& mark = object.Add<Mark>();
    mark.HealthBar = object.Add<HealthHeart>();
    mark.FeelingIcon = object.Add<Sprite>();
    mark.Hungry = host::FindPicture("fx/dust");
    mark.Anger = host::FindPicture("fx/hit");
    BattleManager::Instance().Mark(cow, mark);
    cow.Owner().SetPosition({3, 1});
    // Even an update of zero seconds moves the mark and chooses its icon.
    BattleManager::Instance().Update(0);
    EXPECT_EQ(object.Position().x, 3);
    EXPECT_EQ(mark.FeelingIcon->Image, mark.Hungry);
}

TEST_F(Shown, OnlyALivingAnimalThatDoesNotFallCarriesARider) {
    auto& cow = Place<Cow>("Cow");
    IMountable* back = BattleManager::Instance().FindMountable(*cow.Motor().Rigidbody);
    // The test stops here if nothing is found, because back is dereferenced below.
    ASSERT_EQ(back, &cow);
    cow.SetVelocity({});
    EXPECT_TRUE(back->IsAvailible());
    cow.SetVelocity({0, -1, 0});
    EXPECT_FALSE(back->IsAvailible());
    // The fall is ended first, so that only death can make the cow unavailable.
    cow.SetVelocity({});
    cow.Hurt(Hit(999));
    EXPECT_FALSE(back->IsAvailible());
}

struct Eater : StandInHero {
    // The type is written with its namespace because the member function below has the same name
    // and hides it inside this struct.
    quastel::Stomach Eaten;
    const quastel::Stomach* Stomach() const override { return &Eaten; }
};

TEST_F(Shown, WhatTheHeroEatsFallsIntoAPictureOfHisStomach) {
    auto& hero = CreateObject("Eater").Add<Eater>();
    BattleManager::Instance().SetHero(&hero);
    auto& display = CreateObject("Stomach").Add<StomachUI::StomachManager>();
    display.MouthPosition = CreateObject("Mouth");
    Ref<Object> foods[2];
    for (Ref<Object>& food : foods) {
        food = CreateObject("Food");
        food->Add<Body>();
        auto& shown = food->Add<StomachUI::Food>();
        shown.Renderer = food->Add<Sprite>();
        // The pool gets exactly two objects, one for each food eaten later, so the test can count
        // them in its own array.
        display.FoodPool.Instances.emplace_back(shown);
    }
    Run(2);
    const auto count = [&] {
        // The display is updated before counting, since it takes over changes in the stomach only
        // then.
        display.Update(1);
        return std::ranges::count_if(foods, [](const auto& food) { return food->IsActive(); });
    };
    EXPECT_EQ(count(), 0);
    for (int space : {1, 4}) {
        auto food = std::make_shared<FoodData>();
        food->Space = space;
        hero.Eaten.Add(food);
    }
    EXPECT_EQ(count(), 2);
    // Digestion takes one food at a time: the first is used up and the zero update removes it,
    // while the second stays. The one left has a Space of 4 and is drawn at scale 2.
    hero.Eaten.Update(99);
    hero.Eaten.Update(0);
    EXPECT_EQ(count(), 1);
    const auto left = std::ranges::find_if(foods, [](const auto& food) { return food->IsActive(); });
    EXPECT_EQ((*left)->LocalScale().x, 2);
}

}  // namespace
}  // namespace redev::quastel
