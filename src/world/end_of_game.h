#pragma once

#include "dialogue/sure_talk.h"
#include "world/interactable.h"

namespace redev::quastel {

// Starts the last conversation of the game, after which the game ends. Not used by any stage; `TalkResult` in
// `scene/script_starts.h` ends the game instead.
class EndOfGame : public Component, public IInteract, public ITalkingCallback {
public:
    Ref<Object> _outline;  // visible while the hero is near enough

    void Fields(FieldList& fields) override { fields.Add("_outline", _outline); }
    void Start() override;
    void Update(float) override { _talk.Update(); }

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "交談"; }
    void EndOfDialogue() override;

private:
    RetryingTalk _talk;
};

}  // namespace redev::quastel
