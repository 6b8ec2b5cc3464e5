#pragma once

#include "dialogue/talking_ui_manager.h"
#include "world/interactable.h"

namespace redev::quastel {

// An anvil at which the hero makes weapons from the ingredients that he has found. `InteracableUpdater` calls
// `Interact` when the player presses the interact key beside the anvil.
class WeaponCrafter : public Component, public IInteract, public ITalkingCallback {
public:
    Ref<Object> _outline;    // visible while the hero is near enough
    Ref<Object> _QuestIcon;  // visible until the player knows about the anvil

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return _value; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "打造"; }
    void EndOfDialogue() override;  // called when somebody has told the hero about the anvil

private:
    bool _value = false;  // whether the hero is near enough to use the anvil
};

}  // namespace redev::quastel
