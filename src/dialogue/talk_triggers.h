#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "components/fx_manager.h"
#include "dialogue/sure_talk.h"
#include "host/animation/animator.h"
#include "host/animation/director.h"
#include "host/sound/source.h"
#include "progress/item_data.h"
#include "world/interactable.h"

// How objects of older stages start conversations, and what changes after the player has seen these
// conversations.
namespace redev::quastel {

using DialoguesAsset = std::shared_ptr<Dialogues>;

// --- People with several conversations; after the last one, the first begins again ---

class TalkingTrigger : public Component, public IInteract, public ITalkingCallback {
public:
    Ref<Object> _outline;  // visible while the hero can talk to this person
    std::vector<DialoguesAsset> _ToTalks;

    void Fields(FieldList& fields) override;
    void Start() override;
    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "交談"; }

protected:
    void ShowOutline(bool on);

    size_t _toTalkIndex = 0;

private:
    bool _value = false;  // true: the hero is near
};

// A thing with several texts that the hero can read.
class Writings : public TalkingTrigger {
public:
    std::string_view Verb() const override { return "閱讀"; }
};

// A tree trunk that can talk. At the end of the talk it breaks.
class TalkingTrigger_MorningWood : public TalkingTrigger {
public:
    Ref<SoundSource> WoodBreak;
    Ref<Animator> _animator;
    std::vector<std::shared_ptr<ItemData>> _toDrop;  // things that fall from the trunk after a talk

    void Fields(FieldList& fields) override;
    void SetAvailable(bool available) override;  // if the hero walks away, closes the talking window
    void Interact() override;
    void EndOfDialogue() override;
};

// When the hero has talked to this person, `_Self` disappears, and `_GrillMission` begins.
class TalkingTrigger_SavingGrillStart : public TalkingTrigger {
public:
    Ref<Object> _Self, _GrillMission;

    void Fields(FieldList& fields) override;
    void Start() override;
    void SetAvailable(bool available) override { ShowOutline(available); }
    void EndOfDialogue() override;
};

// Plays the next effect after each conversation. After the last conversation it plays none. No stage uses it.
class TalkingTriggerFxHook : public Component, public IInteract, public ITalkingCallback {
public:
    Ref<FxManager> HoverHint;
    std::vector<DialoguesAsset> Dialogueses;
    std::vector<Ref<FxManager>> EndOfDialogues;

    void Fields(FieldList& fields) override;
    void Start() override { Interactable::Register(*this); }
    bool Availible() const override { return HoverHint->OnOff; }
    void SetAvailable(bool available) override { HoverHint->Toggle(available); }
    void Interact() override;
    std::string_view Verb() const override { return "交談"; }
    void EndOfDialogue() override;

private:
    size_t Index = 0;  // number of conversations that have started
};

// --- Conversations that begin in other ways ---

// Plays an effect when the hero touches its collider. No stage uses it.
class TriggerToTalkWithoutInteract : public Component {
public:
    bool WillPause = false;
    Ref<FxManager> PauseFx, TriggerFx;

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override;
};

// Starts a conversation when a clip calls "Talk". No stage uses it.
class AnimationEventTalk : public Component, public ITalkingCallback {
public:
    DialoguesAsset Dialogues;
    Ref<FxManager> FxEnd;

    void Fields(FieldList& fields) override;
    void Update(float) override { _talk.Update(); }
    void Talk() { _talk.Begin(pellorin::Dialogues2::FindByKey(Dialogues->Key), *this); }
    void EndOfDialogue() override;

private:
    RetryingTalk _talk;  // the hero can't move until this talk is over
};

// Calls a function when a clip calls "Talk". No stage uses it.
class TalkAnimationEvent : public Component {
public:
    std::function<void()> Callback;  // may be empty

    void Fields(FieldList& fields) override { fields.Method("Talk", &TalkAnimationEvent::Talk); }
    void Talk() {
        if (Callback) {
            Callback();
        }
    }
};

// A point in a cut-scene at which people talk. After the talk the game continues, or another cut-scene plays.
// No stage uses it.
class PlayableAssetTalk : public Cue, public ITalkingCallback {
public:
    DialoguesAsset Dialogues;
    Ref<Director> PlayableDirectorEnd;

    void OnStart(Director&) override { TalkingUIManager::Instance->Talk(*Dialogues, this); }
    void EndOfDialogue() override;
};

// --- What was heard ---

bool IsTalked(const Dialogues& dialogues);

// When this component is enabled, switches the target on or off: to OnOff() if the player has seen the
// conversation, otherwise to the opposite.
class TalkedActivatorWhenStart : public Component {
public:
    DialoguesAsset Dialogues;
    Ref<Object> Target;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    // returns whether the target is on after the player has seen the conversation
    virtual bool OnOff() const = 0;
};
class TalkedActivatorWhenStartOn : public TalkedActivatorWhenStart {
public:
    bool OnOff() const override { return true; }
};
class TalkedActivatorWhenStartOff : public TalkedActivatorWhenStart {
public:
    bool OnOff() const override { return false; }
};

// Shows its first child until the player has seen the conversation, and then its second child. No stage uses
// it.
class DialoguesStates : public Component {
public:
    DialoguesAsset Dialogues;

    void Fields(FieldList& fields) override { fields.Add("Dialogues", Dialogues); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
