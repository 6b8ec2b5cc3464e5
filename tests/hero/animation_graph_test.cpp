/*
 * Checks which clip holds a layer of the hero's animation graph, and how sword chops follow each
 * other. Clips are played once with a successor, and a priority decides whether a new one may take
 * the layer. The fixture builds the graph on an Animator in the world, and drives both by stepping
 * a frame and then updating the graph.
 */
#include "hero/animation_graph.h"

#include <gtest/gtest.h>

#include "host/app.h"
#include "host/scene/world.h"

namespace pellorin {
namespace {

class HeroGraph : public testing::Test {
protected:
    void SetUp() override {
        StartHost();
        // Pairs each clip of the fixture with its place in HeroAnimations, so that one loop sets
        // the length and stores the pointer. The fixture owns the clips; the table only points to
        // them.
        for (auto [clip, member] :
             std::initializer_list<std::pair<Clip*, const Clip * redev::quastel::HeroAnimations::*>>{
                 {&Idle, &redev::quastel::HeroAnimations::Idle},
                 {&Move, &redev::quastel::HeroAnimations::Move},
                 {&Chop, &redev::quastel::HeroAnimations::Chop},
                 {&Jump, &redev::quastel::HeroAnimations::Jump},
                 {&Sword, &redev::quastel::HeroAnimations::SubSword}}) {
            clip->Lasts(0.2f);
            Clips.*member = clip;
        }
        Graph.emplace(CreateObject("Hero").Add<Animator>(), Clips);
        Graph->MeleeSpeed = Graph->SubMeleeSpeed = Graph->CastSpeed = 1;
    }
    void TearDown() override {
        // The graph was built on an Animator that belongs to the world, so it goes before the
        // world does.
        Graph.reset();
        EndWorld();
    }
    void Run(int frames) {
        for (int i = 0; i < frames; ++i) {
            StepFrame();
            // The graph is no component of the hero here, so stepping the world doesn't update it.
            Graph->Update();
        }
    }
    Clip Idle{"Idle"}, Move{"Move"}, Chop{"Chop"}, Jump{"Jump"}, Sword{"Sword"};
    redev::quastel::HeroAnimations Clips;
    std::optional<HeroAnimationGraph> Graph;
};

TEST_F(HeroGraph, AClipThatPlaysOnceGivesTheLayerToTheNext) {
    Graph->PlayMainOnce(&Chop, &Idle);
    Run(3);
    EXPECT_TRUE(Graph->IsActive(&Chop, 0));
    EXPECT_EQ(HeroAnimationGraph::Attack.Played(), &Chop);
    // Eighteen frames in all outlast the 0.2 seconds of Chop, and its successor Idle takes over.
    Run(15);
    EXPECT_TRUE(Graph->IsActive(&Idle, 0));
    EXPECT_FALSE(Graph->IsActive(&Chop, 0));
}

TEST_F(HeroGraph, OnlyAHigherRankTakesALayer) {
    ClipPlayer player;
    EXPECT_TRUE(Graph->TryPlayOnce(&Jump, &Idle, 0, AnimationPriority::Jump, player));
    // An equal priority isn't enough. The refusal also leaves the player invalid, although the
    // call before had succeeded with it.
    EXPECT_FALSE(Graph->TryPlayOnce(&Chop, &Idle, 0, AnimationPriority::Jump, player));
    EXPECT_FALSE(player.Valid());
    EXPECT_TRUE(Graph->TryPlayOnce(&Chop, &Idle, 0, AnimationPriority::Die, player));
    Graph->Replace(0, &Move);  // replaces any clip, and keeps its priority
    EXPECT_FALSE(Graph->CanReplace(0, AnimationPriority::Die));
    // Nothing has played on layer 20, so even the lowest claim made here gets it.
    EXPECT_TRUE(Graph->CanReplace(20, AnimationPriority::Base));
}

TEST_F(HeroGraph, AJumpHidesTheOtherHand) {
    Graph->PlaySubMeleeOnce(&Sword, nullptr);
    EXPECT_TRUE(Graph->IsActive(&Sword, 1));
    // The jump goes to layer 0 but must also end the sword on layer 1.
    Graph->PlayMainOnce(&Jump, &Idle);
    EXPECT_FALSE(Graph->IsActive(&Sword, 1));
}

TEST(HeroClips, ChopsTakeTurnsUntilTheHeroRests) {
    Clip chops[] = {Clip("1"), Clip("2"), Clip("3")};
    redev::quastel::HeroAnimations clips;
    clips.SwordChops = {&chops[0], &chops[1], &chops[2]};
    // The fourth chop wraps round to the first. Half a second between chops keeps the order going.
    for (int expected : {0, 1, 2, 0}) {
        EXPECT_EQ(clips.FindKeyByOldAnimatorParameter("ChopForward").Clip, &chops[expected]);
        clips.UpdateWith(0.5f);
    }
    // With the 0.5 seconds before, he has rested for 1.5. Without the rest the next chop would be
    // number 1, not 0.
    clips.UpdateWith(1);
    EXPECT_EQ(clips.FindKeyByOldAnimatorParameter("ChopForward").Clip, &chops[0]);
    EXPECT_THROW(clips.FindKeyByOldAnimatorParameter("jump"), std::out_of_range);
}

}  // namespace
}  // namespace pellorin
