#pragma once

#include <vector>

#include "components/fx.h"
#include "dialogue/talk_triggers.h"
#include "dialogue/talking_bubble.h"
#include "progress/older_recipes.h"

// People and signs that talk in the speech bubble while the hero walks on. Each component sits on the object
// that the hero comes near to.
namespace redev::quastel {

// A speaker with one conversation, which begins when the player presses the interact key.
class BubbleTalker : public RedevBehaviour, public IInteract, public ITalkingQeueue {
public:
    DialoguesAsset _dialogue;

    void Fields(FieldList& fields) override { fields.Add("_dialogue", _dialogue); }
    void Start() override { Interactable::Register(*this); }
    // False while somebody talks in the bubble: the interact key would do nothing, and its prompt would cover
    // the text.
    bool Availible() const override {
        const TalkingBubbleManager* bubble = TalkingBubbleManager::Instance();
        return !IsOver() && (!bubble || bubble->IsEnd());
    }
    // True once the speaker has nothing more to say here; the hero can't start the talk again then.
    virtual bool IsOver() const { return false; }
    void SetAvailable(bool) override {}
    void Interact() override { TalkingBubbleManager::Instance()->Talk(*this); }
    std::string_view Verb() const override { return "交談"; }
    const Dialogues& Dialogue() const override { return *_dialogue; }
    void EndOfDialogue() override {}
    const Object* Speaker() const override { return &Owner(); }
};

// A sign, which the hero reads.
class VrunaSign : public BubbleTalker {
public:
    std::string_view Verb() const override { return "閱讀"; }
    bool GoesOnByItself() const override { return false; }
};

// A sign that teaches a recipe.
class VrunaMissionTrigger : public VrunaSign {
public:
    std::shared_ptr<Recipe> _Recipe;

    void Fields(FieldList& fields) override;
    void EndOfDialogue() override;
};

// Simmer mutters each time the hero comes near, and the hero can't talk to her.
class SimmerTalk : public BubbleTalker {
public:
    bool Availible() const override { return false; }
    void SetAvailable(bool available) override;
    void Interact() override {}
    void LineStarted(const TalkData&) override { _hasSpoken = true; }

private:
    bool _hasSpoken = false;  // whether she has spoken since the hero came near
};

// --- Talks that begin by themselves until they have been heard ---

// Decides whether a TriggerTalk begins by itself, which it does until it has been heard.
class ITriggerTalk {
public:
    virtual ~ITriggerTalk() = default;
    virtual bool IsFirstTime() const = 0;
    virtual void Finish() = 0;
    virtual std::string_view Verb() const { return "交談"; }  // the prompt's words for hearing the talk again
    // True: the bubble stays here even if the speaker is elsewhere.
    virtual bool IsAboutPlace() const { return false; }
};

class TriggerTalk : public BubbleTalker {
public:
    bool Interruptable = false;  // true: if the hero walks away, another talk may replace this one
    Ref<ITriggerTalk> Delegate;  // a component on the same object, which sets this field itself

    void Fields(FieldList& fields) override;
    void SetAvailable(bool available) override;
    std::string_view Verb() const override { return Delegate ? Delegate->Verb() : BubbleTalker::Verb(); }
    void EndOfDialogue() override { Delegate->Finish(); }
    bool GoesOnByItself() const override { return Delegate->IsFirstTime(); }
    const Object* Speaker() const override;
};

// A text that opens by itself once each time that the hero is in the stage.
class Sign : public Component, public ITriggerTalk {
public:
    void Start() override;
    bool IsFirstTime() const override { return !_read; }
    void Finish() override { _read = true; }
    std::string_view Verb() const override { return "閱讀"; }

private:
    bool _read = false;
};

// A talk that is heard once in a saved game. From then on its object is inactive.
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

// The talk in which Simmer warns of what lies ahead. After it she leaves and lets the hero pass.
class NodeAbsent : public TalkingNode {
public:
    static constexpr int SimmerTalkIndex = 2;

    Ref<Fx> _simmer;
    std::vector<Ref<Collider>> _colliders;

    void Fields(FieldList& fields) override;
    bool IsFirstTime() const override;
    void Finish() override;
    bool IsAboutPlace() const override { return true; }
};

}  // namespace redev::quastel
