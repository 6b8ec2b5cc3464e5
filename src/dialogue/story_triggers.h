#pragma once

#include "dialogue/sure_talk.h"
#include "host/animation/animator.h"
#include "host/sound/source.h"
#include "progress/user_data.h"
#include "world/interactable.h"

// Events in the story of the first chapter. They start when the hero walks into an area. He stands still
// while people come, talk and leave. Each event happens only once in a game.
namespace redev::quastel {

// Animates people before they talk. When they are ready, their clip calls `Talk`.
class AnimationEventTrigger_Vruna : public Component {
public:
    virtual void Talk() = 0;
};

// A component of the people whom AnimationEventTrigger_Vruna animates. Their clip calls `Talk` here, and this
// calls `Talk` of the trigger.
class TalkingTrigger_AnimationEvent : public Component {
public:
    Ref<AnimationEventTrigger_Vruna> _TutorialTrigger;

    void Fields(FieldList& fields) override;
    void Talk() { _TutorialTrigger->Talk(); }
};
// Like TalkingTrigger_AnimationEvent, but for a second trigger. The clip calls "Talk2". No stage uses it.
class TalkingTrigger_AnimationEvent2 : public TalkingTrigger_AnimationEvent {
public:
    void Fields(FieldList& fields) override;
};

struct StoryMoment {
    enum Is : int {
        Usual = 0,
        Silent = 1,     // the stage's music stops until the event is over
        Spoken = 2,     // people only talk: they don't come to the hero, and he can move
        Repeated = 4,   // the saved game doesn't store that this event has happened
        OnAScreen = 8,  // the King of the Forest speaks on a screen
        Acted = 16,     // the event doesn't happen if the trigger has no `_Animator`
        AtHand = 32,    // the speakers are already in the stage, so the trigger places nobody
    };

    std::string_view Name;
    bool UserData::* Seen;
    std::string_view Dialogues;  // key of the first conversation
    int Flags = Usual;
    // key of the second conversation, which comes after the state "NextTalkAni"
    std::string_view Dialogues2 = {};
    void (*Honour)() = nullptr;  // called when the event is over

    bool HasFlag(Is what) const { return (Flags & what) != 0; }
    // Returns null if there is no event with this name.
    static const StoryMoment* Find(std::string_view name);
};

// Templates of the sounds for events in which the King of the Forest speaks on a screen. Attach copies them
// below the event's animator, so that its clips can switch them on.
struct TriggerEvent_GrillVideoNerd {
    Ref<host::SoundEmitter> Debut, Leave, Preparing;

    void Attach(Animator& animator) const;
};

// The area of an event in the story. The event starts as soon as the hero enters the area, no matter what he
// does at that moment, but not if he is dead.
class StoryTrigger : public AnimationEventTrigger_Vruna, public IInteract, public ITalkingCallback {
public:
    const StoryMoment* Moment = nullptr;
    // Animator of the people; its states are "StartAni", "EndAni" and perhaps "NextTalkAni"
    Ref<Animator> _Animator;
    TriggerEvent_GrillVideoNerd Video;  // sounds for events in which somebody speaks on a screen

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float) override { _talk.Update(); }

    bool Availible() const override;
    void SetAvailable(bool available) override;
    void Interact() override {}
    std::string_view Verb() const override { return {}; }

    void Talk() override;
    void EndOfDialogue() override;

private:
    // Returns whether another trigger already plays this event. This is possible because the hero may touch
    // several triggers at once.
    bool IsPlayedByOther() const;
    void MakeRoom();
    void Play(std::string_view state);

    RetryingTalk _talk;
    bool NextTalk = false;  // true: the second conversation comes next
    bool Talked = false;    // true: the event has already started since the hero came to the stage
    bool _happens = false;  // true: this trigger plays the event now
};

}  // namespace redev::quastel
