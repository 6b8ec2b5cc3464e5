/*
 * Plays conversations in the dialogue window and in the speech bubble, with keys and frames as in
 * the game. The window's Talk() takes a conversation and a listener; Step() carries it forward and
 * ReadLines() taps through it, until the listener's EndOfDialogue() is called. The tests look at
 * what is showing, what counts as talked and how often the end was told. The bubble has its own
 * manager and goes on without keys, but it waits while the window speaks.
 */
#include "content/people/talking_window.h"

#include <map>
#include <memory>
#include <string_view>

#include "content/people/people.h"
#include "dialogue/talk_triggers.h"
#include "dialogue/talking_bubble.h"
#include "engine/engine_fixture.h"
#include "host/animation/animator.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/talk.h"
#include "world/end_of_game.h"

namespace pellorin {
namespace {

struct Listener : ITalkingCallback {
    std::vector<std::string> Lines;
    int Ends = 0;
    bool HeardAtEnd = false;
    const Dialogues2* Next = nullptr;  // asked for as soon as the first one ends

    void LineStarted(const TalkData& line) override { Lines.push_back(line.Text); }
    void EndOfDialogue() override {
        ++Ends;
        // Notes the state at the very moment of the call: false means that the conversation isn't
        // recorded as talked yet and that the game no longer counts as talking.
        HeardAtEnd = Dialogues2::Named("Bau02Chat").IsTalked() || QSManager::Instance->Talking();
        if (Next) {
            // Clears Next before talking, so that the end of the next conversation doesn't ask for
            // it again.
            TalkingUIManager::Instance->Talk(*std::exchange(Next, nullptr), this);
        }
    }
};

class TalkingWindow : public Engine {
protected:
    void SetUp() override {
        Engine::SetUp();
        RegisterScene("Stage", [](std::string_view) {});
        LoadScene("Stage");  // behind the title's menu a bubble would pause
        StepFrame();
        content::RegisterConversations();
        content::BuildTalkingWindow();
        StepFrame();
        UserStatus::Current().StartAnew();
    }
    // Updates the window as the battle does.
    static void Step(int frames = 1) {
        for (; frames > 0; --frames) {
            TalkingUIManager& window = *TalkingUIManager::Instance;
            // Runs in every frame, even when nobody talks, while UpdateWith() is left to a talk
            // that has begun.
            window.CheckLoading();
            if (QSManager::Instance->Talking()) {
                window.UpdateWith();
            }
            StepFrame();
        }
    }
    static void Tap(KeyCode key = KeyCode::K) {
        Devices().Key(key, true);
        StepFrame();
        Step();
        Devices().Key(key, false);
        Step(8);
    }
    // Taps up to twice for each line: to show all of it, and to go on. Waits first, because a talk's first
    // line ignores early keys, which may be blows.
    static void ReadLines(int count) {
        constexpr int kIgnoredFrames = 36;
        Step(kIgnoredFrames);
        // Stops early once the window has closed, so that spare taps don't reach whatever comes
        // after it.
        for (int tap = 0; tap < 2 * count && TalkingUIManager::Showing(); ++tap) {
            Tap();
        }
    }
};

TEST_F(TalkingWindow, TellsWhoAskedLineByLine) {
    Dialogues2& dialogue = Dialogues2::Named("Bau02Chat");
    Listener listener;
    TalkingUIManager::Instance->Talk(dialogue, &listener);
    Step(3);
    ASSERT_TRUE(TalkingUIManager::Showing());
    // The conversation has five lines. Up to eight taps finish four of them, so the fifth is
    // showing and the end hasn't been told.
    ReadLines(dialogue.Count() - 1);
    ASSERT_EQ(listener.Lines.size(), 4u) << "not the first";
    EXPECT_EQ(listener.Lines[3], dialogue[4].Text);
    TalkData line;
    line.Text = "飯";
    line.TextInEnglish = "Rice";
    EXPECT_EQ(line.GetText(Language::English), "Rice");
    // There is no Japanese text in this line, so the original one is returned.
    EXPECT_EQ(line.GetText(Language::Japanese), "飯") << "the window translates it";
    EXPECT_EQ(listener.Ends, 0);
    ReadLines(1);
    EXPECT_EQ(listener.Ends, 1);
    EXPECT_FALSE(listener.HeardAtEnd);
    EXPECT_TRUE(dialogue.IsTalked());
    EXPECT_FALSE(TalkingUIManager::Showing());
}

TEST_F(TalkingWindow, WhatFollowsAtOnceIsDroppedButScriptsAskAgain) {
    Dialogues2 &first = Dialogues2::Named("Bau01Corpse"), &second = Dialogues2::Named("Chat");
    Listener listener;
    listener.Next = &second;
    TalkingUIManager::Instance->Talk(first, &listener);
    Step(3);
    // The listener asks for Chat from within the end of the first conversation. That request is
    // dropped: no second end follows in the next 30 frames, and the first one is what gets
    // recorded.
    ReadLines(2);
    Step(30);
    EXPECT_EQ(listener.Ends, 1);
    EXPECT_TRUE(first.IsTalked()) << "not the one that was asked for last";
    EXPECT_FALSE(second.IsTalked());

    Talk one(first), two(second);
    // Asks CanNext() in each frame until the window opens, since a script mustn't go on before its
    // conversation has even begun. The wait is bounded by 60 frames.
    auto play = [](Talk& talk) {
        talk.Enter(TimelinePlace{nullptr, nullptr, 0, *std::make_unique<Timeline>(), nullptr});
        for (int frames = 0; frames < 60 && !TalkingUIManager::Showing(); ++frames) {
            EXPECT_FALSE(talk.CanNext(0));
            Step();
        }
    };
    play(one);
    Tap(KeyCode::Escape);
    Step();
    TalkingUIManager::Instance->Close();
    EXPECT_TRUE(one.CanNext(0));
    // Entered right after the first one closed, and still it must get its conversation shown.
    play(two);
    EXPECT_TRUE(TalkingUIManager::Showing());
    ReadLines(1);
    EXPECT_TRUE(two.CanNext(0));
}

TEST_F(TalkingWindow, StaysClosedForWhoWalksAwayFromTheLastWords) {
    Object& speaker = CreateObject("Speaker");
    speaker.Add<CircleCollider>();
    auto& last = speaker.Add<EndOfGame>();
    StepFrame();
    last.Interact();
    Step(3);
    ASSERT_TRUE(TalkingUIManager::Showing());
    // Walking away closes the window; the 30 frames give it time to open again, which it mustn't.
    last.SetAvailable(false);
    Step(30);
    EXPECT_FALSE(TalkingUIManager::Showing());
}

TEST_F(TalkingWindow, WhatIsAskedForDuringAnotherOneWaitsForItsEnd) {
    Dialogues2 &first = Dialogues2::Named("Bau01Corpse"), &second = Dialogues2::Named("Chat");
    Listener one, two;
    TalkingUIManager& window = *TalkingUIManager::Instance;
    window.Talk(first, &one);
    Step(3);
    window.Talk(second, &two);
    Step(30);
    ReadLines(first.Count());
    EXPECT_EQ(one.Ends, 1);
    EXPECT_FALSE(TalkingUIManager::Showing());
    // Between the two conversations the window is closed but still busy: a caller that looks at
    // Showing() alone would take it for free.
    EXPECT_TRUE(window.IsBusy());
    Step(15);
    ASSERT_TRUE(TalkingUIManager::Showing());
    ReadLines(second.Count());
    EXPECT_EQ(one.Ends, 1);
    EXPECT_EQ(two.Ends, 1);
    EXPECT_TRUE(second.IsTalked());
    EXPECT_FALSE(window.IsBusy());
}

TEST_F(TalkingWindow, AnEmptyConversationIsOver) {
    Listener listener;
    // Has no lines, so there is nothing that a key could finish. The window must tell the end by
    // itself and stop counting as talking, or the game would stay in a talk.
    TalkingUIManager::Instance->Talk(Dialogues2::Named("_Chpt03_GOODEnd"), &listener);
    Step(3);
    EXPECT_EQ(listener.Ends, 1);
    EXPECT_FALSE(QSManager::Instance->Talking());
}

TEST_F(TalkingWindow, WhoSkipsLinesFindsTheStageAsTheyLeaveIt) {
    auto& lying = CreateObject("LyingHero").Add<host::Animator>();
    host::AnimatorPlan plan("Somebody falls into his bed");
    plan.State("Waits");
    plan.State("Lands");
    lying.Plan = host::KeepPlan(std::move(plan));
    // Nothing here hands the animator over: the conversation reaches it by the names LyingHero and
    // Lands. Closing at once skips the lines, but what they do to the stage must still happen.
    TalkingUIManager::Instance->Talk(Dialogues2::Named("_Chpt03_EndGameStartChat"));
    Step(3);
    EXPECT_TRUE(lying.IsIn("Waits"));
    TalkingUIManager::Instance->Close();
    Step();
    EXPECT_TRUE(lying.IsIn("Lands"));
}

TEST_F(TalkingWindow, OlderTriggersTakeTurnsAndShowWhatWasHeard) {
    auto asset = [](const char* key) { return std::make_shared<Dialogues>(Dialogues2::Named(key)); };
    auto& trigger = CreateObject("Somebody").Add<TalkingTrigger>();
    trigger._ToTalks = {asset("Chat"), asset("Chat 1")};
    auto look = [&asset](auto& activator) -> Object& {
        activator.Dialogues = asset("Chat 1");
        activator.Target = CreateObject("Target");
        // The fields are set after Add(), so the component is switched off and on to make it look
        // at them again.
        activator.SetEnabled(false);
        activator.SetEnabled(true);
        return *activator.Target;
    };
    auto& after = CreateObject("On").Add<TalkedActivatorWhenStartOn>();
    EXPECT_FALSE(look(after).ActiveSelf());
    EXPECT_TRUE(look(CreateObject("Off").Add<TalkedActivatorWhenStartOff>()).ActiveSelf());
    // Two conversations and three visits: after the second one the turn goes back to the first.
    for (const char* said : {"Chat", "Chat 1", "Chat"}) {
        trigger.Interact();
        Step(3);
        std::string words;
        // The window shows translated words, so the expected ones go through the same dictionary.
        LocalizationManager::Instance->TryTranslate(Dialogues2::Named(said)[0].Text, words);
        EXPECT_EQ(TalkingUIManager::Instance->_Text->Words, words);
        TalkingUIManager::Instance->Close();
        Step(15);
    }
    EXPECT_TRUE(look(after).ActiveSelf());
}

struct Queue : Component, ITalkingQeueue {
    Dialogues Lines{Dialogues2::Named("Bau01Sign 4")};
    int Ends = 0;
    bool Recorded = false;
    const Dialogues& Dialogue() const override { return Lines; }
    void EndOfDialogue() override {
        ++Ends;
        // Unlike the window, the bubble records the conversation before it tells the end.
        Recorded = QSManager::Instance->UserData.Dialogues().Contains("Bau01Sign 4");
    }
};

TEST_F(TalkingWindow, ABubbleGoesOnByItselfUnlessItIsInterrupted) {
    content::BuildSpeechBubble();
    StepFrame();
    TalkingBubbleManager& bubble = *TalkingBubbleManager::Instance();
    ASSERT_TRUE(bubble.IsEnd());
    auto& queue = CreateObject("Sign").Add<Queue>();
    bubble.Talk(queue);
    EXPECT_FALSE(bubble.IsEnd());
    EXPECT_EQ(bubble._Text->Words, "\"Lift under repair.\"");
    bubble.Interrupt();
    // As many frames as the loop below allows for the whole text, so an end of 0 shows that the
    // interruption holds the bubble.
    for (int frames = 0; frames < 1200; ++frames) {
        StepFrame();
    }
    EXPECT_EQ(queue.Ends, 0);
    bubble.Continue(queue);
    for (int frames = 0; frames < 1200 && queue.Ends == 0; ++frames) {
        StepFrame();
    }
    EXPECT_EQ(queue.Ends, 1);
    EXPECT_TRUE(bubble.IsEnd());
    EXPECT_TRUE(queue.Recorded) << "before it may begin the next one";
}

// The same words have a third as many letters in Chinese.
TEST_F(TalkingWindow, ABubbleStaysAsLongInEveryLanguage) {
    content::BuildSpeechBubble();
    StepFrame();
    std::map<std::string_view, int> frames;
    // English goes first, since the others are measured against its count: if it took 1000 frames,
    // each other language would need more than 700.
    for (std::string_view language : {"English", "SimpifedChinsese", "Japanese", "Korean"}) {
        SaveUniversal::Current.Language_String = language;
        auto& queue = CreateObject("Simmer").Add<Queue>();
        queue.Lines = Dialogues(Dialogues2::Named("FirstIntro1"));
        TalkingBubbleManager::Instance()->Talk(queue);
        for (; queue.Ends == 0 && frames[language] < 9000; ++frames[language]) {
            StepFrame();
        }
        EXPECT_GT(frames[language], 0.7f * frames["English"]) << language;
    }
    // The language is shared with whatever runs later in this process, so it is set to English
    // again.
    SaveUniversal::Current.Language_String = "English";
}

// Shows a signpost's words in a bubble, and then starts a talk in the dialogue window.
Queue& SignBesideTheWindow() {
    content::BuildSpeechBubble();
    StepFrame();
    auto& queue = CreateObject("Sign").Add<Queue>();
    TalkingBubbleManager::Instance()->Talk(queue);
    TalkingUIManager::Instance->Talk(Dialogues2::Named("Chat"), nullptr);
    return queue;
}

TEST_F(TalkingWindow, ABubbleWaitsWhileTheWindowSpeaks) {
    Queue& queue = SignBesideTheWindow();
    // Enough frames for the bubble to finish if it were alone, so an end of 0 means that it waits
    // for the window.
    Step(1200);
    ASSERT_TRUE(TalkingUIManager::Showing());
    EXPECT_EQ(queue.Ends, 0);
    TalkingUIManager::Instance->Close();
    Step(1200);
    EXPECT_EQ(queue.Ends, 1);
}

TEST_F(TalkingWindow, ABubbleThatHeHasLeftMeanwhileStaysSilent) {
    Queue& queue = SignBesideTheWindow();
    Step(10);
    // Leaving withdraws the waiting queue: closing the window afterwards must neither bring its
    // words back nor tell its end.
    TalkingBubbleManager::Instance()->Leave(queue);
    TalkingUIManager::Instance->Close();
    Step(1200);
    EXPECT_EQ(queue.Ends, 0);
    EXPECT_TRUE(TalkingBubbleManager::Instance()->IsEnd());
}

}  // namespace
}  // namespace pellorin
