#pragma once

#include "dialogue/story_triggers.h"
#include "host/animation/director.h"

// Cooks of the first chapter. At first they come up and talk, and hold the hero meanwhile; from then on one
// cooks with them at once.
namespace redev::quastel::dishes {

class Cook : public AnimationEventTrigger_Vruna, public IInteract, public ITalkingCallback {
public:
    std::string Dialogues;             // a key
    Ref<Object> _outline, _QuestIcon;  // he can be used; he has something to say
    Ref<Animator> _Animator;           // with the states "StartAni", whose clip calls Talk, and "EndAni"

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
    virtual bool IsKnown() const = 0;  // he has talked before
    virtual void Remember() = 0;
    virtual void Debut() {}
    virtual void Open() = 0;  // his page

private:
    SureTalk _talk;
};

// Simmer, by whom one learns to eat.
class BuffGiver : public Cook {
public:
    Ref<host::Director> SimmerFirstShow;
    Ref<SoundSource> AudioSource;                  // her tune; else her own object's
    redev::AnimationCurvePack AnimationCurvePack;  // its output fades that in

    void Fields(FieldList& fields) override;

protected:
    bool IsKnown() const override;
    void Remember() override;
    void Debut() override;
    void Open() override;
};

// One who is known by what was heard from him.
class BuffGiver_Achiement : public Cook {
protected:
    bool IsKnown() const override;
    void Remember() override;
    void Open() override;
};

}  // namespace redev::quastel::dishes
