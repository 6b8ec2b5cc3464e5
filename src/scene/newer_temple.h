#pragma once

#include "progress/temple_records.h"
#include "scene/interactables.h"

namespace pellorin {

// The newer temple. Its fire burns after the hero's first visit. Using the temple opens the older list of
// temples.
class TelportingTemple : public HoverHintInteractable, public IInteractable {
public:
    const redev::TelportingTempleID ID;
    const Ref<Object> FxActivated;  // the fire of the temple

    TelportingTemple(redev::TelportingTempleID id, Object& root);
    void Enter(MainEngine& engine) override;
    void Exit() override { HoverHintInteractable::Exit(); }
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "旅行"; }
};

}  // namespace pellorin
