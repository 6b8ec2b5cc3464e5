#pragma once

#include "dialogue/talking_bubble.h"
#include "progress/inventory.h"
#include "world/interactable.h"

namespace redev::quastel {

// Where the hero offers something to somebody who isn't there any more. It greets him once in each visit.
class Altar : public Component, public IInteract, public ITalkingQeueue {
public:
    std::string _offering;  // what its owner would like, as a source text
    std::shared_ptr<Dialogues> _Intro;
    bool talked = false;

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return true; }
    void SetAvailible(bool availible) override;
    // PENDING: the panel of offerings, which shows his table; it closes when he leaves
    void Interact() override {}
    std::string_view Verb() const override { return {}; }

    const Dialogues& Dialogue() const override { return *_Intro; }
    void EndOfDialogue() override {}

private:
    static constexpr int kSlots = 5;

    BasicInventory _inventory{kSlots};
};

// Snaps at whoever touches it, and misses.
class FlyCatcher : public Component {
public:
    Ref<Animator> animator;
    std::string BadCatch = "BadCatch";  // a state

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override;
};

}  // namespace redev::quastel
