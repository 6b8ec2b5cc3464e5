/*
 * Connects an altar to its offering panel and its greeting, and lets a plant play its catching
 * animation when the hero touches it.
 */
#include "world/altar.h"

#include "scene/scene_utilities.h"
#include "ui/legacy/crafting_panels.h"

namespace redev::quastel {

void Altar::Fields(FieldList& fields) {
    fields.Add("_owner", _owner).Add("_Intro", _Intro).Add("talked", talked);
}

void Altar::Start() {
    _inventory->Name = "供桌";
    _inventory->Description = _owner ? _owner->OfferingTableDescription : "";
    Interactable::Register(*this);
}

void Altar::SetAvailable(bool available) {
    if (!available) {
        UI::Altar::SetShowing(false);
    } else if (!std::exchange(talked, true)) {
        TalkingBubbleManager::Instance()->Talk(*this);
    }
}

std::string_view Altar::Verb() const {
    return UI::Altar::Exists() ? "調查" : "";
}

void Altar::Interact() {
    UI::Altar::Refresh(*this);
    UI::Altar::Use();
}

void FlyCatcher::Fields(FieldList& fields) {
    fields.Add("animator", animator).Add("BadCatch", BadCatch);
}

void FlyCatcher::OnTriggerEnter(Collider& other) {
    if (pellorin::IsHero(other)) {
        animator->Play(BadCatch);
    }
}

}  // namespace redev::quastel
