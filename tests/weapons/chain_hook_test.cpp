/*
 * Throws hooks on chains at a monster and checks how they bite, hold and let go. The fixture
 * builds a small hook template, a hand at the origin and prey at x = 2; the tests then move the
 * hook with a fixed time per step and run a frame after each, so that the physics can report the
 * hit. One group drives ChainHook directly, the other goes through the weapon and the hero's aim.
 * The last test moves a single link without any throw.
 */
#include "weapons/chain_hook.h"

#include "combat/attack_formula.h"
#include "hero/hero_manager.h"
#include "host_fixture.h"
#include "progress/user_status.h"
#include "scene/battle_area.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/tuning.h"
#include "weapons/launched_hook.h"

namespace pellorin {
namespace {

using host::CreateObject;

// A hook's template, a hand at the origin, and a monster two units beside it.
class ChainHookTest : public host::HostTest {
protected:
    Ref<Object> Prefab, Hand;
    Ref<quastel::Defensive> Prey;

    void SetUp() override {
        HostTest::SetUp();
        Prefab = CreateObject("Template");
        Object& head = CreateObject("HookHead", Prefab.Get());
        head.Add<host::Body>();
        head.Add<host::CircleCollider>().Size = 0.05f;
        auto& hook = CreateObject("Hook", &head).Add<host::CircleCollider>();
        hook.Size = 0.1f;
        hook.IsTrigger = true;
        CreateObject("ChainNode", Prefab.Get());
        // Set aside once it is complete: it serves as a pattern, and its own colliders must not
        // take part.
        Prefab->SetActive(false);
        Hand = CreateObject("Hand");
        Object& monster = CreateObject("Monster");
        monster.SetActive(false);  // until all its components are there
        monster.SetPosition({2, 0, 0});
        auto& body = CreateObject("Body", &monster).Add<host::CircleCollider>();
        body.Owner().SetLocalPosition({});
        body.Size = 0.2f;
        Prey = quastel::Defensive::CreateDefensiveStructure(monster, nullptr, body, 100, false);
        monster.SetActive(true);
        Run(2);
    }
    // Moves the hook first and then runs the frame, with the same 1/60 of a second handed to each
    // update.
    template <class Update>
    static void Play(float seconds, const Update& update) {
        constexpr float kFrameTime = 1.0f / 60;
        for (float time = 0; time < seconds; time += kFrameTime) {
            update(kFrameTime);
            Run(1);
        }
    }
};

TEST_F(ChainHookTest, BitesHoldsAndComesHome) {
    ChainHook chain;
    chain.Install(*Prefab);
    chain.Launch(12, {2, 0}, *Hand);
    Play(0.4f, [&](float dt) { chain.Update(false, dt); });
    ASSERT_EQ(chain.TheHooked, Prey);
    EXPECT_FLOAT_EQ(Prey->CurrentHealth.value, 100 - SubHook::Damage);

    // A foe that pulls away is dragged, which hurts every fifth of a second.
    Prey->Owner().SetPosition({3, 0, 0});
    Play(0.3f, [&](float dt) { chain.Update(false, dt); });
    // Two hurts fit into 0.3 seconds because the first comes before a whole fifth has passed.
    EXPECT_FLOAT_EQ(Prey->CurrentHealth.value, 100 - SubHook::Damage - 2 * SubHook::PullingDamage);

    // Now the chain is called back, and after the way home it holds nothing and is no longer
    // launched.
    Play(0.5f, [&](float dt) { chain.Update(true, dt); });
    EXPECT_FALSE(chain.TheHooked);
    EXPECT_FALSE(chain.Launched);
}

class HookOfClipsTest : public ChainHookTest {
protected:
    WeaponData2 Weapon;
    LaunchChainHook Hook{"Hand"};

    void Throw() {
        auto& hero = CreateObject("Hero").Add<quastel::HeroManager>();
        // The throw is given no target; the hero that is set as the Instance aims at the prey.
        hero.AimPoint = Prey->Owner();
        quastel::HeroManager::Instance = hero;
        Hook.Initalize(Weapon, *Prefab);
        Hook.Transform = Hand;
        // This launches the hook, so weapon, template and hand have to be set before. The weapon
        // counts as launched at once, before the hook has flown.
        Hook.OnEnable();
        EXPECT_TRUE(Weapon.IsLanched);
        Play(0.4f, [&](float dt) { Hook.Fly(dt, false); });
        ASSERT_TRUE(Hook.IsHooked());
    }
    void TearDown() override {
        // The stomach belongs to the shared player, and the sticky dish would change the tests
        // that follow.
        UserStatus::Current().Stomach().Clear();
        ChainHookTest::TearDown();
    }
};

TEST_F(HookOfClipsTest, HoldsWithinItsChain) {
    Throw();
    const float health = Prey->CurrentHealth.value;

    Hook.Pullback(3, 0.1f);
    Hook.Pullback(3, 0.1f);  // too soon
    // Two pulls without time between them cost 10 health once.
    EXPECT_FLOAT_EQ(Prey->CurrentHealth.value, health - 10);

    // Too far for the plain chain: the hook lets go and the weapon is free again.
    Prey->Owner().SetPosition({3.9f, 0, 0});
    Play(1.5f, [&](float dt) { Hook.Fly(dt, false); });
    EXPECT_FALSE(Hook.IsHooked());
    EXPECT_FALSE(Weapon.IsLanched);
}

TEST_F(HookOfClipsTest, HoldsAtAnyDistanceWithTheStickyDish) {
    RegisterCuisines();
    UserStatus::Current().Stomach().Set(0, &CuisineData2List_WorkingInProgress::StickyChain);
    Throw();
    // Farther than the 3.9 at which the plain chain gives up. The hook holds on, and pulling
    // leaves the monster where it is.
    Prey->Owner().SetPosition({6, 0, 0});
    Play(1.5f, [&](float dt) { Hook.Fly(dt, false); });
    EXPECT_TRUE(Hook.IsHooked());
    Hook.Pullback(3, 0.1f);
    EXPECT_EQ(Prey->WolrdPosition().x, 6);
}

TEST_F(ChainHookTest, LooseLinksStayNearTheirEnds) {
    ChainNode2 link;
    link.Transform = Hand;
    link.grivaity = {};
    link.velocity = {1, 0};
    link.Position = {0.5f, 0};
    link.HeadPosition = {0.1f, 0};
    // No time passes, so the speed moves nothing. The link is 0.4 from its head, is drawn back to
    // 0.1 from it, at 0.2, and loses its speed.
    link.UpdateSelfPosition(0);
    EXPECT_FLOAT_EQ(Hand->Position().x, 0.2f);
    EXPECT_EQ(link.velocity, Vec2());
    link.Diactivate();
    EXPECT_EQ(Hand->Position().XY(), BattleArea::OuterSpace());
}

}  // namespace
}  // namespace pellorin
