#include "content/older_dishes.h"

#include <gtest/gtest.h>

#include "combat/attack_formula.h"
#include "combat/dot_runners.h"
#include "combat/faction.h"
#include "combat/hurt_modules.h"
#include "content/older_lists.h"
#include "cuisine/older/damage_gains.h"
#include "cuisine/older/describers.h"
#include "cuisine/older/held_buffs.h"
#include "cuisine/older/hit_modules.h"
#include "cuisine/older/waiting.h"
#include "host/physics/collider.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::dishes {
namespace {

using Kind = bool AttackData::*;

class OlderDishesTest : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        pellorin::RegisterWeapons();
        pellorin::RegisterCuisines();
        Game.MakeOlderLists = content::MakeOlderLists;
        Game.Initalize();
        Weapons = CreateObject("Weapons");
        Weapons->Add<arms::HandheldComponentManager>();
        Main = AddWeapon("Main");
        Sub = AddWeapon("Sub");
        Object& dishes = CreateObject("Dishes");
        dishes.Add<BuffesUpdator>();
        Effects = content::AddOlderDishes(dishes);
        Object& body = CreateObject("Target");
        body.Add<BoxCollider>();
        Target = body.Add<Defensive>();
        Target->CurrentHealth = {1000, 0, 1000};
        Target->Setup();
        Target->Initialize();
        Run(2);
    }
    void TearDown() override {
        HostTest::TearDown();
        FactionManager::Instance().Clear();
    }

    Offensive& AddWeapon(std::string_view name) {
        auto& weapon = CreateObject(name, Weapons.Get()).Add<Offensive>();
        weapon.AttackData = std::make_shared<AttackData>();
        return weapon;
    }
    // Of 10 points, with that mark.
    float Hit(Offensive& weapon, Kind kind) {
        *weapon.AttackData = {};
        (*weapon.AttackData).*kind = true;
        return AttackFormulaManager::Instance().Push(weapon, *Target).Result.Sum();
    }
    // As the older cooking page does it.
    void Eat(std::string_view dish, float seconds = 0) {
        Game.UserData.Buffes()[0] = Buff(dish);
        Game.UserData.Buffes()[0].Time = seconds;
        Effects->Refresh();
        Run(2);
    }

    QSManager Game;
    Ref<Object> Weapons;
    Ref<Offensive> Main, Sub;
    Ref<BuffRefresher> Effects;
    Ref<Defensive> Target;
};

TEST_F(OlderDishesTest, ChangeTheirKindOfBlowWhileTheyAreEaten) {
    constexpr Kind kOther = &AttackData::IsStaff;
    const std::tuple<std::string_view, Kind, float> rows[] = {
        {"AxeMasterRecipe", &AttackData::IsAxe, 19},
        {"BananaMakesYouStrongRecipe", &AttackData::CanTriggerMeleeWeaponEffort, 15},
        {"PoisonMasterRecipe", &AttackData::CanTriggerDotEffort, 15},
        {"SpearMasterRecipe", &AttackData::IsSpear, 13},
        {"DaggerMasterRecipe", &AttackData::isDagger, 13},
        {"SniperModeRecipe", &AttackData::IsArrow, 15},
    };
    for (const auto& [dish, kind, damage] : rows) {
        SCOPED_TRACE(dish);
        Eat(dish);
        EXPECT_FLOAT_EQ(Hit(*Main, kind), damage);
        EXPECT_FLOAT_EQ(Hit(*Main, kOther), 10);
        Eat("");
        EXPECT_FLOAT_EQ(Hit(*Main, kind), 10);
    }
}

TEST_F(OlderDishesTest, ASecondBlowByTheOtherHandHurtsMore) {
    constexpr Kind kMelee = &AttackData::CanTriggerMeleeWeaponEffort;
    Eat("DoubleHitRecipe");
    Run(20);  // a new window
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
    EXPECT_FLOAT_EQ(Hit(*Sub, kMelee), 14);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
    Run(20);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10) << "the same weapon";
}

TEST_F(OlderDishesTest, WhoWaitsStrikesHarder) {
    constexpr Kind kMelee = &AttackData::CanTriggerMeleeWeaponEffort;
    Eat("SharpnessBlade");
    Run(230);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
    Run(245);
    EXPECT_FLOAT_EQ(Hit(*Main, &AttackData::IsArrow), 10);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 40);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 40) << "of the same swing";
    Run(10);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
}

TEST_F(OlderDishesTest, TheOlderBladeLosesItsBonusWithTheHit) {
    Object& blade = CreateObject("Blade");
    blade.SetActive(false);
    Object& bonus = CreateObject("Bonus", &blade);
    bonus.Add<DamageModuleAdd>().ToAdd.Sharpness = 20;
    auto& own = blade.Add<SharpnessBlade>();
    own.DamageModuleCounter = bonus.Add<DamageModuleCounter>();
    own.EnableToAddDamageModulesToHeroDamage = bonus.Add<EnableToAddDamageModulesToHero>();
    own.EnableToAddDamageModulesToHeroDamage->SetEnabled(false);
    own.ActiveHint = blade.Add<FxManager>();
    blade.SetActive(true);
    Run(2);
    EXPECT_FLOAT_EQ(Hit(*Main, &AttackData::IsAxe), 30);
    Run(5);
    EXPECT_FLOAT_EQ(Hit(*Main, &AttackData::IsAxe), 30);
    Run(15);
    EXPECT_FLOAT_EQ(Hit(*Main, &AttackData::IsAxe), 10);
    Run(4 * 60);
    EXPECT_FLOAT_EQ(Hit(*Main, &AttackData::IsAxe), 30);
}

TEST_F(OlderDishesTest, APoisonEnds) {
    Eat("PoisonHitRecipe");
    Hit(*Main, &AttackData::CanTriggerMeleeWeaponEffort);
    const float before = Target->CurrentHealth.value;
    Run(60 * 10);
    EXPECT_FLOAT_EQ(before - Target->CurrentHealth.value, 5 * 3);
    EXPECT_TRUE(HeroDotUpdaters::Instance()->DotUpdaters()[0]->IsFree());

    Hit(*Main, &AttackData::CanTriggerMeleeWeaponEffort);
    DestroyNow(&Target->Owner());
    Run(2);
    EXPECT_TRUE(HeroDotUpdaters::Instance()->DotUpdaters()[0]->IsFree()) << "nobody is left";
}

TEST_F(OlderDishesTest, NumbersOfATextComeInTheOrderOfTheFields) {
    DescriptionGenerator words;
    words.TypeName = "LikeAMonkey";
    words.VariablesNames = {"IncreaseAttackPercent", "MaxStacks"};
    words.OriginalFormat = "{0} charges, {1}%";
    EXPECT_EQ(words.Generate(*host::Find("Dishes")->Find("LikeAMonky")), "10 charges, 30%");
}

TEST_F(OlderDishesTest, SpeakForThemselvesAndWearOff) {
    const BuffData& buff = *Game.OlderLists->AllBuffs.Find("AxeMasterRecipe");
    DescribeForUICollector words;
    EXPECT_EQ(words.Collect(*Effects->GetComponentInstance(buff)),
              Tell("使斧頭與副手短斧在擊中時附帶額外9點傷害") + "\n");  // untranslated
    Eat("AxeMasterRecipe", 0.5f);
    EXPECT_TRUE(Game.UserData.Buffes().Contains(&buff));
    Run(32);
    EXPECT_FALSE(Game.UserData.Buffes().Contains(&buff));
}

}  // namespace
}  // namespace redev::quastel::dishes
