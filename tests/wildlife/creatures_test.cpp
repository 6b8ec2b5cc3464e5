/*
 * Plays out scenes with real creatures, built by PlaceCreature and moved by the physics, to check
 * how they climb, flee, fight, breed and return. The fixture keeps a BattleManager running through
 * a Ticker and adds a camera, since creatures behave differently out of view. Place switches a
 * creature's own will off, so that a test steers it with SetStick and Act; tests about behaviour
 * call PlaceCreature directly and keep the AI. Most scenes run frame by frame until a condition
 * holds or a limit is reached, and then check where the creature ended up.
 */
#include "content/wildlife/creatures.h"

#include <gtest/gtest.h>

#include "combat/boss_position.h"
#include "content/wildlife/food_web.h"
#include "framework/game_side.h"
#include "host/drawing/camera.h"
#include "host/physics/physics.h"
#include "host_fixture.h"
#include "wildlife/cattle_species.h"
#include "wildlife/plants.h"
#include "wildlife/snail.h"
#include "wildlife/spawners.h"
#include "wildlife/species.h"
#include "wildlife/swimmers.h"
#include "wildlife/tea_elf.h"
#include "wildlife/toad.h"
#include "wildlife/wall_climbing.h"

namespace redev::quastel {
namespace {

// Passes the scene's updates on to the BattleManager, which is a plain member of the fixture and
// gets none by itself. Battle must be set before the first frame, because it is used without a
// check.
struct Ticker : Component {
    BattleManager* Battle = nullptr;
    void Update(float dt) override { Battle->Update(dt); }
    void FixedUpdate(float dt) override { Battle->FixedUpdate(dt); }
};

class Wild : public HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        _battle.MainThreadStart();
        CreateObject("Ticker").Add<Ticker>().Battle = &_battle;
        CreateObject("Camera").Add<Camera>();
    }
    // Takes the middle and the full size: {0, -0.5} with {8, 1} makes a floor whose top is at y =
    // 0, as most tests use it.
    static void AddBlock(Vec2 middle, Vec2 size) {
        Object& block = CreateObject("Block");
        block.SetPosition(middle);
        block.Add<BoxCollider>().Size = size;
    }
    // Places a creature without its AI.
    template <class T>
    static T& Place(const char* species, Vec2 place) {
        Object& creature = content::PlaceCreature(species, place);
        DestroyNow(creature.Get<BasicAI_mod>());
        // Not every species has a council, so it is looked up first; it is only disabled and stays
        // on the creature.
        if (auto* council = creature.Get<DecisionCouncil>()) {
            council->SetEnabled(false);
        }
        return *creature.Get<T>();
    }
    // A blow without an attacker, for tests in which only the damage counts.
    static AttackResult Hit(IDefensive& whom, float damage) {
        return {nullptr, whom, DamageTypes::OfMass(damage), 100};
    }

private:
    BattleManager _battle;
};

TEST_F(Wild, ASnailCrawlsUpAWallAndAlongTheCeiling) {
    AddBlock({0, -0.5f}, {8, 1});
    // The wall's right face is at x = -2 + 0.5 = -1.5, and the ceiling's underside at y = 2.5 -
    // 0.5 = 2, so the snail starts in a corner that is open to the right.
    AddBlock({-2, 1}, {1, 4});
    AddBlock({0, 2.5f}, {8, 1});
    auto& snail = Place<Snail>("Snail", {-1, 0});
    // Pushes the stick anew before each frame until the condition holds, for at most 1200 frames.
    // It asks once more at the end, so running out of frames returns false.
    const auto crawl = [&](Vec2 stick, auto until) {
        for (int frame = 0; frame < 1200 && !until(); ++frame) {
            snail.SetStick(stick);
            Run(1);
        }
        return until();
    };
    const auto leans = [&](Vec2 normal) { return (snail.Grip.Normal() - normal).Length() < 0.1f; };
    ASSERT_TRUE(crawl({-1, 0.5f}, [&] { return leans({1, 0}) && snail.Position().y > 1; }));
    // A quarter turn to the right, 270 degrees, makes the snail's up direction point away from the
    // wall, to {1, 0}. On the ceiling it hangs upside down at 180.
    EXPECT_NEAR(snail.Owner().Angles().z, 270, 5);
    ASSERT_TRUE(crawl({0.5f, 1}, [&] { return leans({0, -1}) && snail.Position().x > 0; }));
    EXPECT_NEAR(snail.Owner().Angles().z, 180, 5);
}

TEST_F(Wild, ASnailThatIsThrownLeavesNoSlimeInTheAir) {
    AddBlock({0, -0.5f}, {8, 1});
    auto& snail = Place<Snail>("Snail", {-2, 0});
    snail.SetHiding(true);
    snail.Motor().Rigidbody->SetVelocity({4, 3});
    // Starts 0.1 above the floor, so slime on the ground is allowed and anything higher fails.
    constexpr Area kAir{{-4, 0.1f}, {4, 4}};
    for (int frame = 0; frame < 60; ++frame) {
        Run(1);
        for (const Ref<Object>& strip : snail.Trail->Segments) {
            ASSERT_FALSE(kAir.Contains(strip->Position().XY()));
        }
    }
}

TEST_F(Wild, WhoClimbsWallsReachesATargetAboveAndFallsWithoutOne) {
    AddBlock({0, -0.5f}, {8, 1});
    AddBlock({2, 1}, {1, 4});
    Object& climber = CreateObject("Climber");
    climber.Layer = CreatureUtility::LayerCreature;
    climber.SetPosition({0.8f, 0.2f});
    climber.Add<Body>();
    climber.Add<CircleCollider>().Size = 0.2f;
    Object& grip = CreateObject("Grip", &climber);
    grip.SetLocalPosition({});
    // Larger than the body's 0.2, so the grip touches a wall slightly before the body does.
    grip.Add<CircleCollider>().Size = 0.3f;
    auto& climbs = climber.Add<WallClimb2D>();
    climbs.MyTransform = climber;
    climbs.Rigidbody = *climber.Get<Body>();
    climbs.Rotation = climber;
    climbs.Grip.StickChecker = *grip.Get<Collider>();
    // The climb doesn't step itself; the loop below calls UpdateWith once for each frame.
    climbs.WillFixedUpdate = false;
    Run(2);
    climbs.SetTarget({2, 2.5f, 0});
    for (int step = 0; step < 900 && climber.Position().y < 2; ++step) {
        climbs.UpdateWith(0.02f);
        Run(1);
    }
    EXPECT_GT(climber.Position().y, 1.9f);
    // It climbs the block's left face, so its up direction is to the left, which is a turn of 90
    // degrees.
    EXPECT_NEAR(climber.Angles().z, 90, 8);
    // Open air, away from both floor and wall: without a hold the normal must fall back to
    // straight up, and gravity must be on again.
    climber.SetPosition({-2, 3});
    Run(1);
    climbs.UpdateWith(0.02f);
    EXPECT_EQ(climbs.Grip.Normal(), Vec2(0, 1));
    EXPECT_EQ(climbs.Rigidbody->GravityScale, 1);
}

TEST_F(Wild, AGrownTreeGivesOneGuavaForABlowAndFearsTheNext) {
    AddBlock({0, -0.5f}, {8, 1});
    auto& tree = Place<TreePerson>("TreePerson", {0, 0});
    Run(2);
    tree.Age = 0;
    tree.UpdateWith(100);
    EXPECT_FALSE(tree.Fruits->ActiveSelf());  // too young
    tree.Age = PlantBase::kMatureAge;
    tree.UpdateWith(100);
    ASSERT_TRUE(tree.Fruits->ActiveSelf());
    // A blow without damage leaves the fruit on the tree; the next one, with a damage of 1, takes
    // it and scares the tree.
    tree.Hurt(Hit(tree, 0));
    EXPECT_TRUE(tree.Fruits->ActiveSelf());
    tree.Hurt(Hit(tree, 1));
    EXPECT_FALSE(tree.Fruits->ActiveSelf());
    EXPECT_EQ(tree.Feeling(), Feeling::Scared);
}

TEST_F(Wild, CattleStampWhereTheyLand) {
    AddBlock({0, -0.5f}, {8, 1});
    auto& cow = Place<Cow>("Cow", {0, 1.5f});
    // Stops at the first smoke, so the count is read before it can fade again.
    for (int frame = 0; frame < 120 && cow.LandSmoke->Count() == 0; ++frame) {
        Run(1);
    }
    EXPECT_GT(cow.LandSmoke->Count(), 0);
}

TEST_F(Wild, CattleRestWhileNobodySeesThem) {
    constexpr float kUnseenPlace = 50;
    AddBlock({kUnseenPlace, -0.5f}, {8, 1});
    auto& cow = Place<Cow>("Cow", {kUnseenPlace, 0.2f});
    // A resting animal is one whose body is taken out of the physics simulation.
    const auto isAwake = [&cow] { return cow.Motor().Rigidbody->Simulated; };
    for (int frame = 0; frame < 600 && isAwake(); ++frame) {
        Run(1);
    }
    ASSERT_FALSE(isAwake());
    // The loop ends at the first frame awake, so even a short waking is caught by the check after
    // it.
    for (int frame = 0; frame < 120 && !isAwake(); ++frame) {
        cow.Jump();  // as its AI does now and then
        Run(1);
    }
    EXPECT_FALSE(isAwake());
}

TEST_F(Wild, ABullRamsFasterThanItsBrainWantsItToWalk) {
    AddBlock({0, -0.5f}, {20, 1});
    auto& bull = Place<Bull>("Bull", {-3, 0.2f});
    // A second to land and settle, so the start is measured at rest.
    Run(60);
    const float from = bull.Owner().Position().x;
    bull.Act({.Positon = {3, 0, 0}, .Index = 3});
    for (int frame = 0; frame < 90; ++frame) {
        // The stick asks for a slow walk only, so more than 1 of distance in 90 frames has to come
        // from the ram.
        bull.SetStick({0.1f, 0});
        Run(1);
    }
    EXPECT_GT(bull.Owner().Position().x, from + 1);
}

// The hit stop holds its body, and its brain wants to walk on: neither may swallow the blow's force.
TEST_F(Wild, ABlowThrowsAnAnimalBackByAboutItsWidth) {
    AddBlock({0, -0.5f}, {20, 1});
    auto& toad = Place<Toad>("Toad", {0, 0.2f});
    Run(60);
    const float from = toad.Owner().Position().x;
    PlainOffensive blow;
    // The blow comes from 0.5 to the left, so the toad should fly to the right, while the stick
    // below pulls it left.
    blow.From = toad.Owner().Position() - Vec3{0.5f, 0, 0};
    blow.Data = std::make_shared<AttackData>();
    toad.Hurt({blow, toad, DamageTypes::OfMass(15), 100});
    for (int frame = 0; frame < 20; ++frame) {
        toad.SetStick({-1, 0});
        Run(1);
    }
    EXPECT_NEAR(toad.Owner().Position().x, from + 0.45f, 0.2f);
}

TEST_F(Wild, ATeaElfFleesForSevenSecondsWhereverItsBrainWantsToGo) {
    AddBlock({0, -0.5f}, {30, 1});
    auto& elf = Place<TeaElf>("TeaElf", {0, 0.2f});
    // Holds the stick to the right for the given seconds, at 60 frames each, and returns how far
    // the elf got; below zero means it went left against the stick.
    const auto wayAfter = [&elf](int seconds) {
        const float from = elf.Owner().Position().x;
        for (int frame = 0; frame < seconds * 60; ++frame) {
            elf.SetStick({1, 0});
            Run(1);
        }
        return elf.Owner().Position().x - from;
    };
    Run(60);
    // The danger is placed on the right, just where the stick wants to go.
    elf.Act({.Positon = elf.Position() + Vec3{1, 0, 0}});
    EXPECT_LT(wayAfter(6), -1);
    // Covers seconds 6 to 8, in which the flight ends, and so it isn't checked; after it the elf
    // must obey the stick again.
    wayAfter(2);
    EXPECT_GT(wayAfter(1), 0);
}

TEST_F(Wild, SwimmersSuffocateOnLandAndATadpoleGoesWithItsLastHit) {
    auto& tadpole = Place<Tadpole>("Tadpole", {0, 0});
    Run(2);
    tadpole.Health.value = 10;
    tadpole.UpdateWith(2);
    // Out of water, two seconds cost 2 health: 10 becomes 8.
    EXPECT_FLOAT_EQ(tadpole.Health.value, 8);
    tadpole.Rigidbody->Simulated = false;  // far from the camera, where it feels no pond
    tadpole.UpdateWith(2);
    EXPECT_FLOAT_EQ(tadpole.Health.value, 8);
    tadpole.Rigidbody->Simulated = true;
    // This blow uses up the 8 that are left, yet the tadpole stays; the next one removes it.
    tadpole.Hurt(Hit(tadpole, 8));
    EXPECT_TRUE(tadpole.Owner().IsActive());
    tadpole.Hurt(Hit(tadpole, 1));
    EXPECT_FALSE(tadpole.Owner().IsActive());
}

TEST_F(Wild, ASpeciesNeverOutgrowsItsPool) {
    auto& toads = SpecisManager::FindOrCreate("Tadpole", Species::Toad);
    // The name and the species together find a manager: the same pair gives the same one, and
    // another name gives a new one even for the same species.
    ASSERT_EQ(&SpecisManager::FindOrCreate("Tadpole", Species::Toad), &toads);
    ASSERT_NE(&SpecisManager::FindOrCreate("Toad", Species::Toad), &toads);
    EXPECT_EQ(toads.ForceBreed({}), nullptr);
    Tadpole* pool[3];
    for (Tadpole*& tadpole : pool) {
        tadpole = &Place<Tadpole>("Tadpole", {0, 0});
        toads.Register(*tadpole);
        // Registering twice must count once: three tadpoles, not six.
        toads.Register(*tadpole);
    }
    EXPECT_EQ(toads.GetCurrenPopulation(), 3);
    // Breed only wakes a member that is inactive, and gives nothing while all are in use.
    // ForceBreed takes active ones as well, in the order of their registration.
    EXPECT_EQ(toads.Breed({4, 0}), nullptr);
    EXPECT_EQ(toads.ForceBreed({4, 0}), pool[0]);
    EXPECT_EQ(toads.ForceBreed({5, 0}), pool[1]);
    EXPECT_EQ(pool[1]->Owner().Position().x, 5);
    pool[2]->Owner().SetActive(false);
    EXPECT_EQ(toads.GetCurrenPopulation(), 2);
    EXPECT_EQ(toads.Breed({6, 0}), pool[2]);
    // CollectInstances replaces the list with what hangs below the manager, and only this one
    // does, so 3 members become 1.
    pool[0]->Owner().SetParent(&toads.Owner());
    toads.CollectInstances();
    EXPECT_EQ(toads.GetCurrenPopulation(), 1);
    toads.Clear();
    EXPECT_EQ(toads.GetCurrenPopulation(), 0);
}

TEST_F(Wild, WhoIsGoneComesBackUnseen) {
    const auto comesBack = [](float x) {
        Object& creature = content::PlaceCreature("Tadpole", {x, 0});
        auto& spawner = CreateObject("Home").Add<Spawner>();
        spawner.Owner().SetPosition({x, 0});
        spawner.Instance = creature;
        // One update while the creature is still there, before it vanishes. After that 499 is too
        // short a wait and 499 + 2 = 501 is enough.
        spawner.Update(1);
        creature.SetActive(false);
        spawner.Update(499);
        EXPECT_FALSE(creature.IsActive());
        spawner.Update(2);
        return creature.IsActive();
    };
    // The same wait doesn't bring it back at 0, in view of the camera, but does at 30.
    EXPECT_FALSE(comesBack(0));
    EXPECT_TRUE(comesBack(30));
}

TEST_F(Wild, WhoWasKilledIsAtHomeAgainNinetySecondsLaterInFullHealth) {
    content::PlaceReturningCreature("PipiShrimp", {30, 0});
    Run(2);
    auto& home = *FindFirst<Spawner>();
    auto& shrimp = *home.Instance->Get<CreatureUtility>();
    // Time that passes while the shrimp lives must not count: after its death 89 is still too
    // early, and 89 + 2 = 91 is enough.
    home.Update(200);
    shrimp.Hurt({.Damage = DamageTypes::OfMass(99)});
    ASSERT_TRUE(shrimp.Dead);
    // Death leaves the body lying; these further blows are what makes it vanish.
    for (int i = 0; i < 5; ++i) {
        shrimp.Hurt({.Damage = DamageTypes::OfMass(1)});
    }
    ASSERT_FALSE(home.Instance->IsActive());
    home.Update(89);
    EXPECT_FALSE(home.Instance->IsActive());
    home.Update(2);
    ASSERT_TRUE(home.Instance->IsActive());
    EXPECT_FALSE(shrimp.Dead);
    // The collider's layer has to be back as well, not just the health.
    EXPECT_EQ(shrimp.MovingCollider->Owner().Layer, CreatureUtility::LayerCreature);
    shrimp.Hurt({.Damage = DamageTypes::OfMass(99)});
    EXPECT_TRUE(home.Instance->IsActive());  // its body stays again, until it takes more blows
}

TEST_F(Wild, CattleStandStillDuringTalks) {
    AddBlock({0, -0.5f}, {40, 1});
    for (const char* species : {"Cow", "Bull", "Goat", "Boar"}) {
        Object& one = content::PlaceCreature(species, {0, 0.2f});
        // The place to compare with is taken only after this, so an early leap or the landing
        // doesn't count as walking.
        Run(200);  // it may have leapt at first
        const Vec2 from = one.Position().XY();
        for (int frame = 0; frame < 300; ++frame) {
            Run(1);
            ASSERT_LT((one.Position().XY() - from).Length(), 0.02f) << species;
        }
        // Removed at once, so that the next species has the same spot to itself.
        DestroyNow(&one);
    }
}

// The menus' state: without one, creatures wait as they do during talks.
struct Playing : Component, IFlowManager {
    int Current() const override { return 1; }
};

TEST_F(Wild, AnAngryOrHungryToadGoesForTheBossIfItIsOnTheHerosSide) {
    IFlowManager::Instance = CreateObject("Flow").Add<Playing>();
    AddBlock({0, -0.5f}, {16, 1});
    Object& boss = CreateObject("Boss");
    boss.SetPosition({-6, 0});
    BossPosition::Transform = boss;
    // Lets a new toad of the given side live for 400 frames, after making it hungry or angry, and
    // returns where it ended up. The position is read before the toad is destroyed.
    const auto hopsTo = [&](const Faction& side, bool hungry) {
        auto& toad = *content::PlaceCreature("Toad", {0, 0}).Get<Toad>();
        toad.Side = &side;
        Run(2);
        if (hungry) {
            // A stomach with this much room makes it hungry; otherwise a small blow makes it
            // angry.
            toad.Motor().Stomach.SpaceCapacity = 100;
        } else {
            toad.Hurt(Hit(toad, 1));
        }
        Run(400);
        const float x = toad.Position().x;
        DestroyNow(&toad.Owner());
        return x;
    };
    for (bool hungry : {false, true}) {
        EXPECT_LT(hopsTo(content::HeroSide(), hungry), -2.9f);  // as far as the toad stays awake
        // A toad of another side hops about, now and then towards the boss, too.
        const auto hopsElsewhere = [&] { return hopsTo(content::wild::SideOf("Toad"), hungry) > -2.9f; };
        // Chance is at work, so up to five toads may try; the first that stays away from the boss
        // ends the row.
        EXPECT_TRUE(hopsElsewhere() || hopsElsewhere() || hopsElsewhere() || hopsElsewhere() ||
                    hopsElsewhere());
    }
}

// The pictures only need to differ, since the test compares pointers. Tallies[n - 1] is the
// picture for n strokes, and full fives come first: 12 = 5 + 5 + 2 shows five[4], five[4] and
// five[1], and the fourth digit stays without an image.
TEST_F(Wild, TheReportCountsInStrokesOfFive) {
    static const Picture* const five[] = {host::FindPicture("fx/dust"), host::FindPicture("fx/hit"),
                                          host::FindPicture("fx/rain"), host::FindPicture("fx/snow"),
                                          host::FindPicture("fx/drop")};
    auto& row = CreateObject("Row").Add<EcoReportRow>();
    std::ranges::copy(five, row.Tallies.begin());
    for (int i = 0; i < 4; ++i) {
        row.Digits.emplace_back(CreateObject("Digit").Add<Sprite>());
    }
    row.Refresh(12);
    const Picture* expected[] = {five[4], five[4], five[1], nullptr};
    for (size_t i = 0; i < 4; ++i) {
        EXPECT_EQ(row.Digits[i]->Image, expected[i]) << i;
    }
}

}  // namespace
}  // namespace redev::quastel
