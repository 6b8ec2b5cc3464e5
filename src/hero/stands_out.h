#pragma once

#include "host/drawing/rimmed_group.h"

namespace redev::quastel {

// Returns true while somebody overlaps the hero in a fight, for example an enemy, an animal or a helper.
bool IsHeroOverlapped();

// The group of the hero's sprites. It has a pale rim while others overlap him, so that the player can find
// him among them.
class StandsOut : public host::RimmedGroup {
public:
    void LateUpdate(float dt) override;
};

}  // namespace redev::quastel
