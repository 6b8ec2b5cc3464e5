#pragma once

#include "components/fx.h"
#include "dialogue/bubble_talkers.h"
#include "host/animation/animator.h"
#include "progress/ingredients.h"
#include "progress/older_story.h"

// The steps of Simmer's story on the mountain. She speaks in a speech bubble, and the saved game stores which
// steps she has told.
namespace redev::quastel {

// One step of Simmer's story. If it is the next step, its conversation begins when the hero comes near. Later
// the interact key repeats it, until the following step was told. After that, Simmer's usual talk replaces
// it.
class SimmerMainStory : public BubbleTalker {
public:
    Ref<Collider> _normalSimmer;  // the collider of Simmer's usual talk at this place

    void Fields(FieldList& fields) override;
    void Start() override;
    void SetAvailable(bool available) override;
    void EndOfDialogue() override;
    bool GoesOnByItself() const override { return IsNext(); }
    virtual MainStory StoryThreshod() const = 0;

private:
    bool IsNext() const;
};

class SimmerPot : public SimmerMainStory {
public:
    std::shared_ptr<Recipe> _steak;  // the recipe that Simmer teaches

    void Fields(FieldList& fields) override;
    MainStory StoryThreshod() const override { return MainStory::NangRenPot; }
    void EndOfDialogue() override;
};

class SimmerMountainTop : public SimmerMainStory {
public:
    MainStory StoryThreshod() const override { return MainStory::AreRiMountainTop; }
    void EndOfDialogue() override;
};

// Simmer begins to talk when the hero comes near, until he has heard all of it in this visit. The interact
// key repeats the talk, until he has reached the bulls' field.
class SimmerMt : public BubbleTalker {
public:
    bool Availible() const override;
    void SetAvailable(bool available) override;
    void EndOfDialogue() override { _hasTold = true; }
    bool GoesOnByItself() const override { return !_hasTold; }

private:
    bool _hasTold = false;
};

// Simmer teaches the hero a recipe once he has been at the bulls' field.
class SimmerHanShauBanBuDien : public BubbleTalker {
public:
    DialoguesAsset _firstTalk;  // for a hero who hasn't been at the bulls' field
    Ref<Collider> _normalSimmer;
    std::shared_ptr<Recipe> _HanShiauBanBuDien;  // the recipe that Simmer teaches

    void Fields(FieldList& fields) override;
    void Start() override;
    void SetAvailable(bool available) override;
    const Dialogues& Dialogue() const override;
    void EndOfDialogue() override;
};

// Simmer wants a steak, and raises a ladder for the hero who has one.
class SimmerSteak : public BubbleTalker {  // `_dialogue` is for a hero who has a steak
public:
    static constexpr std::string_view NoShake = "NoShake", ShowLoop = "ShowLoop", Shake = "Shake";

    pellorin::Ingredient3* _steak = nullptr;  // the ingredient that counts as a steak
    DialoguesAsset _GoForSteak;               // for a hero who has no steak
    std::shared_ptr<Recipe> _steakRecipe;     // the recipe that Simmer teaches
    Ref<Collider> _simmerAltar;               // can be used when the ladder is up
    Ref<Fx> _smoke, _fxLadder;
    Ref<Animator> _animator;  // of the ladder

    void Fields(FieldList& fields) override;
    void Start() override;
    bool IsOver() const override;
    void SetAvailable(bool available) override;
    const Dialogues& Dialogue() const override { return HasSteak() ? *_dialogue : *_GoForSteak; }
    void EndOfDialogue() override;
    void StopShaking();  // called by the ladder's clip

private:
    bool HasSteak() const;
    void Finish();

    bool _noSteakTriggered = false, _steakTrigger = false;  // the talk has already begun by itself
};

// Simmer tells once where the pot is. Her figure changes as she speaks.
class SimmerNangRenHint : public BubbleTalker {
public:
    static constexpr std::string_view PlayForward = "爆頭動畫",  // untranslated
        PlayBackward = "縮回正常型態(倒播)",                     // untranslated
        SimmerTutorial = "SimmerTutorial", SimmerTutorialRewind = "SimmerTutorialRewind";

    Ref<Collider> _simmerAtar;  // can be used when the ladder is up
    Ref<Animator> _animator;

    void Fields(FieldList& fields) override;
    void Start() override;
    bool IsOver() const override;
    void SetAvailable(bool available) override;
    void Interact() override;
    void LineStarted(const TalkData& line) override;
};

// A thing of the story that the hero can use, but that does nothing yet. No stage uses it.
class MainStoryTrigger : public Component, public IInteract {
public:
    void Start() override { Interactable::Register(*this); }
    bool Availible() const override { return true; }
    void SetAvailable(bool) override {}
    void Interact() override {}
    std::string_view Verb() const override { return {}; }
};

}  // namespace redev::quastel
