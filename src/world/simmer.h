#pragma once

#include "components/fx.h"
#include "dialogue/sure_talk.h"
#include "dialogue/talk_triggers.h"
#include "dialogue/talking_bubble.h"
#include "host/animation/director.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// Simmer's words about her bag.
struct SimmerData : DataAsset {
    DialoguesAsset FirstBag, FindBag;
};

// A place in a stage where Simmer may be. She is at one of them at a time: the one that came into view last,
// or that the hero is nearest to. Needs a sprite, by which the place knows that it is seen.
class Simmer : public Component, public IInteract, public ITalkingCallback {
public:
    static constexpr std::string_view NotEnoughSpace = "背包空間不足";
    static inline Ref<Simmer> LastSeen;  // where Simmer is

    Ref<Fx> _hover;                   // ends when the hero leaves
    Ref<Fx> _simmer;                  // Simmer herself
    Ref<Sprite> _face, _faceOutline;  // look at the hero
    Ref<Object> _outline;             // shows while the hero can talk to Simmer
    std::shared_ptr<SimmerData> _simmerData;
    std::vector<DialoguesAsset> _ToTalks;  // in turn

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
    bool _value = false;  // the hero is within reach
    float counter = 2;    // seconds until the next check of where the hero is
};

// A conversation in the laboratory, with a cutscene before and another one after it, once per saved game. The
// first cutscene switches the child "[Talk]" on, which begins the conversation.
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
    SureTalk _talk;
};

}  // namespace redev::quastel
