/*
 * Tests the councillors that weigh a creature's needs and pick where it should go. Ox plays the
 * creature: its plain fields feed the nerve interfaces that the councillors read. Seat adds a
 * councillor to the same object and runs a frame, and then the tests ask for its PriorityWeight or
 * for the target of its Mind.
 */
#include "wildlife/councillors.h"

#include "host/scene/scene.h"
#include "wild_fixture.h"
#include "wildlife/swimmers.h"

namespace redev::quastel {
namespace {

// Answers all three nerves from public fields that a test can change at any time; orders to move
// or act are ignored, so it stays where it is.
struct Ox : Component, IHungerNerve, IFearNerve, IHappyNerve {
    uint8_t Hungry = 0;
    float Pain = 0;
    AttackResult Last;
    Ref<host::Collider> Body;
    const quastel::Faction* Side = nullptr;

    uint8_t HungerRate() const override { return Hungry; }
    float DamaeRecieved() const override { return Pain; }
    const AttackResult& Result() const override { return Last; }
    const quastel::Faction* Faction() const override { return Side; }
    host::Collider* MovingCollider() const override { return Body.Get(); }
    int CountHostilesIn(redev::ICaster&) const override { return 0; }
    void SetStick(Vec2) override {}
    void Jump() override {}
    void Act(const redev::ActionArgs&) override {}
};

class Councillors : public WildTest {
protected:
    void SetUp() override {
        WildTest::SetUp();
        Object& object = CreateObject("Ox");
        ox = object.Add<Ox>();
        ox->Body = object.Add<host::BoxCollider>();
        // The explorer test takes its map from this component.
        object.Add<Memory>();
    }
    template <class T>
    T& Seat() {
        T& councillor = ox->Owner().Add<T>();
        Run(1);
        return councillor;
    }
    Ref<Ox> ox;
};

TEST_F(Councillors, WeighWhatTheCreatureFeels) {
    auto& hunger = Seat<Hunger>();
    auto& fear = Seat<Fear>();
    EXPECT_EQ(hunger.PriorityWeight(), 1);
    ox->Hungry = 255;
    // 255 is the most that the byte can hold, so 51 is the top of this scale.
    EXPECT_EQ(hunger.PriorityWeight(), 51);
    // Pain below zero weighs nothing, and fractions are dropped: 7.9 gives 7. 300 gives 44, which
    // is 300 - 256.
    for (const auto& [pain, weight] : {std::pair{-3.0f, 0}, {7.9f, 7}, {300.0f, 44}}) {
        ox->Pain = pain;
        EXPECT_EQ(fear.PriorityWeight(), weight) << pain;
    }
    // The pain is still 300 here; being disabled alone brings the weight to 0.
    fear.SetEnabled(false);
    EXPECT_EQ(fear.PriorityWeight(), 0);
}

TEST_F(Councillors, FearRunsFromWhoStruck) {
    auto& fear = Seat<Fear>();
    EXPECT_EQ(fear.Mind.FindTarget(), Vec2{});
    PlainOffensive fist;
    fist.From = {2, 0, 0};
    ox->Last.Offensive = fist;
    // The blow came from the right, so the way out is far to the left.
    EXPECT_EQ(fear.Mind.FindTarget(), (Vec2{-1000, 0}));
}

TEST_F(Councillors, HungerGoesForPreyThatIsNearerThanChanceLeads) {
    auto& hunger = Seat<Hunger>();
    auto& sight = CreateObject("Sight").Add<host::BoxCollider>();
    sight.Size = {40, 4};
    hunger.Mind.Sight = sight;
    auto& fish = *content::PlaceCreature("SimpleFish", {3, 0}).Get<SimpleFish>();
    content::PlaceCreature("Tadpole", {2, 0});
    Run(2);
    // Only the fish's side counts as food, so the tadpole at 2 is passed over although it is
    // nearer.
    hunger.Mind.FactionsToEat = {fish.Faction()};
    EXPECT_NEAR(hunger.Mind.FindTarget().x, 3, 0.2f);
    fish.Owner().SetPosition(Vec2{15, 0});
    Run(1);
    // The fish is now at 15, but the target stays below 10.1: far prey doesn't win over a nearer
    // place.
    EXPECT_LT(hunger.Mind.FindTarget().x, 10.1f);
}

TEST_F(Councillors, AnExplorerSeesAllAndIsContent) {
    auto& explorer = Seat<Explorer>();
    Map& map = ox->Owner().Get<Memory>()->Map;
    map.Width = 3;
    map.Height = 1;
    // Three cells in a row, of which two are still unexplored.
    map.Explored() = {true, false, false};
    EXPECT_EQ(explorer.PriorityWeight(), 10);
    explorer.Weight = 1;
    explorer.Mind.FindTarget();
    const int fresh = explorer.Mind.Stimulus;
    // With places left to find, the weight follows the Stimulus, here three times its value.
    EXPECT_EQ(explorer.PriorityWeight(), 3 * fresh);
    for (int i = 0; i < 5; ++i) {
        explorer.Mind.FindTarget();  // the explorer can't move, and gives up that place
    }
    EXPECT_LT(explorer.Mind.Stimulus, fresh);
    map.Explored().assign(3, true);
    explorer.Mind.FindTarget();
    // The order of these two lines matters: the first question after everything is explored gives
    // 0, and the next one is back at 10.
    EXPECT_EQ(explorer.PriorityWeight(), 0);
    EXPECT_EQ(explorer.PriorityWeight(), 10);
}

}  // namespace
}  // namespace redev::quastel
