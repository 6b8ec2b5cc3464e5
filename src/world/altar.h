#pragma once

#include "dialogue/dialogues.h"
#include "dialogue/talking_bubble.h"
#include "progress/inventory.h"
#include "progress/older_recipes.h"
#include "world/interactable.h"

namespace redev::quastel {

// The data of an altar that the panel for offerings needs.
class IAltarData {
public:
    virtual ~IAltarData() = default;
    virtual std::shared_ptr<IInventory> Table() const = 0;  // the offering is in the first slot
    virtual const std::shared_ptr<Character>& AltarOwner() const = 0;
    virtual int Methods() const = 0;  // the ways of cooking that the owner likes, as flags
};

// A table on which the hero leaves offerings for somebody who has died or gone away. The altar greets the
// hero once each time that the stage is loaded.
class Altar : public Component, public IInteract, public ITalkingQeueue, public IAltarData {
public:
    std::shared_ptr<Character> _owner;  // the person who receives the offerings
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

// A plant that tries to catch the hero when he touches it, and always misses.
class FlyCatcher : public Component {
public:
    Ref<Animator> animator;
    std::string BadCatch = "BadCatch";  // the animator's state in which the plant misses the hero

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override;
};

}  // namespace redev::quastel
