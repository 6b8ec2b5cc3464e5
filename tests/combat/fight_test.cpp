/*
 * Plays out fights in a hosted world and checks what they leave behind: lost health, debuffs,
 * stuns, flashes and the numbers on the screen. Target() and Attack() build the two sides. A test
 * then either pushes a hit straight into the formula manager or lets frames pass until the
 * attack's trigger finds its targets by touch. Attacks at {9, 9} stand far from their targets, so
 * there only pushed hits count. Time passes only through StepFrame and Steps, and each test starts
 * a new host and ends its world.
 */
#include <gtest/gtest.h>

#include "combat/attack_formula.h"
#include "combat/built_in_modules.h"
#include "combat/corpses.h"
#include "combat/damage_numbers.h"
#include "combat/defensive_fx.h"
#include "combat/hurt_modules.h"
#include "combat/nearest_monsters.h"
#include "combat/shell.h"
#include "combat/spared_health.h"
#include "combat/trigger_attack.h"
#include "content/hero/fight_looks.h"
#include "cuisine/poisons.h"
#include "framework/layers.h"
#include "host/app.h"
#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "stand_ins.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {
namespace {

// Who was told of a hit, in order. It is shared by all modules below and outlives a test, which is
// why SetUp clears it.
std::vector<std::string> told;

// Serves on both sides of a hit, as the attacker's module and as the target's post module. Name
// tells the two apart in the list.
struct TellingModule : DamageModule {
    std::string Name;
    float Times = 1;
    DamageTypes Calculate(DamageTypes input) override { return input * Times; }
    void HitCallback(const AttackFormulaBelt&) override { told.push_back(Name); }
};

// Scales a hit on the target's side. The debuff test uses it only as something whose identity can
// be compared.
struct Armour : DefensiveModule {
    float Times = 1;
    DamageTypes Calculate(DamageTypes input, Offensive&, quastel::Defensive&) override {
        return input * Times;
    }
    void HitCallback(const AttackFormulaBelt&) override { told.push_back("armour"); }
};

struct Telling : IHitCallback2 {
    void Callback(const AttackFormulaBelt&) override { told.push_back("attacker's callback"); }
};

class FightTest : public testing::Test {
protected:
    void SetUp() override {
        StartHost();
        told.clear();
    }
    void TearDown() override { EndWorld(); }

    static Collider& Shape(std::string_view name, Vec2 place) {
        Object& object = CreateObject(name);
        object.SetPosition(place);
        return object.Add<BoxCollider>();
    }
    // Health is set before Setup and Initialize run, so the target enters the world with it. A
    // health of 0 makes one that is dead from the start. Without a place, several targets stand on
    // the same spot.
    static Defensive& Target(Vec2 place = {}, float health = 100) {
        Collider& shape = Shape("Target", place);
        auto& target = shape.Owner().Add<Defensive>();
        target.CurrentHealth = {health, 0, health};
        target.Setup();
        target.Initialize();
        return target;
    }
    static Offensive& Attack(Vec2 place = {}, int damage = 10) {
        // The true puts the attack on the hero's side, so it spares whoever has SetFaction(true).
        // The spike further down passes false and can hurt the hero.
        return Offensive::Create(Shape("Attack", place), true, damage);
    }
    static void Steps(float seconds) {
        // Rounding to the nearest whole frame keeps a quotient that comes out just under a whole
        // number from losing a frame.
        for (int i = 0; i < std::lround(seconds / kFrameSeconds); ++i) {
            StepFrame();
        }
    }
};

TEST_F(FightTest, AHitPassesAllWhoChangeItAndTellsThemInOrder) {
    Defensive& target = Target();
    target.BasicScaler = DamageTypes(0.5f);
    auto& post = target.PostModules->Owner().Add<TellingModule>();
    post.Name = "post module";
    post.Times = 3;
    target.PostModules->AppendDistincly(post);
    auto armour = std::make_shared<Armour>();
    armour->Times = 0.25f;
    target.AddModuleDistinctly(armour);

    // The attacker's module and callback are added last but told first: the order follows the part
    // each plays in a hit, not the time of joining.
    Offensive& attack = Attack({}, 19);
    auto& module = attack.Owner().Add<TellingModule>();
    module.Name = "attacker's module";
    module.Times = 2;
    attack.DamageModules().AppendDistincly(module);
    attack.AddHitCallbackDistincly(std::make_shared<Telling>());

    AttackFormulaBelt belt = AttackFormulaManager::Instance().Push(attack, target);
    EXPECT_FLOAT_EQ(belt.Result.Mass, 14.25f);  // 19 * 2 * 0.5 * 3 * 0.25
    // The target's own scale and its post module make 0.5 * 3, or 150 percent. The attacker's 2
    // and the armour's 0.25 don't show in it.
    EXPECT_EQ(belt.effectiveness, 150);
    // 14.25 becomes 15, and 100 - 15 leaves 85.
    EXPECT_FLOAT_EQ(target.CurrentHealth.value, 85);  // whole points, rounded up
    EXPECT_EQ(told, (std::vector<std::string>{"attacker's module", "attacker's callback", "post module",
                                              "armour"}));
}

TEST_F(FightTest, ATriggerHitsEachTargetOnceInItsWindow) {
    Defensive& near = Target();
    Defensive& far = Target({3, 0});
    Defensive& outside = Target({5, 0});
    Offensive& attack = Attack();
    attack.TriggerAttack()->Cooldown = 0.2f;
    // The attack is stretched along x, so that it reaches all three targets without moving.
    attack.Owner().SetLocalScale({20, 1, 1});
    Steps(0.1f);
    EXPECT_EQ(near.CurrentHealth.value, 90);
    EXPECT_EQ(far.CurrentHealth.value, 90);
    EXPECT_EQ(outside.CurrentHealth.value, 100);  // outside the battle's area
    // The first 0.1 s brought one hit each. These 0.2 s reach into the next window and bring
    // exactly one more.
    Steps(0.2f);
    EXPECT_EQ(near.CurrentHealth.value, 80);

    far.Owner().SetActive(false);
    // Two different reasons to be spared are tried at once: the far target is inactive, the near
    // one is on the list of exceptions. Half a second would otherwise have room for further hits.
    attack.TriggerAttack()->Exculdes.emplace_back(near);
    Steps(0.5f);
    EXPECT_EQ(near.CurrentHealth.value, 80);
    EXPECT_EQ(far.CurrentHealth.value, 80);

    near.SetFaction(true);
    // The list is emptied again, so that only the changed side can be what spares the target.
    attack.TriggerAttack()->Exculdes.clear();
    Steps(0.5f);
    EXPECT_EQ(near.CurrentHealth.value, 80);  // the hero's attacks leave his own side alone
}

TEST_F(FightTest, ABlowOnAShellHitsTheFighterInsideOnce) {
    Defensive& inside = Target({3, 0});
    Collider& glass = Shape("Glass", {3, 0});
    glass.IsTrigger = true;
    glass.Owner().Layer = ReceiverLayer;
    // The wide glass reaches further out than the fighter in it, so it can be struck where he
    // isn't touched.
    glass.Owner().SetLocalScale({4, 1, 1});
    glass.Owner().Add<Shell>().Inside = *inside.Collider;
    Offensive& attack = Attack({1.5f, 0});  // only touches the glass
    attack.TriggerAttack()->Cooldown = 0.2f;
    Steps(0.1f);
    EXPECT_EQ(inside.CurrentHealth.value, 90);
    // The attack now meets the fighter both directly and through the glass, yet one window must
    // cost him 10 and not 20.
    attack.Owner().SetPosition({2.2f, 0});  // touches both
    Steps(0.2f);
    EXPECT_EQ(inside.CurrentHealth.value, 80);
    // The glass is still touched, but it passes nothing on to a collider that is switched off.
    inside.Collider->SetEnabled(false);
    Steps(0.5f);
    EXPECT_EQ(inside.CurrentHealth.value, 80);
}

TEST_F(FightTest, ADelayedHitCanBeDodgedAndOutlivesItsAttacker) {
    Defensive& dodging = Target();
    Defensive& slow = Target();
    // A pushed hit now waits 0.07 s before it is applied. The checks at 0.05 s and 0.1 s lie on
    // either side of that.
    dodging.DelayApplyingDuration = slow.DelayApplyingDuration = 0.07f;
    Offensive& attack = Attack({9, 9});
    AttackFormulaManager& manager = AttackFormulaManager::Instance();
    manager.Push(attack, dodging);
    manager.Push(attack, slow);
    // Both hits are still waiting here, so they have to be applied without their attacker.
    DestroyNow(&attack.Owner());
    Steps(0.05f);
    EXPECT_EQ(slow.CurrentHealth.value, 100);
    // The dodge falls within the wait. The aborted hit must also leave the list, which the check
    // for empty belts shows.
    dodging.ApplyingAborted = true;
    Steps(0.05f);
    EXPECT_EQ(slow.CurrentHealth.value, 90);
    EXPECT_EQ(dodging.CurrentHealth.value, 100);
    EXPECT_TRUE(manager.Belts.empty());
}

// A hit's callback may drop other hits. Those after them must still be applied.
TEST_F(FightTest, HitsMayBeDroppedWhileHitsAreApplied) {
    // Aborts another target's hit from inside a callback, that is, while the manager is busy
    // applying its hits.
    struct Dropping : DefensiveModule {
        Ref<quastel::Defensive> Other;
        void HitCallback(const AttackFormulaBelt&) override {
            AttackFormulaManager::Instance().Abort(*Other);
        }
    };
    Defensive* targets[] = {&Target(), &Target(), &Target()};
    Offensive& attack = Attack({9, 9});
    auto dropping = std::make_shared<Dropping>();
    dropping->Other = targets[1];
    targets[0]->AddModuleDistinctly(dropping);
    for (Defensive* target : targets) {
        // Equal delays make all three hits due together. The first drops the second, and the third
        // shows that the manager doesn't lose its place.
        target->DelayApplyingDuration = 0.05f;
        AttackFormulaManager::Instance().Push(attack, *target);
    }
    Steps(0.1f);
    EXPECT_EQ(targets[0]->CurrentHealth.value, 90);
    EXPECT_EQ(targets[1]->CurrentHealth.value, 100);
    EXPECT_EQ(targets[2]->CurrentHealth.value, 90);
}

TEST_F(FightTest, AHitMakesTheHeroUntouchableForAMoment) {
    Defensive& hero = Target();
    hero.SetFaction(true);
    hero.PostModules->AppendDistincly(hero.PostModules->Owner().Add<HeroUntouchableCounter>());
    Offensive& spike = Offensive::Create(Shape("Spike", {}), false, 10);
    // The spike could strike about every 0.1 s, so a single loss in 0.4 s is the counter's doing.
    // The second loss shows that the protection has run out before 0.6 s.
    spike.TriggerAttack()->Cooldown = 0.1f;
    Steps(0.4f);
    EXPECT_EQ(hero.CurrentHealth.value, 90);
    Steps(0.2f);
    EXPECT_EQ(hero.CurrentHealth.value, 80);
}

TEST_F(FightTest, CorpsesAreHitOnlyByHarvesters) {
    Defensive& corpse = Target();
    corpse.IsCorpse = true;
    Offensive& attack = Attack({9, 9});
    // A refused hit still returns a belt, but one whose target is null. Callers can tell by this
    // that nothing was struck.
    EXPECT_EQ(AttackFormulaManager::Instance().Push(attack, corpse).defensive, nullptr);
    EXPECT_EQ(corpse.CurrentHealth.value, 100);
    // The applied record brings its own damage: the corpse loses 7, not the 10 that the attack was
    // created with.
    auto record = std::make_shared<pellorin::AttackData2>(7);
    record->CorpseHarvester = true;
    attack.Apply(record);
    AttackFormulaManager::Instance().Push(attack, corpse);
    EXPECT_EQ(corpse.CurrentHealth.value, 93);
}

TEST_F(FightTest, ASoulIsReapedOnce) {
    Object& fresh = host::CreateTemplate("FreshCorpse");
    fresh.Add<host::CircleCollider>();
    CreateObject("Wisps", &fresh).Add<host::Particles>();
    Corpses::Instance().Initialize(fresh);
    // Counts the defensives left of x = 100 only. Whatever stands further out isn't taken for a
    // soul in play.
    auto souls = [] {
        std::vector<Defensive*> all;
        host::CollectAll(all);
        return std::ranges::count_if(all, [](const Defensive* soul) { return soul->Place().x < 100; });
    };
    for (float x : {-3.0f, -1.0f, 1.0f, 3.0f}) {
        Corpses::Instance().Summon({x, 0}, 300);
    }
    EXPECT_EQ(souls(), 3) << "the fourth takes the place of the first";
    // It stands on the soul at x = 1. Touch alone takes nothing until the record makes the attack
    // a harvester, and then just one of the three goes.
    Offensive& scythe = Attack({1, 0});
    Steps(0.1f);
    EXPECT_EQ(souls(), 3);
    auto record = std::make_shared<pellorin::AttackData2>(7);
    record->CorpseHarvester = true;
    scythe.Apply(record);
    Steps(1.5f);
    EXPECT_EQ(souls(), 2);
}

// Counts its ticks and its endings, so that a missing, doubled or late call shows up.
struct Poisoned : pellorin::DeBuff {
    int Ticks = 0, Ends = 0;
    void Execute(quastel::Defensive&) override { ++Ticks; }
    void Removed(quastel::Defensive&) override { ++Ends; }
};

TEST_F(FightTest, TheNearestMonsterLives) {
    // The two closest are no candidates: one has no health left and the other is a weakness spot.
    // The far one is created before the near one, so the list's order must come from distance.
    Target({1, 0}, 0);
    Target({1.5f, 0}).IsWeaknessSpot = true;
    Defensive &far = Target({4, 0}), &near = Target({2, 0});
    std::vector<Ref<Defensive>> list;
    FindNearestMonster::Find({}, list, 4);
    EXPECT_EQ(list, (std::vector<Ref<Defensive>>{near, far}));
    // The range includes its limit: the target at x = 4 is found with 4 but not with 3.9. The list
    // is filled anew, since its size is 1 afterwards.
    FindNearestMonster::Find({}, list, 3.9f);
    EXPECT_EQ(list.size(), 1);
    // From x = -5 a range of 5 ends at 0, short of every target.
    EXPECT_EQ(FindNearestMonster::First({-5, 0}, 5), nullptr);
}

TEST_F(FightTest, ADebuffTicksOnceASecondAndIsRenewedByItsKind) {
    Defensive& target = Target();
    auto debuff = std::make_shared<Poisoned>();
    // With ticks one second apart, beginning in the first frame, 2.5 s has room for three: at
    // about 0, 1 and 2 s.
    debuff->SetDuration(2.5f);
    target.AddDeBuff(debuff);
    StepFrame();
    EXPECT_EQ(debuff->Ticks, 1);
    Steps(3);
    EXPECT_EQ(debuff->Ticks, 3);
    EXPECT_EQ(debuff->Ends, 1);

    auto first = std::make_shared<Poisoned>(), second = std::make_shared<Poisoned>();
    first->DefensiveModule = std::make_shared<Armour>();
    second->DefensiveModule = std::make_shared<Armour>();
    target.AddDeBuff(first);
    target.AddDeBuff(second);
    // Two debuffs of one kind don't add up. The second replaces the first and takes the first
    // one's module away with it.
    EXPECT_EQ(target.Modules2(), std::vector{second->DefensiveModule});
    target.ClearDeBuffs();
    EXPECT_EQ(second->Ends, 1);
    EXPECT_TRUE(target.Modules2().empty());
    // No frame has passed between adding and clearing, so the second never ticked. This wait shows
    // that it doesn't tick afterwards either.
    Steps(1.1f);
    EXPECT_EQ(second->Ticks, 0);
}

TEST_F(FightTest, PoisonsOfDifferentWeaponsRunSideBySide) {
    Defensive& target = Target();
    Offensive& attack = Attack({9, 9});
    pellorin::DeBuff::TryAppendTo(attack, target, std::make_shared<pellorin::PoisonMainWeapon1>(30, 3.0f));
    pellorin::DeBuff::TryAppendTo(attack, target, std::make_shared<pellorin::DaggerDot>(3, 15));
    Steps(5);
    // Together they took 45. Had one replaced the other, as happens with two of the same kind,
    // less would be gone.
    EXPECT_FLOAT_EQ(target.Health(), 55);

    target.AddDeBuff(std::make_shared<pellorin::IncreasingHurting>(30, 5.0f));
    target.AddDeBuff(std::make_shared<pellorin::IncreasingHurting>(50, 5.0f));
    AttackFormulaManager::Instance().Push(attack, target);
    // The hit of 10 grows by 50 percent to 15, and 55 - 15 = 40. The earlier 30 percent alone
    // would have left 42.
    EXPECT_FLOAT_EQ(target.Health(), 40) << "the later one counts, alone";
}

TEST_F(FightTest, AStunnedTargetCantBeStunnedAgainAtOnce) {
    Defensive& target = Target();
    auto record = std::make_shared<pellorin::AttackData2>(1);
    record->ControlDuration = 0.5f;
    Offensive& attack = Attack({9, 9});
    attack.Apply(record);
    AttackFormulaManager::Instance().Push(attack, target);
    EXPECT_EQ(target.StunDuration, 0.5f);
    EXPECT_FALSE(target.TryStun(2));
    Steps(0.6f);
    // At most zero rather than equal to it, because the remaining time may run past zero in the
    // last frame.
    EXPECT_LE(target.StunDuration, 0);
    EXPECT_TRUE(target.TryStun(2));
}

// The flash may come again a second after it ended; a hit stop isn't prolonged.
TEST_F(FightTest, SomethingBreakableFlashesTremblesAndStops) {
    Object& root = CreateObject("Crate");
    auto& figure = CreateObject("Figure", &root).Add<Sprite>();
    Defensive& crate = Defensive::CreateDefensiveStructure(root, &figure, Shape("Body", {}), 30, false);
    Offensive& attack = Attack({9, 9});
    auto& effects = *crate.Owner().Get<DefensiveFx>();
    AttackFormulaManager::Instance().Push(attack, crate);
    EXPECT_EQ(crate.CurrentHealth.value, 20);
    EXPECT_TRUE(figure.White);
    EXPECT_TRUE(effects.IsStuck());
    Steps(0.07f);
    EXPECT_FALSE(figure.White);
    // This hit comes 0.07 s after the first, too early for another flash.
    AttackFormulaManager::Instance().Push(attack, crate);
    EXPECT_FALSE(figure.White);
    Steps(0.05f);
    // 0.12 s after the first hit the stop is over, although the second hit fell within it.
    EXPECT_FALSE(effects.IsStuck());
    Steps(1);
    AttackFormulaManager::Instance().Push(attack, crate);
    EXPECT_TRUE(figure.White);
    EXPECT_FALSE(effects.IsStuck());  // the same attack stops nobody for 3 s
    figure.Owner().SetActive(false);  // as a clip does that shows another sprite meanwhile
    // The white must also wear off while the figure itself is inactive, or it would still be white
    // when it is shown again.
    Steps(0.07f);
    EXPECT_FALSE(figure.White);
    effects.WhiteOverlay(true);
    effects.Owner().SetActive(false);  // a monster that dies while it flashes may come back
    effects.Owner().SetActive(true);
    EXPECT_FALSE(figure.White);
}

// Builds a pool of the given size by hand and registers its manager for ordinary monsters only.
// The pool must hold its instances, each with its label, before the manager gets to use them.
DamageNumberManager& MakeNumbers(int count) {
    Object& object = CreateObject("Numbers");
    auto& pool = object.Add<DamageNumberPool>();
    for (int i = 0; i < count; ++i) {
        Object& number = CreateObject("Number", &object);
        auto& label = CreateObject("Digits", &number).Add<Label>();
        pool.Instances.emplace_back(number.Add<DamageNumber>());
        pool.Instances.back()->Text = label;
    }
    auto& numbers = object.Add<DamageNumberManager>();
    numbers.DamageNumberPool = pool;
    object.Add<DamageNumberManagers>().MonsterNormal = numbers;
    return numbers;
}

TEST_F(FightTest, NumbersRiseInStepsAndGrowWithTheirSize) {
    DamageNumberManager& numbers = MakeNumbers(8);
    const DamageNumberPool& pool = *numbers.DamageNumberPool;
    StepFrame();
    Defensive& target = Target();
    AttackFormulaManager::Instance().Push(Attack({9, 9}, 50), target);
    const DamageNumber& first = *pool.Instances[0];
    EXPECT_EQ(first.Text->Text, "50");
    EXPECT_FLOAT_EQ(first.Owner().LocalScale().x, 0.8f);
    EXPECT_NEAR(first.Owner().Position().y, target.Bounds().max.y + 0.12f, 1e-5f);
    for (int i = 1; i < 7; ++i) {
        numbers.Summon(0, {});
    }
    EXPECT_EQ(pool.Instances[1]->Text->Text, "0");
    // The heights fit steps of 0.06: the first of these stands at 0.12, the sixth at 0.42, and the
    // seventh starts from 0.12 again.
    EXPECT_NEAR(pool.Instances[5]->Owner().Position().y, 0.42f, 1e-5f);
    EXPECT_NEAR(pool.Instances[6]->Owner().Position().y, 0.12f, 1e-5f);
}

TEST_F(FightTest, WhoeverLosesNothingShowsAZeroAndLooksUnhurt) {
    const DamageNumberManager& numbers = MakeNumbers(8);
    Object& root = CreateObject("Boss");
    auto& figure = CreateObject("Figure", &root).Add<Sprite>();
    Defensive& boss = Defensive::CreateDefensiveStructure(root, &figure, Shape("Body", {}), 30, false);
    StepFrame();
    KeepHealthAbove(boss, 25);
    AttackFormulaManager::Instance().Push(Attack({9, 9}), boss);
    EXPECT_EQ(boss.CurrentHealth.value, 25);  // the hit could take no more
    // The number tells what was really lost: from 30 down to the limit of 25 is 5, though the hit
    // was worth 10.
    EXPECT_EQ(numbers.Numbers[0], 5);
    Steps(1.2f);  // so that the boss could flash again
    AttackFormulaManager::Instance().Push(Attack({9, 9}), boss);
    EXPECT_EQ(boss.CurrentHealth.value, 25);
    EXPECT_EQ(numbers.index, 2);
    EXPECT_EQ(numbers.Numbers[1], 0);
    EXPECT_FALSE(figure.White);
    // Every push here makes a new attack, so the pause between stops by the same attack can't be
    // the reason.
    EXPECT_FALSE(boss.Owner().Get<DefensiveFx>()->IsStuck());
    KeepHealthAbove(boss, 25, true);
    AttackFormulaManager::Instance().Push(Attack({9, 9}), boss);
    EXPECT_EQ(boss.CurrentHealth.value, 25);
    EXPECT_EQ(numbers.Numbers[2], 10);  // the same hit, shown in full
    // An empty limit lifts the restriction, and the next hit takes its full 10 again.
    KeepHealthAbove(boss, {});
    AttackFormulaManager::Instance().Push(Attack({9, 9}), boss);
    EXPECT_EQ(boss.CurrentHealth.value, 15);
}

TEST_F(FightTest, NumbersOfOneMomentAllStayReadable) {
    constexpr int kCount = 30;  // more than fit above each other
    DamageNumberManager& numbers = MakeNumbers(kCount);
    const Area seen = CreateObject("Camera").Add<host::Camera>().VisibleArea();
    for (int i = 0; i < kCount; ++i) {
        numbers.Summon(100, {{-0.3f, 0}, {0.3f, 1}});
    }
    StepFrame();
    // Each number is compared with those before it, so every pair is checked once.
    std::vector<Area> taken;
    for (const Ref<DamageNumber>& number : numbers.DamageNumberPool->Instances) {
        const Area room = number->Text->Bounds();  // which is twice as high as the digits
        const Area digits = Area::Around(room.Center(), {room.Size().x / 2, room.Size().y / 4});
        EXPECT_TRUE(seen.Contains(digits.min) && seen.Contains(digits.max));
        EXPECT_TRUE(std::ranges::none_of(taken, [&](const Area& other) { return other.Overlaps(digits); }));
        taken.push_back(digits);
    }
}

// Numbers keep apart from their first frame on, because two that touch as they appear are read as one.
TEST_F(FightTest, NumbersOverHimAndOverAMonsterKeepApart) {
    DamageNumberManagers& numbers = content::BuildDamageNumbers();
    CreateObject("Camera").Add<host::Camera>();
    StepFrame();
    // Only 0.2 lies between the two areas, so numbers centred over them could easily meet.
    constexpr Area kHero{{-0.9f, -0.5f}, {-0.5f, 0}}, kMonster{{-0.3f, 0}, {0.3f, 0.4f}};
    for (int i = 0; i < 6; ++i) {
        numbers.Hero->Summon(4, kHero);
        numbers.MonsterNormal->Summon(15, kMonster);
    }
    for (int frame = 0; frame < 8; ++frame) {
        StepFrame();
        // The list starts empty in each frame, since numbers move, but both managers share it. An
        // overlap between a hero's number and a monster's is thus found too.
        std::vector<Area> taken;
        for (const DamageNumberManager* manager : {numbers.Hero.Get(), numbers.MonsterNormal.Get()}) {
            for (const Ref<DamageNumber>& number : manager->DamageNumberPool->Instances) {
                // Unused instances of the pool have no place on the screen and would only report
                // false overlaps.
                if (!number->Owner().IsActive()) {
                    continue;
                }
                const Area room = number->Text->Bounds();
                const Area digits = Area::Around(room.Center(), {room.Size().x / 2, room.Size().y / 4});
                EXPECT_TRUE(std::ranges::none_of(taken, [&](const Area& other) {
                    return other.Overlaps(digits);
                })) << frame;
                taken.push_back(digits);
            }
        }
    }
}

// Goes by whether the label's object is active, not the number's own.
int CountShown(const DamageNumberManager& numbers) {
    return static_cast<int>(std::ranges::count_if(
        numbers.DamageNumberPool->Instances,
        [](const Ref<DamageNumber>& number) { return number->Text->Owner().IsActive(); }));
}

// A dozen equal numbers used to hide the fighters, and what the hero himself had lost.
TEST_F(FightTest, ABlowOnACrowdIsToldOnce) {
    DamageNumberManagers& numbers = content::BuildDamageNumbers();
    CreateObject("Camera").Add<host::Camera>();
    StepFrame();
    constexpr Area kAll{{-0.3f, 0}, {0.3f, 0.4f}};
    numbers.Hero->Summon(9, kAll);
    for (uint64_t monster = 1; monster <= 12; ++monster) {
        // The last argument tells the monsters apart: twelve different ones lose the same amount
        // at the same moment.
        numbers.MonsterNormal->Summon(121, kAll, monster);
    }
    StepFrame();
    EXPECT_EQ(CountShown(*numbers.Hero), 1);
    EXPECT_LE(CountShown(*numbers.MonsterNormal), 2);  // one on either side
    Steps(0.7f);
    for (int blow = 0; blow < 12; ++blow) {
        // Now one monster is struck again and again, with amounts from 80 to 91. No two are equal,
        // so the limit has to hold without equal numbers to merge.
        numbers.MonsterNormal->Summon(80 + blow, kAll, 1);
        Steps(0.1f);
        EXPECT_LE(CountShown(*numbers.MonsterNormal), 3);
    }
}

TEST_F(FightTest, DifficultyAddsAndKindnessSoftens) {
    struct Saved : StandInGame {
        int Difficulty() const override { return 2; }
    } saved;
    ISavedGame::Instance = &saved;
    auto& module = CreateObject("Module").Add<DamageModuleHeroDiffcult>();
    DamageTypes harder = module.Calculate(DamageTypes::OfMass(10));
    // 10 becomes 22: 12 plus another 10 in nine equal shares. Mass holds one share, and the
    // remaining eight make up the rest of the sum.
    EXPECT_FLOAT_EQ(harder.Mass, 12 + 10.0f / 9);
    EXPECT_FLOAT_EQ(harder.Sum(), 22);
    DamageModuleHeroDiffcult::KindnessSpellCount = 20;
    // Each calculation uses up one count. With 20 left the factor is 0.2, giving 4.4; with 19 left
    // it is 1 - 0.76 = 0.24, giving 5.28.
    EXPECT_FLOAT_EQ(module.Calculate(DamageTypes::OfMass(10)).Sum(), 22 * 0.2f);
    EXPECT_FLOAT_EQ(module.Calculate(DamageTypes::OfMass(10)).Sum(), 22 * (1 - 0.8f * 19 / 20));
    DamageModuleHeroDiffcult::KindnessSpellCount = 0;
    // The pointer refers to a local object and must be cleared before that goes out of scope. The
    // count is static as well and would soften hits in later tests.
    ISavedGame::Instance = nullptr;
}

}  // namespace
}  // namespace redev::quastel
