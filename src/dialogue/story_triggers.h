#pragma once

#include "dialogue/sure_talk.h"
#include "host/animation/animator.h"
#include "host/sound/source.h"
#include "progress/user_data.h"
#include "world/interactable.h"

// Events of the first chapter's story that begin where the hero walks: he stands still while people come up,
// talk and leave. Each happens once in a saved game.
namespace redev::quastel {

// Animates people before they talk. The clip calls `Talk` when they are ready.
class AnimationEventTrigger_Vruna : public Component {
public:
    virtual void Talk() = 0;
};

// Stands on the animated people, and passes the call of their clip on to the trigger.
class TalkingTrigger_AnimationEvent : public Component {
public:
    Ref<AnimationEventTrigger_Vruna> _TutorialTrigger;

    void Fields(FieldList& fields) override;
    void Talk() { _TutorialTrigger->Talk(); }
};
// Like TalkingTrigger_AnimationEvent, for a second trigger: the clip calls "Talk2". No stage uses it.
class TalkingTrigger_AnimationEvent2 : public TalkingTrigger_AnimationEvent {
public:
    void Fields(FieldList& fields) override;
};

struct StoryMoment {
    enum Is : int {
        Usual = 0,
        Silent = 1,     // the stage's music pauses until the event is over
        Spoken = 2,     // people just talk: they don't walk up to the hero, and he isn't held
        Repeated = 4,   // doesn't set its `Seen` in the saved game
        OnAScreen = 8,  // the king of the forest speaks on a screen
        Acted = 16,     // doesn't happen if the trigger has no `_Animator`
        AtHand = 32,    // the speaker already stands there, and doesn't walk up to the hero
    };

    std::string_view Name;
    bool UserData::* Seen;
    std::string_view Dialogues;  // key of the conversation
    int How = Usual;
    std::string_view Dialogues2 = {};  // the second conversation, after "NextTalkAni"
    void (*Honour)() = nullptr;        // called when the event is over

    bool Does(Is what) const { return (How & what) != 0; }
    // Returns null for an unknown name.
    static const StoryMoment* Find(std::string_view name);
};

// Sounds for events in which the king of the forest speaks on a screen. They are templates, and the events'
// clips activate them by name.
struct TriggerEvent_GrillVideoNerd {
    Ref<host::SoundEmitter> Debut, Leave, Preparing;

    void Attach(Animator& animator) const;
};

// The area in which an event of the story happens. It begins as soon as the hero enters, whatever he does,
// even if he is already leaving again, but not if he is dead.
class StoryTrigger : public AnimationEventTrigger_Vruna, public IInteract, public ITalkingCallback {
public:
    const StoryMoment* Moment = nullptr;
    // Animator of the people; its states are "StartAni", "EndAni" and perhaps "NextTalkAni"
    Ref<Animator> _Animator;
    TriggerEvent_GrillVideoNerd Video;  // sounds of events with OnAScreen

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
    // Whether another trigger already plays this event, because the hero may touch several triggers at once.
    bool HappensElsewhere() const;
    void MakeRoom();
    void Play(std::string_view state);

    SureTalk _talk;
    bool NextTalk = false;  // whether the second conversation comes next
    bool Talked = false;    // the event has begun since the hero entered the stage
    bool _happens = false;  // the event has begun here, and not ended
};

}  // namespace redev::quastel
