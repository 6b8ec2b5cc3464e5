/*
 * Compares the pools by the instance they hand out first, then checks limited spawning, detaching
 * and the parent bank. The fixture makes three instances, a, b and c, under Root, and the tests
 * share them among several pools. Spawnee and Plate count their Spawning calls, which shows who
 * was really told of a spawn. StepFrame comes before the checks on pools that set themselves up as
 * components.
 */
#include "framework/pools.h"

#include <gtest/gtest.h>

#include "host/scene/world.h"

namespace redev {
namespace {

struct Spawnee : Component, ISpawnee {
    int Spawned = 0;
    void Spawning() override { ++Spawned; }
};

class Pools : public testing::Test {
protected:
    void SetUp() override {
        for (const char* name : {"a", "b", "c"}) {
            Instances.push_back(CreateObject(name, &Root).Add<Spawnee>());
        }
    }
    void TearDown() override { EndWorld(); }

    template <class P>
    static std::string Spawns(P&& spawn) {
        std::string names;
        // Four draws from three instances also show the pool wrapping round; a null result is
        // written as a dash.
        for (int i = 0; i < 4; ++i) {
            Spawnee* spawned = spawn();
            names += spawned ? spawned->Owner().Name() : "-";
        }
        return names;
    }

    Object& Root = CreateObject("Pool");
    std::vector<Ref<Spawnee>> Instances;
};

// Where each kind of pool begins is part of how the game looks.
TEST_F(Pools, EachKindHasItsFirstInstance) {
    Pool<Spawnee> plain{Instances}, empty;
    // The index moves on before it is used, so the second instance comes first. FifoSpawn of
    // PoolComponent below uses it before moving.
    EXPECT_EQ(Spawns([&] { return plain.Spawn(); }), "bcab");
    EXPECT_EQ(Spawns([&] { return empty.Spawn(); }), "----");
    auto& component = Root.Add<PoolComponent<Spawnee>>();
    component.Instances = Instances;
    EXPECT_EQ(Spawns([&] { return component.FifoSpawn(); }), "abca");
    auto& simple = Root.Add<SimplePoolBase<Spawnee>>();
    EXPECT_EQ(Spawns([&] { return simple.FifoSpawn(); }), "----");
    // Index is put back after the draws from the empty list, so that the order starts from a known
    // place.
    simple.Index = 0;
    simple.Instances = Instances;
    EXPECT_EQ(Spawns([&] { return simple.FifoSpawn(); }), "bcab");
    auto& managed = Root.Add<FifoPool<Spawnee>>();
    auto& manager = Root.Add<PoolMananger>();
    managed.PoolMananger = manager;
    managed.Instances = Instances;
    manager.Instances.assign(Root.Children().begin(), Root.Children().end());
    EXPECT_EQ(Spawns([&] { return managed.Spawn(); }), "bcab");
    // b has been handed out seven times by now, but just the two draws from the managed pool
    // called Spawning.
    EXPECT_EQ(Instances[1]->Spawned, 2);
}

TEST_F(Pools, OnlyWhatIsFreeIsHandedOut) {
    struct Plate : Component, ILimitedSpawnee {
        bool Used = true;
        int Served = 0;
        bool IsSpawned() const override { return Used; }
        void SetIsSpawned(bool spawned) override { Used = spawned; }
        void Spawning() override { ++Served; }
    };
    std::vector<Ref<Plate>> plates;
    auto& manager = Root.Add<PoolMananger>();
    for (const Ref<Spawnee>& instance : Instances) {
        manager.Instances.emplace_back(instance->Owner());
        plates.emplace_back(instance->Owner().Add<Plate>());
    }
    EXPECT_FALSE(manager.TrySpawn(plates)) << "they count as used until the pool is set up";
    // Init marks the plates as free without counting as a spawn: Served is 2 at the end, one for
    // each time the plate was handed out.
    manager.Init(plates);
    for (const auto& plate : plates) {
        EXPECT_EQ(manager.TrySpawn(plates), plate.Get());
    }
    EXPECT_FALSE(manager.TrySpawn(plates));
    // Clearing the flag is all it takes to give a plate back; the next search finds it in the
    // middle of the list.
    plates[1]->Used = false;
    EXPECT_EQ(manager.TrySpawn(plates), plates[1].Get());
    EXPECT_EQ(plates[1]->Served, 2);
}

TEST_F(Pools, InstancesAreParkedOnce) {
    auto& pool = Root.Add<DetachingPool<Spawnee>>();
    // Given c alone, the pool adds a and b behind it in this frame. The order is then c, a, b, and
    // its second is a.
    pool.Instances.Instances = {Instances[2]};
    StepFrame();
    Spawnee* first = pool.Spawn();
    EXPECT_EQ(first, Instances[0].Get()) << "the given one comes first, and the pool begins with the second";
    EXPECT_EQ(first->Owner().Parent(), nullptr);
    EXPECT_EQ(first->Owner().Position(), Vec3(0, -10000, 0));
    first->Owner().SetPosition({1, 2});
    pool.Spawn();
    // A further spawn leaves the first instance where the test put it, instead of parking it
    // again.
    EXPECT_EQ(first->Owner().Position(), Vec3(1, 2));
    // Root itself and the three detached instances, which still count as belonging to it.
    EXPECT_EQ(GetRoots(Root).size(), 4u);
}

TEST_F(Pools, TheBankLetsGoWhenAskedForBoth) {
    auto& pool = Root.Add<PoolComponent<Spawnee>>();
    pool.Instances = Instances;
    auto& bank = Root.Add<PoolParentBank>();
    bank.Pool = pool;
    bank.Parent = CreateObject("Home");
    bank.ToAttach = true;
    StepFrame();
    EXPECT_EQ(Instances[0]->Owner().Parent(), bank.Parent.Get());
    // Detaching wins over attaching, so the instances end up without a parent.
    bank.ToAttach = bank.ToDetach = true;
    StepFrame();
    EXPECT_EQ(Instances[0]->Owner().Parent(), nullptr);
}

}  // namespace
}  // namespace redev
