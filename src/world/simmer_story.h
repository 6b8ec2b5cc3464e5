#pragma once

#include "components/fx.h"
#include "dialogue/bubble_talkers.h"
#include "host/animation/animator.h"
#include "progress/ingredients.h"
#include "progress/older_story.h"

// The steps of Simmer's story on the mountain. Simmer speaks in a speech bubble. The saved game stores which
// steps the player has heard.
namespace redev::quastel {

// One step of Simmer's story. When the story has reached this step, its conversation begins as soon as the
// hero comes near. After that, the player can repeat the conversation with the interact key, until the
// following step was told. Then Simmer has her usual conversation here again.
class SimmerMainStory : public BubbleTalker {
public:
    Ref<Collider> _normalSimmer;  // the collider for Simmer's usual conversation at this place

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
    std::shared_ptr<Recipe> _steak;  // the recipe that the hero learns from Simmer

    void Fields(FieldList& fields) override;
    MainStory StoryThreshod() const override { return MainStory::NangRenPot; }
    void EndOfDialogue() override;
};

class SimmerMountainTop : public SimmerMainStory {
public:
    MainStory StoryThreshod() const override { return MainStory::AreRiMountainTop; }
    void EndOfDialogue() override;
};

// Simmer starts this conversation each time that the hero comes near. Once he has heard it to its end, the
// player must press the interact key to hear it again. After the hero has been to the bulls' field, this
// conversation no longer takes place.
class SimmerMt : public BubbleTalker {
public:
    bool Availible() const override;
    void SetAvailable(bool available) override;
    void EndOfDialogue() override { _hasTold = true; }
    bool GoesOnByItself() const override { return !_hasTold; }

private:
    bool _hasTold = false;
};

// When the hero has been to the bulls' field, he learns a recipe from Simmer.
class SimmerHanShauBanBuDien : public BubbleTalker {
public:
    DialoguesAsset _firstTalk;  // used if the hero hasn't been to the bulls' field yet
    Ref<Collider> _normalSimmer;
    std::shared_ptr<Recipe> _HanShiauBanBuDien;  // the recipe that the hero learns from Simmer

    void Fields(FieldList& fields) override;
    void Start() override;
    void SetAvailable(bool available) override;
    const Dialogues& Dialogue() const override;
    void EndOfDialogue() override;
};

// Simmer wants a steak. If the hero has one, she sets up a ladder for him.
class SimmerSteak : public BubbleTalker {  // `_dialogue` is used if the hero has a steak
public:
    static constexpr std::string_view NoShake = "NoShake", ShowLoop = "ShowLoop", Shake = "Shake";

    pellorin::Ingredient3* _steak = nullptr;  // the ingredient that counts as a steak
    DialoguesAsset _GoForSteak;               // what Simmer says while the hero has no steak
    std::shared_ptr<Recipe> _steakRecipe;     // the recipe that the hero learns from Simmer
    Ref<Collider> _simmerAltar;               // where Simmer appears after the ladder has been set up
    Ref<Fx> _smoke, _fxLadder;
    Ref<Animator> _animator;  // the ladder's animator

    void Fields(FieldList& fields) override;
    void Start() override;
    bool IsOver() const override;
    void SetAvailable(bool available) override;
    const Dialogues& Dialogue() const override { return HasSteak() ? *_dialogue : *_GoForSteak; }
    void EndOfDialogue() override;
    void StopShaking();  // called by the clip of the ladder

private:
    bool HasSteak() const;
    void Finish();

    // Whether each of the two conversations has already begun by itself.
    bool _noSteakTriggered = false, _steakTrigger = false;
};

// Simmer tells the hero where the pot is, but only once. Her figure changes while she speaks.
class SimmerNangRenHint : public BubbleTalker {
public:
    static constexpr std::string_view PlayForward = "爆頭動畫",  // untranslated
        PlayBackward = "縮回正常型態(倒播)",                     // untranslated
        SimmerTutorial = "SimmerTutorial", SimmerTutorialRewind = "SimmerTutorialRewind";

    Ref<Collider> _simmerAtar;  // Simmer's place at the altar; she is only there after the ladder was set up
    Ref<Animator> _animator;

    void Fields(FieldList& fields) override;
    void Start() override;
    bool IsOver() const override;
    void SetAvailable(bool available) override;
    void Interact() override;
    void LineStarted(const TalkData& line) override;
};

// An object for the story. The hero can use it, but nothing happens yet. No stage uses it.
class MainStoryTrigger : public Component, public IInteract {
public:
    void Start() override { Interactable::Register(*this); }
    bool Availible() const override { return true; }
    void SetAvailable(bool) override {}
    void Interact() override {}
    std::string_view Verb() const override { return {}; }
};

}  // namespace redev::quastel
