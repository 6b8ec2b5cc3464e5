#pragma once

#include "components/fx.h"
#include "dialogue/sure_talk.h"
#include "dialogue/talk_triggers.h"
#include "dialogue/talking_bubble.h"
#include "host/animation/director.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// The conversations about Simmer's bag.
struct SimmerData : DataAsset {
    DialoguesAsset FirstBag, FindBag;
};

// A place in a stage where Simmer can be. She is only at one of these places at a time: at the one that has
// last come into view, or at the one nearest to the hero. The object needs a sprite, because this is how the
// place knows that it is in view.
class Simmer : public Component, public IInteract, public ITalkingCallback {
public:
    static constexpr std::string_view NotEnoughSpace = "背包空間不足";
    static inline Ref<Simmer> LastSeen;  // the place where Simmer is now

    Ref<Fx> _hover;                   // stops when the hero leaves
    Ref<Fx> _simmer;                  // shows Simmer herself
    Ref<Sprite> _face, _faceOutline;  // turn towards the hero
    Ref<Object> _outline;             // visible while the hero can talk to Simmer
    std::shared_ptr<SimmerData> _simmerData;
    std::vector<DialoguesAsset> _ToTalks;  // her conversations, one after the other

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnBecameVisible() override;

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "交談"; }
    void EndOfDialogue() override;

    Vec2 WorldPosition() const;
    void SetShowing(bool showing) { showing ? _simmer->Play() : _simmer->End(); }
    void TelportToHere();

private:
    void SimmerDistanceCheck();

    size_t _toTalkIndex = 0;
    bool _value = false;  // whether the hero is near enough to talk to Simmer
    float counter = 2;    // seconds until the next check of where the hero is
};

// A conversation in the laboratory, with one cutscene before it and another one after it. It only happens
// once in a saved game. The first cutscene activates the child object "[Talk]", and this starts the
// conversation.
class SimmerLabShowingTrigger_pelkoSound : public Component, public ITalkingCallback {
public:
    Ref<Director> StartTimeline, EndTimeline;
    DialoguesAsset Dialogues;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void Update(float) override { _talk.Update(); }
    void OnTriggerEnter(Collider& other) override;
    void EndOfDialogue() override;

private:
    RetryingTalk _talk;
};

}  // namespace redev::quastel
