#pragma once

#include "dialogue/sure_talk.h"
#include "host/animation/animator.h"
#include "host/sound/source.h"
#include "progress/user_data.h"
#include "world/interactable.h"

// The moments of the first chapter's story that happen where the hero walks: he is held, people come up, talk
// and leave, and he goes on. Each happens once in a saved game.
namespace redev::quastel {

// Has a scene played before people talk, whose clip says when they do.
class AnimationEventTrigger_Vruna : public Component {
public:
    virtual void Talk() = 0;
};

// On the people who play: hands their clip's call on.
class TalkingTrigger_AnimationEvent : public Component {
public:
    Ref<AnimationEventTrigger_Vruna> _TutorialTrigger;

    void Fields(FieldList& fields) override;
    void Talk() { _TutorialTrigger->Talk(); }
};
// Beside it, for a second trigger: hears "Talk2". No stage uses it.
class TalkingTrigger_AnimationEvent2 : public TalkingTrigger_AnimationEvent {
public:
    void Fields(FieldList& fields) override;
};

struct StoryMoment {
    enum Is : int {
        Usual = 0,
        Silent = 1,     // the stage's music rests until it is over
        Spoken = 2,     // nobody comes up and the hero isn't held: they just talk
        Repeated = 4,   // it leaves no mark of its own
        OnAScreen = 8,  // the forest's king speaks from far away
        Acted = 16,     // nothing happens without people to play it
        AtHand = 32,    // who speaks is there in any case: nobody comes up
    };

    std::string_view Name;
    bool UserData::* Seen;
    std::string_view Dialogues;  // a key
    int How = Usual;
    std::string_view Dialogues2 = {};  // what they say after "NextTalkAni"
    void (*Honour)() = nullptr;        // at the end

    bool Does(Is what) const { return (How & what) != 0; }
    // None for an unknown name.
    static const StoryMoment* Find(std::string_view name);
};

// What is heard while the king speaks from far away: templates, which the clips of the scene switch on by
// name.
struct TriggerEvent_GrillVideoNerd {
    Ref<host::SoundEmitter> Debut, Leave, Preparing;

    void Attach(Animator& animator) const;
};

// The area in which a moment happens. It begins at once, whatever the hero does, and also when he is already
// leaving; only the dead miss it.
class StoryTrigger : public AnimationEventTrigger_Vruna, public IInteract, public ITalkingCallback {
public:
    const StoryMoment* Moment = nullptr;
    Ref<Animator> _Animator;  // of the people, with the states "StartAni", "EndAni" and perhaps "NextTalkAni"
    TriggerEvent_GrillVideoNerd Video;  // of moments on a screen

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
    bool HappensElsewhere() const;  // he may fall from one of its places to the next
    void MakeRoom();
    void Play(std::string_view state);

    SureTalk _talk;
    bool NextTalk = false;  // the second conversation is due
    bool Talked = false;    // it has begun in this visit
    bool _happens = false;  // it has begun here, and not ended
};

}  // namespace redev::quastel
