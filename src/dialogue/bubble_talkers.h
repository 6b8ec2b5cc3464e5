#pragma once

#include <vector>

#include "components/fx.h"
#include "dialogue/talk_triggers.h"
#include "dialogue/talking_bubble.h"
#include "progress/older_recipes.h"

// People and signs that use the speech bubble. The hero can walk on while they talk. Each of these components
// is on the object to which the hero comes.
namespace redev::quastel {

// A speaker with a single conversation. It starts when the player presses the interact key.
class BubbleTalker : public RedevBehaviour, public IInteract, public ITalkingQeueue {
public:
    DialoguesAsset _dialogue;

    void Fields(FieldList& fields) override { fields.Add("_dialogue", _dialogue); }
    void Start() override { Interactable::Register(*this); }
    // Returns false while somebody talks in the bubble. Then the interact key would do nothing, and the
    // prompt for the key would cover the text.
    bool Availible() const override {
        const TalkingBubbleManager* bubble = TalkingBubbleManager::Instance();
        return !IsOver() && (!bubble || bubble->IsEnd());
    }
    // Returns true if the speaker has nothing more to say here. Then the hero can't start the talk again.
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

// Simmer speaks by herself each time that the hero comes near. The player can't start this talk with a key.
class SimmerTalk : public BubbleTalker {
public:
    bool Availible() const override { return false; }
    void SetAvailable(bool available) override;
    void Interact() override {}
    void LineStarted(const TalkData&) override { _hasSpoken = true; }

private:
    bool _hasSpoken = false;  // true: Simmer has already spoken since the hero came near
};

// --- Talks that begin by themselves until they have been heard ---

// Decides whether a TriggerTalk starts by itself when the hero comes near. It does so while IsFirstTime
// returns true. Finish is called at the end of the talk.
class ITriggerTalk {
public:
    virtual ~ITriggerTalk() = default;
    virtual bool IsFirstTime() const = 0;
    virtual void Finish() = 0;
    // the word in the prompt for playing the talk again
    virtual std::string_view Verb() const { return "交談"; }
    // Returns true if the talk is about the place of this object. Then the bubble stays here, even if the
    // speaker is at another place now.
    virtual bool IsAboutPlace() const { return false; }
};

class TriggerTalk : public BubbleTalker {
public:
    bool Interruptable = false;  // true: if the hero walks away, another talk may replace this one
    Ref<ITriggerTalk> Delegate;  // a component on the same object; it sets this field itself

    void Fields(FieldList& fields) override;
    void SetAvailable(bool available) override;
    std::string_view Verb() const override { return Delegate ? Delegate->Verb() : BubbleTalker::Verb(); }
    void EndOfDialogue() override { Delegate->Finish(); }
    bool GoesOnByItself() const override { return Delegate->IsFirstTime(); }
    const Object* Speaker() const override;
};

// A text that opens by itself, once each time that the hero comes to the stage.
class Sign : public Component, public ITriggerTalk {
public:
    void Start() override;
    bool IsFirstTime() const override { return !_read; }
    void Finish() override { _read = true; }
    std::string_view Verb() const override { return "閱讀"; }

private:
    bool _read = false;
};

// A talk that happens only once in each game. After that its object is inactive.
class TalkingNode : public Component, public ITriggerTalk {
public:
    void Start() override;
};

// One of the first talks with Simmer.
class Node : public TalkingNode {
public:
    int SimmerTalkIndex = 0;  // index of the talk, from 0 to 5

    void Fields(FieldList& fields) override { fields.Add("SimmerTalkIndex", SimmerTalkIndex); }
    bool IsFirstTime() const override;
    void Finish() override;
};

// The talk in which Simmer warns the hero. After it she goes away, and the hero can pass.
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
