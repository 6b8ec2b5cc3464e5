#include "content/people/company.h"

#include "content/paper/figure.h"
#include "content/people/one_of_each.h"
#include "content/people/telephone.h"
#include "content/stages/stage_things.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "progress/user_status.h"
#include "world/one_of_each.h"

namespace content {
namespace {

using CompanyTest = host::HostTest;

// The hero listens beside the speaker, on the side away from the stove.
TEST_F(CompanyTest, NobodySpeaksFromBehindAStove) {
    auto& ground = host::CreateObject("Ground").Add<host::BoxCollider>();
    ground.Size = {20, 2};
    ground.Offset = {0, -1};
    host::Object& stove = host::CreateObject("Stove");
    stove.SetPosition(host::Vec2{-1.1f, 0.5f});
    stove.Add<host::BoxCollider>().Size = {1.6f, 1};
    stove.Get<host::BoxCollider>()->IsTrigger = true;
    stove.Add<Workplace>();
    host::Object& place = host::CreateObject("Simmer");
    PlaceProp("npc/simmer", {}, 0, 0, &place);
    auto& simmer = place.Add<Company>();
    Run(1);
    constexpr float kHeroPlace = 0.2f, kDistanceBesideHim = 0.75f;
    EXPECT_TRUE(simmer.StepAside(kHeroPlace, false, 1));
    EXPECT_FLOAT_EQ(simmer.People.front().Goal, kHeroPlace + kDistanceBesideHim);
}

// Friends who belong to several groups near each other stand in one of them, and each talk has somebody to
// begin it.
TEST_F(CompanyTest, SomebodyWaitsWhereverThereIsATalk) {
    const pellorin::Dialogues2 talk;
    for (float x : {0.0f, 3.0f}) {
        host::Object& table = host::CreateObject("Table");
        for (const char* who : {"npc/wei", "npc/simmer"}) {
            PlaceProp(who, {x, 0}, 0, 0, &table);
        }
        table.Add<Company>().Said = {&talk};
    }
    KeepOneOfEach(host::ActiveScene());
    for (const char* who : {"One wei", "One simmer"}) {
        const auto& one = *host::Find(who)->Get<redev::quastel::OneOfEach>();
        ASSERT_EQ(one.Guests.size(), 1u) << who;
        ASSERT_EQ(one.Figures.size(), 2u) << who;
    }
    const auto guestAt = [](const char* who) {
        return host::Find(who)->Get<redev::quastel::OneOfEach>()->Guests.front()->Owner().Parent();
    };
    EXPECT_NE(guestAt("One wei"), guestAt("One simmer"));
}

// Friends who have said everything leave together. Otherwise a friend who has no other place would stand
// beside a gap.
TEST_F(CompanyTest, NobodyIsLeftBehindAlone) {
    const pellorin::Dialogues2 talk;
    host::Object& table = host::CreateObject("Table");
    host::Object& briar = PlaceProp("npc/briar", {}, 0, 0, &table);
    table.Add<Company>().Said = {&talk};
    pellorin::UserStatus::Current().Talked.Add(&talk);
    EXPECT_FALSE(NeedsNoFriendsAt(table));
    briar.Get<host::Sprite>()->SetEnabled(false);
    EXPECT_TRUE(NeedsNoFriendsAt(table));
    pellorin::UserStatus::Current().Talked.Clear();
}

}  // namespace
}  // namespace content
