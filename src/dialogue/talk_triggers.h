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

// How objects of older stages start conversations, and what changes once these have been heard.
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
    bool _value = false;  // whether the hero is near
};

// A thing with several texts to read.
class Writings : public TalkingTrigger {
public:
    std::string_view Verb() const override { return "閱讀"; }
};

// A tree trunk that talks, and that breaks at the end of the talk.
class TalkingTrigger_MorningWood : public TalkingTrigger {
public:
    Ref<SoundSource> WoodBreak;
    Ref<Animator> _animator;
    std::vector<std::shared_ptr<ItemData>> _toDrop;  // what the trunk drops after a talk

    void Fields(FieldList& fields) override;
    void SetAvailable(bool available) override;  // closes the talking window if the hero walks away
    void Interact() override;
    void EndOfDialogue() override;
};

// Once the hero has talked to this person, `_Self` disappears and `_GrillMission` begins.
class TalkingTrigger_SavingGrillStart : public TalkingTrigger {
public:
    Ref<Object> _Self, _GrillMission;

    void Fields(FieldList& fields) override;
    void Start() override;
    void SetAvailable(bool available) override { ShowOutline(available); }
    void EndOfDialogue() override;
};

// Plays the next effect after each conversation, and none after the last. No stage uses it.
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
    size_t Index = 0;  // number of talks that have begun
};

// --- Conversations that begin in other ways ---

// Plays an effect as soon as the hero touches its collider. No stage uses it.
class TriggerToTalkWithoutInteract : public Component {
public:
    bool WillPause = false;
    Ref<FxManager> PauseFx, TriggerFx;

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override;
};

// Begins a conversation when a clip calls "Talk". No stage uses it.
class AnimationEventTalk : public Component, public ITalkingCallback {
public:
    DialoguesAsset Dialogues;
    Ref<FxManager> FxEnd;

    void Fields(FieldList& fields) override;
    void Update(float) override { _talk.Update(); }
    void Talk() { _talk.Begin(pellorin::Dialogues2::FindByKey(Dialogues->Key), *this); }
    void EndOfDialogue() override;

private:
    SureTalk _talk;  // the hero is held until the talk is over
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

// A cue in a cutscene at which people talk. The game goes on after it, perhaps with another cutscene. No
// stage uses it.
class PlayableAssetTalk : public Cue, public ITalkingCallback {
public:
    DialoguesAsset Dialogues;
    Ref<Director> PlayableDirectorEnd;

    void OnStart(Director&) override { TalkingUIManager::Instance->Talk(*Dialogues, this); }
    void EndOfDialogue() override;
};

// --- What was heard ---

bool IsTalked(const Dialogues& dialogues);

// Switches the target on or off as soon as this component is enabled.
class TalkedActivatorWhenStart : public Component {
public:
    DialoguesAsset Dialogues;
    Ref<Object> Target;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    virtual bool OnOff() const = 0;  // the target's state once the conversation was heard
};
class TalkedActivatorWhenStartOn : public TalkedActivatorWhenStart {
public:
    bool OnOff() const override { return true; }
};
class TalkedActivatorWhenStartOff : public TalkedActivatorWhenStart {
public:
    bool OnOff() const override { return false; }
};

// Shows its first child until the conversation was heard, then its second. No stage uses it.
class DialoguesStates : public Component {
public:
    DialoguesAsset Dialogues;

    void Fields(FieldList& fields) override { fields.Add("Dialogues", Dialogues); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
