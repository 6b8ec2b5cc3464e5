#include "world/one_of_each.h"

#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "stand_ins.h"

namespace redev::quastel {
namespace {

struct Silence : IGameManager {
    bool Pause() const override { return false; }
    bool Talking() const override { return false; }
    bool HeroCanMove() const override { return true; }
};

using OneOfEachTest = HostTest;

// The hero is made first, and then put where he comes in.
TEST_F(OneOfEachTest, StandsWhereTheHeroArrives) {
    constexpr float kDoor = 20, kBeside = 3;
    Silence silence;
    IGameManager::Instance = &silence;
    IHero::Instance = CreateObject("Hero").Add<StandInHero>();
    CreateObject("Camera").Add<Camera>().Owner().SetPosition({kDoor, 0, 0});
    auto& one = CreateObject("One").Add<OneOfEach>();
    one.Puff = one.Owner().Add<Particles>();
    for (const float place : {0.0f, kDoor + kBeside}) {
        auto& figure = CreateObject("simmer").Add<Sprite>();
        figure.Show("npc/simmer");
        figure.Owner().SetPosition({place, 0, 0});
        one.Figures.emplace_back(figure);
    }
    Run(1);
    host::Find("Hero")->SetPosition({kDoor, 0, 0});
    Run(30);
    EXPECT_FALSE(one.Figures[0]->Enabled());
    EXPECT_TRUE(one.Figures[1]->Enabled());
    IGameManager::Instance = nullptr;
}

}  // namespace
}  // namespace redev::quastel
