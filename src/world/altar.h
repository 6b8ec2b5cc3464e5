#pragma once

#include "dialogue/dialogues.h"
#include "dialogue/talking_bubble.h"
#include "progress/inventory.h"
#include "progress/older_recipes.h"
#include "world/interactable.h"

namespace redev::quastel {

// The altar's data that the panel of offerings needs.
class IAltarData {
public:
    virtual ~IAltarData() = default;
    virtual std::shared_ptr<IInventory> Table() const = 0;  // the offering is in its first slot
    virtual const std::shared_ptr<Character>& AltarOwner() const = 0;
    virtual int Methods() const = 0;  // flags: the ways of cooking that the owner likes
};

// A table on which the hero leaves offerings for somebody who isn't there any more. The altar greets the hero
// once in each visit.
class Altar : public Component, public IInteract, public ITalkingQeueue, public IAltarData {
public:
    std::shared_ptr<Character> _owner;  // the person who gets the offerings
    std::shared_ptr<Dialogues> _Intro;
    bool talked = false;

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override;

    const Dialogues& Dialogue() const override { return *_Intro; }
    void EndOfDialogue() override {}

    std::shared_ptr<IInventory> Table() const override { return _inventory; }
    const std::shared_ptr<Character>& AltarOwner() const override { return _owner; }
    int Methods() const override { return Method::SimmerMethods; }

private:
    static constexpr int kSlots = 5;

    std::shared_ptr<BasicInventory> _inventory = std::make_shared<BasicInventory>(kSlots);
};

// A plant that snaps at the hero when he touches it, and always misses.
class FlyCatcher : public Component {
public:
    Ref<Animator> animator;
    std::string BadCatch = "BadCatch";  // an animator state

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override;
};

}  // namespace redev::quastel
