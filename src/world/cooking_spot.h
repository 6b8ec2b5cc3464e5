#pragma once

#include "world/interactable.h"

namespace redev::quastel {

// A cook who lends his stove to the hero. The interact key opens the cooking page of the first chapter.
class TutorialBuffGiver : public Component, public IInteract {
public:
    Ref<Object> _outline;    // visible while the hero is near enough
    Ref<Object> _QuestIcon;  // visible until the player has learned to cook

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "下廚"; }

private:
    bool _value = false;  // true: the hero is near enough
};

}  // namespace redev::quastel
