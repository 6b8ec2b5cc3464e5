/*
 * Checks one habit per test, such as mating, growing, feeding on the dead, dizziness or leaving
 * items. Most tests place creatures through WildTest and call Act, UpdateWith or a trigger
 * callback themselves, so that time passes only as far as the test says. The results are read from
 * ages, feelings, stomach contents, active flags and dropped items. The last two tests leave the
 * animals aside and check helpers: copies of templates, bullet distances and the action slots of
 * an animal.
 */
#include <gtest/gtest.h>

#include "content/wildlife/creature_parts.h"
#include "host/drawing/camera.h"
#include "stand_ins.h"
#include "wild_fixture.h"
#include "wildlife/cattle.h"
#include "wildlife/creature_records.h"
#include "wildlife/flying_ribbons.h"
#include "wildlife/pipi_shrimp.h"
#include "wildlife/plants.h"
#include "wildlife/poppy.h"
#include "wildlife/ribbons.h"
#include "wildlife/snail.h"
#include "wildlife/tea_elf.h"
#include "wildlife/template_copies.h"
#include "wildlife/toad.h"

// Habits of single kinds, besides fighting.
namespace redev::quastel {
namespace {

using Items = pellorin::IngredientDatas;

class Habits : public WildTest {};

TEST_F(Habits, GrownShrimpsVanishForTenSecondsToMate) {
    auto &one = Place<PipiShrimp>("PipiShrimp"), &other = Place<PipiShrimp>("PipiShrimp");
    const auto isSeen = [](const PipiShrimp& shrimp) {
        return shrimp.Motor().DamageReciever->Owner().IsActive();
    };
    // Both shrimps must be given the same time, since each keeps its own age and hiding time.
    const auto live = [&](float seconds) {
        one.UpdateWith(seconds);
        other.UpdateWith(seconds);
    };
    // Reviving makes both young again, which the first attempt to mate depends on.
    for (PipiShrimp* shrimp : {&one, &other}) {
        shrimp->Revive();
    }
    one.Mate = other;
    one.Act({.Index = 1});
    EXPECT_TRUE(isSeen(other));  // too young
    live(61);
    // Only one of them acts, yet both vanish. They are still hidden after 9 seconds and back after
    // 9 + 2 = 11, which places the end of the ten seconds between the two checks.
    one.Act({.Index = 1});
    EXPECT_FALSE(isSeen(one));
    EXPECT_FALSE(isSeen(other));
    live(9);
    EXPECT_FALSE(isSeen(other));
    live(2);
    EXPECT_TRUE(isSeen(one));
    EXPECT_TRUE(isSeen(other));
    one.ToDrop = {&Items::ShrimpShell};
    EXPECT_EQ(one.GenerateNewItemsToDrop().size(), 1);
    // Revive takes the drops away again, although ToDrop was filled just before.
    one.Revive();
    EXPECT_TRUE(one.GenerateNewItemsToDrop().empty());
}

TEST_F(Habits, ATeaElfLivesOnLightAndLeavesWhatItCarries) {
    auto& elf = Place<TeaElf>("TeaElf");
    elf.UpdateWith(0.01f);
    EXPECT_GT(elf.Motor().Stomach.Count(), 0);
    // A grown elf leaves two things here: the wood it carries and something of its own. At age 10
    // it leaves neither, so youth holds back the carried item too.
    elf.Motor().Dock.Set(3, std::make_shared<Item>(Items::Wood.GetBackwardCapacity_ItemData()));
    elf.Age = TeaElf::kMatureAge;
    EXPECT_EQ(elf.GenerateNewItemsToDrop().size(), 2);
    elf.Age = 10;
    EXPECT_TRUE(elf.GenerateNewItemsToDrop().empty());
    // The light goes out before the elf acts, so that it can't refill the stomach that is checked
    // next.
    BattleManager::Instance().SunLight.value = 0;
    elf.Act({.Index = 1});
    EXPECT_LE(elf.Motor().Stomach.Count(), 1);  // the elf's young have taken the rest
}

TEST_F(Habits, BonePowderMakesATreeGrowAtOnceAndOnlyOnce) {
    auto& tree = Place<TreePerson>("TreePerson");
    tree.Age = 0;
    const float size = tree.Owner().LocalScale().x;
    // Both powders are used up, but only the first has an effect. If each multiplied the size, the
    // tree would end at 2.5 * 2.5 = 6.25 times its first size instead of 2.5.
    for (int i = 0; i < 2; ++i) {
        auto powder = std::make_shared<ItemData>();
        powder->SetKey("BonePowder");
        DropItem* drop = BattleManager::Instance().Drop(powder, {}, Vec2{});
        // The trigger is called directly, so no physics step is needed to bring powder and tree
        // together.
        tree.OnTriggerEnter(*drop->Collider);
        EXPECT_FALSE(drop->Root->IsActive());
    }
    EXPECT_EQ(tree.Age, PlantBase::kMatureAge);
    EXPECT_FLOAT_EQ(tree.Owner().LocalScale().x, 2.5f * size);
}

TEST_F(Habits, AWaspEatsWhatHasDiedAndLeavesWhoLivesAlone) {
    auto& wasp = Place<FlyRibbon>("FlyRibbon");
    auto &dead = Place<TreePerson>("TreePerson"), &alive = Place<TreePerson>("TreePerson");
    // Both trees stand in the same spot, so the wasp can tell them apart only by whether they are
    // dead.
    for (TreePerson* tree : {&dead, &alive}) {
        tree->Owner().SetPosition({0.55f, 0});
    }
    dead.Hurt(Hit(999));
    const float health = alive.Motor().Health.value;
    Run(1);
    // Eating up a dead tree may take several bites, five at most. The body is set to be simulated
    // before every one of them, so that no bite depends on the state in which the last one left
    // it.
    for (int bite = 0; bite < 5 && dead.Owner().IsActive(); ++bite) {
        wasp.Rigidbody->Simulated = true;
        wasp.Act({});
        wasp.UpdateWith(1);
    }
    EXPECT_FALSE(dead.Owner().IsActive());
    EXPECT_EQ(alive.Motor().Health.value, health);
}

TEST_F(Habits, APoppyEndsOnlyItsOwnDizziness) {
    auto& effect = CreateObject("Camera").Add<Camera>().Owner().Add<CameraPostEffect>();
    effect.SetEnabled(false);
    struct Victim : StandInHero {
        Ref<host::Collider> Body;
        host::Collider* DamageReciever() const override { return Body.Get(); }
    };
    auto &one = Place<Poppy>("Poppy"), &other = Place<Poppy>("Poppy");
    auto& hero = CreateObject("Hero").Add<Victim>();
    // The hero gives the other poppy's collider as his own receiver. A hit reported with that
    // poppy as Defensive therefore counts as a hit on the hero.
    hero.Body = other.Collider();  // any receiver will do
    BattleManager::Instance().SetHero(&hero);
    one.Dizziness.HitCallback({.Defensive = other});
    EXPECT_TRUE(effect.Enabled());
    // Even 100 seconds on the other poppy's timer leave the effect on, because that poppy didn't
    // cause it. The one that did ends it within 3 seconds.
    other.Dizziness.UpdateWith(100);
    EXPECT_TRUE(effect.Enabled());
    one.Dizziness.UpdateWith(3);
    EXPECT_FALSE(effect.Enabled());
}

TEST_F(Habits, ABrainKnowsItsMateAndTheFarthestOfItsKind) {
    auto &toad = Place<Toad>("Toad"), &near = Place<Toad>("Toad"), &far = Place<Toad>("Toad");
    // The snail is the farthest of all at x = 1.9, but it is of another kind, so the toad at 1.6
    // has to be the answer.
    Place<Snail>("Snail").Owner().SetPosition({1.9f, 0.2f});
    near.Owner().SetPosition({0.7f, 0});
    far.Owner().SetPosition({1.6f, 0});
    EXPECT_EQ(toad.Owner().Get<BasicAI_mod>()->FindAlly(), &far.Collider()->Owner());
    auto& cow = Place<Cow>("Cow");
    auto& bull = Place<Bull>("Bull");
    // For a cow the search gives her mate, although a bull is another type.
    EXPECT_EQ(cow.Owner().Get<BasicAI_mod>()->FindAlly(), &bull.Owner());
}

TEST_F(Habits, AnOlderBulletEndsAMosquito) {
    auto& mosquito = Place<SimpleRibbon>("SimpleRibbon");
    auto& event = mosquito.Owner().Add<SimpleRibbonHitEvent>();
    event.SimpleRibbon = mosquito;
    // The event carries no damage. Its reference to the mosquito is enough to end it.
    event.Hitting();
    EXPECT_FALSE(mosquito.IsVital());
}

TEST_F(Habits, APoppysJuicePutsALeafhopperInLove) {
    auto& hopper = Place<Ribbon>("Ribbon");
    auto& poppy = Place<Poppy>("Poppy");
    poppy.Owner().SetPosition({-0.3f, 0});
    // One step lets physics take in the poppy's new position before the hopper reaches to the left
    // for it.
    Run(1);
    EXPECT_EQ(hopper.Feeling(), Feeling::Hunger);
    hopper.Act({.Positon = {-1, 0, 0}});
    EXPECT_EQ(hopper.Feeling(), Feeling::Love);
    EXPECT_EQ(hopper.Motor().Stomach.Count(), 1);
}

TEST_F(Habits, ADropperDecidesWhatItsCreatureLeaves) {
    auto& toad = Place<TeaElf>("TeaElf");
    // Without a Dropper this elf would leave an item of its own. With one, the listed drops
    // replace that instead of adding to it.
    toad.Owner().Add<Dropper>().Drops = {Items::Wood.GetBackwardCapacity_ItemData()};
    toad.Hurt(Hit(999));
    toad.UpdateWith(2.1f);
    EXPECT_EQ(WhatLiesAbout(), std::vector<std::string>{Items::Wood.Name});
}

TEST_F(Habits, CopiesComeBackAndBulletsFlyDifferentlyFar) {
    Object& tree = CreateTemplate("Tree");
    auto& cat = CreateObject("Cat").Add<CopyCat>();
    cat.Target = tree;
    Run(2);
    // This reference is kept apart from cat.Clone, which later points to the new copy. It turns
    // empty once the first copy is destroyed, and that is how the test sees that Clear has worked.
    const Ref<Object> first = cat.Clone;
    ASSERT_TRUE(first);
    auto& cats = CreateObject("Cats").Add<CopyCats>();
    cats.Cats = {cat};
    cats.Clear();
    Run(2);
    EXPECT_FALSE(first);
    EXPECT_EQ(cat.Clone->Parent(), &cat.Owner());

    Object& volley = CreateObject("Volley");
    for (int i = 0; i < 2; ++i) {
        content::wild::AddBullet(volley, {}).Distance = 4;
    }
    auto& random = volley.Add<DistanceRandomize>();
    // Start comes before Randomize and after the bullets have been added to the volley.
    random.Start();
    random.Randomize();
    std::vector<Bullet*> bullets;
    volley.CollectBelow(bullets, true);
    for (const Bullet* bullet : bullets) {
        // The range is 4 to 4.3: the distance set above may grow by up to 0.3 but never shrinks.
        EXPECT_NEAR(bullet->Distance, 4.15f, 0.15f);
    }
}

TEST_F(Habits, AnAnimalNeverTiresOfWhatItCanDo) {
    AnimalActions actions;
    actions.Items[2] = std::make_shared<Item>(Items::Wood.GetBackwardCapacity_ItemData());
    actions.Items[2]->Count = 9;
    actions.Items[2]->Life = 0;
    // Reading through actions[2] instead of Items[2] matters. This access makes the worn-out item
    // valid again, sets its count from 9 to 1 and records the slot as the last one changed.
    EXPECT_TRUE(actions[2]->IsValid());
    EXPECT_EQ(actions[2]->Count, 1);
    EXPECT_EQ(actions.LastChangedIndex, 2);
    // Emptying a slot counts as a change too.
    actions.Set(5, nullptr);
    EXPECT_EQ(actions.LastChangedIndex, 5);
}

}  // namespace
}  // namespace redev::quastel
