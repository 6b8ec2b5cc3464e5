/*
 * Runs the battle manager and the attack sender in a small hosted world, to see who is updated and
 * in which slot, where an arriving hero is put, and which receivers an area touches. Small
 * components record what is done to them, and the tests read those records back. The first two
 * tests start a manager of their own, which takes over as the shared instance, while the last
 * works through the instance it finds.
 */
#include "combat/battle_manager.h"

#include <gtest/gtest.h>

#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"
#include "progress/user_data.h"
#include "stand_ins.h"

namespace redev::quastel {
namespace {

struct Counting : Component, IUpdate {
    int Calls = 0;
    BattleManager* JoinsTo = nullptr;
    Ref<Counting> Friend;

    void UpdateWith(float) override {
        ++Calls;
        // The exchange clears the pointer, so the friend is added in the first update alone.
        if (auto* manager = std::exchange(JoinsTo, nullptr)) {
            manager->AddUpdater(*Friend);
        }
    }
};

struct Walker : StandInHero {
    void SetWorldPosition(Vec2 position) override { Owner().SetPosition(position); }
};

// Its scene name equals the saved one in the test of Telport, which makes that a move within the
// stage.
struct Camera : Component, ICameraController {
    Vec2 Place;

    void SetTarget(Object*) override {}
    void Teleport(float x, float y, float) override { Place = {x, y}; }
    std::string_view SceneName() const override { return "Forest"; }
};

class OlderBattle : public HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        BattleManager().MainThreadStart();  // also adds objects that joined in an earlier test
    }
    static Counting& New() { return CreateObject("Creature").Add<Counting>(); }
};

TEST_F(OlderBattle, TakesOverWhoRegisteredEarlyAndReusesSlots) {
    Counting& early = New();
    ASSERT_EQ(BattleManager::Instance().AddUpdater(early), 1);
    BattleManager manager;
    manager.MainThreadStart();
    EXPECT_EQ(&BattleManager::Instance(), &manager);
    early.JoinsTo = &manager;
    early.Friend = New();
    manager.Update(0.1f);
    EXPECT_EQ(early.Calls, 1);
    EXPECT_EQ(early.Friend->Calls, 1);  // joined during the same update

    // Slot 1 went to the early one and 2 to its friend, so the free slots start at 3. An answer of
    // 0 means that the manager is full.
    for (int slot = 3; slot < BattleManager::UpdatersMax; ++slot) {
        EXPECT_EQ(manager.AddUpdater(New()), slot);
    }
    EXPECT_EQ(manager.AddUpdater(New()), 0);
    DestroyNow(&early.Friend->Owner());
    EXPECT_EQ(manager.AddUpdater(New()), 2);
}

TEST_F(OlderBattle, PutsTheHeroWhereHeArrives) {
    BattleManager manager;
    manager.MainThreadStart();
    auto& hero = CreateObject("Hero").Add<Walker>();
    manager.SetHero(&hero);
    CreateObject("[StartPoint]").SetPosition({1, 0});
    CreateObject("Gate").SetPosition({5, 2});
    const struct {
        const char* Anchor;
        bool Transported;
        Vec2 Expected;
    } cases[] = {{"Gate", true, {5, 2}}, {"Gate", false, {1, 0}}, {"Nowhere", true, {1, 0}}};
    // The anchor counts only after a transport: with one the hero lands at {5, 2}, without one at
    // the start point {1, 0}, which also serves when no object bears the anchor's name.
    for (const auto& [anchor, transported, expected] : cases) {
        BattleManager::TranportPositionAnchor = anchor;
        BattleManager::IsSceneTransported = transported;
        manager.StartPosition();
        EXPECT_EQ(hero.WorldPosition(), expected) << anchor;
    }

    auto& camera = CreateObject("Camera").Add<Camera>();
    manager.CameraController = camera;
    UserData saved;
    saved.SceneName = "Forest";
    saved.SavePointName = "Gate";
    manager.Telport(saved);
    EXPECT_EQ(hero.WorldPosition(), (Vec2{5, 2})) << "he is in that stage already";
    EXPECT_EQ(camera.Place, hero.WorldPosition());
    BattleManager::TranportPositionAnchor.clear();
}

struct Plain : Component, IDefensive {
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult&) override {}
    host::Collider* Collider() const override { return Owner().Get<host::Collider>(); }
    const quastel::Faction* Faction() const override { return nullptr; }
    Vec3 Velocity() const override { return {}; }
    void SetVelocity(Vec3) override {}
};
// Adds nothing but a type of its own, so that a search can tell it from its base.
struct Special : Plain {};

template <class T>
T& Receiver() {
    Object& object = CreateObject("Receiver");
    object.Add<BoxCollider>();
    auto& receiver = object.Add<T>();
    BattleManager::Instance().AddDefensive(receiver);
    return receiver;
}

TEST_F(OlderBattle, TellsWhomAnAreaTouches) {
    auto& area = CreateObject("Area").Add<BoxCollider>();
    Receiver<Plain>();
    auto& special = Receiver<Special>();
    auto& hero = Receiver<Plain>();
    Run(2);
    AttackSender sender;
    // The search takes derived types too, hence three. Colliders() then holds what the latest
    // search found.
    EXPECT_EQ(sender.Find<Plain>(area), 3);
    ASSERT_EQ(sender.Find<Special>(area), 1);
    EXPECT_EQ(sender.Colliders()[0], special.Collider());

    EXPECT_EQ(sender.HasHero(area).Count, 0);
    // Joining raises the count from 0 to 3: once the hero is in the area, the others there are
    // counted with him.
    FactionManager::Instance().Hero.Join(hero);
    const OverlapResult found = sender.HasHero(area);
    EXPECT_EQ(found.Count, 3);
    EXPECT_EQ(found.Nearest, hero.Collider());
}

}  // namespace
}  // namespace redev::quastel
