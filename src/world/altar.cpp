#include "world/altar.h"

#include "scene/scene_utilities.h"

namespace redev::quastel {

void Altar::Fields(FieldList& fields) {
    fields.Add("_offering", _offering).Add("_Intro", _Intro).Add("talked", talked);
}

void Altar::Start() {
    _inventory.Name = "供桌";
    _inventory.Description = _offering;
    Interactable::Register(*this);
}

void Altar::SetAvailible(bool availible) {
    if (availible && !std::exchange(talked, true)) {
        TalkingBubbleManager::Instance()->Talk(*this);
    }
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
