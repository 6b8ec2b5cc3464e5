#pragma once

#include <vector>

#include "components/fx.h"
#include "dialogue/talk_triggers.h"
#include "dialogue/talking_bubble.h"

// Who talks in the speech bubble, while the hero walks on. Each sits on the object that he comes near to.
// Only the living do: what is written waits for the key (talk_triggers.h).
namespace redev::quastel {

// Has one conversation, for the key.
class BubbleTalker : public RedevBehaviour, public IInteract, public ITalkingQeueue {
public:
    DialoguesAsset _dialogue;

    void Fields(FieldList& fields) override { fields.Add("_dialogue", _dialogue); }
    void Start() override { Interactable::Register(*this); }
    // Not while the bubble speaks: the key is for others then, and the prompt would cover the words.
    bool Availible() const override {
        const TalkingBubbleManager* bubble = TalkingBubbleManager::Instance();
        return !bubble || (bubble->IsEnd() && !bubble->HasJustEnded());
    }
    void SetAvailible(bool) override {}
    void Interact() override { TalkingBubbleManager::Instance()->Talk(*this); }
    std::string_view Verb() const override { return "交談"; }
    const Dialogues& Dialogue() const override { return *_dialogue; }
    void EndOfDialogue() override {}
    const Object* Speaker() const override { return &Owner(); }

protected:
    // Begins, or goes on where it was interrupted by nobody's leaving.
    void TalkOrContinue();
};

// Speaks as the hero comes near, until he has heard it.
class SimmerTalk : public BubbleTalker {
public:
    bool Availible() const override { return false; }
    void SetAvailible(bool availible) override;
    void Interact() override {}
    void EndOfDialogue() override { _isHeard = true; }

private:
    bool _isHeard = false;  // in this visit of the stage
};

// --- Those who speak by themselves until they have been heard ---

// Knows whether that is so.
class ITriggerTalk {
public:
    virtual ~ITriggerTalk() = default;
    virtual bool IsFirstTime() const = 0;
    virtual void Finish() = 0;
};

class TriggerTalk : public BubbleTalker {
public:
    bool Interruptable = false;  // when the hero walks away
    Ref<ITriggerTalk> Delegate;  // on the same object, and set by it

    void Fields(FieldList& fields) override;
    void SetAvailible(bool availible) override;
    void Interact() override { TalkOrContinue(); }
    void EndOfDialogue() override { Delegate->Finish(); }
    const Object* Speaker() const override;
};

// Once and for all: then it is gone.
class TalkingNode : public Component, public ITriggerTalk {
public:
    void Start() override;
};

// A step of Simmer's first talks.
class Node : public TalkingNode {
public:
    int SimmerTalkIndex = 0;  // 0 to 5

    void Fields(FieldList& fields) override { fields.Add("SimmerTalkIndex", SimmerTalkIndex); }
    bool IsFirstTime() const override;
    void Finish() override;
};

// The one after which she makes room.
class NodeAbsent : public TalkingNode {
public:
    static constexpr int SimmerTalkIndex = 2;

    Ref<Fx> _simmer;
    std::vector<Ref<Collider>> _colliders;

    void Fields(FieldList& fields) override;
    bool IsFirstTime() const override;
    void Finish() override;
};

}  // namespace redev::quastel
