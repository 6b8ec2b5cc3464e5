/*
 * Plays the older hero on a small piece of ground and checks hits, rolls, leaps, falls, death and
 * meals. The fixture registers the tables, starts the game and battle managers, loads a scene
 * built from a text map, and lets the hero settle before each test. Tests call his actions
 * directly and run frames in between, since much of what follows takes time. Health and will both
 * start at 100, and the expected numbers count from there.
 */
#include "content/older/older_hero.h"

#include "content/battle_scene.h"
#include "content/older/older_lists.h"
#include "content/paper/paper_ground.h"
#include "content/stages/lying_things.h"
#include "content/wildlife/creatures.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/weapon_tables.h"

namespace redev::quastel {
namespace {

// The older hero on a piece of ground, with his dishes and without a display.
class OlderHeroTest : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        // Weapons, cuisines and the maker of the older lists are all in place before Initalize
        // runs.
        pellorin::RegisterWeapons();
        pellorin::RegisterCuisines();
        _game.MakeOlderLists = content::MakeOlderLists;
        _game.Initalize();
        _battle = std::make_unique<BattleManager>();
        _battle->MainThreadStart();
        RegisterScene("Clearing", [](std::string_view) {
            // The mark @ is where the hero is built; the same map gives the ground below him.
            const content::StageMap map(".......\n.......\n...@...\n#######");
            content::BuildGround(map, content::FindRegion("forest"));
            CreateObject("Camera").Add<Camera>();
            content::BuildOlderHero(map.Mark('@'), content::MakeOlderMeals());
        });
        LoadScene("Clearing");
        // The scene needs frames before its objects can be found, so the hero is looked up only
        // after these.
        Run(2);
        content::BuildOlderFights();
        content::BuildDrops();
        content::SetPassingLayers();
        Hero = FindFirst<CreatureHero>();
        Run(30);
    }
    void TearDown() override {
        // The world ends while the battle manager still exists, so things that end with the world
        // can still reach it.
        HostTest::TearDown();
        _battle.reset();
    }

    // Puts a copy in the first slot and so replaces what an earlier call has put there. The
    // table's own buff stays unchanged.
    void Hold(const HeroBuffs::Buff& buff) { Hero->_buffes->List[0] = Buff(*buff); }
    float Health() const { return Hero->HealthGauge()->value; }
    float Will() const { return Hero->WillGauge()->value; }
    static AttackResult Hit(float damage) { return {.Damage = DamageTypes::OfMass(damage)}; }

    Ref<CreatureHero> Hero;

private:
    QSManager _game;
    std::unique_ptr<BattleManager> _battle;
};

TEST_F(OlderHeroTest, WhatHeHasEatenTakesItsPartOfAHit) {
    Hero->DelayHurt(Hit(10));
    EXPECT_EQ(Health(), 90);
    Hold(Hero->Foods._PoppyFruit->Buff);
    Hero->DelayHurt(Hit(10));
    // The fruit shares the hit of 10: 5 come off health, from 90 to 85, and 5 off will, from 100
    // to 95.
    EXPECT_EQ(Health(), 85);
    EXPECT_EQ(Will(), 95);
    Hold(Hero->Buffs._SnailShell);
    Hero->DelayHurt(Hit(10));
    EXPECT_EQ(Health(), 85) << "the shell has taken it";
    Hero->DelayHurt(Hit(10));
    EXPECT_EQ(Health(), 75) << "but not the next one";
}

TEST_F(OlderHeroTest, HeRollsOutOfAHitThatHasntCountedYet) {
    Hero->Body().Will.value = 50;
    // Hurt leaves a moment before the hit counts, while DelayHurt takes health at once, despite
    // its name.
    Hero->Hurt(Hit(10));
    Run(3);
    Hero->Roll();
    // Rolling out of a waiting hit earns 20 will, from 50 to 70, and the health stays whole.
    EXPECT_EQ(Will(), 70);
    Run(30);
    EXPECT_EQ(Health(), 100);
    Hero->Hurt(Hit(10));
    Run(30);
    EXPECT_LT(Health(), 95);
    // Lets the effects of the hit pass before the roll is played directly on the body.
    Run(120);
    Hero->Body().PlayRoll();
    Run(3);
    EXPECT_TRUE(Hero->Body().Animator->IsIn("Roll"));
}

TEST_F(OlderHeroTest, HeLeapsHigherFromTheGround) {
    Hero->HyperJump();
    EXPECT_LT(Hero->Velocity().y, 1) << "he hasn't learned it";
    // Both abilities are given, so the refusal in the air further down can't come from a missing
    // one.
    Hero->MovingAbility().CanGroundHyperJump = Hero->MovingAbility().CanAirHyperJump = true;
    Hero->HyperJump();
    EXPECT_EQ(Hero->Velocity().y, 7);
    Run(50);
    ASSERT_FALSE(Hero->IsGrounded());
    const float speed = Hero->Velocity().y;
    Hero->HyperJump();
    // The leap changes nothing while he rests, so his speed must be exactly what it was before the
    // call.
    EXPECT_EQ(Hero->Velocity().y, speed) << "he has to rest";
}

TEST_F(OlderHeroTest, AQuickFallEndsHard) {
    // He is lifted by one unit so that there is a height to fall from.
    Hero->SetPosition(Hero->Owner().Position() + Vec3{0, 1, 0});
    Run(3);
    Hero->SetPassThrough(true);
    EXPECT_TRUE(Hero->PassThrogh());
    Hero->SetPassThrough(false);
    Hero->QuickFall();
    Run(30);
    ASSERT_TRUE(Hero->IsGrounded());
    // The stick is pushed fully to the side, but after the hard landing it must not move him yet.
    Hero->SetStick({1, 0});
    Run(3);
    EXPECT_EQ(Hero->Velocity().x, 0) << "he needs a moment";
}

TEST_F(OlderHeroTest, AHitStopsHimForAMomentAlsoInADash) {
    PlainOffensive blow;
    blow.Data = std::make_shared<AttackData>();
    AttackResult result = Hit(1);
    result.Offensive = blow;
    result.Defensive = *Hero->_receiver;
    Hero->Dash();
    Hero->HitCallback(result);
    // The hit freezes the animation by setting its speed to 0. Ten frames later it must run at 1
    // again, even though a dash was under way.
    EXPECT_EQ(Hero->Body().Animator->Speed, 0);
    Run(10);
    EXPECT_EQ(Hero->Body().Animator->Speed, 1);
}

TEST_F(OlderHeroTest, OneHitTooManyKillsHimUntilHeWakes) {
    Hero->DelayHurt(Hit(200));
    Run(3);
    EXPECT_TRUE(Hero->Body().Dead);
    // While he is dead his receiver is off, so further hits don't reach him. Revive brings back
    // all his health.
    EXPECT_FALSE(Hero->DamageReciever()->Enabled());
    Hero->Revive();
    EXPECT_FALSE(Hero->Body().Dead);
    EXPECT_EQ(Health(), 100);
}

TEST_F(OlderHeroTest, ABadMealEndsAllThatTheOthersHaveLeft) {
    Hold(Hero->Buffs._doubleJumpBuff);
    Hero->UseItem(std::make_shared<Item>(Hero->Foods._BoiledToad));
    Run(120);
    EXPECT_TRUE(Hero->IsDiarrheaing());
    // The double jump held before the meal must be gone as well, not only what the meal itself
    // brought.
    EXPECT_TRUE(Hero->GetBuffes().IsEmpty());
}

}  // namespace
}  // namespace redev::quastel
