#pragma once

#include "older_bosses/grill_king.h"

namespace content::elders {

// Builds the older King of the Forest, inactive until his fight begins. The caller has to add the components
// that decide his moves: a BossGrillAnger and a DecisionCouncil.
redev::quastel::BossGrill& BuildGrillKing(host::Vec2 place);

}  // namespace content::elders
