#pragma once

#include "older_bosses/grill_king.h"

namespace content::elders {

// Builds the older King of the Forest. He is inactive until his fight begins. The caller must add the
// components that choose his moves: a BossGrillAnger and a DecisionCouncil.
redev::quastel::BossGrill& BuildGrillKing(host::Vec2 place);

}  // namespace content::elders
