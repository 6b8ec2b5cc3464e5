// What dishes make of single hits. That they get onto the hero and work there is played, in tests/played.

#include <gtest/gtest.h>

#include "combat/attack_data.h"
#include "cuisine/damage_effects.h"
#include "cuisine/event_conditions.h"
#include "cuisine/hero_conditions.h"
#include "cuisine/shields.h"
#include "host/app.h"
#include "host/scene/world.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

using quastel::DamageTypes;
using quastel::Defensive;
using quastel::Offensive;

struct Dish : CuisineData {
    explicit Dish(std::vector<float> values) { Values = std::move(values); }
    void Prepare() {  // as when its asset has come
        Initalize();
        for (const auto& effect : Effects) {
            dynamic_cast<ICuisineUpdater&>(*effect).Equip(*this);
        }
    }
};

class DishEffectsTest : public testing::Test {
protected:
    DishEffectsTest() { StartHost(); }
    ~DishEffectsTest() override {
        UserStatus::Current().StartAnew();
        EndWorld();
    }

    static void Eat(int slot, Dish& dish) {
        dish.Prepare();
        UserStatus::Current().Stomach().Set(slot, &dish);
    }
    static Offensive& Attack(bool isMelee = true) {
        auto& attack = CreateObject("Attack").Add<Offensive>();
        auto record = std::make_shared<AttackData2>(10);
        record->IsMelee = isMelee;
        attack.Apply(record);
        return attack;
    }
    DamageTypes Hit(Offensive& attack, Defensive& target) {
        UserStatus::Current().AppendEffect(attack);
        return attack.Calculate(DamageTypes::OfMass(10), target, _results);
    }

private:
    std::vector<float> _results;
};

TEST_F(DishEffectsTest, WhatOneDishAddsAnotherMultiplies) {
    Dish stronger({50}), sharper({4.9f});
    stronger.Effects = {std::make_shared<IncreaseDamage>()};
    sharper.Effects = {std::make_shared<AddDamage>()};
    Eat(0, stronger);
    Eat(1, sharper);
    auto& target = CreateObject("Target").Add<Defensive>();
    DamageTypes damage = Hit(Attack(), target);
    EXPECT_FLOAT_EQ(damage.Mass, 15);
    EXPECT_FLOAT_EQ(damage.Sharpness, 6);
}

TEST_F(DishEffectsTest, OnlyHitsThatItAsksForCountAndNeverItsOwn) {
    Dish dish({100});
    dish.Conditions = {std::make_shared<IsMelee>()};
    dish.Effects = {std::make_shared<IncreaseDamage>()};
    Eat(0, dish);
    EXPECT_TRUE(dish.IsConditionOkay()) << "bare hands don't keep it from being ready";
    auto& target = CreateObject("Target").Add<Defensive>();
    Offensive &blow = Attack(), &shot = Attack(false), &own = Attack();
    dish.Add(own);
    EXPECT_FLOAT_EQ(Hit(blow, target).Mass, 20);
    EXPECT_FLOAT_EQ(Hit(shot, target).Mass, 10);
    EXPECT_FLOAT_EQ(Hit(own, target).Mass, 10);
    UserStatus::Current().Stomach().Remove(&dish);
    EXPECT_FLOAT_EQ(Hit(blow, target).Mass, 10) << "the attack still knows it";
}

TEST_F(DishEffectsTest, ADoubleHitNeedsTwoAttacksOnTheSameEnemyAndARest) {
    Dish dish({});
    DoubleHitCondition both;
    auto& enemy = CreateObject("Enemy").Add<Defensive>();
    auto& other = CreateObject("Other").Add<Defensive>();
    Offensive &first = Attack(), &second = Attack();
    auto passes = [&](Offensive& attack, Defensive& target) {
        const bool passed = both.HitOkay({{}, attack, target}, dish);
        both.Callback({});
        both.Update(0.1f, dish);
        return passed;
    };
    both.Update(0.1f, dish);
    EXPECT_FALSE(passes(first, enemy));
    EXPECT_FALSE(passes(second, other));
    EXPECT_FALSE(passes(first, enemy));
    EXPECT_TRUE(passes(second, enemy));
    EXPECT_FALSE(passes(first, enemy)) << "within a second";
    both.Update(1, dish);
    EXPECT_FALSE(passes(second, enemy)) << "too late after the other";
    EXPECT_TRUE(passes(first, enemy));
}

TEST_F(DishEffectsTest, AfterAnAttackItWaitsButForAMoment) {
    Dish dish({});
    DontAttackUntil rested(3);
    quastel::AttackFormulaBelt blow;
    blow.offensive = Attack();
    blow.offensive->IsBasicWeaponAttack = true;
    EXPECT_TRUE(rested.Okay(dish));
    rested.Callback(blow);
    rested.Update(0.05f, dish);
    EXPECT_TRUE(rested.Okay(dish)) << "hits of the same blow";
    rested.Update(0.06f, dish);
    EXPECT_FALSE(rested.Okay(dish));
    rested.Update(2.9f, dish);
    EXPECT_FALSE(rested.Okay(dish));
    rested.Update(0.11f, dish);
    EXPECT_TRUE(rested.Okay(dish));
}

TEST_F(DishEffectsTest, MovesMakeHimStrongUntilHeIsHit) {
    RegisterCuisines();
    CuisineData& monkey = CuisineData2List_WorkingInProgress::LikeAMonkey;
    UserStatus::Current().Stomach().Set(0, &monkey);
    monkey.Stacks = 0;
    auto& harder = dynamic_cast<IncreaseDamageByStacks&>(*monkey.Effects.front());
    auto& shield = dynamic_cast<Shield&>(*monkey.Effects.back());
    harder.Equip(monkey);
    auto& target = CreateObject("Target").Add<Defensive>();
    const auto strength = [&] {
        shield.Update(0, monkey);
        return std::pair(harder.Calculate(DamageTypes::OfMass(100), Attack(), target).Mass, shield.Value);
    };
    CountMove();
    CountMove();
    EXPECT_EQ(strength(), std::pair(102.0f, 2.0f));
    CountPerfectDodge();
    EXPECT_EQ(strength(), std::pair(130.0f, 30.0f));
    monkey.CuisineDefensiveHitCallbacks.front()->Callback({}, monkey);
    EXPECT_EQ(strength(), std::pair(100.0f, 0.0f));
}

TEST_F(DishEffectsTest, AShieldTakesAllOrBreaks) {
    auto& hero = CreateObject("Hero").Add<Defensive>();
    struct Case {
        float Value, Damage;
        int ToShield;  // what the attack does to shields besides
        float Left, Through;
    };
    for (const Case& one :
         {Case{10, 8, 0, 2, 0}, {10, 10, 0, 0, 0}, {10, 12, 0, 0, 2}, {10, 8, 5, 0, 3}, {0, 8, 0, 0, 8}}) {
        Shield shield;
        shield.Value = one.Value;
        Offensive& attack = Attack();
        attack.AttackData2->DamageToShield = one.ToShield;
        EXPECT_FLOAT_EQ(shield.Calculate(DamageTypes::OfMass(one.Damage), attack, hero).Sum(), one.Through);
        EXPECT_FLOAT_EQ(shield.Value, one.Left);
    }
}

}  // namespace
}  // namespace pellorin
