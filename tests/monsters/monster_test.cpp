/*
 * Builds monsters from a small prefab made in code and checks how they die, return, move, fight
 * and keep apart in a simulated world. A test adjusts the fixture's kind first and constructs its
 * monsters afterwards, because a monster is set up from the kind as it is at that moment. Tests of
 * movement play the game loop themselves: MoveUpdate chooses a velocity towards a given way, and
 * Run then lets the world carry it out. The monster list is shared by all monsters, and it has to
 * be updated before it tells of births and deaths.
 */
#include "monsters/monster.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <vector>

#include "combat/attack_data.h"
#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "content/battle_scene.h"
#include "framework/layers.h"
#include "host/animation/clip.h"
#include "host/physics/body.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "host_fixture.h"
#include "monsters/action_data2.h"
#include "monsters/boss_callbacks.h"
#include "monsters/crowd.h"
#include "monsters/defensive_modules.h"
#include "monsters/gliding_methods.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"
#include "monsters/moving_methods.h"
#include "monsters/path_finder.h"
#include "monsters/summoning_callbacks.h"
#include "scene/battle_area.h"
#include "stand_ins.h"

namespace pellorin {
namespace {

constexpr float kFrameTime = 1.0f / 60;

// A kind of monster that only has a figure.
class Doll : public MonsterData2 {
public:
    // FindAsset reads both when it builds the prefab, so a test sets them before it constructs a
    // monster.
    bool HasFigure = true, Flies = false;

    // The full health of 100 is what later checks compare with, such as "less than 100" for a
    // monster that was hit.
    Doll() { Sections = {{100}}; }
    // Builds a new prefab at each call. The names of the children matter, because the tests'
    // actions, counters, chains and spikes look their parts up by them.
    MonsterAsset FindAsset() const override {
        // The clips are static, so they are kept once and later calls hand out the same pointers,
        // though the prefab is new.
        static const Clip* idle = host::KeepClip(Clip("Doll Idle").Lasts(1));
        Object& prefab = CreateObject("Prefab");
        static const Clip* slash = host::KeepClip(Clip("Slash").Lasts(1));
        Object& figure = CreateObject("Animated", &prefab);
        CreateObject("Guard", &figure);
        CreateObject("Warn_Melee", &figure).Add<host::SoundEmitter>();
        if (HasFigure) {
            figure.Add<host::Animator>();
        }
        CreateObject("DamageReciever", &prefab).Add<BoxCollider>();
        // The box is centred on the root and so spans 3 units to either side.
        // AttackOnlyWhoIsInReach relies on this width.
        CreateObject("Reach", &prefab).Add<BoxCollider>().Size = {6, 1};
        CreateObject("Link", &prefab);
        CreateObject("Hook", &prefab);
        CreateObject("Tentacle", &prefab).Add<BoxCollider>();
        if (Flies) {
            CreateObject("[Fly]", &prefab);
        }
        // The prefab is an ordinary object of the scene. If it stayed active, its colliders would
        // take part beside those of the monsters.
        prefab.SetActive(false);
        return {.ID = "Doll", .Prefab = prefab, .Idle = idle, .Die = idle, .AllClips = {idle, slash}};
    }
};

class Monsters : public host::HostTest {
protected:
    Doll Kind;

    // Each call makes another hero and points IHero::Instance at him, so whoever asks for the hero
    // gets the newest one.
    static void StandHeroAt(host::Vec2 place) {
        auto& hero = CreateObject("Hero").Add<redev::StandInHero>();
        hero.Owner().SetPosition(place);
        redev::IHero::Instance = hero;
    }
    // Updates the list before counting, so that the number includes what happened since the last
    // call. Some tests call it for the update alone.
    static int Listed() {
        MonsterList::Instance().Update(kFrameTime);
        return MonsterList::Instance().Count();
    }
};

TEST_F(Monsters, DieAndComeBack) {
    Monster doll("doll", Kind);
    EXPECT_EQ(doll.Defensive->CurrentHealth.value, 100);
    EXPECT_EQ(Listed(), 1);
    // The stun is given before the death so that the check after Revive can tell whether it was
    // carried over into the new life.
    doll.Defensive->TryStun(1);  // by the blow that kills it
    doll.Kill();
    Listed();
    EXPECT_TRUE(doll.IsDead());
    EXPECT_EQ(Listed(), 0);
    doll.Revive({1, 2});
    EXPECT_FALSE(doll.Stunned());
    // Reviving a monster that already lives must not enter it a second time; the last two checks
    // would then count 2.
    doll.Revive({1, 2});
    EXPECT_EQ(doll.Defensive->CurrentHealth.value, 100);
    EXPECT_EQ(doll.WorldPosition(), (host::Vec2{1, 2}));
    EXPECT_EQ(Listed(), 1);
    EXPECT_EQ(Monster::monsters.size(), 1u);
}

// A parked monster counts as dead from the start and isn't listed, but differs from a failed one
// in that it can be revived.
TEST_F(Monsters, OfAPoolAreBornDead) {
    const std::shared_ptr<Monster> doll = Monster::MakeParked(Kind, false);
    EXPECT_TRUE(doll->IsDead());
    EXPECT_TRUE(doll->CanRevive());
    EXPECT_EQ(Listed(), 0);
    doll->Revive({});
    EXPECT_FALSE(doll->IsDead());
    EXPECT_EQ(Listed(), 1);
}

TEST_F(Monsters, ThatCannotBeMadeLeaveNothing) {
    Kind.HasFigure = false;
    Monster doll("doll", Kind);
    EXPECT_FALSE(doll.IsValid());
    EXPECT_EQ(Listed(), 0);
    // The object is looked for after a frame has passed, so one that is removed at the end of a
    // frame counts as gone.
    Run(1);
    EXPECT_EQ(host::Find("doll"), nullptr);
    doll.SetIsHeroFaction(true);  // works without a body, too
    doll.Destroy();
}

TEST_F(Monsters, WarnTheHeroOfNothingOnceTheyFightForHim) {
    const auto warns = [](const Monster& doll) {
        return doll.FindPart("Warn_Melee")->Get<host::SoundEmitter>()->Enabled();
    };
    // There are two ways to the hero's side, from birth through the last argument and later
    // through SetIsHeroFaction. Both have to switch the warning sound off.
    Monster doll("doll", Kind), born("friend", Kind, true);
    EXPECT_TRUE(warns(doll));
    EXPECT_FALSE(warns(born));
    doll.SetIsHeroFaction(true);
    EXPECT_FALSE(warns(doll));
}

TEST_F(Monsters, UseOnlyWhatIsMarkedSolo) {
    // One clip is named twice on purpose: two records with the same clip still make two actions,
    // hence 3 and not 2.
    for (const char* clip : {"Doll Idle", "Slash", "Doll Idle"}) {
        Kind.Actions.push_back(std::make_shared<ActionData2>());
        Kind.Actions.back()->AnimationClipName = clip;
    }
    // This temporary monster shows the count while nothing is marked. The mark set below takes
    // effect in the next monster made from the kind.
    EXPECT_EQ(Monster("doll", Kind).AllActions.size(), 3u);
    Kind.Actions[1]->Solo = true;
    const Monster doll("doll", Kind);
    ASSERT_EQ(doll.AllActions.size(), 1u);
    EXPECT_EQ(doll.AllActions[0]->Name, "Slash");
}

TEST_F(Monsters, AttackOnlyWhoIsInReach) {
    Kind.Actions = {std::make_shared<ActionData2>()};
    Kind.Actions[0]->AnimationClipName = "Slash";
    Kind.Actions[0]->rangeNameRelativeToPrefabRoot = "Reach";
    Monster doll("doll", Kind), prey("prey", Kind);
    // Both come from the same kind and would be on the same side, so the prey has to change sides
    // before it can be attacked.
    prey.SetIsHeroFaction(true);
    // At 2 and -3 the prey is within the limit of 3.5, at 5 and -4 it is beyond. The signs show
    // that the reach counts on both sides.
    for (const float away : {2.0f, 5.0f, -3.0f, -4.0f}) {
        prey.SetWorldPosition({away, 0});
        Run(2);
        EXPECT_EQ(doll.AllActions[0]->CanExecute(), std::abs(away) < 3.5f) << away;
    }
}

TEST_F(Monsters, OfOlderBodiesFlyAtAPaceOfTheirOwn) {
    Kind.Flies = true;
    Monster doll("doll", Kind);
    // The ways are 5 and 0.1 long, yet both must lead to a speed of 1.6. For {3, 4} that is a
    // velocity of {0.96, 1.28}.
    for (const host::Vec2 way : {host::Vec2{3, 4}, {-0.1f, 0}}) {
        // 40 steps are two thirds of a second, in which the monster must also have turned from the
        // first way to the second.
        for (int step = 0; step < 40; ++step) {
            doll.MoveUpdate(kFrameTime, way);
        }
        EXPECT_NEAR((doll.Velocity() - way.Normalized() * 1.6f).Length(), 0, 0.01f);
    }
}

// Rock doesn't stop a climber, so one that kept its speed would sink out of reach.
TEST_F(Monsters, ThatClimbRestWhereTheirWayEnds) {
    CreateObject("Floor").Add<BoxCollider>().Size = {10, 1};
    Monster doll("doll", Kind);
    doll.SetWorldPosition({0, 0.55f});
    doll.SetVelocity({-1, -1});
    const WallClimber climber;
    // The empty way says that there is nowhere left to go. A single update has to bring the
    // velocity from {-1, -1} to exactly zero.
    climber.CreateMovingMethod()->FixedUpdate(doll, {}, kFrameTime);
    EXPECT_EQ(doll.Velocity(), host::Vec2{});
}

// The hero is in the next storey. A monster that hovers waits above him, even if blows push it down.
TEST_F(Monsters, ThatHoverDontCrossTheEarth) {
    constexpr float kTop = 3, kSliver = 0.06f;
    auto& rock = CreateObject("Rock").Add<BoxCollider>();
    rock.Size = {10, 2};
    // The rock is 2 high and its centre lies 1 below kTop, so it fills the heights from 1 to 3.
    rock.Owner().SetPosition({0, kTop - 1, 0});
    Kind.MovingMethodData = std::make_shared<Floating>();
    Monster doll("doll", Kind);
    doll.SetWorldPosition({0, 4});
    for (int frame = 0; frame < 15 / kFrameTime; ++frame) {
        // The blows push the monster down by 0.05 a frame, which is 3 units a second, and its way
        // leads down as well, to the origin below the rock.
        doll.SetWorldPosition(doll.WorldPosition() - host::Vec2{0, 0.05f});
        doll.MoveUpdate(kFrameTime, -doll.WorldPosition());
        Run(1);
        ASSERT_GT(doll.Defensive->Bounds().min.y, kTop - kSliver) << frame * kFrameTime;
    }
    // Together with the check in the loop this leaves a band from 2.94 to 3.06: the monster ends
    // close to the rock and doesn't stay high above it.
    EXPECT_LT(doll.Defensive->Bounds().min.y, kTop + kSliver);
}

// These monsters are sent from below the car's road.
TEST_F(Monsters, ThatChaseTheCarCrossTheEarth) {
    Object& car = CreateObject("Car");
    auto& road = CreateObject("Road").Add<BoxCollider>();
    road.Size = {10, 0.5f};
    road.Owner().SetPosition({0, 2, 0});
    Kind.MovingMethodData = std::make_shared<Floating>();
    Monster doll("doll", Kind);
    // The mover is the same as in the test before. What lets the monster through the road, which
    // lies from 1.75 to 2.25, is that it has a target to chase.
    doll.SetChasingTarget(&car);
    car.SetPosition({0, 4, 0});
    for (int frame = 0; frame < 8 / kFrameTime; ++frame) {
        doll.MoveUpdate(kFrameTime, car.Position().XY() - doll.WorldPosition());
        Run(1);
    }
    EXPECT_GT(doll.Defensive->Bounds().min.y, road.Bounds().max.y);
}

// The monster's path leads round the end of a ledge, and it neither cuts that corner nor hangs below it.
TEST_F(Monsters, ThatHoverGoRoundALedge) {
    constexpr host::Vec2 kPrey, kSliver{0.12f, 0.12f};
    // The monster steers for the fifth cell of its path, or for the prey itself once the path is
    // shorter. Looking ahead like this is what could tempt it to cut the corner.
    constexpr size_t kStepsAhead = 4;
    auto& ledge = CreateObject("Ledge").Add<BoxCollider>();
    ledge.Size = {4, 0.5f};
    // The ledge reaches from -2.2 to 1.8 in x and from -0.7 to -0.2 in y. The monster starts below
    // it at 1.6, so the short way up leads round the right end.
    ledge.Owner().SetPosition({-0.2f, -0.45f, 0});
    // The finder's grid depends on the battle area and the ground in it, so both are in place
    // before Update.
    BattleArea::DownLeft = {-4, -3};
    BattleArea::UpRight = {4, 3};
    PathFinder& finder = PathFinder::Instance();
    finder.Update();
    const auto floats = std::make_shared<Floating>();
    floats->SmoothTime = 0.5f;
    // Without an offset the monster has to arrive at the prey's own place, from which the last
    // check measures.
    floats->Offset = {};
    Kind.MovingMethodData = floats;
    Monster doll("doll", Kind);
    doll.DamageReciever->Owner().Get<BoxCollider>()->Size = {0.5f, 0.5f};
    doll.SetWorldPosition({1.6f, -1.4f});
    for (int frame = 0; frame < 8 / kFrameTime; ++frame) {
        const host::Vec2 place = doll.WorldPosition();
        finder.Find(place, kPrey, doll.path, finder.Default);
        doll.MoveUpdate(kFrameTime,
                        (doll.path.size() > kStepsAhead ? doll.path[kStepsAhead] : kPrey) - place);
        Run(1);
        // At the prey's place a body 0.5 high reaches down to -0.25, which is 0.05 into the ledge.
        // Shrinking it by 0.12 at each side allows for that, but not for a real collision.
        const host::Area body = doll.Defensive->Bounds();
        ASSERT_FALSE(host::Overlaps(ledge, {body.min + kSliver, body.max - kSliver})) << frame * kFrameTime;
    }
    EXPECT_NEAR((doll.WorldPosition() - kPrey).Length(), 0, 0.2f);
}

// The monster's prey is behind a thin wall.
TEST_F(Monsters, ThatSwimWaitOutsideTheEarth) {
    constexpr float kWall = 2, kNearDistance = 0.12f;  // units
    auto& water = CreateObject("Water").Add<BoxCollider>();
    water.Owner().Layer = WaterLayer;
    water.IsTrigger = true;
    water.Size = {20, 20};
    auto& rock = CreateObject("Rock").Add<BoxCollider>();
    rock.Size = {1, 10};
    rock.Owner().SetPosition({kWall + 0.5f, 0, 0});
    const auto swims = std::make_shared<FloatingInWater>();
    swims->Floating.SmoothTime = 0.5f;
    Kind.MovingMethodData = swims;
    Monster doll("doll", Kind);
    doll.SetWorldPosition({-2, 0});
    for (int frame = 0; frame < 15 / kFrameTime; ++frame) {
        // The goal is at x = 5, while the rock fills 2 to 3, so the monster is driven against the
        // wall all the time.
        doll.MoveUpdate(kFrameTime, Vec2{kWall + 3, 0} - doll.WorldPosition());
        Run(1);
    }
    // The right edge must lie between 1.88 and 2: near the wall, but not in it.
    EXPECT_NEAR(doll.Defensive->Bounds().max.x, kWall - kNearDistance / 2, kNearDistance / 2);

    // A monster that is pushed into a corner comes out there, and doesn't leap through the floor.
    constexpr float kFloor = -4.5f;
    auto& floor = CreateObject("Floor").Add<BoxCollider>();
    floor.Size = {10, 0.5f};
    floor.Owner().SetPosition({0, kFloor - 0.25f, 0});
    const host::Area body = doll.Defensive->Bounds();
    // Shifts the monster by what its edges lack, so that it is 0.12 deep both in the wall on the
    // right and in the floor below.
    doll.SetWorldPosition(doll.WorldPosition() + host::Vec2{kWall + kNearDistance - body.max.x,
                                                            kFloor - kNearDistance - body.min.y});
    for (int frame = 0; frame < 1 / kFrameTime; ++frame) {
        doll.MoveUpdate(kFrameTime, {});
        Run(1);
    }
    EXPECT_GT(doll.Defensive->Bounds().min.y, kFloor - kNearDistance);

    // An attack doesn't carry the monster through the floor, either.
    for (int frame = 0; frame < 1 / kFrameTime; ++frame) {
        doll.MoveUpdate(kFrameTime, {});
        // Set after MoveUpdate, so the attack has the last word on the velocity in each frame.
        // Unchecked, it would carry the monster 3.9 units down within the second.
        doll.SetVelocity({0, -3.9f});
        Run(1);
    }
    EXPECT_GT(doll.Defensive->Bounds().min.y, kFloor - kNearDistance);
}

// The monsters come out of one door, and all want to stand in one place.
TEST_F(Monsters, OfACrowdCanBeCounted) {
    constexpr float kMinShift = 0.7f;  // of a body's width
    CreateObject("Floor").Add<BoxCollider>().Size = {40, 1};
    Kind.MovingMethodData = std::make_shared<GroundMoverData>(1.5f);
    std::vector<std::unique_ptr<Monster>> crowd;
    for (int i = 0; i < 9; ++i) {
        crowd.push_back(std::make_unique<Monster>("doll", Kind));
        crowd.back()->SetWorldPosition({6, 1});
    }
    Listed();
    // Lets the whole crowd walk towards x = 0 for some seconds and returns where each stands, in
    // the order of the crowd.
    const auto places = [&crowd](float seconds) {
        for (int frame = 0; frame < seconds / kFrameTime; ++frame) {
            for (const auto& doll : crowd) {
                doll->MoveUpdate(kFrameTime, {-doll->WorldPosition().x, 0});
                // Comes between MoveUpdate, which sends everyone to the same place, and the frame
                // that moves the bodies.
                KeepArmsLength(*doll, kFrameTime);
            }
            Run(1);
        }
        std::vector<float> found;
        for (const auto& doll : crowd) {
            found.push_back(doll->WorldPosition().x);
        }
        return found;
    };
    // The crowd has 30 seconds to settle and is looked at again a second later. The two are
    // compared monster by monster, so sorting has to wait until after that.
    std::vector<float> standing = places(30), later = places(1);
    for (size_t i = 0; i < crowd.size(); ++i) {
        EXPECT_NEAR(standing[i], later[i], 0.02f) << "it steps to and fro";
    }
    std::ranges::sort(later);
    // The middle one of nine stands near the goal, and the gaps below make the row at least 5.6
    // long.
    EXPECT_NEAR(later[later.size() / 2], 0, 1.2f);
    for (size_t i = 1; i < later.size(); ++i) {
        EXPECT_GT(later[i] - later[i - 1], kMinShift) << i;
    }
}

// Otherwise the last monsters to arrive would only queue.
TEST_F(Monsters, PassWhoeverStandsBeforeTheirPlace) {
    constexpr float kNextCellDistance = 0.4f;  // of its way
    CreateObject("Floor").Add<BoxCollider>().Size = {40, 1};
    Kind.MovingMethodData = std::make_shared<GroundMoverData>(1.5f);
    Monster doll("doll", Kind), other("other", Kind);
    doll.SetWorldPosition({-1, 1});
    other.SetWorldPosition({0, 1});
    // Its own place is at 2, beyond the other monster at 0. The way passed to MoveUpdate ends 0.4
    // ahead and doesn't tell that.
    doll.MonsterFormationUnit.MovingTarget = {2, 1};
    Listed();
    for (int frame = 0; frame < 3 / kFrameTime; ++frame) {
        doll.MoveUpdate(kFrameTime, {kNextCellDistance, 0});
        Run(1);
    }
    EXPECT_GT(doll.WorldPosition().x, 1);
}

// A monster inside the hero can't be seen.
TEST_F(Monsters, KeepOutOfTheHero) {
    constexpr float kWall = 4, kDistance = 0.72f, kTolerance = 0.04f;  // units
    CreateObject("Floor").Add<BoxCollider>().Size = {40, 1};
    auto& wall = CreateObject("Wall").Add<BoxCollider>();
    wall.Size = {1, 10};
    wall.Owner().SetPosition({kWall + 0.5f, 0, 0});
    Kind.MovingMethodData = std::make_shared<GroundMoverData>(1.5f);
    Monster doll("doll", Kind);
    doll.SetWorldPosition({-2, 1});
    Listed();
    // The rows build on each other, for the monster isn't put back in between. It stops at -0.72,
    // gives way to -1.44 when the hero steps to -0.72, stays there when he goes on to -2.16, and
    // follows him to 2.98 when he stands at 3.7.
    const struct {
        float Hero, Doll;
    } places[] = {
        {0, -kDistance},                          // the monster walks to the hero
        {-kDistance, -2 * kDistance},             // the hero steps into the monster
        {-3 * kDistance, -2 * kDistance},         // the hero has passed the monster
        {kWall - 0.3f, kWall - 0.3f - kDistance}  // the monster follows the hero
    };
    for (const auto& [hero, expected] : places) {
        StandHeroAt({hero, 1});
        for (int frame = 0; frame < 4 / kFrameTime; ++frame) {
            doll.MoveUpdate(kFrameTime, {hero - doll.WorldPosition().x, 0});
            KeepArmsLength(doll, kFrameTime);
            Run(1);
        }
        EXPECT_NEAR(doll.WorldPosition().x, expected, kTolerance) << hero;
    }
    // Between the hero and the wall there is no room for the monster, so it passes him.
    doll.SetWorldPosition({kWall - 0.25f, 1});
    // The hero is still at 3.7. On the wall's side the monster would have to stand at 4.42, but
    // the wall begins at 4. KeepArmsLength alone has to bring it over to 2.98, as nothing makes it
    // walk.
    for (int frame = 0; frame < 2 / kFrameTime; ++frame) {
        KeepArmsLength(doll, kFrameTime);
        Run(1);
    }
    EXPECT_NEAR(doll.WorldPosition().x, kWall - 0.3f - kDistance, kTolerance);
}

TEST_F(Monsters, OnGuardStrikeBackUnhurt) {
    Monster doll("doll", Kind);
    Counter record("Guard");
    record.WhenMelee.AnimationClipName = "Slash";
    const auto guard = record.For(doll, doll.Animator->Owner(), nullptr);
    auto& blow = CreateObject("Blow").Add<quastel::Offensive>();
    blow.AttackData = std::make_shared<quastel::AttackData>();
    // Marks the blow as a melee one, which the counter answers with the clip in WhenMelee.
    blow.AttackData->CanTriggerMeleeWeaponEffort = true;
    // Sends a blow of 10 through the monster's defences and returns what is left of it.
    const auto damage = [&] {
        return doll.Defensive->DefensivePipeline(quastel::DamageTypes::OfMass(10), blow).Sum();
    };
    guard->OnEnable();
    EXPECT_EQ(damage(), 0);
    EXPECT_EQ(doll.CounterPlay.Played(), doll.FindClip("Slash"));
    guard->OnDisable();
    EXPECT_EQ(damage(), 10);
}

TEST_F(Monsters, PullOnlyWhomTheirChainHasDazed) {
    Monster doll("doll", Kind), caught("caught", Kind);
    LaunchPullingChain record("Guard");
    record.ChaineNode = "Link";
    record.Chainhead = "Hook";
    const auto chain = record.For(doll, doll.Animator->Owner(), nullptr);
    for (const float dazed : {0.0f, 1.0f}) {
        chain->OnEnable();
        quastel::AttackFormulaBelt blow;
        blow.defensive = caught.Defensive;
        // The hit is reported by hand to the copy of the hook that the chain has sent out, so the
        // test needs no real collision.
        host::Find("Hook(Clone)")->Get<quastel::Offensive>()->HitCallback(blow);
        // Set after the hit and before the chain ends: whether the victim is dazed at the end
        // decides if it is pulled.
        caught.Defensive->StunDuration = dazed;
        chain->OnDisable();
        EXPECT_EQ(static_cast<bool>(caught.Defensive->PullingTo), dazed > 0);
    }
}

TEST_F(Monsters, HurtNobodyByTouchWhileStunned) {
    // Made before the kind gets its spikes, so that the doll is the one that hurts by touch.
    Monster close("close", Kind, true);
    Kind.WillUpdateEvenOutOfRange = true;
    Kind.Spikes = {{"Guard", std::make_shared<AttackData2>(10)}};
    Monster doll("doll", Kind);
    // The stunned case comes first, because health isn't restored between the two and a hit would
    // spoil the second check.
    for (const bool stunned : {true, false}) {
        doll.Defensive->StunDuration = stunned ? 1 : 0;
        Listed();
        Run(3);
        EXPECT_EQ(close.Defensive->CurrentHealth.value < 100, !stunned);
    }
}

// The player wouldn't see where such a blow came from.
TEST_F(Monsters, StrikeNobodyOutOfAWall) {
    constexpr float kWall = 1;
    CreateObject("Floor").Add<BoxCollider>().Size = {10, 1};
    auto& wall = CreateObject("Wall").Add<BoxCollider>();
    wall.Size = {2, 6};
    wall.Owner().SetPosition({kWall + 1, 0, 0});
    // The step fills x from -2 to -1 and rises to 1.2, so the tentacle's place at height 1 is
    // inside it. It must still come up and hit who stands on top.
    auto& step = CreateObject("Step").Add<BoxCollider>();  // which is no wall
    step.Size = {1, 2.4f};
    step.Owner().SetPosition({-1.5f, 0, 0});
    Monster doll("doll", Kind), leans("leans", Kind, true), stands("stands", Kind, true);
    leans.SetWorldPosition({kWall - 0.5f, 1});
    stands.SetWorldPosition({-1.5f, 1.7f});
    MonsterSummonFxAt record("Guard", std::make_shared<Fx>());
    record.Fx->Path = std::make_shared<RelativeToPrefab>("Tentacle");
    record.SnapOnGround = true;
    const auto rises = record.For(doll, doll.Animator->Owner(), nullptr);
    Run(1);
    rises->Transform->SetPosition({-1.5f, 1, 0});
    rises->OnEnable();
    Run(3);
    EXPECT_LT(stands.Defensive->CurrentHealth.value, 100);
    // The victim at 0.5 is 0.6 and 0.4 away, so the wall that begins at 1 makes the difference.
    // The place inside the wall comes first, since a hit would leave its mark on the health.
    for (const float x : {kWall + 0.1f, kWall - 0.1f}) {
        rises->Transform->SetPosition({x, 1, 0});
        rises->OnEnable();
        Run(3);
        EXPECT_EQ(leans.Defensive->CurrentHealth.value < 100, x < kWall) << x;
    }
}

TEST_F(Monsters, DontStopWhoDashesThroughThem) {
    // Sets which layers pass through each other, without which the hero's layer would mean nothing
    // here.
    content::SetPassingLayers();
    CreateObject("Floor").Add<BoxCollider>().Size = {10, 1};
    Monster doll("doll", Kind);
    doll.SetWorldPosition({0, 0.8f});
    Object& hero = CreateObject("Hero");
    hero.Layer = RollingLayer;
    hero.SetPosition({-1, 0.8f, 0});
    hero.Add<BoxCollider>().Size = {0.2f, 0.4f};
    auto& body = hero.Add<host::Body>();
    body.GravityScale = 0;
    body.SetVelocity({4, 0});
    // In 30 frames the hero covers 2 units, from -1 to 1, straight through the monster at 0.
    Run(30);
    EXPECT_GT(hero.Position().x, 0.5f);
    EXPECT_NEAR(doll.WorldPosition().x, 0, 0.1f);
}

}  // namespace
}  // namespace pellorin
