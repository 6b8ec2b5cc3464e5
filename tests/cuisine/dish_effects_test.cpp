// How dishes change single hits. Scripts in tests/played show that dishes get onto the hero and work there.

#include <gtest/gtest.h>

#include "combat/attack_data.h"
#include "cuisine/charge_effects.h"
#include "cuisine/condition_effects.h"
#include "cuisine/hero_conditions.h"
#include "cuisine/hurt_effects.h"
#include "cuisine/lerp_sources.h"
#include "cuisine/poisons.h"
#include "cuisine/shields.h"
#include "framework/text.h"
#include "host/app.h"
#include "host/scene/world.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/weapons_in_progress.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

using quastel::DamageTypes;
using quastel::Defensive;
using quastel::Offensive;

// Takes its values from the test. Prepare casts to a reference, so an effect that is no
// ICuisineUpdater throws std::bad_cast instead of being passed over.
struct Dish : CuisineData {
    explicit Dish(std::vector<float> values) { Values = std::move(values); }
    void Prepare() {  // as after its asset was loaded
        Initalize();
        for (const auto& effect : Effects) {
            dynamic_cast<ICuisineUpdater&>(*effect).Equip(*this);
        }
    }
};

// The user's status outlives a test, so the destructor starts it anew, and does so before the
// world ends.
class DishEffectsTest : public testing::Test {
protected:
    DishEffectsTest() { StartHost(); }
    ~DishEffectsTest() override {
        UserStatus::Current().StartAnew();
        EndWorld();
    }

    // The stomach is handed the dish's address, so a dish must outlive the hits that follow. Its
    // effects are equipped first, because they take their numbers from it.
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
    // AppendEffect brings the eaten dishes to the attack and so has to come before Calculate. It
    // runs again for an attack that was used before.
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
    // Half as much again on 10. AddDamage counts 4.9 as 4 and the raise works on that too: 4 * 1.5
    // = 6, where 4.9 would give 7.35. The adding comes first although its dish lies in the later
    // slot.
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
    // Marks this attack as the dish's own, so it keeps its 10 points although it is a melee attack
    // like the first.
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
    // One hit and the tenth of a second after it. Callback gets an empty belt, so who struck whom
    // has to be remembered from HitOkay.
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
    // The first attack struck this enemy a tenth of a second ago. The earlier hits lacked either a
    // second attack or the same enemy.
    EXPECT_TRUE(passes(second, enemy));
    EXPECT_FALSE(passes(first, enemy)) << "within a second";
    // Counted from the first Update, it is now 1.6 and the first attack last struck at 0.5, too
    // long ago to pair with. The failed hit at 1.6 is still remembered, which lets the next one
    // pass at 1.7.
    both.Update(1, dish);
    EXPECT_FALSE(passes(second, enemy)) << "too late after the other";
    EXPECT_TRUE(passes(first, enemy));
}

TEST_F(DishEffectsTest, AfterAnAttackItWaitsButForAMoment) {
    Dish dish({});
    // The three seconds count from the end of a short grace, not from the blow: 0.05 after it the
    // dish is still ready, at 0.11 no longer, at 3.01 still not, and at 3.12 it is again.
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

TEST_F(DishEffectsTest, APartThatIsConditionAndEffectLivesThroughAFrameOnce) {
    struct Clock : ICuisineCondition, IEffect, ICuisineUpdater {
        float Seconds = 0;
        bool Okay(CuisineData&) override { return true; }
        void Update(float dt, CuisineData&) override { Seconds += dt; }
    };
    const auto clock = std::make_shared<Clock>();
    Dish dish({});
    dish.Conditions = {clock};
    dish.Effects = {clock};
    dish.Updaters = {clock};
    dish.Update(0.5f);
    EXPECT_EQ(clock->Seconds, 0.5f);
}

TEST_F(DishEffectsTest, WhoIsFragileSuffersFromNoHitThatComesToNothing) {
    RegisterCuisines();
    UserStatus::Current().Stomach().Set(0, &CuisineData2List_c2::GlassCannon);
    auto& hero = CreateObject("Hero").Add<Defensive>();
    // Each module takes what the one before it left. The dish makes 11 of a hit of 1, but a hit of
    // 0 has to stay 0.
    const auto suffers = [&](float damage) {
        DamageTypes left = DamageTypes::OfMass(damage);
        for (const auto& module : AbilityModules()) {
            left = module->Calculate(left, Attack(), hero);
        }
        return left.Sum();
    };
    EXPECT_EQ(suffers(1), 11);
    EXPECT_EQ(suffers(0), 0);
}

TEST_F(DishEffectsTest, MovesMakeHimStrongUntilHeIsHit) {
    RegisterCuisines();
    CuisineData& monkey = CuisineData2List_WorkingInProgress::LikeAMonkey;
    UserStatus::Current().Stomach().Set(0, &monkey);
    // The table's dish is a static object, so stacks from earlier use are cleared first.
    monkey.Stacks = 0;
    // These casts throw if the raise is no longer the dish's first effect or the shield no longer
    // its last.
    auto& harder = dynamic_cast<IncreaseDamageByStacks&>(*monkey.Effects.front());
    auto& shield = dynamic_cast<Shield&>(*monkey.Effects.back());
    harder.Equip(monkey);
    auto& target = CreateObject("Target").Add<Defensive>();
    // Update brings the shield up to the stacks, so it comes before Value is read. Two moves give
    // 2 percent and 2 points, the dodge lifts both to 30, and a hit on the hero clears them.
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

// No dish that the player can cook uses these effects yet.
TEST_F(DishEffectsTest, PartsThatWaitForADish) {
    // Stands halfway between both ends: from 20 to 50 percent makes 35, so 65 of 100 points pass.
    struct Half : By {
        float GetLerping() const override { return 0.5f; }
    };
    Dish dish({20});
    auto charges = std::make_shared<GainStackWhenHit>(2);
    auto shocks = std::make_shared<StunWithElectricHit>();
    shocks->ChanceInPercent = 100;
    dish.Effects = {charges, shocks};
    dish.Stacks = 0;
    Eat(0, dish);
    auto& target = CreateObject("Target").Add<Defensive>();
    Offensive &blow = Attack(), &shot = Attack(false);
    shot.IsElectricity = true;
    // The shock is asked before the hit adds its own charge. The other way round, the first shot
    // would already find a charge and stun.
    const auto stun = [&](Offensive& attack) {
        quastel::AttackFormulaBelt belt;
        belt.offensive = attack;
        belt.defensive = target;
        shocks->Callback(belt);
        charges->Callback(belt);
        return target.StunDuration;
    };
    const auto charged = [&](int most) {
        GainOneStack(most).Update(0, dish);
        return static_cast<float>(dish.Stacks);
    };
    MeleeAttack last;
    const auto isBlow = [&](Offensive& attack) {
        last.Calculate({}, attack, target);
        return last.Update(dish, 0) ? 1.0f : 0.0f;
    };
    IncreaseResistances tough(std::make_shared<Half>(), 50);
    tough.Equip(dish);
    const auto poison = [&](std::shared_ptr<DeBuff> debuff) {
        target.AddDeBuff(std::move(debuff));
        return static_cast<float>(target.DeBuffs().size());
    };
    StyleBuild& build = UserStatus::Current().Builds[0];
    WeaponData2 club;
    club.Charges.emplace_back(1.0f);
    // The dish was eaten above, so the first recommendation holds and the second decides. The
    // weapon is taken away again because the build is shared and would go on pointing to the local
    // club.
    const auto suits = [&](WeaponData2Base* weapon, std::shared_ptr<IRecommend> one) {
        build.MainWeapon = weapon;
        const bool all = IfRecommands({std::make_shared<HadCuisine>(dish), std::move(one)}).IsRecommended();
        build.MainWeapon = nullptr;
        return all ? 1.0f : 0.0f;
    };
    // The rows are worked out from top to bottom while the table is filled, and they build on each
    // other: the hits bring dish.Stacks from 0 to 2, a frame brings it to 3, and the poisons
    // gather on one target. Moving a row can change what later ones find.
    const struct {
        const char* What;
        float Is, Right;
    } cases[] = {
        {"current without charges", stun(shot), 0},
        {"a blow without current", stun(blow), 0},
        {"current", stun(shot), 0.5f},
        {"charges, at most", static_cast<float>(dish.Stacks), 2},
        {"one more with a frame", charged(3), 3},
        {"and no more", charged(3), 3},
        {"a blow", isBlow(blow), 1},
        {"a shot", isBlow(shot), 0},
        {"between a fifth and a half less", tough.Calculate(DamageTypes::OfMass(100), shot, target).Mass, 65},
        {"one poison", poison(std::make_shared<Poison_DaggerDash>(10, 5.0f)), 1},
        {"the same again", poison(std::make_shared<Poison_DaggerDash>(10, 5.0f)), 1},
        {"another beside it", poison(std::make_shared<PoisonMainWeapon1>(10, 5.0f)), 2},
        {"bare hands don't charge", suits(nullptr, std::make_shared<CanCharge>()), 0},
        {"a club does", suits(&club, std::make_shared<CanCharge>()), 1},
        {"a club is no chain", suits(&club, std::make_shared<EquipingChain>()), 0},
        {"a chain is", suits(&WeaponDataWorkInProgress::ChainHook_main, std::make_shared<EquipingChain>()),
         1},
    };
    for (const auto& [what, is, right] : cases) {
        EXPECT_FLOAT_EQ(is, right) << what;
    }

    // No dish has equipped these parts, so the low end is 0 here, where tough above took 20 from
    // its dish. The bare {} stays in the text as it is.
    const std::pair<std::shared_ptr<IColoredDescriber>, const char*> texts[] = {
        {std::make_shared<IncreaseResistances>(std::make_shared<HeroHealthRate>(), 50),
         "隨著生命由低至高，減少 <color=#C18072>0</color> 至 <color=#C18072>50</color>%受到的傷害"},
        {std::make_shared<GainStackEveryHit>(), "每次擊中獲得一層充能，最大{}"},
        {std::make_shared<DistractEnemies>(), "讓怪物不想靠近你"},
    };
    for (const auto& [part, text] : texts) {
        EXPECT_EQ(FormatDescription(part->DescriptionTemplate(), part->ColoredValues()), text);
    }

    // Hitcallbacks gives the condition of a pair and then its effect, if that one takes callbacks
    // too. IncreaseDamage does not, so the second pair adds its condition alone.
    Condition_Effects pairs;
    pairs.Add(std::make_shared<EverlyMeleeHit>(), shocks);
    pairs.Add(std::make_shared<EverlyMeleeHit>(), std::make_shared<IncreaseDamage>());
    EXPECT_EQ(pairs.Hitcallbacks(), (std::vector<std::shared_ptr<quastel::IHitCallback2>>{
                                        pairs[0].Condition, shocks, pairs[1].Condition}));
    EXPECT_EQ(pairs.OffensivePipelines().size(), 2u);
    EXPECT_TRUE(pairs.DefensiveModules().empty());
    pairs.Equip(dish);
    pairs.Update(0, dish);
    EXPECT_TRUE(pairs.GetFormattedDescription().starts_with("每次近戰擊中，以閃電傷害擊中敵人時"));
}

TEST_F(DishEffectsTest, AShieldTakesAllOrBreaks) {
    auto& hero = CreateObject("Hero").Add<Defensive>();
    struct Case {
        float Value, Damage;
        int ToShield;  // the attack's extra damage to shields
        float Left, Through;
    };
    // The extra damage wears down the shield, but the hero never gets more than the hit itself
    // carries. With 8 and 5 against 10, 3 pass; with 20 and 25 against 1, 44 would be left over,
    // yet 20 pass. A hit of 0 still breaks the shield by its extra and lets nothing through.
    for (const Case& one : {Case{10, 8, 0, 2, 0},
                            {10, 10, 0, 0, 0},
                            {10, 12, 0, 0, 2},
                            {10, 8, 5, 0, 3},
                            {1, 20, 25, 0, 20},
                            {1, 0, 25, 0, 0},  // the hero blinks after a hit
                            {0, 8, 0, 0, 8}}) {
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
