#pragma once

#include <optional>

#include "framework/fx_item.h"
#include "host/drawing/rimmed_group.h"

namespace redev::quastel {

// Returns true while somebody overlaps the hero in a fight, for example an enemy, an animal or a helper.
bool IsHeroOverlapped();

// The group of the hero's sprites. It has a pale rim while others overlap him, so that the player can find
// him among them. After a hit the rim pulses for as long as nothing can hit him.
class StandsOut : public host::RimmedGroup {
public:
    void SetUntouchable(bool untouchable);
    void LateUpdate(float dt) override;

private:
    std::optional<float> _untouchableTime;  // seconds since the hit; empty if others can hit the hero
};

// Lets the hero's rim pulse while the effect group of this item is on.
class FxStandsOut : public FxItem {
public:
    Ref<StandsOut> Hero;

    void Fields(FieldList& fields) override { fields.Add("Hero", Hero); }
    void Toggle(bool onOff) override { Hero->SetUntouchable(onOff); }
};

}  // namespace redev::quastel
