/*
 * Feeds the older dishes to a hero in a running scene and measures what they do to hits. Eat puts
 * a buff into the first slot, refreshes the effects and lets the game run a little; Hit then
 * pushes a blow through AttackFormulaManager and returns the damage. The second fixture turns the
 * target into the hero's own body and adds a foe, so that protecting dishes can be struck at.
 * Waiting and wearing off are played with Run, so the counts given to it have to fit the times of
 * the dishes.
 */
#include "content/older/older_dishes.h"

#include <gtest/gtest.h>

#include "combat/attack_formula.h"
#include "combat/dot_runners.h"
#include "combat/hurt_modules.h"
#include "cuisine/older/damage_gains.h"
#include "cuisine/older/describers.h"
#include "cuisine/older/hit_modules.h"
#include "cuisine/older/shield_dishes.h"
#include "cuisine/older/waiting.h"
#include "host/physics/collider.h"
#include "older_lists_fixture.h"
#include "progress/game_manager.h"
#include "progress/held_buffs.h"
#include "progress/older_lists.h"
#include "stand_ins.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::dishes {
namespace {

using Kind = bool AttackData::*;

class OlderDishesTest : public OlderGameTest {
protected:
    void SetUp() override {
        OlderGameTest::SetUp();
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

    Offensive& AddWeapon(std::string_view name) {
        auto& weapon = CreateObject(name, Weapons.Get()).Add<Offensive>();
        weapon.AttackData = std::make_shared<AttackData>();
        return weapon;
    }
    // Hits the target for 10 points with an attack of that kind, and returns the damage.
    float Hit(Offensive& weapon, Kind kind) {
        *weapon.AttackData = {};
        (*weapon.AttackData).*kind = true;
        // The data was wiped first, so no kind is left from an earlier hit. Push does more than
        // compute: it also starts poisons and takes health, and later steps of a test build on
        // that.
        return AttackFormulaManager::Instance().Push(weapon, *Target).Result.Sum();
    }
    // Eats a dish in the way of the older cooking page.
    void Eat(std::string_view dish, float seconds = 0) {
        // Writes over the first slot, so one dish is eaten at a time and an empty name takes it
        // away. With 0 seconds a dish does not wear off, which the tests with long waits rely on.
        Game.UserData.Buffes()[0] = Buff(dish);
        Game.UserData.Buffes()[0].Time = seconds;
        Effects->Refresh();
        Run(2);
    }

    Ref<Object> Weapons;
    Ref<Offensive> Main, Sub;
    Ref<BuffRefresher> Effects;
    Ref<Defensive> Target;
};

TEST_F(OlderDishesTest, ChangeTheirKindOfBlowWhileTheyAreEaten) {
    constexpr Kind kOther = &AttackData::IsStaff;
    // The number is what becomes of 10 points, so 19 means 9 more. Staff blows are not the kind
    // that these dishes change and have to stay at 10.
    const std::tuple<std::string_view, Kind, float> rows[] = {
        {"AxeMasterRecipe", &AttackData::IsAxe, 19},
        {"BananaMakesYouStrongRecipe", &AttackData::CanTriggerMeleeWeaponEffort, 13},
        {"PoisonMasterRecipe", &AttackData::CanTriggerDotEffort, 15},
        {"SpearMasterRecipe", &AttackData::IsSpear, 13},
        {"DaggerMasterRecipe", &AttackData::isDagger, 12},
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

TEST_F(OlderDishesTest, AllCanBeTakenFromHimAtOnce) {
    Eat("AxeMasterRecipe");
    Effects->DeactiveAll();
    // No step runs in between, so the bonus has to be gone as soon as DeactiveAll returns.
    EXPECT_FLOAT_EQ(Hit(*Main, &AttackData::IsAxe), 10);
}

TEST_F(OlderDishesTest, ASecondBlowByTheOtherHandHurtsMore) {
    constexpr Kind kMelee = &AttackData::CanTriggerMeleeWeaponEffort;
    Eat("DoubleHitRecipe");
    Run(20);  // long enough to forget earlier blows
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
    // The other hand struck just before, which makes 14 of 10. The third blow also follows the
    // other hand, but gets nothing so soon after a raised one.
    EXPECT_FLOAT_EQ(Hit(*Sub, kMelee), 14);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
    Run(20);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10) << "the same weapon";
}

TEST_F(OlderDishesTest, WhoWaitsStrikesHarder) {
    constexpr Kind kMelee = &AttackData::CanTriggerMeleeWeaponEffort;
    Eat("SharpnessBlade");
    // After 230 steps the blow is not ready yet; after 245 more it is. The arrow neither gains
    // from the waiting nor uses it up, so the melee blow behind it still does 40.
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
    // Switched off while it is put together, so that SharpnessBlade does not start before its
    // references are set.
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
    // 10 points and the 20 sharpness of the bonus. It outlasts the first hit by a few steps, is
    // gone 20 steps after it, and is back when 4 * 60 more have passed.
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
    // Read after the blow, so the blow's own damage is not counted among the 15 points of the
    // poison.
    const float before = Target->CurrentHealth.value;
    Run(60 * 10);
    EXPECT_FLOAT_EQ(before - Target->CurrentHealth.value, 5 * 3);
    EXPECT_TRUE(HeroDotUpdaters::Instance()->DotUpdaters()[0]->IsFree());

    Hit(*Main, &AttackData::CanTriggerMeleeWeaponEffort);
    // The target vanishes while it is poisoned. The updater has to let go of it, or it would stay
    // taken and be lost for later poisons.
    DestroyNow(&Target->Owner());
    Run(2);
    EXPECT_TRUE(HeroDotUpdaters::Instance()->DotUpdaters()[0]->IsFree()) << "nobody is left";
}

TEST_F(OlderDishesTest, NumbersOfATextComeInTheOrderOfTheFields) {
    DescriptionGenerator words;
    words.TypeName = "LikeAMonkey";
    // The names stand in another order than the fields: {0} becomes 10, the MaxStacks, although
    // IncreaseAttackPercent is named first. The object is looked up by its own spelling,
    // LikeAMonky, which differs from the type's name.
    words.VariablesNames = {"IncreaseAttackPercent", "MaxStacks"};
    words.OriginalFormat = "{0} charges, {1}%";
    EXPECT_EQ(words.Generate(*host::Find("Dishes")->Find("LikeAMonky")), "10 charges, 30%");
}

TEST_F(OlderDishesTest, SpeakForThemselvesAndWearOff) {
    const BuffData& buff = *Game.OlderLists->AllBuffs.Find("AxeMasterRecipe");
    DescribeForUICollector words;
    EXPECT_EQ(words.Collect(*Effects->GetComponentInstance(buff)),
              TranslateWith("使斧頭與副手短斧在擊中時附帶額外9點傷害") + "\n");  // untranslated
    Eat("AxeMasterRecipe", 0.5f);
    EXPECT_TRUE(Game.UserData.Buffes().Contains(&buff));
    Run(32);
    EXPECT_FALSE(Game.UserData.Buffes().Contains(&buff));
}

TEST_F(OlderDishesTest, NoneLeavesANumberOutOfItsWords) {
    for (const auto& buff : Game.OlderLists->AllBuffs) {
        Object* effect = Effects->GetComponentInstance(*buff);
        // A buff may have no effect in the scene; its text is then empty and passes. A brace left
        // in a text means that a placeholder found no value.
        const std::string words = effect ? DescribeForUICollector().Collect(*effect) : "";
        EXPECT_EQ(words.find('{'), std::string::npos) << buff->Key() << ": " << words;
    }
}

// --- Protection for the hero ---

struct Eater : StandInHero {
    Ref<Defensive> Own;

    Defensive* Defender() const override { return Own.Get(); }
    const RedevRadioData* HealthGauge() const override { return &Own->CurrentHealth; }
};

// The target of the base fixture becomes the hero's body, so the base SetUp has to run first. Own
// is set before the hero becomes IHero::Instance, because HealthGauge goes through it.
class ProtectingDishesTest : public OlderDishesTest {
protected:
    void SetUp() override {
        OlderDishesTest::SetUp();
        auto& hero = CreateObject("Hero").Add<Eater>();
        hero.Own = Target;
        IHero::Instance = hero;
        Foe = CreateObject("Foe").Add<Offensive>();
        Foe->AttackData = std::make_shared<AttackData>();
    }
    // Sets the health anew for each hit, so a result does not hang on the damage of earlier ones.
    // What the hit leaves can be read from Target afterwards.
    DamageTypes Suffer(float health, float mass, float fire = 0) {
        Target->CurrentHealth = {health, 0, 100};
        Foe->AttackData->Damage = DamageTypes::OfMass(mass);
        Foe->AttackData->Damage.Fire = fire;
        return AttackFormulaManager::Instance().Push(*Foe, *Target).Result;
    }
    static DamageTypes Of(float mass, float fire) {
        DamageTypes damage = DamageTypes::OfMass(mass);
        damage.Fire = fire;
        return damage;
    }

    Ref<Offensive> Foe;
};

TEST_F(ProtectingDishesTest, ChangeAHitWhileTheyAreEaten) {
    // The shell takes 20 of the mass and the whole fire. The second dish takes a quarter of the
    // mass and leaves the fire alone. The third lets 29 of 50 through, so that 1 of 30 health
    // remains.
    const std::tuple<std::string_view, float, DamageTypes, DamageTypes> rows[] = {
        {"SnailShellRecipe", 100, Of(25, 10), Of(5, 0)},
        {"AnalgesicsRecipe", 50, Of(10, 10), Of(7.5f, 10)},
        {"LastLifeRecipe", 30, Of(50, 0), Of(29, 0)},
    };
    for (const auto& [dish, health, hit, passes] : rows) {
        SCOPED_TRACE(dish);
        Target->CurrentHealth = {health, 0, 100};
        Eat(dish);
        EXPECT_EQ(Suffer(health, hit.Mass, hit.Fire), passes);
        Eat("");
        EXPECT_EQ(Suffer(health, hit.Mass, hit.Fire), hit);
    }
}

TEST_F(ProtectingDishesTest, TheWaterShellBreaksAndGrowsBack) {
    Eat("SnailShellRecipe");
    EXPECT_FLOAT_EQ(Suffer(100, 25).Sum(), 5);
    Run(1);
    EXPECT_FLOAT_EQ(Suffer(100, 25).Sum(), 25);
    // The shell is still broken after these steps and whole again 70 later. The hits that fall on
    // it in between do not start the wait anew.
    Run(14 * 60);
    EXPECT_FLOAT_EQ(Suffer(100, 25).Sum(), 25);
    Run(70);
    EXPECT_FLOAT_EQ(Suffer(100, 25).Sum(), 5);
}

TEST_F(ProtectingDishesTest, TheLastLifeIsSavedOnceInAWhile) {
    Target->CurrentHealth = {30, 0, 100};
    Eat("LastLifeRecipe");
    Suffer(30, 50);
    EXPECT_FLOAT_EQ(Target->CurrentHealth.value, 1);
    Run(2);
    EXPECT_FLOAT_EQ(Suffer(30, 50).Sum(), 50);
    // The hit before was worth more than the health he had, so he gets it back before time goes
    // on.
    Target->CurrentHealth = {30, 0, 100};
    Run(70);
    EXPECT_FLOAT_EQ(Suffer(30, 50).Sum(), 29);
}

TEST_F(ProtectingDishesTest, ShieldsStrengthenBlows) {
    constexpr Kind kMelee = &AttackData::CanTriggerMeleeWeaponEffort;
    auto& shield = CreateObject("Shield").Add<Shield2>();
    Target->PostModules->AppendDistincly(shield);
    SnailShell::Instance = nullptr;
    auto& power = CreateObject("Power").Add<ShieldPower>();
    auto& burst = CreateObject("Burst").Add<ShieldBurst>();
    auto& master = CreateObject("Master").Add<ShieldMaster>();
    AttackFormulaBelt belt;
    belt.offensive = Main;
    belt.defensive = Target;
    // The shield holds 30 at the start of each row. The first module adds twice that and leaves
    // it, the second adds it once and spends it, and the third adds nothing to the blow but gives
    // the shield half a point.
    const std::tuple<DamageModule&, Kind, float, float> rows[] = {
        {power, kMelee, 10 + 30 * 2, 30},  // the dish doubles them
        {burst, &AttackData::IsShield, 10 + 30, 0},
        {master, kMelee, 10, 30 + 50 * 0.01f},  // at full health
    };
    for (const auto& [module, kind, damage, left] : rows) {
        SCOPED_TRACE(module.Owner().Name());
        shield.AbsorbDamageCurrent = 30;
        Main->DamageModules().AppendDistincly(module);
        *Main->AttackData = {};
        (*Main->AttackData).*kind = true;
        Main->DamageModules().Input = DamageTypes::OfMass(10);
        // The modules are run by hand here instead of through Push, so HitCallback has to be
        // called after Calculate as well. Removing the module at the end keeps it out of the next
        // row.
        Main->DamageModules().Calculate(Main.Get(), Target.Get());
        EXPECT_FLOAT_EQ(Main->DamageModules().Output.Sum(), damage);
        Main->DamageModules().HitCallback(belt);
        EXPECT_FLOAT_EQ(shield.AbsorbDamageCurrent, left);
        Main->DamageModules().Remove(module);
    }
}

TEST_F(ProtectingDishesTest, AHitThatAShieldTakesWholeStrengthensTheNextBlows) {
    constexpr Kind kMelee = &AttackData::CanTriggerMeleeWeaponEffort;
    auto& shield = CreateObject("Shield").Add<Shield2>();
    Eat("ShieldRevenge");
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
    shield.HitCallback({});  // the hit did no damage
    EXPECT_GT(Hit(*Main, kMelee), 10);
    EXPECT_FLOAT_EQ(Hit(*Main, &AttackData::IsStaff), 10);
    // No steps run between these blows, so it is the blows and not time that use up the bonus.
    for (int blow = 0; blow < 5; ++blow) {
        Hit(*Main, kMelee);
    }
    EXPECT_FLOAT_EQ(Hit(*Main, kMelee), 10);
}

}  // namespace
}  // namespace redev::quastel::dishes
