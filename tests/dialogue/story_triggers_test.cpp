/*
 * Checks how animation clips, and calls sent to an object, reach the code behind the story's
 * triggers. Clips are put into plans and plans into animators; Run() then lets time pass until a
 * clip switches an object or calls a method by name. The last test sends such calls itself,
 * without a clip.
 */
#include "dialogue/story_triggers.h"

#include "dialogue/talk_triggers.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "host_fixture.h"

namespace redev::quastel {
namespace {

using StoryTriggers = HostTest;

TEST_F(StoryTriggers, ClipsSwitchOnTheSoundsOfAVideoThatWereAttachedLater) {
    TriggerEvent_GrillVideoNerd video;
    for (auto [emitter, name] :
         {std::pair{&video.Debut, "Debut"}, {&video.Leave, "Leave"}, {&video.Preparing, "Preparing"}}) {
        Object& sound = CreateObject(name);
        sound.SetActive(false);
        *emitter = sound.Add<host::SoundEmitter>();
    }
    host::AnimatorPlan plan("Video");
    plan.State("Waits");
    plan.State("StartAni", host::KeepClip(host::Clip("Video begins").Switch("Debut", 0)));
    Object& people = CreateObject("People");
    auto& animator = people.Add<Animator>();
    animator.Plan = host::KeepPlan(std::move(plan));
    Run(2);
    // The animator has already run when the sounds become children of its object, so the clip must
    // find Debut by name as it plays.
    video.Attach(animator);
    animator.Play("StartAni");
    Run(2);
    ASSERT_EQ(people.Children().size(), 3u);
    EXPECT_TRUE(people.Find("Debut")->ActiveSelf());
    EXPECT_FALSE(people.Find("Leave")->ActiveSelf());
    EXPECT_FALSE(people.Find("Preparing")->ActiveSelf());
}

TEST_F(StoryTriggers, AClipLetsCodeTalk) {
    host::AnimatorPlan plan("Speaker");
    plan.State("Says", host::KeepClip(host::Clip("Speaker says").Lasts(0.2f).Call("Talk", 0.1f)));
    Object& speaker = CreateObject("Speaker");
    speaker.Add<Animator>().Plan = host::KeepPlan(std::move(plan));
    int said = 0;
    // Has no Callback, so the clip's call must pass over it and still reach the second one.
    speaker.Add<TalkAnimationEvent>();  // nobody listens
    speaker.Add<TalkAnimationEvent>().Callback = [&said] { ++said; };
    // The call is due at 0.1 seconds: four frames are too few, and fourteen in all bring it
    // exactly once.
    Run(4);
    EXPECT_EQ(said, 0);
    Run(10);
    EXPECT_EQ(said, 1);
}

TEST_F(StoryTriggers, TwoOfThemHearTwoCallsOfOneClip) {
    struct Trigger : AnimationEventTrigger_Vruna {
        int Talks = 0;
        void Talk() override { ++Talks; }
    };
    Object& people = CreateObject("People");
    auto& first = CreateObject("First").Add<Trigger>();
    auto& second = CreateObject("Second").Add<Trigger>();
    // Both components sit on the object that gets the calls, but each answers to its own: Talk2
    // reaches second alone, and Talk reaches first alone.
    people.Add<TalkingTrigger_AnimationEvent>()._TutorialTrigger = first;
    people.Add<TalkingTrigger_AnimationEvent2>()._TutorialTrigger = second;
    people.Send("Talk2");
    EXPECT_EQ(std::pair(first.Talks, second.Talks), std::pair(0, 1));
    people.Send("Talk");
    EXPECT_EQ(std::pair(first.Talks, second.Talks), std::pair(1, 1));
}

}  // namespace
}  // namespace redev::quastel
