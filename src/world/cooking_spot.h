#pragma once

#include "world/interactable.h"

namespace redev::quastel {

// A cook who lends the hero his stove: the interact key opens the cooking menu of the first chapter.
class TutorialBuffGiver : public Component, public IInteract {
public:
    Ref<Object> _outline;    // shows while the hero is within reach
    Ref<Object> _QuestIcon;  // shows until the player has learned to cook

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "下廚"; }

private:
    bool _value = false;  // whether the hero is within reach
};

}  // namespace redev::quastel
