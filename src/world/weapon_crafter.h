#pragma once

#include "dialogue/talking_ui_manager.h"
#include "world/interactable.h"

namespace redev::quastel {

// An anvil where the hero makes weapons of what he has found. `InteracableUpdater` calls it.
class WeaponCrafter : public Component, public IInteract, public ITalkingCallback {
public:
    Ref<Object> _outline;    // shows while the hero is within reach
    Ref<Object> _QuestIcon;  // shows until the player was told about the anvil

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return _value; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "打造"; }
    void EndOfDialogue() override;  // called when somebody has told the hero about the anvil

private:
    bool _value = false;  // the hero is within reach
};

}  // namespace redev::quastel
