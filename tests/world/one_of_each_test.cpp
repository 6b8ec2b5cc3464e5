#include "world/one_of_each.h"

#include <cmath>

#include "host/drawing/camera.h"
#include "host/physics/collider.h"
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

class OneOfEachTest : public HostTest {
protected:
    OneOfEachTest() {
        IGameManager::Instance = &_silence;
        IHero::Instance = CreateObject("Hero").Add<StandInHero>();
        CreateObject("Camera").Add<Camera>();
        _one = CreateObject("One").Add<OneOfEach>();
    }
    ~OneOfEachTest() override { IGameManager::Instance = nullptr; }

    Object& AddPlace(float x) {
        auto& figure = CreateObject("simmer").Add<Sprite>();
        figure.Show("npc/simmer");
        figure.Owner().SetPosition({x, 0, 0});
        _one->Figures.emplace_back(figure);
        return figure.Owner();
    }
    // A place where Simmer has told all that she had to tell.
    void AddOldPlace(float x) {
        AddPlace(x).SetParent(&CreateObject("Company"));
        _one->IsOver = [](const Object&) { return true; };
    }
    void ExpectAt(size_t place) {
        for (size_t i = 0; i < _one->Figures.size(); ++i) {
            EXPECT_EQ(_one->Figures[i]->Enabled(), i == place) << i;
        }
    }

private:
    Silence _silence;
    Ref<OneOfEach> _one;
};

// The hero is made first, and then put at the door where he comes in.
TEST_F(OneOfEachTest, StandsWhereTheHeroArrives) {
    constexpr float kDoor = 20, kBeside = 3;
    host::Find("Camera")->SetPosition({kDoor, 0, 0});
    AddPlace(0);
    AddPlace(kDoor + kBeside);
    Run(1);
    host::Find("Hero")->SetPosition({kDoor, 0, 0});
    Run(30);
    ExpectAt(1);
}

// Simmer joins the group though the hero also sees her elsewhere, and stands at its other end.
TEST_F(OneOfEachTest, JoinsTheCompanyThatTheHeroMeets) {
    constexpr float kAlone = -3, kFriend = 1, kBesideFriend = 2;
    Object& company = CreateObject("Company");
    auto& other = CreateObject("wei", &company).Add<Sprite>();
    other.Owner().SetPosition({kFriend, 0, 0});
    AddPlace(kAlone);
    AddPlace(kBesideFriend).SetParent(&company);
    host::Find("Hero")->SetPosition({kAlone, 0, 0});
    Run(30);
    ExpectAt(0);
    host::Find("Hero")->SetPosition({0, 0, 0});
    Run(30);
    ExpectAt(1);
}

// People don't vanish in the hero's sight. Only a cook without words stays by his stove.
TEST_F(OneOfEachTest, RunsWhereTheHeroSeesIt) {
    constexpr float kHere = -3, kThere = 3, kStride = 0.5f;
    Object &here = AddPlace(kHere), &there = AddPlace(kThere);
    host::Find("Hero")->SetPosition({kHere, 0, 0});
    Run(30);
    host::Find("Hero")->SetPosition({kThere, 0, 0});
    Run(30);
    ExpectAt(0);
    there.SetParent(&CreateObject("Company"));
    float last = kHere;
    for (int frame = 0; frame < 90; ++frame) {
        Run(1);
        const float now = (here.Get<Sprite>()->Enabled() ? here : there).Position().x;
        EXPECT_LT(std::abs(now - last), kStride) << frame;
        last = now;
    }
    ExpectAt(1);
    EXPECT_EQ(last, kThere);
}

TEST_F(OneOfEachTest, GoesThroughNoWall) {
    constexpr float kHere = -3, kThere = 3;
    CreateObject("Wall").Add<BoxCollider>().Size = {1, 6};
    Object &here = AddPlace(kHere), &there = AddPlace(kThere);
    there.SetParent(&CreateObject("Company"));
    host::Find("Hero")->SetPosition({kHere, 0, 0});
    Run(30);
    host::Find("Hero")->SetPosition({kThere, 0, 0});
    for (int frame = 0; frame < 90; ++frame) {
        Run(1);
        const Object& now = here.Get<Sprite>()->Enabled() ? here : there;
        EXPECT_EQ(std::abs(now.Position().x), kThere) << frame;
    }
    ExpectAt(1);
    EXPECT_EQ(there.LocalScale().x, 1);
}

// Otherwise Simmer would fly up and down with each of the hero's leaps.
TEST_F(OneOfEachTest, GoesToAnotherFloorOnlyOnceTheHeroIsThere) {
    constexpr Vec2 kAbove{2, 3}, kLeap{3, 1.2f};
    AddPlace(0);
    Object& above = AddPlace(kAbove.x);
    above.SetPosition(kAbove);
    above.SetParent(&CreateObject("Company"));
    Run(30);
    host::Find("Hero")->SetPosition(kLeap);
    Run(30);
    ExpectAt(0);
    host::Find("Hero")->SetPosition(kAbove);
    Run(30);
    ExpectAt(1);
}

// Simmer used to turn out of sight after a talk, and then stand there again to run off through the wall.
TEST_F(OneOfEachTest, StaysAwayOnceSheHasLeftBeforeTheHero) {
    constexpr float kOutOfPicture = 20;
    Object &here = AddPlace(0), &next = AddPlace(kOutOfPicture);
    Run(30);
    here.SetActive(false);
    for (int frame = 0; frame < 90; ++frame) {
        Run(1);
        EXPECT_EQ(next.Position().x, kOutOfPicture) << frame;
    }
    ExpectAt(1);
}

// Otherwise the hero would meet Simmer anew at each of these places, on each way back.
TEST_F(OneOfEachTest, StaysWhereSheIsOnceSheHasToldAll) {
    constexpr float kOld = -20, kNext = 20;
    AddOldPlace(kOld);
    AddOldPlace(kNext);
    for (float place : {kNext, kOld}) {
        host::Find("Hero")->SetPosition({place, 0, 0});
        host::Find("Camera")->SetPosition({place, 0, 0});
        Run(30);
        ExpectAt(1);
    }
}

// The camera runs ahead of the hero, so the screen shows Simmer's place before he is near. She used to appear
// late.
TEST_F(OneOfEachTest, IsThereBeforeThePlaceComesIntoSight) {
    constexpr float kBehind = -20, kAhead = 20;
    AddPlace(kBehind);
    AddPlace(kAhead);
    host::Find("Hero")->SetPosition({kBehind, 0, 0});
    host::Find("Camera")->SetPosition({kBehind, 0, 0});
    Run(30);
    ExpectAt(0);
    host::Find("Hero")->SetPosition({-1, 0, 0});
    host::Find("Camera")->SetPosition({1, 0, 0});
    Run(30);
    ExpectAt(1);
}

}  // namespace
}  // namespace redev::quastel
