#pragma once

#include "dialogue/story_triggers.h"
#include "host/animation/director.h"

// The cooks of the first chapter. The first time, a cook appears and talks, and the hero can't move. After
// that the player can cook there at once.
namespace redev::quastel::dishes {

class Cook : public AnimationEventTrigger_Vruna, public IInteract, public ITalkingCallback {
public:
    std::string Dialogues;  // key of the cook's dialogue
    // _outline: visible while the hero is near enough to cook here; _QuestIcon: visible until the hero has
    // talked to the cook
    Ref<Object> _outline, _QuestIcon;
    Ref<Animator> _Animator;  // its states are "StartAni", whose clip calls Talk, and "EndAni"

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float) override { _talk.Update(); }

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "下廚"; }

    void Talk() override;
    void EndOfDialogue() override;

protected:
    virtual bool IsKnown() const = 0;  // returns whether the hero has already talked to this cook
    virtual void Remember() = 0;
    virtual void Debut() {}
    virtual void Open() = 0;  // opens the cook's page

private:
    RetryingTalk _talk;
};

// Simmer, who teaches the hero how to eat.
class BuffGiver : public Cook {
public:
    Ref<host::Director> SimmerFirstShow;
    Ref<SoundSource> AudioSource;                  // Simmer's music; null: the source on the same object
    redev::AnimationCurvePack AnimationCurvePack;  // the volume of the music follows this curve

    void Fields(FieldList& fields) override;

protected:
    bool IsKnown() const override;
    void Remember() override;
    void Debut() override;
    void Open() override;
};

// A cook whom the hero knows after he has heard the cook's dialogue.
class BuffGiver_Achiement : public Cook {
protected:
    bool IsKnown() const override;
    void Remember() override;
    void Open() override;
};

}  // namespace redev::quastel::dishes
